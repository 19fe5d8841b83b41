/** Whatever flies about, and what it leaves. Each piece plays its way by itself. */
import {memo} from 'react'
import {useStore} from 'zustand'
import {cssEase, type Move} from '../../../platform/flights.ts'
import {Playing} from '../../../platform/Playing.tsx'
import {Box, Moving, type Style} from '../../../platform/views.tsx'
import {Text} from '../../../text/Text.tsx'
import {useSkin} from '../../../ui/skin.ts'
import {colors} from '../../../ui/theme.ts'
import {ImpactSpark} from '../ImpactSpark.tsx'
import {Art} from './Art.tsx'
import {type Point, WALL_Y} from './geometry.ts'
import type {Blot, Drip, Mark, Puff, Room, Shot, Word} from './Room.ts'
import {ovalStyle} from './RoomBack.tsx'
import {INK, type Shard, type ShardLook} from './shards.ts'
import {pin} from './Things.tsx'

type InRoom = {room: Room}

// Pieces

const centred = (w: number, h: number, {x, y} = {x: 0, y: 0}): Style => ({
  position: 'absolute',
  left: x - w / 2,
  top: y - h / 2,
  width: w,
  height: h,
})

function styleOf(look: Exclude<ShardLook, {kind: 'img'}>, at: Point): Style {
  const rim = {borderWidth: look.rim, borderColor: INK, backgroundColor: look.color}
  if (look.kind === 'disc')
    return {...centred(look.d, look.d, at), ...rim, borderRadius: look.d / 2}
  const borderRadius =
    look.kind === 'stick' ? look.radius : look.corners.map(corner => `${corner}px`).join(' ')
  return {...centred(look.w, look.h, at), ...rim, borderRadius}
}

const ShardView = memo(({shard}: {shard: Shard}) => {
  const {start, look, keep, scale, path, land, total} = shard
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
  // At rest it needs no layer of its own.
  const transform = pose(path.at(-1)!)
  if (look.kind !== 'img')
    return <Playing moves={moves} style={{...styleOf(look, start), transform}} />
  return (
    <Playing moves={moves} style={{...pin(start.x, start.y), transform}}>
      <Art id={look.art} />
    </Playing>
  )
})

export const Shards = ({room}: InRoom) =>
  useStore(room.view, view => view.shards).map(shard => <ShardView key={shard.id} shard={shard} />)

export const Sparks = ({room}: InRoom) =>
  useStore(room.view, view => view.sparks).map(spark => <ImpactSpark key={spark.id} {...spark} />)

// Stuffing

const PuffView = memo(({x, y}: Puff) => {
  const moves: Move[] = [{frames: {opacity: [1, 1, 0]}, duration: 950, fill: 'forwards'}]
  return (
    <Playing moves={moves} style={pin(x, y)}>
      {[0, 1, 2, 3].map(i => {
        const angle = (i * Math.PI) / 2 + (Math.random() - 0.5) * 0.8
        const far = (9 + Math.random() * 6) * 1.2 * 1.8
        const to = `translate(${far * Math.cos(angle)}px, ${far * Math.sin(angle) - 10}px) scale(1.6)`
        return (
          <Playing
            key={i}
            moves={[{frames: {transform: ['none', to]}, duration: 950, easing: cssEase.outCubic}]}
            style={{
              ...centred(15, 15),
              borderRadius: 8,
              borderWidth: 1.5,
              borderColor: '#D3C7B5',
              backgroundColor: '#FFFFFF',
            }}
          />
        )
      })}
    </Playing>
  )
})

export const Puffs = ({room}: InRoom) =>
  useStore(room.view, view => view.puffs).map(puff => <PuffView key={puff.id} {...puff} />)

// What is thrown

const ShotView = memo(({kind, from, to}: Shot) => {
  const middle = {x: (from.x + to.x) / 2, y: Math.min(from.y, to.y) - 70}
  const frames = Array.from({length: 9}, (_, i) => {
    const t = i / 8
    const on = (a: number, b: number, c: number) =>
      (1 - t) ** 2 * a + 2 * t * (1 - t) * b + t * t * c - a
    const [x, y] = [on(from.x, middle.x, to.x), on(from.y, middle.y, to.y)]
    return {transform: `translate(${x}px, ${y}px) rotate(${420 * t}deg) scale(${1.1 - 0.4 * t})`}
  })
  return (
    <Playing moves={[{frames, duration: 320}]} style={pin(from.x, from.y)}>
      <Art id={`ammo-${kind}`} />
    </Playing>
  )
})

export const Shots = ({room}: InRoom) =>
  useStore(room.view, view => view.shots).map(shot => <ShotView key={shot.id} {...shot} />)

// Marks on wall and floor

const MarkView = memo(({x, y, art}: Mark) => (
  <Box style={pin(x, y)}>
    <Art id={art} />
  </Box>
))

const DripView = memo(({x, y, length}: Drip) => (
  <Moving
    move={{scaleY: length}}
    style={{
      position: 'absolute',
      left: x - 4,
      top: y + 10,
      width: 7,
      height: 40,
      borderRadius: 3.5,
      backgroundColor: '#FFE27A',
      transformOrigin: '50% 0',
    }}
  />
))

const BlotView = memo(({x, y, rx, ry, color, opacity}: Blot) => (
  <Box
    style={{...ovalStyle([x, y, rx, ry]), borderRadius: '50%', backgroundColor: color, opacity}}
  />
))

export function Marks({room}: InRoom) {
  const {marks, drips, blots} = useStore(room.view)
  const onWall = marks.filter(({y}) => y < WALL_Y)
  return (
    <>
      {drips.map(drip => (
        <DripView key={drip.id} {...drip} />
      ))}
      {onWall.map(mark => (
        <MarkView key={mark.id} {...mark} />
      ))}
      {blots.map(blot => (
        <BlotView key={blot.id} {...blot} />
      ))}
      {marks
        .filter(mark => !onWall.includes(mark))
        .map(mark => (
          <MarkView key={mark.id} {...mark} />
        ))}
    </>
  )
}

// Words, on the stage

const WordView = memo(({x, y, text, sub, long}: Word) => {
  const sk = useSkin()
  const glow = {textShadow: `0 0 3px ${sk(colors.cream)}, 0 0 3px ${sk(colors.cream)}`} as const
  const moves: Move[] = [
    {
      frames: [{opacity: 1}, {offset: long ? 0.7 : 0.6, opacity: 1}, {opacity: 0}],
      duration: long ? 1300 : 800,
      fill: 'forwards',
    },
    {
      frames: {transform: ['scale(0.6)', 'none']},
      duration: 160,
      easing: cssEase.outCubic,
    },
  ]
  return (
    <Playing
      moves={moves}
      style={{position: 'absolute', left: x - 130, top: y - 30, width: 260, alignItems: 'center'}}
    >
      <Text
        tail={0}
        style={{
          fontSize: 26,
          lineHeight: 32,
          fontWeight: 900,
          textAlign: 'center',
          color: sk(colors.red),
          ...glow,
        }}
      >
        {text}
      </Text>
      {sub && (
        <Text
          noHant
          lines={1}
          style={{fontSize: 14, lineHeight: 18, fontWeight: 700, color: sk(colors.ink), ...glow}}
        >
          {sub}
        </Text>
      )}
    </Playing>
  )
})

export const Words = ({room}: InRoom) =>
  useStore(room.view, view => view.words).map(word => <WordView key={word.id} {...word} />)
