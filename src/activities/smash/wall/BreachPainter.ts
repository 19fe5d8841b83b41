import type {DrawContext} from '../../../services/drawing.ts'
import {clamp} from '../../../services/numbers.ts'
import type {Point} from '../../../services/points.ts'
import type {Area, Context, ThreadPainter} from '../../../services/ThreadPainter.ts'
import {BEYOND, type Bounds, WALL_TOP} from '../room/geometry.ts'
import type {FlyingShard} from '../room/shardFlight.ts'
import type {Flake} from '../room/shards.ts'
import type {BreachGrid} from './breach.ts'
import {BREACH_LOOK, type BreachScene} from './breachLook.ts'
import {Chips} from './Chips.ts'
import type {Collapse} from './collapse.ts'
import type {Level, WallState} from './craters.ts'
import {Dust} from './Dust.ts'
import {Fall} from './Fall.ts'
import {Crumbs, FallenFlake} from './fallenPlaster.ts'
import {Outside} from './Outside.ts'
import {dentsOf} from './paintDents.ts'
import {paintWall, type TiledWall} from './paintWall.ts'
import {Scars} from './Scars.ts'
import type {BreachChip, BreachFall} from './strikes.ts'
import {WallDown} from './WallDown.ts'

/** First which wall it is, so that the view behind it is ready when it opens, and then what each blow does to it. */
type BreachNews =
  | {scene: BreachScene}
  | {at: Point; level: Level; crumbs: FlyingShard[]; flakes: Flake[]}
  | {clearAbove: number}
  /** The panes that have fallen out of the window's frame, where the view outside shows now. */
  | {panes: readonly Bounds[]; camera: number}
  | {
      grid: BreachGrid
      chips: BreachChip[]
      falls: BreachFall[]
      collapse?: Collapse
      /** The surface of the wall, which shows on falling pieces. */
      wall?: WallState | TiledWall
      /** How far the room is panned, and the left end of what shows of it. */
      camera: number
      left: number
    }

type Dent = Extract<BreachNews, {crumbs: FlyingShard[]}>
type Clearing = Extract<BreachNews, {clearAbove: number}>
type Blow = Extract<BreachNews, {grid: BreachGrid}>

const LOOP_MS = 66
const BOW_MS = 2600
const BOW_FROM = 0.35
/** How many flakes may lie about. The oldest fade away. */
const KEPT_FLAKES = 12

/** Paints the damage that is deeper than the plaster: worn wall, holes, and everything that falls out of them. */
export class BreachPainter implements ThreadPainter<BreachNews> {
  private scene: BreachScene = 'living'
  private outside?: Outside
  private news: (Dent | Clearing | Blow)[] = []
  private grid?: BreachGrid
  private scars?: Scars
  /** How far the room was panned when its wall first opened or, once it has fallen, when it fell. */
  private camera?: number
  private panes: readonly Bounds[] = []
  private crumbs: Crumbs[] = []
  private flakes: FallenFlake[] = []
  private dust: Dust[] = []
  private chips: Chips[] = []
  private falls: Fall[] = []
  private down?: WallDown

  hear(news: BreachNews) {
    if ('scene' in news) this.scene = news.scene
    else if ('panes' in news) {
      this.panes = news.panes
      this.camera ??= news.camera
    } else this.news.push(news)
  }

  paint(offscreen: Context, {ratio}: Area, now: number) {
    const context = offscreen as DrawContext
    this.outside ??= new Outside(this.scene, ratio)
    const baking = this.outside.bake()
    for (const each of this.news)
      if ('grid' in each) this.take(each, ratio, now)
      else if ('clearAbove' in each)
        for (const fallen of [...this.crumbs, ...this.flakes]) fallen.clear(each.clearAbove, now)
      else {
        this.crumbs.push(new Crumbs(each.crumbs, now))
        this.flakes.push(...each.flakes.map(flake => new FallenFlake(flake, now)))
        for (const flake of this.flakes.slice(0, -KEPT_FLAKES)) flake.leave(now)
        this.dust.push(new Dust(each.at, each.level, now))
      }
    this.news = []
    this.dropWhatIsOver(now)

    context.translate(BEYOND, -WALL_TOP)
    this.scars?.paint(context)
    const paintOutside = () => {
      const bow = this.down ? this.down.age(now) / BOW_MS : 0
      const shown = clamp((bow - BOW_FROM) / (1 - BOW_FROM), 0, 1)
      this.outside?.paint(context, now, this.camera ?? 0, shown)
    }
    if (this.panes.length && !this.down) {
      context.save()
      context.beginPath()
      for (const [left, top, right, bottom] of this.panes)
        context.rect(left, top, right - left, bottom - top)
      context.clip()
      paintOutside()
      context.restore()
    }
    this.scars?.paintOpening(context, () => {
      paintOutside()
      for (const chips of this.chips) chips.paint(context, now)
    })
    for (const fall of this.falls) fall.paint(context, now)
    this.down?.paint(context, now)
    for (const each of [...this.crumbs, ...this.flakes, ...this.dust]) each.paint(context, now)
    return baking || this.nextFrame(now)
  }

  drop() {
    for (const each of [this.outside, this.down, ...this.falls]) each?.drop()
  }

  /** Call before painting, as an effect can't be painted once it is over. */
  private dropWhatIsOver(now: number) {
    const lasting = <Each extends {isOver(now: number): boolean}>(list: Each[]) =>
      list.filter(each => !each.isOver(now))
    this.chips = lasting(this.chips)
    this.falls = lasting(this.falls)
    this.dust = lasting(this.dust)
    this.crumbs = lasting(this.crumbs)
    this.flakes = lasting(this.flakes)
  }

  private nextFrame(now: number) {
    const moves =
      this.chips.length + this.falls.length + this.dust.length > 0 ||
      this.crumbs.some(crumbs => crumbs.isFlying(now)) ||
      this.flakes.some(flake => flake.isMoving(now)) ||
      this.down?.isBusy(now)
    return moves || ((this.grid?.anyOpen || this.crumbs.length + this.panes.length > 0) && LOOP_MS)
  }

  private take(blow: Blow, ratio: number, now: number) {
    const {grid, chips, falls, collapse, wall, camera, left} = blow
    const look = BREACH_LOOK[grid.scene]
    this.grid = grid
    if (collapse || (grid.anyOpen && this.camera === undefined)) this.camera = camera
    const before = this.scars
    this.scars = new Scars(grid)
    if (chips.length) this.chips.push(new Chips(chips, look.edge, now))
    if (!wall) return
    const dents = 'look' in wall ? wall : dentsOf(wall)
    // After a collapse, the new scars run along the edge of the stub. The falling pieces show the old ones.
    const scars = (collapse && before) ?? this.scars
    const surface = (context: DrawContext) => paintWall(context, dents, scars)
    falls.forEach((fall, i) => {
      this.falls.push(new Fall(fall, i, ratio, surface, now))
    })
    if (collapse) this.down = new WallDown(collapse, {look, ratio, surface, left}, now)
  }
}
