import type {DrawContext} from '../../../services/drawing.ts'
import type {Bounds} from '../room/geometry.ts'
import {Baked} from './Baked.ts'
import type {BreachScene} from './breachLook.ts'
import {type CloudSpec, cloudShape, paintCloud} from './clouds.ts'
import {CLOUD_LOOP, DRIFT_S, type Meadow, meadowFor} from './meadow.ts'

/** The view through the wall. Its layers are painted in advance, one per frame. Until then, the sky is plain. */
export class Outside {
  private readonly meadow: Meadow
  private readonly steps: (() => void)[]
  private sky?: Baked
  private big?: Baked
  private small: Baked[] = []
  private ground: Baked[] = []
  private bow?: Baked

  /** `ratio`: pixels for each unit. */
  constructor(scene: BreachScene, ratio: number) {
    const meadow = meadowFor(scene)
    const {X0, X1, GROUND} = meadow
    this.meadow = meadow
    this.steps = [
      () => {
        this.sky = new Baked(meadow.SKY_BOX, 1, meadow.paintSky)
      },
      () => {
        this.big = bakeCloud(meadow.BIG_CLOUD, ratio)
      },
      () => {
        this.small = meadow.SMALL_CLOUDS.map(cloud => bakeCloud(cloud, ratio))
      },
      ...GROUND.map(({y0, y1, crisp, paint}) => () => {
        const scale = crisp ? ratio : Math.min(1.5, ratio)
        this.ground.push(new Baked([X0, y0, X1, y1], scale, paint))
      }),
      () => {
        this.bow = new Baked(meadow.BOW_BOX, 1.5, meadow.paintBow)
      },
    ]
  }

  /** Paints the next layer. Returns whether there are more. */
  bake() {
    this.steps.shift()?.()
    return this.steps.length > 0
  }

  drop() {
    for (const each of [this.sky, this.big, ...this.small, ...this.ground, this.bow]) each?.drop()
  }

  /** `camera` is how far the room was panned when its wall broke. Things that are far away have moved less. */
  paint(context: DrawContext, now: number, camera: number, bow: number) {
    const {X0, X1, SKY_BOX, GROUND, SMALL_CLOUDS} = this.meadow
    context.fillStyle = '#B2D9F3'
    context.fillRect(X0, SKY_BOX[1], X1 - X0, 470)
    this.sky?.put(context, {dx: 0.99 * camera})
    const drift = ((now / 1000) * (CLOUD_LOOP / DRIFT_S)) % CLOUD_LOOP
    for (const [i, cloud] of this.small.entries())
      for (const lap of [-1, 0, 1]) {
        const dx = lap * CLOUD_LOOP + drift + 0.985 * camera
        const {x, w} = SMALL_CLOUDS[i]!
        if (x + dx + w > X0 && x + dx - w < X1) cloud.put(context, {dx})
      }
    this.big?.put(context, {dx: 0.98 * camera})
    this.bow?.put(context, {dx: 0.98 * camera, alpha: bow})
    for (const [i, layer] of this.ground.entries())
      layer.put(context, {dx: camera * (1 - GROUND[i]!.m)})
  }
}

function bakeCloud({x, by, ...spec}: CloudSpec, ratio: number) {
  const shape = cloudShape(spec)
  const box: Bounds = [x + shape.x0, by + shape.y0, x + shape.x1, by + shape.y1]
  return new Baked(box, ratio, context => {
    context.translate(x, by)
    paintCloud(context, shape)
  })
}
