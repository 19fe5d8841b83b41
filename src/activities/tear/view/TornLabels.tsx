/** Labels that are off the toy: in the hand, on the floor, in the wind, and in shreds. */
import {memo, type ReactNode, useRef} from 'react'
import {Box, type Style} from '../../../platform/views.tsx'
import {clamp} from '../../../services/numbers.ts'
import {rot} from '../../../services/points.ts'
import {useSkin} from '../../../theme/skin.ts'
import {colors} from '../../../theme/theme.ts'
import {FILL, gradient} from '../../../ui/styles.ts'
import type {HeldLabel} from '../hand/peeling.ts'
import {KIND} from '../labels/labelKinds.ts'
import type {TearLabel} from '../labels/TearLabel.ts'
import type {TearEngine} from '../TearEngine.ts'
import {type IncomingLabel, SLAP_MS} from '../TearRound.ts'
import type {HeapItem} from '../wind/HeapItem.ts'
import {BALL_LIES_MS, type CrumpleBall, type FlyingLabel} from '../wind/Litter.ts'
import {STRIP_LIFE, type WindStrip} from '../wind/WindStrip.ts'
import {centred} from './centred.ts'
import {LabelFace} from './LabelFace.tsx'
import {fillOf} from './labelFills.ts'
import {usePaint} from './usePaint.ts'

/** For things that fly: the browser keeps each as a layer of its own, which costs nothing to move. */
const LOOSE: Style = {
  position: 'absolute',
  left: 0,
  top: 0,
  width: 0,
  height: 0,
  willChange: 'transform',
}

const shadowOf = ({kind, w, h}: TearLabel, backgroundColor: string): Style => ({
  ...centred({w, h}),
  borderRadius: KIND[kind].r,
  backgroundColor,
})

/** Both sides of a label, and a function that shows the right one. Clear tape looks the same from behind. */
function useSides(label: TearLabel) {
  const back = useRef<HTMLDivElement>(null)
  const sides = (
    <>
      <LabelFace label={label} />
      {label.kind !== 'clear' && (
        <Box ref={back} style={{...FILL, visibility: 'hidden'}}>
          <LabelFace label={label} back />
        </Box>
      )}
    </>
  )
  const turn = (flip: number) => {
    if (back.current) back.current.style.visibility = flip < 0 ? 'visible' : 'hidden'
  }
  return [sides, turn] as const
}

/** How wide a label looks as it flips. Even seen from the side, it is still a line. */
const narrowed = (flip: number, least: number) =>
  flip < 0 ? Math.min(-least, flip) : Math.max(least, flip)

/** The user's own label as it flies in: large and tilted at first, while its shadow closes in under it. */
export function IncomingView({toy, incoming}: {toy: TearEngine; incoming: IncomingLabel}) {
  const {label, t0} = incoming
  const face = useRef<HTMLDivElement>(null)
  const shadow = useRef<HTMLDivElement>(null)
  usePaint(toy, (_, now) => {
    const p = clamp((now - t0) / SLAP_MS, 0, 1)
    const q = p * p
    const far = 1 - q
    const scale = 1.5 - 0.5 * q
    const pose = (x: number, y: number, turn: number, size: number) =>
      `translate(${label.x + x}px,${label.y + y}px) rotate(${turn}rad) scale(${size})`
    Object.assign(face.current!.style, {
      transform: pose(0, -40 * far, label.a + 0.12 * far, scale),
      opacity: Math.min(1, 4 * p),
    })
    Object.assign(shadow.current!.style, {
      transform: pose(10 * far, 16 * far, label.a, 0.98 * scale),
      opacity: 0.18 * q,
    })
  })
  return (
    <>
      <Box ref={shadow} style={LOOSE}>
        <Box style={shadowOf(label, '#46280F')} />
      </Box>
      <Box ref={face} style={LOOSE}>
        <Box style={centred(label)}>
          <LabelFace label={label} />
        </Box>
      </Box>
    </>
  )
}

const CRUMPLES = 200

/**
 * A label that is thrown away, and crumpled into a ball on its way. Tape from round the toy is a ball from the start.
 */
