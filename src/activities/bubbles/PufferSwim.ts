import {ease} from '../../platform/curves.ts'
import {keyed} from '../../platform/values.ts'
import {radians} from '../../services/points.ts'
import type {Area, Context} from '../../services/ThreadPainter.ts'
import type {PufferPictures} from './bakePuffer.ts'
import type {BurstPlace} from './makeBurst.ts'
import {BODY_SIDE, SPIKE_ANGLES, SPIKE_SIDE} from './pufferShape.ts'

export type Swimmer = {
  place: BurstPlace
  size: number
  /** How far the bubble was blown up or pressed in. */
  scale: number
  /** Whether it looks and swims to the right. */
  flip: boolean
  power: number
  pictures: PufferPictures
}

const TURNS = [0, 0.12, 0.24, 0.36, 0.48, 1]
const right = keyed(TURNS, [0, -60, 50, -30, 10, 0])
const down = keyed(TURNS, [0, -30, -10, 30, 10, 4])
const turn = keyed(TURNS, [0, -30, 40, -20, 0, 0])
/** Past the edge of any phone. */
const away = keyed([0, 0.48, 1], [0, 0, 440])

/** The air goes out of body and word, and the spikes are drawn in. */
const wide = keyed([0, 0.05, 0.24, 0.48, 1], [1, 1.08, 0.86, 0.78, 0.78])
const high = keyed([0, 0.05, 0.24, 0.48, 1], [1, 1.08, 0.7, 0.45, 0.45])
const spiky = keyed([0, 0.04, 0.2, 1], [1, 1, 0, 0])

/** How long it takes until the bubble that it replaces is gone. */
const WAIT_MS = 17
const SETTLE_MS = 260
const braking = ease.out(ease.quad)

/** A popped puffer, which loses its air, darts to and fro and swims off. */
export class PufferSwim {
  private startedAt: number | undefined

  constructor(private readonly swimmer: Swimmer) {}

  /** Paints a frame; the first one starts the swim. Returns false once the puffer is out of sight. */
  paint(context: Context, {width, height}: Area, now: number) {
    this.startedAt ??= now
    const {place, size, scale, flip, power, pictures} = this.swimmer
    const ms = Math.max(0, now - this.startedAt - WAIT_MS)
    const part = ms / (1500 + 300 * power)
    if (part >= 1) return false
    const far = 1 + 0.6 * power
    const grown = 1 + (scale - 1) * (1 - braking(Math.min(1, ms / SETTLE_MS)))
    const side = flip ? 1 : -1
    context.save()
    context.translate(
      (place.left / 100) * width + place.x + size / 2 + far * right(part) + side * away(part),
      (place.top / 100) * height + place.y + size / 2 + far * down(part),
    )
    context.rotate(radians(far * turn(part)))
    context.scale(grown * wide(part), grown * high(part))
    context.save()
    context.scale(-side, 1)
    for (const angle of SPIKE_ANGLES) paintSpike(context, pictures.spike, size, angle, spiky(part))
    paintSquare(context, pictures.body, BODY_SIDE * size)
    context.restore()
    paintSquare(context, pictures.word, size)
    context.restore()
    return true
  }
}

function paintSpike(
  context: Context,
  spike: ImageBitmap,
  size: number,
  angle: number,
  scale: number,
) {
  if (!scale) return
  context.save()
  context.rotate(radians(angle))
  context.translate(0, -size / 2)
  paintSquare(context, spike, SPIKE_SIDE * size * scale)
  context.restore()
}

const paintSquare = (context: Context, picture: ImageBitmap, side: number) =>
  context.drawImage(picture, -side / 2, -side / 2, side, side)
