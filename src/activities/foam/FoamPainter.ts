import type {Area, Context, ThreadPainter} from '../../services/ThreadPainter.ts'
import {withAlpha} from '../../theme/theme.ts'
import {MELT_MS} from './Foam.ts'
import {Lather} from './Lather.ts'
import {type FoamLook, paintDrops, paintFoam, paintStreaks} from './paintFoam.ts'
import {WipeDrawContext} from './WipeDrawContext.ts'

/** First the whole foam, then only what has changed. `erase` has only the new part of the sponge's way. */
type FoamNews = Partial<FoamLook> & {now: number; ink?: string}

/** Streaks are soft, so a quarter of the size is enough for their picture. */
const STREAKS_SCALE = 1 / 4

/** Keeps the foam as a picture, so that a frame only wipes a little more off it. */
export class FoamPainter implements ThreadPainter<FoamNews> {
  private readonly foam = {erase: [] as number[], crumbs: [] as FoamLook['crumbs']} as FoamLook
  private now = 0
  private ink = ''
  private picture: WipeDrawContext | undefined
  private lather: Lather | undefined
  private streaks: WipeDrawContext | undefined
  private readonly canvases: OffscreenCanvas[] = []

  hear({now, ink = this.ink, erase = [], ...changed}: FoamNews) {
    const {foam} = this
    const {w, h} = foam
    Object.assign(foam, changed)
    for (const length of erase) foam.erase.push(length)
    this.now = now
    if (ink !== this.ink || foam.w !== w || foam.h !== h) this.drop()
    this.ink = ink
  }

  paint(context: Context, {ratio}: Area) {
    const {foam, now, ink} = this
    const {w, h, clean} = foam
    this.streaks ??= this.layer(STREAKS_SCALE)
    this.streaks.clear(w, h)
    paintStreaks(this.streaks, foam, now)
    context.drawImage(this.streaks.context.canvas, 0, 0, w, h)

    const melted = clean ? (now - clean) / MELT_MS : 0
    if (melted >= 1) return false
    this.picture ??= this.layer(ratio)
    paintFoam(this.picture, foam, now, ink)
    context.globalAlpha = 1 - melted
    context.shadowColor = withAlpha(ink, 0.13)
    context.shadowOffsetX = 2 * ratio
    context.shadowOffsetY = 6 * ratio
    context.drawImage(this.shown(this.picture, ratio), 0, 0, w, h)
    paintDrops(context, foam, now, ink)
    return false
  }

  /** Drops all layers. The next frame paints them anew. */
  drop() {
    for (const canvas of this.canvases.splice(0)) canvas.width = 0
    this.picture = this.lather = this.streaks = undefined
  }

  private shown(picture: WipeDrawContext, ratio: number) {
    if (!picture.settled && !this.foam.erase.length) return picture.context.canvas
    this.lather ??= new Lather(scale => this.layer(scale), ratio)
    return this.lather.of(picture, this.foam, this.now, this.ink)
  }

  private layer(ratio: number) {
    const {w, h} = this.foam
    const canvas = new OffscreenCanvas(Math.ceil(w * ratio), Math.ceil(h * ratio))
    this.canvases.push(canvas)
    // The phone may take canvases from an app in the background. They are painted anew then.
    canvas.addEventListener('contextlost', () => this.drop())
    const context = canvas.getContext('2d')!
    context.scale(ratio, ratio)
    return new WipeDrawContext(context)
  }
}
