import {useEffect, useState} from 'react'
import type {Lang} from '../../../copy/language.ts'
import {useLang} from '../../../copy/useCopy.ts'
import type {Layout} from '../../../platform/layout.ts'
import {useReducedMotion} from '../../../platform/screen.ts'
import {from, go, keyed, type Source, timing, Val} from '../../../platform/values.ts'
import {Box, Moving} from '../../../platform/views.tsx'
import {pick} from '../../../services/lists.ts'
import {BREAK} from '../../../text/characters.ts'
import {keepTail} from '../../../text/glue.ts'
import {Text} from '../../../text/Text.tsx'
import {colors} from '../../../theme/theme.ts'
import {ActivityShell} from '../../../ui/ActivityShell.tsx'
import {CENTRED, FILL} from '../../../ui/styles.ts'
import {TrainWindow} from '../../../window/TrainWindow.tsx'
import {PackSticker} from '../../packs/PackSticker.tsx'
import {comfortPool, packOf} from '../../packs/packs.ts'
import {getComfortCopy} from '../comfortCopy.ts'
import {pickComfort} from '../comfortLine.ts'
import type {ComfortModeProps} from '../comfortModes.ts'
import {PeekingOfficer} from '../PeekingOfficer.tsx'
import {jaTwoLines} from '../toys/toyWords.ts'
import {SillBackHead, SillCup} from './SillProps.tsx'

/** The room is laid out in units of its own, and scaled to the space it has. */
const ROOM = {width: 374, height: 698}
const FRAME = {x: 16, y: 22, width: 342, height: 584, radius: 40, border: 4, padding: 7}
const SILL = FRAME.y + FRAME.height

/** Somebody naps at the window, somebody sleeps in front of it, or nobody is there. */
const SCENES = ['nap', 'back', 'none'] as const
type Scene = (typeof SCENES)[number]

/** Someone who stays this long, in ms, has been comforted. */
const ENOUGH = 30_000

/** Quiet company at a train window. There is nothing to press: people just leave when they like. */
export function QuietMode({activity, onBack, onDone}: ComfortModeProps) {
  const {modes, quietFullHint} = getComfortCopy(useLang())
  const [openedAt] = useState(Date.now)
  const [size, setSize] = useState<Layout>()
  const [zoom] = useState(() => new Val(0))
  const [around] = useState(() => from([zoom], keyed([0, 0.625], [1, 0], true)))
  const reduced = useReducedMotion()
  return (
    <ActivityShell
      activity={{...activity, title: modes.quiet.title.replace(BREAK, '\n'), duration: '30s'}}
      sub={reduced ? undefined : quietFullHint}
      headerOpacity={around}
      onExit={() => (Date.now() - openedAt >= ENOUGH ? onDone() : onBack())}
    >
      <Box onLayout={setSize} style={{flex: 1, alignItems: 'center'}}>
        {size && (
          <Room
            s={Math.min(size.width / ROOM.width, size.height / ROOM.height)}
            zoom={zoom}
            around={around}
          />
        )}
      </Box>
    </ActivityShell>
  )
}