export const FlyingView = memo(({toy, flying}: {toy: TearEngine; flying: FlyingLabel}) => {
  const {label, ball, t0, flip} = flying
  const box = useRef<HTMLDivElement>(null)
  const paper = useRef<HTMLDivElement>(null)
  const crumpled = useRef<HTMLDivElement>(null)
  usePaint(toy, (_, now) => {
    const {x, y, a, land} = flying
    const e = clamp((now - t0) / CRUMPLES, 0, 1)
    Object.assign(box.current!.style, {
      transform: `translate(${x}px,${y}px) rotate(${a}rad)`,
      opacity: land === undefined ? 1 : clamp((BALL_LIES_MS - (now - land)) / 600, 0, 1),
    })
    const {style} = crumpled.current!
    if (!paper.current) {
      style.transform = `scale(${0.55 + 0.45 * clamp(1.6 * e, 0, 1)})`
      return
    }
    const q = 1 - 0.72 * e
    paper.current.style.display = e < 1 ? '' : 'none'
    paper.current.style.transform = `scale(${flip < 0 ? -q : q},${q * (1 - 0.15 * Math.sin(9 * e))})`
    style.opacity = `${clamp((e - 0.55) / 0.3, 0, 1)}`
  })
  return (
    <Box ref={box} style={LOOSE}>
      {label.kind !== 'wrap' && (
        <Box ref={paper} style={centred(label)}>
          <LabelFace label={label} />
        </Box>
      )}
      <Box ref={crumpled}>
        <BallView label={label} ball={ball} />
      </Box>
    </Box>
  )
})

function BallView({label, ball: {r, radii, crease}}: {label: TearLabel; ball: CrumpleBall}) {
  const glass = label.kind === 'clear' || label.kind === 'film'
  const ink = useSkin()(colors.ink)
  const edge = glass ? '#5082A0CC' : ink
  const [a, b] = crease
  const creases = [
    `M${-0.4 * r} ${-0.1 * r + 0.3 * a}L${0.05 * r} ${0.15 * r}L${0.38 * r} ${-0.2 * r}`,
    `M${-0.15 * r} ${0.45 * r}L${0.12 * r} ${0.25 * r + 0.2 * b}`,
  ]
  return (
    <Box
      style={{
        ...centred({w: 2 * r, h: 1.9 * r}),
        borderRadius: radii.map(radius => `${radius}px`).join(' '),
        borderWidth: 2.2,
        borderColor: edge,
        ...gradient(180, glass ? ['#ECF8FFBF', '#C8E4F5BF'] : fillOf(label, false)),
      }}
    >
      <svg
        aria-hidden
        viewBox={`${-r} ${-r} ${2 * r} ${2 * r}`}
        style={{...FILL, width: '100%', height: '100%'}}
      >
        <path
          d={creases.join('')}
          fill="none"
          stroke={edge}
          strokeWidth={1.6}
          strokeLinecap="round"
          strokeLinejoin="round"
        />
      </svg>
    </Box>
  )
}

/** The z-index of the funnel. Labels behind the funnel have a lower one, those in front of it a higher one. */
export const FUNNEL_PLACE = 3000
const PLACES = {ground: 0, drop: 1000, toss: 5000, settle: 5000}
const STRIP_PLACE = 9000
const HAND_PLACE = 9500

type Pose = {
  x: number
  y: number
  a: number
  size: number
  flip: number
  place: number
  opacity: number
}
/** The shadow of a label. One that flies has none. */
type Shade = {x: number; y: number; a: number; scale: string; color: string} | undefined

/** The pose and the shadow of a label that hangs from a finger. */
function inHand({C, gx, gy, a, flip}: HeldLabel): {pose: Pose; shade: Shade} {
  const wide = narrowed(flip, 0.04)
  const {x, y} = rot(a, {x: -wide * C.x, y: -C.y})
  return {
    pose: {x: gx + x, y: gy + y, a, size: 1, flip: wide, place: HAND_PLACE, opacity: 1},
    shade: {x: gx + x + 6, y: gy + y + 10, a, scale: `${wide},1`, color: '#46280F29'},
  }
}

/**
 * The pose and the shadow of a label on the floor or in the wind. When the wind makes it hop, its shadow stays on the
 * floor.
 */
function inHeap(item: HeapItem, now: number): {pose: Pose; shade: Shade} {
  const {state, seed, hop, k, z} = item
  const {x, a} = item
  const pose = {x, y: item.y - hop, a, flip: narrowed(Math.cos(item.flip), 0.07), opacity: 1}
  if (state.st === 'air') {
    const {depth} = state
    const behind = depth < 0
    const size = k * (0.82 + 0.12 * depth)
    const place = FUNNEL_PLACE + (behind ? -1 : 1)
    return {pose: {...pose, size, place, opacity: behind ? 0.9 : 1}, shade: undefined}
  }
  const lies = {...pose, size: state.st === 'drop' ? 0.95 * k : k, place: PLACES[state.st] + z}
  if (state.st !== 'ground') return {pose: lies, shade: undefined}
  const t = now / 1000
  lies.x += Math.sin(45 * t + seed) * 1.8 * state.shiver
  lies.a += Math.sin(38 * t + seed) * 0.05 * state.shiver
  const shade = {x: lies.x + 1.2, y: item.y + 3, a: lies.a, scale: `${k}`, color: '#6E461E21'}
  return {pose: lies, shade}
}

