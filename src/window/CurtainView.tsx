import {useState, useSyncExternalStore} from 'react'
import type {Move} from '../platform/flights.ts'
import {Playing} from '../platform/Playing.tsx'
import {from, type Source} from '../platform/values.ts'
import {Box, Moving} from '../platform/views.tsx'
import {colors} from '../theme/theme.ts'
import {FILL} from '../ui/styles.ts'
import {CORD_RIGHT, cordLen, HEM, hemY} from './curtain.ts'
import {TODS, type Tod} from './scenes.ts'
import {GLASS_H, GLASS_W, TAU} from './world.ts'

type CurtainViewProps = {
  /** How far it is drawn. */
  drawn: Source
  zoom: Source
  tod: Tod
}

/** It follows the finger within the same frame, so it is a view and not painted with the land. */
export function CurtainView({drawn, zoom, tod}: CurtainViewProps) {
  const [{cloth, stretch, glass, hem}] = useState(() => {
    const height = from([drawn], v => Math.max(0, hemY(v) + 1))
    return {
      cloth: {y: from([height], h => h - CLOTH_H)},
      stretch: {scaleY: from([height], h => h / CLOTH_H)},
      glass: {y: from([height], h => CLOTH_H - h)},
      hem: {y: from([drawn], hemY)},
    }
  })
  return (
    <Box untouchable style={FILL}>
      <Moving move={cloth} style={{...CLOTH, overflow: 'hidden'}}>
        <Moving move={stretch} style={{...CLOTH, ...FABRIC}} />
        <Box style={{...CLOTH, backgroundImage: FOLDS}} />
        <Moving move={glass} style={CLOTH}>
          {TODS.map(each => (
            <Glow key={each} tod={each} shown={each === tod} />
          ))}
        </Moving>
      </Moving>
      <Moving move={hem} style={HEM_BAR}>
        <Box style={{height: 7, marginTop: 2.5, backgroundColor: '#F7BCCB'}} />
        <Cord drawn={drawn} zoom={zoom} tod={tod} />
      </Moving>
    </Box>
  )
}

/** The cloth ends a little below the glass. */
const CLOTH_H = GLASS_H + 1
const CLOTH = {
  position: 'absolute',
  left: 0,
  top: 0,
  width: '100%',
  height: CLOTH_H,
  willChange: 'transform',
} as const

const FABRIC = {
  backgroundImage: 'linear-gradient(#F8EEDF, #F1E2CE)',
  transformOrigin: '0 100%',
}
const FOLDS = 'repeating-linear-gradient(to top, rgba(150,110,70,.07) 0 1px, transparent 1px 14px)'

const HEM_BAR = {
  position: 'absolute',
  left: -4,
  right: -4,
  top: 0,
  height: HEM,
  backgroundColor: colors.ink,
  willChange: 'transform',
} as const

type GlowLook = {
  tint: [top: string, bottom: string]
  /** The sun behind the cloth: its place, its radii and its colour. */
  sun?: {x: number; y: number; rx: number; ry: number; color: string; alpha: number}
}

const GLOWS: Record<Tod, GlowLook> = {
  morning: {
    tint: ['rgba(255,236,214,.18)', 'rgba(214,190,200,.18)'],
    sun: {x: 290, y: 190, rx: 260, ry: 300, color: '255,214,168', alpha: 0.55},
  },
  day: {
    tint: ['rgba(255,255,255,.12)', 'rgba(200,206,222,.16)'],
    sun: {x: 70, y: 70, rx: 280, ry: 300, color: '255,250,232', alpha: 0.6},
  },
  dusk: {
    tint: ['rgba(232,170,160,.22)', 'rgba(150,120,140,.25)'],
    sun: {x: 84, y: 250, rx: 260, ry: 300, color: '255,170,122', alpha: 0.5},
  },
  night: {tint: ['rgba(110,108,160,.3)', 'rgba(84,82,128,.36)']},
}

/** The light outside, as it comes through the cloth. */
function Glow({tod, shown}: {tod: Tod; shown: boolean}) {
  const {tint, sun} = GLOWS[tod]
  const layers = [`linear-gradient(${tint})`]
  if (sun) {
    const {x, y, rx, ry, color, alpha} = sun
    layers.unshift(
      `radial-gradient(${rx}px ${ry}px at ${x}px ${y}px, rgba(${color},${alpha}), rgba(${color},0))`,
    )
  }
  return (
    <Box
      style={{
        position: 'absolute',
        left: '50%',
        top: 0,
        width: GLASS_W,
        height: GLASS_H,
        marginLeft: -GLASS_W / 2,
        backgroundImage: layers.join(),
        opacity: shown ? 1 : 0,
        transition: 'opacity 1200ms linear',
      }}
    />
  )
}

const KNOB_R = 9
/** At night a white knob would outshine the moon, and a black cord couldn't be seen. */
const CORD_LOOK: Record<Tod, {line: string; knob: string}> = {
  morning: {line: colors.ink, knob: colors.white},
  day: {line: colors.ink, knob: colors.white},
  dusk: {line: colors.ink, knob: '#EFD3BE'},
  night: {line: '#565E90', knob: '#7C83AE'},
}
const DARKENS = 'background-color 1200ms linear, border-color 1200ms linear'

/** The cord of a raised curtain swings a little, again and again, to invite a pull. */
const NUDGES: Move[] = [
  {
    duration: 2444,
    iterations: Number.POSITIVE_INFINITY,
    frames: Array.from({length: 49}, (_, i) => {
      const s = (2.444 * i) / 48
      const angle = 5 * Math.exp(-s / 0.7) * Math.sin(1.25 * TAU * s)
      return {transform: `rotate(${angle.toFixed(2)}deg)`}
    }),
  },
]

function Cord({drawn, zoom, tod}: CurtainViewProps) {
  const look = CORD_LOOK[tod]
  const swings = useSyncExternalStore(
    listener => drawn.on(listener),
    () => drawn.get() < 0.01,
  )
  const [{line, knob}] = useState(() => ({
    line: {scaleY: from([zoom], cordLen)},
    knob: {y: from([zoom], p => cordLen(p) + 6 - KNOB_R)},
  }))
  return (
    <Playing
      moves={swings ? NUDGES : undefined}
      style={{position: 'absolute', right: CORD_RIGHT + 4, top: HEM - 1, transformOrigin: '0 0'}}
    >
      <Moving
        move={line}
        style={{
          position: 'absolute',
          left: -1.3,
          width: 2.6,
          height: 1,
          backgroundColor: look.line,
          transition: DARKENS,
          transformOrigin: '0 0',
        }}
      />
      <Moving
        move={knob}
        style={{
          position: 'absolute',
          left: -KNOB_R,
          width: 2 * KNOB_R,
          height: 2 * KNOB_R,
          borderWidth: KNOB_R - 6.4,
          borderColor: look.line,
          borderRadius: KNOB_R,
          backgroundColor: look.knob,
          transition: DARKENS,
        }}
      />
    </Playing>
  )
}
