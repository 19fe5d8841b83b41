/** What passes by when somebody taps the glass. */
import {pick} from '../../services/lists.ts'
import type {Context} from '../../services/ThreadPainter.ts'
import type {Tod} from '../scenes.ts'
import {firefly, oval, patch} from './brush.ts'
import {drawShoot} from './sky.ts'

const {sin, cos, floor, min, max, PI} = Math

const HAPPENING_SECONDS = {birds: 3.2, balloon: 6, plane: 4.2, star: 1.1, fly: 3.4}

export type Happening = {kind: keyof typeof HAPPENING_SECONDS; t0: number}

export const newHappening = (t0: number, night: boolean): Happening => ({
  kind: night ? pick(['star', 'star', 'fly']) : pick(['birds', 'balloon', 'plane']),
  t0,
})

/** Returns those that aren't over. */
export function drawHappenings(context: Context, happenings: Happening[], t: number, tod: Tod) {
  return happenings.filter(({kind, t0}) => {
    const p = (t - t0) / HAPPENING_SECONDS[kind]
    if (p >= 1) return false
    context.save()
    HAPPENINGS[kind](context, p, tod)
    context.restore()
    return true
  })
}

const HAPPENING_BIRD_COLORS: Record<Tod, string> = {
  morning: '#575C7F',
  day: '#3F5E44',
  dusk: '#3C3D55',
  night: '#1B223B',
}

/** `p` is how much of it is over, 0 to 1. */
const HAPPENINGS: Record<Happening['kind'], (context: Context, p: number, tod: Tod) => void> = {
  birds(context, p, tod) {
    context.strokeStyle = HAPPENING_BIRD_COLORS[tod]
    context.lineWidth = 0.9
    context.lineCap = context.lineJoin = 'round'
    context.globalAlpha *= min(1, (1 - p) / 0.15)
    for (let j = 0; j < 3; j++) {
      const x = 262 - 240 * p + 13 * j
      const y = 330 - 220 * p + 7 * j - 10 * sin(3 * p)
      const [tip, bend] = floor(34 * p + j) % 2 ? [1.4, -1] : [-2.4, -2.6]
      context.beginPath()
      context.moveTo(x - 4.5, y + tip)
      context.quadraticCurveTo(x - 2, y + bend, x, y)
      context.quadraticCurveTo(x + 2, y + bend, x + 4.5, y + tip)
      context.stroke()
    }
  },

  balloon(context, p, tod) {
    const [x, y] = [192 + 10 * sin(6 * p) + 34 * p, 404 - 470 * p]
    context.strokeStyle = 'rgba(255,255,255,.55)'
    context.lineWidth = 0.4
    context.beginPath()
    context.moveTo(x, y + 7)
    context.quadraticCurveTo(x - 2, y + 14, x + 1, y + 20)
    context.stroke()
    oval(context, [x, y], [5.2, 6.4], tod === 'dusk' ? '#D86A5A' : '#EE7666')
    oval(context, [x - 1.8, y - 2.4], [1.3, 1.9], 'rgba(255,255,255,.45)', -0.4)
  },

  plane(context, p) {
    context.translate(-20 + 360 * p, 190 - 50 * p + 9 * sin(7 * p))
    context.rotate(0.14 * cos(7 * p) - 0.08)
    const [tail, nose, keel, fold] = [
      [-8, 0],
      [8, -2.6],
      [-3.5, 3.2],
      [-1.2, 0.6],
    ] as const
    patch(context, '#FFFBF2', tail, nose, keel)
    patch(context, 'rgba(160,150,170,.55)', keel, nose, fold)
  },

  star: (context, p) => drawShoot(context, {x: 300, y: 40, dx: -190, dy: 92}, p),

  fly(context, p) {
    for (let j = 0; j < 5; j++) {
      const at = [110 + 26 * j + 10 * sin(5 * p + j), 470 - 130 * p - 8 * j] as const
      const bright = max(0, sin(PI * p))
      firefly(context, at, {r: 4.5, alpha: 0.4 * bright}, {r: 0.6, alpha: bright})
    }
  },
}
