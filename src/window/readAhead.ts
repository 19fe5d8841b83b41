/** Loads what the window opens with before the user has chosen it. Otherwise it would be a white pane for a while. */
import {dropPicture} from '../services/drawing.ts'
import {paneImageNames} from './images.ts'
import {loadWindowImage} from './loadWindowImage.ts'
import {firstCombo, loadWindowScene} from './windowScene.ts'

const pictures = new Map<string, ReturnType<typeof loadWindowImage>>()
let stored: ReturnType<typeof loadWindowScene> | undefined

export async function readAhead() {
  dropAhead()
  const reading = loadWindowScene()
  stored = reading
  const combo = firstCombo(await reading)
  if (stored !== reading) return
  for (const name of paneImageNames(combo, true)) pictures.set(name, loadWindowImage(name))
}

export const takeWindowScene = () => stored ?? loadWindowScene()

export function takeWindowImage(name: string) {
  const picture = pictures.get(name) ?? loadWindowImage(name)
  pictures.delete(name)
  return picture
}

export function dropAhead() {
  stored = undefined
  for (const picture of pictures.values()) void picture.then(read => read && dropPicture(read))
  pictures.clear()
}
