import {withAlpha} from '../../../ui/theme.ts'
import type {Area, Context, ThreadPainter} from '../../painted/ThreadPainter.ts'
import {MELT_MS} from './Foam.ts'
import {type FoamLook, paintFoam, paintLather, paintStreaks} from './paintFoam.ts'
import {ThickParts} from './ThickParts.ts'
import {WipeDrawContext} from './WipeDrawContext.ts'

/** First all of it, then what has changed; of the sponge's way only what is new. */
export type FoamNews = Partial<FoamLook> & {now: number; ink?: string}

/** Streaks are soft, and painted small: a quarter of the size is enough. */
const STREAKS_SCALE = 1 / 4

/** Keeps the foam as a picture, so that a frame only wipes a little more off it. */
export class FoamPainter implements ThreadPainter<FoamNews> {
  private readonly foam = {erase: [] as number[]} as FoamLook
  private now = 0
  private ink = ''
  private picture: WipeDrawContext | undefined
  private lather: WipeDrawContext | undefined
  private thick: ThickParts | undefined
  private streaks: WipeDrawContext | undefined

  hear({now, ink = this.ink, erase = [], ...changed}: FoamNews) {
    Object.assign(this.foam, changed)
    for (const length of erase) this.foam.erase.push(length)
    this.now = now
    if (ink !== this.ink) this.picture = undefined
    this.ink = ink
  }

  paint(context: Context, {ratio}: Area) {
    const {foam, now, ink} = this
    const {w, h, clean} = foam
    const melted = clean ? (now - clean) / MELT_MS : 0
    if (melted < 1) {
      this.picture ??= this.layer(ratio)
      this.lather ??= this.layer(ratio)
      this.thick ??= new ThickParts(w, h)
      paintFoam(this.picture, foam, now, ink)
      paintLather(this.lather, foam, now)
      const lather = this.lather.context.canvas
      // Lines only where there is room between them: thin rests would look like black splinters.
      context.drawImage(this.picture.context.canvas, 0, 0, w, h)
      context.globalCompositeOperation = 'destination-in'
      context.drawImage(this.thick.of(lather), 0, 0, w, h)
      context.globalCompositeOperation = 'destination-over'
      context.drawImage(lather, 0, 0, w, h)
      context.shadowColor = withAlpha(ink, 0.13)
      context.shadowOffsetX = 2 * ratio
      context.shadowOffsetY = 6 * ratio
      context.drawImage(lather, 0, 0, w, h)
      context.shadowColor = 'transparent'
      if (melted) fade(context, foam, 1 - melted)
    }
    this.streaks ??= this.layer(STREAKS_SCALE)
    this.streaks.clear(w, h)
    paintStreaks(this.streaks, foam, now)
    context.globalCompositeOperation = 'destination-over'
    context.drawImage(this.streaks.context.canvas, 0, 0, w, h)
    return false
  }

  private layer(ratio: number) {
    const {w, h} = this.foam
    const canvas = new OffscreenCanvas(Math.ceil(w * ratio), Math.ceil(h * ratio))
    // The phone takes pictures from an app out of sight. They are painted anew then.
    canvas.addEventListener('contextlost', () => {
      this.picture = this.lather = this.thick = this.streaks = undefined
    })
    const context = canvas.getContext('2d')!
    context.scale(ratio, ratio)
    return new WipeDrawContext(context)
  }
}

/** Leaves `part` of all that is painted. */
function fade(context: Context, {w, h}: FoamLook, part: number) {
  context.globalCompositeOperation = 'destination-in'
  context.globalAlpha = part
  context.fillRect(0, 0, w, h)
  context.globalAlpha = 1
}
