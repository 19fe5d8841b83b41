import {type ReactNode, useEffect, useLayoutEffect, useRef, useState} from 'react'
import {useCopy} from '../../../copy/useCopy.ts'
import {keyframes, play} from '../../../platform/flights.ts'
import {useInsets} from '../../../platform/screen.ts'
import {Box, type Style} from '../../../platform/views.tsx'
import {useRoot} from '../../../root/state.ts'
import {hapticNotice} from '../../../services/haptics.ts'
import {Text} from '../../../text/Text.tsx'
import {DiruviFace} from '../../../ui/faces/DiruviFace.tsx'
import {faceForAnger} from '../../../ui/faces/diruvi.ts'
import {FILL} from '../../../ui/styles.ts'
import {colors, typeRamp} from '../../../ui/theme.ts'

const LENGTH_MS = 1300
const HAPTIC_MS = 442
const FACE = 120

/** By progress from 0 to 1. */
const VEIL = [keyframes('opacity', {0: 0, 0.12: 0.94, 0.72: 0.94, 1: 0})]
const GLOWING = [
  keyframes('opacity', {0: 0, 0.12: 0.32, 0.34: 0.32, 0.6: 0}),
  keyframes('scale', {0: 0.7, 0.12: 1, 0.6: 0.55}),
]
const GROUP = [
  keyframes('opacity', {0: 0, 0.12: 1, 0.74: 1, 0.96: 0}),
  keyframes('translate', {0.55: '0 0', 1: '0 22px'}),
  keyframes('scale', {0: 0.86, 0.14: 1}),
]
const SQUASH = [keyframes('scale', {0.2: '1 1', 0.34: '1.06 0.9', 0.52: '1 1'})]
const BEFORE = [keyframes('opacity', {0.3: 1, 0.36: 0})]
const AFTER = [keyframes('opacity', {0.3: 0, 0.36: 1})]
const PUFF = [
  keyframes('opacity', {0.26: 0, 0.36: 1, 0.6: 1, 0.72: 0}),
  keyframes('translate', {0.26: '0 0', 0.72: '14px -34px'}),
]

/**
 * The anger lets go: the round's first face sighs and smiles. Plays over the after screen at each change of `playKey`
 * and lets every touch through.
 */
export function LandingMoment() {
  const playKey = useRoot(state => state.playKey)
  const [played, setPlayed] = useState(playKey)
  if (playKey === played) return null
  return <Relief key={playKey} onEnd={() => setPlayed(playKey)} />
}

function Relief({onEnd}: {onEnd: () => void}) {
  const {top, bottom} = useInsets()
  const {landingPuff} = useCopy().after
  const {expression, fill} = startFace(useRoot(state => state.sessionInitialLevel))
  useEffect(() => {
    const haptic = setTimeout(() => hapticNotice('success'), HAPTIC_MS)
    return () => clearTimeout(haptic)
  }, [])
  return (
    <Box hidden untouchable style={{...FILL, ...CENTRED, top: -top, bottom: -bottom}}>
      <Layer tables={VEIL} style={{...FILL, backgroundColor: colors.cream}} onEnd={onEnd} />
      <Layer tables={GLOWING} style={{...GLOW, backgroundColor: fill}} />
      <Layer tables={GROUP} style={{width: FACE, height: FACE}}>
        <Layer tables={SQUASH} style={FILL}>
          <Layer tables={BEFORE} style={FILL}>
            <DiruviFace expression={expression} fill={fill} {...FACE_LINES} />
          </Layer>
          <Layer tables={AFTER} style={FILL}>
            <DiruviFace expression="smile" fill={colors.white} {...FACE_LINES} />
          </Layer>
        </Layer>
        <Layer tables={PUFF} style={BUBBLE}>
          <Text lines={1} style={{...typeRamp.buttonSmall, color: colors.ink}}>
            {landingPuff}
          </Text>
        </Layer>
      </Layer>
    </Box>
  )
}

/** A round that began with a smile, or without a score, has a face to lose all the same. */
function startFace(level = 75) {
  const face = faceForAnger(level)
  return face.expression === 'smile' ? faceForAnger(45) : face
}

const FACE_LINES = {size: FACE, outline: 4, shadow: 5}

const CENTRED: Style = {alignItems: 'center', justifyContent: 'center'}

const GLOW: Style = {position: 'absolute', width: 260, height: 260, borderRadius: 130}

const BUBBLE: Style = {
  position: 'absolute',
  left: 98,
  top: -16,
  paddingBlock: 5,
  paddingInline: 12,
  borderRadius: 20,
  borderWidth: 3,
  borderColor: colors.ink,
  backgroundColor: colors.white,
}

type LayerProps = {
  tables: readonly Keyframe[][]
  style: Style
  children?: ReactNode
  onEnd?: () => void
}

/** Follows its tables once, and stays as they end. */
function Layer({tables, style, children, onEnd}: LayerProps) {
  const element = useRef<HTMLDivElement>(null)
  // biome-ignore lint/correctness/useExhaustiveDependencies: a landing is played once
  useLayoutEffect(() => {
    const ends = tables.map(table =>
      play(element.current!, table, {duration: LENGTH_MS, fill: 'forwards'}, onEnd),
    )
    return () => {
      for (const end of ends) end()
    }
  }, [])
  return (
    <Box ref={element} style={style}>
      {children}
    </Box>
  )
}