/** A torn-off label: in the hand, on the floor, and in the wind. */
export const TornView = memo(({toy, label}: {toy: TearEngine; label: TearLabel}) => {
  const face = useRef<HTMLDivElement>(null)
  const shadow = useRef<HTMLDivElement>(null)
  const [sides, turn] = useSides(label)
  usePaint(toy, ({wind}, now) => {
    const hand = toy.hand!.holding(label)
    const item = wind.items.find(each => each.label === label)
    const found = hand ? inHand(hand) : item && inHeap(item, now)
    if (!found) return
    const {x, y, a, size, flip, place, opacity} = found.pose
    Object.assign(face.current!.style, {
      transform: `translate(${x}px,${y}px) rotate(${a}rad) scale(${size * flip},${size})`,
      zIndex: place,
      opacity,
    })
    turn(flip)
    const {shade} = found
    const {style} = shadow.current!
    style.display = shade ? '' : 'none'
    if (!shade) return
    style.transform = `translate(${shade.x}px,${shade.y}px) rotate(${shade.a}rad) scale(${shade.scale})`
    style.color = shade.color
    style.zIndex = `${place}`
  })
  return (
    <>
      <Box ref={shadow} style={LOOSE}>
        <Box style={shadowOf(label, 'currentColor')} />
      </Box>
      <Box ref={face} style={LOOSE}>
        <Box style={centred(label)}>{sides}</Box>
      </Box>
    </>
  )
})

/** Half of a label. Its torn edge shows the white of the paper. */
export const StripView = memo(({toy, piece}: {toy: TearEngine; piece: WindStrip}) => {
  const {label, u0, u1, tear} = piece
  const box = useRef<HTMLDivElement>(null)
  const [sides, turn] = useSides(label)
  usePaint(toy, (_, now) => {
    const {x, y, a, ph, t0} = piece
    const c = Math.cos(ph)
    Object.assign(box.current!.style, {
      transform: `translate(${x}px,${y}px) rotate(${a}rad) scale(${tear.sc * narrowed(c, 0.07)},${tear.sc})`,
      opacity: clamp((STRIP_LIFE - (now - t0)) / 400, 0, 1),
    })
    turn(c)
  })
  const half = label.w / 2
  const torn = u0 > -half + 0.5 ? -1 : 1
  const edge = (beyond: number) => tornEdge(label, (torn < 0 ? u0 : u1) + torn * beyond, tear.teeth)
  const far = torn < 0 ? label.w : 0
  return (
    <Box ref={box} style={{...LOOSE, zIndex: STRIP_PLACE}}>
      <Box style={{...centred(label), left: -half - (u0 + u1) / 2}}>
        <Part shape={[...edge(1.6), ...edge(-0.6).reverse()]}>
          <Box
            style={{
              ...FILL,
              borderRadius: KIND[label.kind].r,
              backgroundColor: label.kind === 'clear' ? '#FFFFFFCC' : '#FFFFFFF5',
            }}
          />
        </Part>
        <Part shape={[...edge(0), [far, label.h], [far, 0]]}>{sides}</Part>
      </Box>
    </Box>
  )
})

type Place = [x: number, y: number]

const Part = ({shape, children}: {shape: Place[]; children: ReactNode}) => (
  <Box style={{...FILL, clipPath: `polygon(${shape.map(([x, y]) => `${x}px ${y}px`)})`}}>
    {children}
  </Box>
)

/** The torn edge, from top to bottom. Both halves have the same one, so that they match. */
const tornEdge = ({w, h}: TearLabel, cut: number, teeth: WindStrip['tear']['teeth']): Place[] => {
  const x = cut + w / 2
  return [[x, 0], ...teeth.flatMap(([at, size]) => tooth(x, at + h / 2, size)), [x, h]]
}

const tooth = (x: number, y: number, size: number): Place[] => [
  [x, y - size],
  [x + 0.7 * size, y],
  [x, y + size],
]
