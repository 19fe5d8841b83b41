/** What a blow knocks out of a papered wall: crumbs, and flakes that flutter down and stay. Some land on the shelf. */
import {pick} from '../../../services/lists.ts'
import {rnd} from '../../../services/numbers.ts'
import type {Point} from '../../../services/points.ts'
import {FOOT_BAND, ROOM_W} from '../room/geometry.ts'
import {STEP, simulate} from '../room/shardFlight.ts'
import {type Flake, makeShard} from '../room/shards.ts'

/** The shelf's board, while it hangs level. */
const SHELF = {y: 237, left: 12, right: 168}

type From = {at: Point; spread: number; onShelf: boolean}

const near = ({at, spread}: From): Point => ({
  x: at.x + rnd(-0.4, 0.4) * spread,
  y: at.y + rnd(-0.3, 0.3) * spread,
})

const isOverShelf = (x: number) => x > SHELF.left && x < SHELF.right

function crumb(from: From, level: number, color: string) {
  const w = 2 * rnd(1.1, 1.5 + 0.7 * level) * rnd(0.8, 1)
  const h = w * rnd(0.6, 0.9)
  const start = {
    ...near(from),
    vx: rnd(-1, 1) * (30 + 35 * level),
    vy: -rnd(30, 80 + 45 * level),
    r: rnd(0, 360),
    vr: rnd(-600, 600),
    floor: rnd(...FOOT_BAND) - h / 2,
  }
  const board = SHELF.y - h / 2
  if (from.onShelf && start.y < board) {
    const {x} = simulate({...start, floor: board}, ROOM_W).at(-1)!
    if (isOverShelf(start.x + x)) start.floor = board
  }
  const corner = () => (Math.random() < 0.5 ? 0 : rnd(0.3, 0.5) * h)
  const corners = [corner(), corner(), corner(), corner()] as const
  return makeShard(start, {kind: 'poly', w, h, color, corners, rim: 0}, false)
}

type Faces = {front: string; back: string; edge: string}

const PLASTER: Faces = {front: '#F2E5CC', back: '#D9C09C', edge: '#C2A47F'}
const EGG: Faces = {front: '#FFE27A', back: '#D9C09C', edge: '#E8B93A'}

/** A flake that sways and turns over on its way down, and then stays. */
function flake(from: From, size: number, faces = PLASTER): Flake {
  const w = 2 * size * rnd(0.85, 1)
  const h = w * rnd(0.6, 0.85)
  const start = near(from)
  const drift = rnd(-15, 15)
  const [sway, pace, turning, phase] = [rnd(5, 10), rnd(5, 8), rnd(6, 10), rnd(0, 6)]
  const floor = rnd(381, 395) - 0.2 * h
  const board = SHELF.y - 1.5 - h / 4 // so that all of it shows above the board's edge
  const mayRest = from.onShelf && start.y < board
  const path: Flake['path'] = [{time: 0, ...start, r: 0, flip: 0}]
  let vy = -rnd(10, 35)
  let [x, y] = [start.x, start.y]
  let lies = false
  for (let i = 1; i <= 900 && !lies; i++) {
    const time = i * STEP
    vy = Math.min(110, vy + 520 * STEP)
    x = start.x + drift * time + sway * (Math.sin(pace * time + phase) - Math.sin(phase))
    const next = y + vy * STEP
    const onBoard = mayRest && vy > 0 && y < board && next >= board && isOverShelf(x)
    lies = onBoard || next >= floor
    y = onBoard ? board : Math.min(floor, next)
    const r = 30 * Math.sin(pace * time + 0.6)
    const flip = (turning * time * 180) / Math.PI
    if (lies || i % 5 === 0) path.push({time, x, y, r, flip})
  }
  // It settles, and shows the side that is up.
  const last = path.at(-1)!
  const flat = Math.round(last.flip / 180) * 180 + 60
  path.push({...last, time: last.time + 8 * STEP, r: 0.3 * last.r, flip: flat})
  const corner = () => rnd(0, 0.5) * h
  return {w, h, corners: [corner(), corner(), corner(), corner()], ...faces, path}
}

const DUST = ['#D6BB97', '#E6D3B4', '#C7A780']

/** `merged`: the plaster between two dents has come out, too. */
export function wallDebris(from: From, level: 1 | 2 | 3, merged: boolean) {
  const crumbs = Math.round(2 + 2.2 * level + rnd(0, 1.5)) + (merged ? 3 : 0)
  const flakes = level === 3 ? pick([1, 2]) : +(Math.random() < (level === 2 ? 0.7 : 0.25))
  const size = () => rnd(3.2, 4.2 + 1.3 * level)
  return {
    crumbs: Array.from({length: crumbs}, (_, i) => crumb(from, level, DUST[i % 3]!)),
    flakes: [
      ...Array.from({length: flakes}, () => flake(from, size())),
      ...(merged ? [flake(from, size() + 2.5)] : []),
    ],
  }
}

/** An egg comes off with the plaster that it stuck to. */
export const eggBits = (at: Point, onShelf: boolean) => {
  const from = {at, spread: 14, onShelf}
  return {
    crumbs: ['#FFE27A', '#FFB43A', '#FFE27A', '#FFB43A'].map(color => crumb(from, 2, color)),
    flakes: [1, 2].map(() => flake(from, rnd(5, 7.5), EGG)),
  }
}
