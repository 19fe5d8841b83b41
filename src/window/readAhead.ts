/** Reads what the window opens with while one may still choose it: else it would be a white pane for a while. */
import {dropPicture} from '../services/drawing.ts'
import {paneImageNames} from './images.ts'
import {loadWindowImage} from './loadWindowImage.ts'
import {firstCombo} from './windowScene.ts'

const ahead = new Map<string, ReturnType<typeof loadWindowImage>>()
let wanted = false

export async function readAhead() {
  dropAhead()
  wanted = true
  const combo = await firstCombo()
  if (!wanted) return
  for (const name of paneImageNames(combo, true)) ahead.set(name, loadWindowImage(name))
}

export function takeWindowImage(name: string) {
  const picture = ahead.get(name) ?? loadWindowImage(name)
  ahead.delete(name)
  return picture
}

export function dropAhead() {
  wanted = false
  for (const picture of ahead.values()) void picture.then(read => read && dropPicture(read))
  ahead.clear()
}
