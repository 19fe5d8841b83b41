/** How pieces move on the chopping board, and off it into the wok. */
import {rnd} from '../../services/numbers.ts'
import type {BoardPiece} from './food.ts'
import type {Kitchen} from './Kitchen.ts'
import {extent} from './outlines.ts'
import {BOARD, WOK, WOK_SCALE} from './world.ts'

/** Pieces keep so far from its edges. */
const EDGE = 6
const LEFT = BOARD.x + EDGE
const RIGHT = BOARD.x + BOARD.w - EDGE
const TOP = BOARD.y + EDGE
const BOTTOM = BOARD.y + BOARD.h - EDGE
/** From this tilt on things slide, and the lower edge is open. */
const STEEP = 40
/** Seconds of pouring, and the 1 that it begins with. */
const POURED = 2.4

const tiltOf = ({boardDrag, pourAll}: Kitchen) => boardDrag?.d ?? (pourAll ? 110 : 0)

/** The board follows the hand at its handle. */
export function tiltBoard(kitchen: Kitchen, dt: number) {
  const {boardDrag, pourAll, boardDY} = kitchen
  const target = boardDrag ? 0.55 * boardDrag.d : pourAll ? 62 : 0
  if (boardDY === target) return
  const moved = boardDY + (target - boardDY) * Math.min(1, 14 * dt)
  kitchen.boardDY = Math.abs(target - moved) < 0.05 ? target : moved
  kitchen.changed = true
}

export function moveBoard(kitchen: Kitchen, dt: number) {
  const steep = tiltOf(kitchen) > STEEP
  for (const piece of kitchen.pieces) {
    if (piece.drop) fallIn(kitchen, piece, dt)
    else slide(kitchen, piece, steep ? tiltOf(kitchen) - STEEP : 0, dt)
  }
  spread(kitchen, dt)
  for (const piece of kitchen.pieces) if (!piece.drop) keepOnBoard(piece, steep)
}

function fallIn(kitchen: Kitchen, piece: BoardPiece, dt: number) {
  kitchen.changed = true
  piece.vz -= 2400 * dt
  piece.z += piece.vz * dt
  if (piece.z > 0) return
  piece.z = 0
  piece.vz = Math.abs(piece.vz) > 260 ? -0.22 * piece.vz : 0
  if (piece.drop === 'falls') kitchen.cues.tell({kind: 'land'})
  piece.drop = piece.vz ? 'bounces' : undefined
}

function slide(kitchen: Kitchen, piece: BoardPiece, pull: number, dt: number) {
  if (pull) piece.vy += pull * 16 * dt
  const {vx, vy, va} = piece
  if (vx || vy || va) {
    const drag = Math.exp((pull ? -1.2 : -5) * dt)
    piece.vx *= drag
    piece.vy *= drag
    piece.va *= Math.exp(-5 * dt)
    if (!pull && Math.abs(piece.vx) + Math.abs(piece.vy) < 2) piece.vx = piece.vy = 0
    if (Math.abs(piece.va) < 0.02) piece.va = 0
    piece.x += piece.vx * dt
    piece.y += piece.vy * dt
    piece.a += piece.va * dt
    kitchen.changed = true
  }
  if (piece.z > 0 || piece.vz) {
    piece.vz -= 1500 * dt
    piece.z += piece.vz * dt
    if (piece.z <= 0) {
      piece.z = 0
      piece.vz = piece.vz < -150 ? -0.25 * piece.vz : 0
    }
    kitchen.changed = true
  }
}

/** How near pieces may lie, as a share of their sizes: those of one vegetable nearer. */
const NEAR = {other: 0.72, same: 0.4}

/**
 * Pieces that lie on each other move apart. Two that have lain still need no look. There are thousands of pairs, so
 * their places stand in lists of numbers.
 */
