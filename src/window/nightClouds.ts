import type {Picture} from '../services/drawing.ts'

/** At night the dusk's clouds pass as well: a second sheet, farther away and slower than the first. */
export const NIGHT_CLOUDS = {name: 'clouds_dusk', height: 170, alpha: 0.85, period: 140, phase: 37}

/** Gives these clouds the colours of the night, and mirrors them, or they would look like an echo of the others. */
export function makeNightClouds(dusk: Picture): Picture {
  const canvas = new OffscreenCanvas(dusk.width, 2 * NIGHT_CLOUDS.height)
  const context = canvas.getContext('2d')!
  context.setTransform(-1, 0, 0, 1, dusk.width, 0)
  context.filter = 'saturate(0.4) brightness(0.7)'
  context.drawImage(dusk, 0, 0)
  context.filter = 'none'
  context.globalCompositeOperation = 'source-atop'
  context.fillStyle = 'rgba(56,72,146,.72)'
  context.fillRect(0, 0, dusk.width, dusk.height)
  dusk.close()
  return canvas.transferToImageBitmap()
}
