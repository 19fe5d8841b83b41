/** Everything that flies about, and the traces that it leaves. Each piece plays its whole path as one animation. */
import {memo} from 'react'
import {useStore} from 'zustand'
import {cssEase, type Move} from '../../../platform/flights.ts'
import {Playing} from '../../../platform/Playing.tsx'
import {keyed, type Val} from '../../../platform/values.ts'
import {Box, Moving, type Style} from '../../../platform/views.tsx'
import type {Point} from '../../../services/points.ts'
import {Text} from '../../../text/Text.tsx'
import {useSaid} from '../../../text/useSaid.tsx'
import {useSkin} from '../../../theme/skin.ts'
import {colors} from '../../../theme/theme.ts'
import {ImpactSpark} from '../ImpactSpark.tsx'
import {Art, centred, pin} from './Art.tsx'
import {PUFF_MS, shotMs, WORD_MS} from './Debris.ts'
import {WALL_Y} from './geometry.ts'
import type {InRoom} from './Room.ts'
import {ovalStyle} from './RoomBack.tsx'
import type {Blot, Mark, Puff, Shot, Word} from './roomView.ts'
import type {FlyingShard} from './shardFlight.ts'
import type {ShardLook} from './shards.ts'

// Pieces

function styleOf(look: Exclude<ShardLook, {kind: 'img'}>, at: Point): Style {
  const rim = {borderWidth: look.rim, borderColor: colors.ink, backgroundColor: look.color}
  if (look.kind === 'disc')
    return {...centred(look.d, look.d, at), ...rim, borderRadius: look.d / 2}
  const borderRadius =
    look.kind === 'stick' ? look.radius : look.corners.map(corner => `${corner}px`).join(' ')
  return {...centred(look.w, look.h, at), ...rim, borderRadius}
}

const ShardView = memo(({shard}: {shard: FlyingShard}) => {
  const {start, look, keep, scale, path, land, total, fading} = shard
  const pose = ({time, x, y, r}: (typeof path)[number]) => {
    const size = 1 + (scale - 1) * Math.min(1, time / land)
    return `translate(${x.toFixed(1)}px, ${y.toFixed(1)}px) rotate(${r.toFixed(1)}deg) scale(${size.toFixed(3)})`
  }
  const moves: Move[] = [
    {
      frames: path.map(stop => ({offset: stop.time / land, transform: pose(stop)})),
      duration: land * 1000,
      fill: 'backwards',
    },
  ]
  if (!keep)
    moves.push({
      frames: {opacity: [1, 0]},
      delay: (land + 1.2) * 1000,
      duration: (total - land - 1.2) * 1000,
      fill: 'forwards',
    })
  // A plain style keeps it in place after its flight, so that it needs no layer of its own.
  const rest: Style = {
    transform: pose(path.at(-1)!),
    ...(fading && {opacity: 0, transition: `opacity ${fading}ms linear`}),
  }
  if (look.kind === 'img')
    return (
      <Playing moves={moves} style={{...pin(start.x, start.y), ...rest}}>
        <Art id={look.art} />
      </Playing>
    )
  return <Playing moves={moves} style={{...styleOf(look, start), ...rest}} />
})

export const Shards = ({room, list}: InRoom & {list: 'shards' | 'backShards'}) =>
  useStore(room.view, view => view[list]).map(shard => <ShardView key={shard.id} shard={shard} />)

export const Sparks = ({room}: InRoom) =>
  useStore(room.view, view => view.sparks).map(spark => <ImpactSpark key={spark.id} {...spark} />)

// Stuffing, foam and gusts

const PuffView = memo(({x, y, kind}: Puff) => {
  if (kind === 'gust') return <Gust x={x} y={y} />
  const moves: Move[] = [{frames: {opacity: [1, 1, 0]}, duration: PUFF_MS, fill: 'forwards'}]
  return (
    <Playing moves={moves} style={pin(x, y)}>
      {[0, 1, 2, 3].map(i => {
        const angle = (i * Math.PI) / 2 + (Math.random() - 0.5) * 0.8
        const far = (9 + Math.random() * 6) * 1.2 * 1.8
        const to = `translate(${far * Math.cos(angle)}px, ${far * Math.sin(angle) - 10}px) scale(1.6)`
        return (
          <Playing
            key={i}
            moves={[
              {frames: {transform: ['none', to]}, duration: PUFF_MS, easing: cssEase.outCubic},
            ]}
            style={{
              ...centred(15, 15),
              borderRadius: 8,
              borderWidth: 1.5,
              borderColor: kind === 'foam' ? '#A9CFE6' : '#D3C7B5',
              backgroundColor: '#FFFFFF',
            }}
          />
        )
      })}
    </Playing>
  )
})

/** Warm air that blows to the right. */
const Gust = ({x, y}: Point) => (
  <Playing
    moves={[{frames: {opacity: [0, 0.9, 0.7, 0], offset: [0, 0.15, 0.7, 1]}, duration: 900}]}
    style={pin(x, y)}
  >
    {[-9, 0, 9].map((off, i) => (
      <Playing
        key={off}
        moves={[
          {
            frames: {
              transform: ['scaleX(0.4)', `translate(${70 + 14 * i}px, ${0.6 * off}px) scaleX(1.3)`],
            },
            duration: 900,
            easing: cssEase.outQuad,
          },
        ]}
        style={{
          position: 'absolute',
          left: 0,
          top: off - 2,
          width: 34,
          height: 4,
          borderRadius: 2,
          borderWidth: 1,
          borderColor: '#A08FCB',
          backgroundColor: '#FFFFFF',
          transformOrigin: '0 50%',
        }}
      />
    ))}
  </Playing>
)