function spread(kitchen: Kitchen, dt: number) {
  const pieces = kitchen.pieces.filter(({drop}) => !drop)
  const xs = pieces.map(({x}) => x)
  const ys = pieces.map(({y}) => y)
  const sizes = pieces.map(({shape}) => shape.rc)
  const quiet = pieces.map(({rest, x, y}) => !!rest?.quiet && rest.x === x && rest.y === y)
  const haste = Math.min(1, 6 * dt) / 2
  for (let i = 0; i < pieces.length; i++)
    for (let j = i + 1; j < pieces.length; j++) {
      if (quiet[i] && quiet[j]) continue
      const [dx, dy] = [xs[j]! - xs[i]!, ys[j]! - ys[i]!]
      const size = sizes[i]! + sizes[j]!
      const square = dx * dx + dy * dy
      if (square >= (NEAR.other * size) ** 2) continue
      const same = pieces[i]!.shape.vid === pieces[j]!.shape.vid
      const want = size * (same ? NEAR.same : NEAR.other)
      const far = Math.sqrt(square) || 0.01
      if (want - far <= 0.3) continue
      const push = ((want - far) / far) * haste
      xs[i]! -= push * dx
      ys[i]! -= push * dy
      xs[j]! += push * dx
      ys[j]! += push * dy
      kitchen.changed = true
    }
  for (const [i, piece] of pieces.entries()) {
    const [x, y] = [xs[i]!, ys[i]!]
    piece.rest = {x, y, quiet: piece.x === x && piece.y === y}
    piece.x = x
    piece.y = y
  }
}

function keepOnBoard(piece: BoardPiece, open: boolean) {
  const {x, y, shape} = piece
  const {far} = shape
  if (x - far > LEFT && x + far < RIGHT && y - far > TOP && y + far < BOTTOM) return
  const {x0, x1, y0, y1} = extent(piece)
  if (piece.x + x0 < LEFT) {
    piece.x = LEFT - x0
    piece.vx = 0.3 * Math.abs(piece.vx)
  }
  if (piece.x + x1 > RIGHT) {
    piece.x = RIGHT - x1
    piece.vx = -0.3 * Math.abs(piece.vx)
  }
  if (piece.y + y0 < TOP) {
    piece.y = TOP - y0
    piece.vy = 0.3 * Math.abs(piece.vy)
  }
  if (!open && piece.y + y1 > BOTTOM) {
    piece.y = BOTTOM - y1
    piece.vy = -0.3 * Math.abs(piece.vy)
  }
}

/** What slides over the lower edge flies into the wok. */
export function pourBoard(kitchen: Kitchen, dt: number) {
  const {pieces, pourAll} = kitchen
  const edge = BOARD.y + BOARD.h
  const falls = ({y}: BoardPiece) =>
    y > edge - 4 || (pourAll > 0 && y > edge - 60 && Math.random() < 8 * dt)
  const staying: BoardPiece[] = []
  for (const piece of pieces) {
    if (falls(piece)) flyToWok(kitchen, piece)
    else staying.push(piece)
  }
  if (staying.length < pieces.length) kitchen.pieces = staying
  if (!pourAll) return
  const poured = pourAll + dt
  kitchen.pourAll = !staying.length || poured > POURED ? 0 : poured
}

function flyToWok(kitchen: Kitchen, p: BoardPiece) {
  const [way, far] = [rnd(0, 2 * Math.PI), Math.sqrt(Math.random())]
  kitchen.fly.push({
    p,
    dest: 'wok',
    from: {x: p.x, y: p.y + kitchen.boardDY},
    to: {
      x: WOK.x + Math.cos(way) * far * 0.55 * WOK.rx,
      y: WOK.y + Math.sin(way) * far * 0.45 * WOK.ry,
    },
    t0: kitchen.now,
    dur: 380,
    h: 46,
    s0: 1,
    s1: WOK_SCALE,
    a0: p.a,
    spin: rnd(-2, 2),
    done: 0,
    burn: 0,
  })
}
