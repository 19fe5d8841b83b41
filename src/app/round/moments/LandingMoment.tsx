import {useState} from 'react'
import {useCopy} from '../../../copy/useCopy.ts'
import {keyframes, type Move} from '../../../platform/flights.ts'
import {Playing} from '../../../platform/Playing.tsx'
import {useInsets} from '../../../platform/screen.ts'
import {useWait} from '../../../platform/useWait.ts'
import {Box, type Style} from '../../../platform/views.tsx'
import {useRoot} from '../../../root/state.ts'
import {hapticNotice} from '../../../services/haptics.ts'
import {Text} from '../../../text/Text.tsx'
import {colors} from '../../../theme/theme.ts'
import {DiruviFace} from '../../../ui/faces/DiruviFace.tsx'
import {faceForAnger} from '../../../ui/faces/diruvi.ts'
import {CENTRED, FILL} from '../../../ui/styles.ts'

const LENGTH_MS = 1300
const HAPTIC_MS = 442
const FACE = 120

const follow = (
  property: 'opacity' | 'transform',
  table: Record<number, string | number>,
): Move => ({
  frames: keyframes(property, table),
  duration: LENGTH_MS,
})

// The numbers before the colons are moments of the animation, from 0 to 1.
const VEIL = follow('opacity', {0: 0, 0.12: 0.94, 0.72: 0.94, 1: 0})
const GLOWING = [
  follow('opacity', {0: 0, 0.12: 0.32, 0.34: 0.32, 0.6: 0}),
  follow('transform', {0: 'scale(0.7)', 0.12: 'scale(1)', 0.6: 'scale(0.55)'}),
]
const GROUP = [
  follow('opacity', {0: 0, 0.12: 1, 0.74: 1, 0.96: 0}),
  follow('transform', {
    0: 'translateY(0) scale(0.86)',
    0.14: 'translateY(0) scale(1)',
    0.55: 'translateY(0) scale(1)',
    1: 'translateY(22px) scale(1)',
  }),
]
const SQUASH = [
  follow('transform', {0.2: 'scale(1, 1)', 0.34: 'scale(1.06, 0.9)', 0.52: 'scale(1, 1)'}),
]
const BEFORE = [follow('opacity', {0.3: 1, 0.36: 0})]
const AFTER = [follow('opacity', {0.3: 0, 0.36: 1})]
const PUFF = [
  follow('opacity', {0.26: 0, 0.36: 1, 0.6: 1, 0.72: 0}),
  follow('transform', {0.26: 'translate(0, 0)', 0.72: 'translate(14px, -34px)'}),
]

/**
 * Plays when the anger has fallen far enough: the face that the round began with sighs and smiles. It plays over the
 * after screen at each change of `playKey`, and lets every touch through.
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
  useWait(HAPTIC_MS, () => hapticNotice('success'))
  return (
    <Box hidden untouchable style={{...FILL, ...CENTRED, top: -top, bottom: -bottom}}>
      <Playing moves={[{...VEIL, done: onEnd}]} style={{...FILL, backgroundColor: colors.cream}} />
      <Playing moves={GLOWING} style={{...GLOW, backgroundColor: fill}} />
      <Playing moves={GROUP} style={{width: FACE, height: FACE}}>
        <Playing moves={SQUASH} style={FILL}>
          <Playing moves={BEFORE} style={FILL}>
            <DiruviFace expression={expression} fill={fill} {...FACE_LINES} />
          </Playing>
          <Playing moves={AFTER} style={FILL}>
            <DiruviFace expression="smile" fill={colors.white} {...FACE_LINES} />
          </Playing>
        </Playing>
        <Playing moves={PUFF} style={BUBBLE}>
          <Text lines={1} type="buttonSmall" style={{color: colors.ink}}>
            {landingPuff}
          </Text>
        </Playing>
      </Playing>
    </Box>
  )
}

/** The face that the round began with, or an angrier one if that was already a smile, or if there was no score. */
function startFace(level = 75) {
  const face = faceForAnger(level)
  return face.expression === 'smile' ? faceForAnger(45) : face
}

const FACE_LINES = {size: FACE, outline: 4, shadow: 5}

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
