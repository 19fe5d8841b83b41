import {existsSync, readdirSync, readFileSync} from 'node:fs'
import {createCanvas, type Image, loadImage} from '@napi-rs/canvas'

/** `dots` counts the pixels that differ, `place` is the area around them all. Without `before`, the moment is new. */
export type Change = {
  moment: string
  now: Image
  before?: Image
  dots: number
  place: {left: number; top: number; right: number; bottom: number}
}

/** Finds the pictures that differ between two folders: the most changed first, the new ones last. */
export async function findChanges(beforeFolder: string, nowFolder: string) {
  const changes: Change[] = []
  for (const file of readdirSync(nowFolder)) {
    const now = readFileSync(`${nowFolder}/${file}`)
    const old = `${beforeFolder}/${file}`
    const before = existsSync(old) ? readFileSync(old) : undefined
    if (before?.equals(now)) continue
    const images = [await loadImage(now), before && (await loadImage(before))] as const
    changes.push({moment: file.replace('.png', ''), ...compare(...images)})
  }
  return changes.sort((a, b) => b.dots - a.dots)
}

function compare(now: Image, before?: Image): Omit<Change, 'moment'> {
  const place = {left: now.width, top: now.height, right: 0, bottom: 0}
  if (!before) return {now, dots: 0, place}
  const [a, b] = [now, before].map(dotsOf)
  let dots = 0
  for (let i = 0; i < a.length; i++) {
    if (a[i] === b[i]) continue
    dots++
    const [x, y] = [i % now.width, Math.floor(i / now.width)]
    place.left = Math.min(place.left, x)
    place.right = Math.max(place.right, x + 1)
    place.top = Math.min(place.top, y)
    place.bottom = Math.max(place.bottom, y + 1)
  }
  return {now, before, dots, place}
}

function dotsOf(image: Image) {
  const context = createCanvas(image.width, image.height).getContext('2d')
  context.drawImage(image, 0, 0)
  return new Uint32Array(context.getImageData(0, 0, image.width, image.height).data.buffer)
}
