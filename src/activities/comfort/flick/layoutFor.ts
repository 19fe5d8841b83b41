import {SAY_H, SAY_TOP} from '../toys/sayPlace.ts'
import {BOARD, RIM} from './FlickEngine.ts'

export const TABLE_SIDE = BOARD + 2 * RIM
export const TRAY_H = 60
const GAP = 12
const MARGIN = 24

export type FlickLayout = {
  /** How many layout units a board unit has. */
  k: number
  /** Side and place of the table on the stage. */
  size: number
  left: number
  top: number
  /** Whether there is space for the tray with the discs that are gone. */
  tray: boolean
  trayTop: number
}

/** Makes the table as large as possible. The tray goes below it unless the table would become much smaller. */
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