/** `around` is the opacity of everything but the window. */
function Room({s, zoom, around}: {s: number; zoom: Val; around: Source}) {
  const {quietFullHint, quietExitFull, quietCurtain, quietCaption} = getComfortCopy(useLang())
  const [scene] = useState(() => pick(SCENES))
  const [fade] = useState(() => ({fade: around}))
  const inset = FRAME.border + FRAME.padding
  return (
    <Box style={{width: ROOM.width * s, height: ROOM.height * s}}>
      <Moving
        move={fade}
        style={{...frameBox(s), borderColor: colors.ink, backgroundColor: colors.white}}
      />
      <Box style={{position: 'absolute', left: (FRAME.x + inset) * s, top: (FRAME.y + inset) * s}}>
        <TrainWindow
          scale={s}
          zoom={zoom}
          fullLabel={quietFullHint}
          exitLabel={quietExitFull}
          curtainLabel={quietCurtain}
        />
      </Box>
      <Moving move={fade} untouchable style={FILL}>
        {scene === 'nap' && (
          <Box style={{...frameBox(s), borderColor: 'transparent'}}>
            <PeekingOfficer
              mode="quiet"
              size={Math.round(80 * s)}
              edge="bottom"
              right={26 * s}
              cardBorder={FRAME.border * s}
            />
          </Box>
        )}
        {scene === 'back' && <SillBackHead left={40} edge={SILL} s={s} />}
        {scene === 'none' && <SillCup x={296} y={SILL - 1} s={s} />}
        <Text
          lines={1}
          style={{
            position: 'absolute',
            top: (SILL + 68) * s,
            width: '100%',
            fontSize: 14 * s,
            lineHeight: 18 * s,
            letterSpacing: s,
            fontWeight: 600,
            textAlign: 'center',
            color: '#8A8098',
          }}
        >
          {quietCaption}
        </Text>
      </Moving>
      <QuietLine scene={scene} s={s} around={around} />
    </Box>
  )
}

const frameBox = (s: number) =>
  ({
    position: 'absolute',
    left: FRAME.x * s,
    top: FRAME.y * s,
    width: FRAME.width * s,
    height: FRAME.height * s,
    borderWidth: FRAME.border * s,
    borderRadius: FRAME.radius * s,
  }) as const

/** In ms. Each line shows for a moment. Then, for a long while, there is only the window. */
const FIRST_SHOWN = 3200
const ROUND = 9800
const SHOWN = 3000
const FADE = 600

function QuietLine({scene, s, around}: {scene: Scene; s: number; around: Source}) {
  const lang = useLang()
  const [line, opacity] = useQuietLine(scene, lang)
  const [move] = useState(() => ({fade: from([opacity, around], (a, b) => a * b)}))
  return (
    <Moving
      move={move}
      untouchable
      style={{
        position: 'absolute',
        top: (SILL + 16) * s,
        width: '100%',
        height: 48 * s,
        ...CENTRED,
      }}
    >
      {/* On the sill, beside whoever sleeps there. */}
      <PackSticker
        pack={packOf(line)}
        tilt={-5}
        style={{
          bottom: '100%',
          marginBottom: -2,
          ...(scene === 'back' ? {left: 140 * s} : {right: 138 * s}),
        }}
      />
      <Text
        lines={2}
        style={{
          fontSize: 19 * s,
          lineHeight: 24 * s,
          fontWeight: 600,
          textAlign: 'center',
          color: '#5F5468',
        }}
      >
        {lang === 'ja' ? jaTwoLines(line, Math.floor(ROOM.width / 9.5)) : keepTail(line, 2)}
      </Text>
    </Moving>
  )
}

/** The current line, and its opacity. */
function useQuietLine(scene: Scene, lang: Lang) {
  const [pool] = useState(() => {
    const {quietLines} = getComfortCopy(lang)
    return comfortPool('quiet', lang, scene === 'none' ? quietLines.slice(2) : quietLines)
  })
  const [line, setLine] = useState(() =>
    scene === 'none' ? getComfortCopy(lang).quietAlone : pickComfort('quiet', lang, pool)!,
  )
  const [opacity] = useState(() => new Val(1))
  useEffect(() => {
    const hide = () => go(timing(opacity, 0, FADE))
    let hiding = setTimeout(hide, FIRST_SHOWN)
    const rounds = setInterval(() => {
      clearTimeout(hiding)
      setLine(last => pickComfort('quiet', lang, pool, [last])!)
      go(timing(opacity, 1, FADE))
      hiding = setTimeout(hide, SHOWN)
    }, ROUND)
    return () => {
      clearTimeout(hiding)
      clearInterval(rounds)
    }
  }, [lang, opacity, pool])
  return [line, opacity] as const
}
