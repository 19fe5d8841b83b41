/** The room's things, whether they are at home, in the hand or in the air. */
import {memo, useState} from 'react'
import {useStore} from 'zustand'
import {from, type Motion} from '../../../platform/values.ts'
import {Box, Moving} from '../../../platform/views.tsx'
import {FitText} from '../../../text/FitText.tsx'
import {Art, pin} from './Art.tsx'
import type {Item} from './Item.ts'
import type {ThingId} from './ids.ts'
import type {CrackBar} from './itemCracks.ts'
import type {InRoom} from './Room.ts'
import {thingArt} from './roomArt.ts'
import {WallFallView} from './WallFallView.tsx'

/** Views that are drawn just before a thing, and so show behind it. */
const BEFORE: Partial<Record<ThingId, (props: InRoom & {label: string}) => React.ReactNode>> = {
  lamp: Pole,
  tv: Stand,
  table: Crate,
}

const plus = (a: number, b: number) => a + b

type ThingProps = InRoom & {id: ThingId; label: string}

export const Thing = memo(({room, id, label}: ThingProps) => {
  const item = room.item(id)
  const {cx, cy} = item.def
  const Before = BEFORE[id]
  const raised = useStore(room.view, ({lifted}) => lifted.indexOf(id) + 1)
  const cracks = useStore(room.view, view => view.cracks[id])
  const [move] = useState(
    (): Motion => ({
      x: from([item.mx, item.shaken], plus),
      y: from([item.my, item.hop], plus),
      rotate: item.mr,
      opacity: item.opacity,
    }),
  )
  /** Only a rubber duck can be pressed flat. */
  const [flat] = useState(
    (): Motion =>
      item.def.quacks
        ? {
            y: from([item.squash], part => 0.65 * item.def.h * part),
            scaleX: from([item.squash], part => 1 + 0.45 * part),
            scaleY: from([item.squash], part => 1 - 0.65 * part),
          }
        : {},
  )
  return (
    <>
      {Before && <Before room={room} label={label} />}
      <Moving
        move={move}
        style={{...pin(cx, cy), zIndex: raised || undefined, willChange: 'transform'}}
      >
        <Moving move={flat}>
          <Pictures room={room} item={item} />
          {cracks && <Cracks item={item} bars={cracks} />}
        </Moving>
      </Moving>
    </>
  )
})

function Pictures({room, item}: InRoom & {item: Item}) {
  const {id, cx, cy, face} = item.def
  const {pre} = room.scene
  const tv = useStore(room.view, view => view.tv)
  const mirrorBroken = useStore(room.view, view => view.mirrorBroken)
  const stage = useStore(room.view, view => view.damage[id] ?? 0)
  const art = (name: string) => <Art id={pre + name} x={cx} y={cy} />
  return (
    <>
      {art(lookOf(id, stage))}
      {id === 'mirror' && art(mirrorBroken ? 'mirror-glass-broken' : 'mirror-glass')}
      {face === 'hands' && (
        <Moving move={{rotate: item.hands}} style={pin(0, 0)}>
          {art('clock-hands')}
        </Moving>
      )}
      {face === 'screen' && art(tv === 'ok' ? 'tv-screen' : `tv-${tv}`)}
    </>
  )
}

/** The name of a thing's picture, which depends on its damage where cracks don't show it. */
const lookOf = (id: ThingId, stage: number) => {
  if (!stage) return thingArt(id)
  return id === 'plant' ? 'plant-splay' : `${id}-${stage}`
}

/** Cracks stay on the glass, the wood or the cloth in which they started. */
const Cracks = memo(({item: {def}, bars}: {item: Item; bars: readonly CrackBar[]}) =>
  def.clip.map(([x, y, w, h, radius], k) => {
    const own = bars.filter(bar => bar.k === k)
    return (
      own.length > 0 && (
        <Box
          key={k}
          style={{
            position: 'absolute',
            left: x - def.cx,
            top: y - def.cy,
            width: w,
            height: h,
            borderRadius: radius,
            overflow: 'hidden',
          }}
        >
          <svg aria-hidden viewBox={`${x} ${y} ${w} ${h}`} width={w} height={h}>
            {own.map(({from, to, w: width, color}, i) => (
              <line
                key={i}
                x1={from.x}
                y1={from.y}
                x2={to.x}
                y2={to.y}
                stroke={color}
                strokeWidth={width}
                strokeLinecap="round"
              />
            ))}
          </svg>
        </Box>
      )
    )
  }),
)

function Pole({room}: InRoom) {
  const {pre, lampPin} = room.scene
  const {x, y} = lampPin
  const fall = useStore(room.view, view => view.fallen.lamp)
  if (fall) return <WallFallView fall={fall} />
  return (
    <Moving move={{rotate: room.lamp.turn}} style={pin(x, y)}>
      <Art id={`${pre}lamp-pole`} x={x} y={y} />
    </Moving>
  )
}

function Stand({room}: InRoom) {
  const {pre, standC, standBreaks} = room.scene
  const {x, y} = standC
  const stage = useStore(room.view, view => view.damage.stand ?? 0)
  const tap = useStore(room.view, view => view.fallen.tap)
  const [move] = useState(() => ({y: room.stand.lift, rotate: room.stand.turn}))
  if (tap) return <WallFallView fall={tap} />
  if (stage >= standBreaks) return <Art id={`${pre}pipe`} />
  return (
    <Moving move={move} style={{...pin(x, y), willChange: 'transform'}}>
      <Art id={stage ? `${pre}stand-${stage}` : `${pre}stand`} x={x} y={y} />
    </Moving>
  )
}

/** The text on the crate goes between the nails of its label. */
const LABEL = {position: 'absolute', left: 40, top: 566, width: 42, height: 17} as const

/** The crate, with what comes next in it. */
function Crate({room, label}: InRoom & {label: string}) {
  const next = useStore(room.view, view => view.ammo)
  return (
    <>
      <Box style={{...pin(50, 538), transform: 'rotate(-12deg)'}}>
        <Art id={`ammo-${next}`} />
      </Box>
      <Art id="crate" />
      <Box style={{...LABEL, justifyContent: 'center'}}>
        <FitText
          width={LABEL.width}
          minScale={0.6}
          style={{
            fontSize: 10.5,
            lineHeight: 13,
            fontWeight: 800,
            textAlign: 'center',
            color: '#5B4632',
          }}
        >
          {label}
        </FitText>
      </Box>
    </>
  )
}