export const Puffs = ({room}: InRoom) =>
  useStore(room.view, view => view.puffs).map(puff => <PuffView key={puff.id} {...puff} />)

// What is thrown

/** The size of what flies out through a hole: it gets smaller and smaller. */
const outSize = keyed([0, 0.45, 1], [1.1, 0.6, 0.12])

const ShotView = memo(({kind, from, to, far}: Shot) => {
  const middle = {x: (from.x + to.x) / 2, y: Math.min(from.y, to.y) - (far ? 130 : 70)}
  const frames = Array.from({length: 9}, (_, i) => {
    const t = i / 8
    const on = (a: number, b: number, c: number) =>
      (1 - t) ** 2 * a + 2 * t * (1 - t) * b + t * t * c - a
    const [x, y] = [on(from.x, middle.x, to.x), on(from.y, middle.y, to.y)]
    const size = far ? outSize(t) : 1.1 - 0.4 * t
    return {
      transform: `translate(${x}px, ${y}px) rotate(${420 * t}deg) scale(${size})`,
      opacity: far && t === 1 ? 0 : 1,
    }
  })
  const moves: Move[] = [{frames, duration: shotMs(far), easing: far ? cssEase.outQuad : undefined}]
  return (
    <Playing moves={moves} style={pin(from.x, from.y)}>
      <Art id={`ammo-${kind}`} />
    </Playing>
  )
})

export const Shots = ({room}: InRoom) =>
  useStore(room.view, view => view.shots).map(shot => <ShotView key={shot.id} {...shot} />)

// Marks on wall and floor

const MarkView = memo(({x, y, art, yolk}: Mark) => (
  <Box style={pin(x, y)}>
    {yolk && <Yolk length={yolk} />}
    <Art id={art} />
  </Box>
))

const Yolk = ({length}: {length: Val}) => (
  <Moving
    move={{scaleY: length}}
    style={{
      position: 'absolute',
      left: -4,
      top: 10,
      width: 7,
      height: 40,
      borderRadius: 3.5,
      backgroundColor: '#FFE27A',
      transformOrigin: '50% 0',
    }}
  />
)

const BlotView = memo(({x, y, rx, ry, color, opacity, grow}: Blot) => (
  <Playing
    moves={
      grow
        ? [{frames: {transform: ['scale(0.12)', 'none']}, duration: grow, easing: cssEase.outCubic}]
        : undefined
    }
    style={{...ovalStyle([x, y, rx, ry]), borderRadius: '50%', backgroundColor: color, opacity}}
  />
))

/** `over` picks those that landed where the plaster had already gone, or the others. Without it, all show. */
export const WallMarks = ({room, over}: InRoom & {over?: boolean}) =>
  useStore(room.view, view => view.marks)
    .filter(mark => (over === undefined || mark.over === over) && mark.y < WALL_Y)
    .map(mark => <MarkView key={mark.id} {...mark} />)

export function FloorMarks({room}: InRoom) {
  const marks = useStore(room.view, view => view.marks)
  const blots = useStore(room.view, view => view.blots)
  return (
    <>
      {blots.map(blot => (
        <BlotView key={blot.id} {...blot} />
      ))}
      {marks
        .filter(({y}) => y >= WALL_Y)
        .map(mark => (
          <MarkView key={mark.id} {...mark} />
        ))}
    </>
  )
}

// Words, on the stage

/** An outline keeps words readable in front of whatever flies about. */
const edged = (color: string) =>
  Array.from({length: 12}, (_, i) => {
    const [x, y] = [Math.cos, Math.sin].map(of => (2.2 * of((i * Math.PI) / 6)).toFixed(1))
    return `${x}px ${y}px ${color}`
  }).join()

const POPS: Move[] = [
  {frames: {transform: ['scale(0.6)', 'none']}, duration: 160, easing: cssEase.outCubic},
]
const STAYS: Move[] = [
  {frames: {opacity: [1, 1, 0], offset: [0, 0.7, 1]}, duration: WORD_MS.long, fill: 'forwards'},
]
const RISES: Move[] = [
  {frames: {opacity: [1, 1, 0], offset: [0, 0.6, 1]}, duration: WORD_MS.short, fill: 'forwards'},
  {frames: {transform: ['none', 'translateY(-22px)']}, duration: WORD_MS.short, fill: 'forwards'},
]

const WordView = memo(({x, y, text, sub, long}: Word) => {
  const sk = useSkin()
  const edge = {textShadow: edged(sk(colors.cream))}
  useSaid(Boolean(long) && text)
  return (
    <Playing
      moves={long ? STAYS : RISES}
      style={{position: 'absolute', left: x - 130, top: y - 30, width: 260}}
    >
      <Playing moves={POPS} style={{alignItems: 'center'}}>
        <Text
          tail={0}
          style={{
            fontSize: 26,
            lineHeight: 32,
            fontWeight: 900,
            textAlign: 'center',
            color: sk(colors.red),
            ...edge,
          }}
        >
          {text}
        </Text>
        {sub && (
          <Text
            noHant
            lines={1}
            style={{fontSize: 14, lineHeight: 18, fontWeight: 700, color: sk(colors.ink), ...edge}}
          >
            {sub}
          </Text>
        )}
      </Playing>
    </Playing>
  )
})

export const Words = ({room}: InRoom) =>
  useStore(room.view, view => view.words).map(word => <WordView key={word.id} {...word} />)
