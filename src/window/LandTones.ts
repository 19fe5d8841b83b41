import type {Picture} from '../services/drawing.ts'
import {type Tone, wetColor} from './Pane.ts'
import type {Season} from './scenes.ts'

type Draw = (picture: Picture, alpha: number) => void

/**
 * The land's pictures as they look in the rain and just after it. A filter in each frame would cost more than all the
 * rest, so these copies are made once, and faded in and out with the weather.
 */
export class LandTones {
  private readonly wet = new Map<Picture, Picture>()
  private readonly washed = new Map<Picture, Picture>()

  constructor(private readonly season: Season) {}

  /** Draws a picture in this tone, which takes two copies at most. */
  lay(picture: Picture, {sat}: Tone, draw: Draw) {
    const wet = wetColor(this.season, true)
    const washed = wetColor(this.season, false, true)
    const [copies, tone] = sat < 1 ? ([this.wet, wet] as const) : ([this.washed, washed] as const)
    const share = (sat - 1) / (tone.sat - 1)
    if (sat >= 1) dropAll(this.wet)
    const isAll = share > 0.97
    if (!isAll) draw(picture, 1)
    if (share > 0.03) draw(keep(copies, picture, tone), isAll ? 1 : share)
  }

  /** Call in each frame while it rains: makes one more of the pictures that are needed when the rain ends. */
  prepare() {
    const next = [...this.wet.keys()].find(picture => !this.washed.has(picture))
    if (next) keep(this.washed, next, wetColor(this.season, false, true))
  }

  drop() {
    dropAll(this.wet)
    dropAll(this.washed)
  }
}

function dropAll(copies: Map<Picture, Picture>) {
  for (const copy of copies.values()) copy.close()
  copies.clear()
}

function keep(copies: Map<Picture, Picture>, picture: Picture, tone: Tone) {
  const copy = copies.get(picture) ?? tonePicture(picture, tone)
  copies.set(picture, copy)
  return copy
}

/** A copy of the picture in other colours. */
function tonePicture(picture: Picture, tone: Tone): Picture {
  const canvas = new OffscreenCanvas(picture.width, picture.height)
  const context = canvas.getContext('2d')!
  context.filter = filterOf(tone)
  context.drawImage(picture, 0, 0)
  return canvas.transferToImageBitmap()
}

/** Returns no filter for a tone that can hardly be seen: it would cost as much as a strong one. */
export const filterOf = ({sat, bright}: Tone) =>
  Math.max(Math.abs(sat - 1), Math.abs(bright - 1)) > 0.005
    ? `saturate(${sat.toFixed(3)}) brightness(${bright.toFixed(3)})`
    : 'none'
