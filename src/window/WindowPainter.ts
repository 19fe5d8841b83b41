import {dropPicture, type Picture} from '../services/drawing.ts'
import type {Context, ThreadPainter} from '../services/ThreadPainter.ts'
import {tonePicture} from './LandTones.ts'
import {makePane, makeTrip, tapPane} from './Pane.ts'
import {NIGHT_CLOUDS, PanePainter} from './PanePainter.ts'
import {TODS, type WindowCombo} from './scenes.ts'

/** Each scene of a journey has a number. */
export type WindowNews =
  | {scene: number; name: string; picture: Picture}
  /** Lies over the scene before it, at `opacity`. */
  | {reveal: number; combo: WindowCombo; rain: boolean; t: number}
  /** Nothing of the others will be seen again. */
  | {only: number}
  /** `tau`: how far the day has come, in scenes. Without it the light stands still. */
  | {t: number; dt: number; opacity: number; tau?: number}
  | {tap: {x: number; y: number}}

/** The land outside, with the next scene over the last one. */
export class WindowPainter implements ThreadPainter<WindowNews> {
  private readonly trip = makeTrip()
  private readonly pictures = new Map<number, Map<string, Picture>>()
  private scenes: {id: number; painter: PanePainter}[] = []
  /** They have yet to reach the graphics memory, which would hold up the first frame that needs them all. */
  private fresh: Picture[] = []
  private now = {t: 0, dt: 0, opacity: 0, tau: undefined as number | undefined}
  /** The next scene, while it shows through. */
  private veil: Context | undefined

  hear(news: WindowNews) {
    if ('picture' in news) this.take(news.scene, news.name, news.picture)
    else if ('reveal' in news) {
      const {reveal: id, combo, rain, t} = news
      const pane = makePane(this.trip, combo, t, rain)
      this.scenes.push({id, painter: new PanePainter(pane, this.trip, this.picturesOf(id))})
    } else if ('only' in news) this.dropOthers(news.only)
    else if ('tap' in news) {
      const top = this.scenes.at(-1)
      if (top) tapPane(top.painter.pane, news.tap.x, news.tap.y, this.now.t)
    } else this.now = {tau: undefined, ...news, dt: this.now.dt + news.dt}
  }

  paint(context: Context) {
    for (const picture of this.fresh) context.drawImage(picture, 0, 0, 1, 1, 0, 0, 1, 1)
    this.fresh = []
    const {opacity} = this.now
    const top = this.scenes.at(-1)
    for (const scene of this.scenes)
      if (scene === top && opacity < 1) this.paintVeil(context, scene.painter, opacity)
      else this.paintScene(context, scene.painter)
    this.now.dt = 0
    return false
  }

  drop() {
    this.dropOthers()
  }

  private paintScene(context: Context, painter: PanePainter) {
    const {t, dt, tau} = this.now
    painter.paint(context, t, dt, tau === undefined ? undefined : tauFor(tau, painter.pane.tod))
  }

  private paintVeil(context: Context, painter: PanePainter, opacity: number) {
    const {width, height} = context.canvas
    if (this.veil?.canvas.width !== width)
      this.veil = new OffscreenCanvas(width, height).getContext('2d')!
    const veil = this.veil!
    veil.setTransform(context.getTransform())
    this.paintScene(veil, painter)
    context.save()
    context.resetTransform()
    context.globalAlpha = opacity
    context.drawImage(veil.canvas, 0, 0)
    context.restore()
  }

  private take(scene: number, name: string, picture: Picture) {
    const isNightCloud = name === NIGHT_CLOUDS.name && this.picturesOf(scene).has('sky_night')
    const shown = isNightCloud ? tonePicture(picture, NIGHT_CLOUDS.tone) : picture
    if (shown !== picture) dropPicture(picture)
    this.picturesOf(scene).set(name, shown)
    this.fresh.push(shown)
  }

  private picturesOf(scene: number) {
    const pictures = this.pictures.get(scene) ?? new Map<string, Picture>()
    this.pictures.set(scene, pictures)
    return pictures
  }

  private dropOthers(kept?: number) {
    for (const {id, painter} of this.scenes) if (id !== kept) painter.drop()
    this.scenes = this.scenes.filter(({id}) => id === kept)
    for (const [id, pictures] of this.pictures) {
      if (id === kept) continue
      for (const picture of pictures.values()) dropPicture(picture)
      this.pictures.delete(id)
    }
  }
}

/**
 * Brings the running day into the four scenes around this one: while the night fades into a morning, both read the same
 * moment, each by its own count.
 */
const tauFor = (tau: number, tod: (typeof TODS)[number]) =>
  tau - 4 * Math.round((tau - TODS.indexOf(tod) - 0.5) / 4)
