import type {Picture} from '../services/drawing.ts'

/** Pictures by name. Most names have one; a strip that glides has several copies, see `makeGliding`. */
export type Pictures = ReadonlyMap<string, readonly Picture[]>

/** How far each copy is shifted, in pixels. Both are equally blurred, so nothing flickers as they take turns. */
const STEPS = [0.25, 0.75]

/** Whether a strip needs such copies. The nearer ones are so fast that nobody sees them hop from pixel to pixel. */
export const isGliding = (name: string) => /^strip_(far|mid|valley|mu)/.test(name)

/**
 * Returns copies of a strip, each shifted to the right by a part of a pixel, and wrapped around at its ends. With these
 * it glides, though it is only ever drawn at whole pixels: between them it would cost ten times as much.
 */
export function makeGliding(strip: Picture): Picture[] {
  const {width, height} = strip
  const copies = STEPS.map(by => {
    const canvas = new OffscreenCanvas(width, height)
    const context = canvas.getContext('2d')!
    context.globalCompositeOperation = 'lighter' // two parts of a pixel make a whole one
    context.drawImage(strip, by, 0)
    context.drawImage(strip, by - width, 0)
    return canvas.transferToImageBitmap()
  })
  strip.close()
  return copies
}
