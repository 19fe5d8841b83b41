import {SAY_H, SAY_TOP} from '../toys/sayPlace.ts'
import {BOARD, RIM} from './FlickEngine.ts'

export const TABLE_SIDE = BOARD + 2 * RIM
export const TRAY_H = 60
const GAP = 12
const MARGIN = 24

export type FlickLayout = {
  /** Layout units to a board unit. */
  k: number
  /** The table, on the stage. */
  size: number
  left: number
  top: number
  /** Whether there is room to show what is gone. */
  tray: boolean
  trayTop: number
}

/** The largest table, and what is gone below it unless that would cost too much of the table. */
export function layoutFor(w: number, h: number): FlickLayout {
  const under = SAY_TOP + SAY_H + GAP
  const widest = (w - MARGIN) / TABLE_SIDE
  const withTray = Math.min(widest, (h - under - TRAY_H - 2 * GAP) / TABLE_SIDE)
  const bare = Math.min(widest, (h - under - GAP) / TABLE_SIDE)
  const tray = withTray >= 0.84 || withTray >= bare
  const k = Math.max(0.5, tray ? withTray : bare)
  const size = TABLE_SIDE * k
  const used = size + (tray ? TRAY_H + GAP : 0)
  const top = under + Math.max(0, (h - under - GAP - used) / 2)
  return {k, size, left: (w - size) / 2, top, tray, trayTop: top + size + GAP}
}
