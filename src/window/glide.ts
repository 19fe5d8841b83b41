import type {Picture} from '../services/drawing.ts'

/** By name. Most are there once; a strip that glides has copies, see `makeGliding`. */
export type Pictures = ReadonlyMap<string, readonly Picture[]>

/** In parts of a pixel. Both are equally soft, so nothing flickers as they take turns. */
const STEPS = [0.25, 0.75]

/** The nearer strips are too quick to be seen hopping from pixel to pixel. */
export const isGliding = (name: string) => /^strip_(far|mid|valley|mu)/.test(name)

/**
 * Copies of a strip, each a part of a pixel further to the right, and round at its ends. So it glides, though it is only
 * ever laid on whole pixels: between them it would cost ten times as much.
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
