/** The bathroom's fixtures, each drawn with its present damage. */
import {memo, useState} from 'react'
import {useStore} from 'zustand'
import {Playing} from '../../../platform/Playing.tsx'
import {useReducedMotion} from '../../../platform/screen.ts'
import {from} from '../../../platform/values.ts'
import {Box, Moving} from '../../../platform/views.tsx'
import type {Point} from '../../../services/points.ts'
import {Art, centred, pin} from '../room/Art.tsx'
import type {Oval} from '../room/geometry.ts'
import type {DamageId, WallPart} from '../room/ids.ts'
import type {InRoom, Room} from '../room/Room.ts'
import {shadow} from '../room/RoomBack.tsx'
import {isBare} from '../room/tiles.ts'
import {WallFallView} from '../room/WallFallView.tsx'
import {BATHROOM, ID, SCREWS} from './bathroom.ts'
import {toiletAt} from './place.ts'
import type {BathRules} from './rules.ts'

type InBath = InRoom<BathRules>

const useDamage = (room: Room, id: DamageId) => useStore(room.view, view => view.damage[id] ?? 0)
const useFall = (room: Room, part: WallPart) => useStore(room.view, view => view.fallen[part])
/** Whether the tile at a point has gone, and with it what was left there of a fixture that had been torn off. */
const useBare = (room: Room, at: Point) =>
  useStore(
    room.view,
    ({fallen, goneTiles}) => 'win' in fallen || isBare(BATHROOM.tiles!, goneTiles, at),
  )

/** The picture for a fixture's stage of damage. At the `last` stage nothing is left of it. */
function Staged({room, id, last}: InRoom & {id: DamageId; last: number}) {
  const stage = useDamage(room, id)
  return stage < last && <Art id={stage ? `b-${id}-${stage}` : `b-${id}`} />
}

/** The fixtures on the wall, behind whatever lies on the floor. */
export const BathBack = memo(({room}: InBath) => {
  const hasHook = useStore(room.view, view => view.clockNail)
  return (
    <>
      <Shelf room={room} />
      {hasHook && <Art id="b-nail" />}
      <Towel room={room} />
      <Shower room={room} />
      <Window room={room} />
      <Staged room={room} id="pothos" last={1} />
      <Paper room={room} />
      <Outlet room={room} />
    </>
  )
})

function Shelf({room}: InRoom) {
  const fall = useFall(room, 'shelf')
  return fall ? <WallFallView fall={fall} /> : <Art id="b-shelf" />
}

function Towel({room}: InRoom) {
  const stage = useDamage(room, 'towel')
  const left = useBare(room, SCREWS.left) ? '50%' : 0
  const right = useBare(room, SCREWS.right) ? '50%' : 0
  return (
    <>
      <Art
        id={stage < 3 ? 'b-towel-bar' : `b-towel-bar-${stage - 1}`}
        style={{clipPath: `inset(0 ${right} 0 ${left})`}}
      />
      {stage < 2 && <Art id={stage ? 'b-towel-1' : 'b-towel'} />}
    </>
  )
}

function Paper({room}: InRoom) {
  const stage = useDamage(room, 'paper')
  const top = useBare(room, SCREWS.paper) ? '50%' : 0
  return <Art id={stage ? `b-paper-${stage}` : 'b-paper'} style={{clipPath: `inset(${top} 0 0)`}} />
}

const FRAME_MS = 140

function Shower({room}: InBath) {
  const stage = useDamage(room, 'shower')
  const fall = useFall(room, 'pipe')
  const water = useStore(room.rules.shower.view, view => view.water)
  const calm = useReducedMotion()
  if (fall) return <WallFallView fall={fall} />
  const flicker = (values: number[]) => [
    {
      frames: {opacity: values, offset: [0, 0.5, 0.5, 1]},
      duration: FRAME_MS,
      iterations: Number.POSITIVE_INFINITY,
    },
  ]
  return (
    <>
      <Art id="b-shower-pipe" />
      <Art id={stage < 2 ? 'b-shower' : `b-shower-${stage}`} />
      {water && (
        <Box key={water}>
          <Playing moves={calm ? undefined : flicker([1, 1, 0, 0])}>
            <Art id={`b-shower-${water}-a`} />
          </Playing>
          {!calm && (
            <Playing moves={flicker([0, 0, 1, 1])}>
              <Art id={`b-shower-${water}-b`} />
            </Playing>
          )}
        </Box>
      )}
    </>
  )
}

const TOILET_SHADOW: Oval = [toiletAt.x(37), toiletAt.y(506), 34, 5]
const JET = toiletAt.at(37, 444)

function Toilet({room}: InBath) {
  const stage = useDamage(room, 'toilet')
  const {geyser} = room.rules.toilet
  const [jet] = useState(() => ({scaleY: geyser, opacity: geyser}))
  return (
    <>
      {stage < 3 && <Box style={shadow(TOILET_SHADOW)} />}
      <Art id={stage ? `b-toilet-${stage}` : 'b-toilet'} />
      <Moving move={jet} style={pin(JET.x, JET.y)}>
        <Art id="b-geyser" x={JET.x} y={JET.y} />
      </Moving>
    </>
  )
}

function Window({room}: InRoom) {
  const stage = useDamage(room, 'bwin')
  const fall = useFall(room, 'win')
  const art = stage ? `b-win-${stage}` : 'b-win'
  return fall ? <WallFallView fall={fall} arts={[art]} /> : <Art id={art} />
}

function Outlet({room}: InRoom) {
  const stage = useDamage(room, 'boutlet')
  if (stage > 2) return null
  return (
    <>
      <Art id={stage === 2 ? 'b-outlet-1' : 'b-outlet'} />
      <Moving move={{opacity: room.item(ID.dryer).shadow}}>
        <Art id="b-dcord" />
      </Moving>
    </>
  )
}

/** The fixtures on the floor, in front of what has fallen off the wall. */
export const BathFront = memo(({room}: InBath) => (
  <>
    <Toilet room={room} />
    <Washer room={room} />
    <Staged room={room} id="scale" last={4} />
  </>
))

/** The middle of the washing machine's door, and its radius. */
const DRUM = {x: 603, y: 366, r: 26}

function Washer({room}: InBath) {
  const stage = useDamage(room, 'washer')
  const [moves] = useState(() => ({
    shake: {x: from([room.rules.washer.shake], shake => 1.6 * shake)},
    drum: {rotate: from([room.rules.washer.drum], part => 2160 * part)},
  }))
  if (stage > 5) return null
  const {x, y, r} = DRUM
  return (
    <Moving move={moves.shake}>
      <Art id={stage < 2 ? 'b-washer' : `b-washer-${stage}`} />
      {stage < 2 && (
        <>
          <Box style={{...centred(2 * r, 2 * r, DRUM), borderRadius: r, overflow: 'hidden'}}>
            <Moving move={moves.drum} style={pin(r, r)}>
              <Art id="b-washer-clothes" x={x} y={y} />
            </Moving>
          </Box>
          <Art id="b-washer-hl" />
        </>
      )}
    </Moving>
  )
}
