/** Hard materials: how a slab rings, how it cracks, and how its pieces fall. */
import {Dice, ring, type Sound, silence} from '../dsp.ts'
import {blow, type Mode, resonate, scatter} from '../models.ts'

export type Solid = {
  /** Lowest tone of a whole slab, in Hz. */
  hz: number
  /** How often a tone swings until it has faded by 60 dB: thousands of times in glass, a few dozen in wood. */
  swings: number
  /** The longest that any tone lasts, in seconds: whatever holds the slab damps it. */
  longest: number
  /** Whether a blow makes high tones stronger than low ones (above 0) or weaker (below 0). */
  tilt: number
}

/**
 * The tones of a slab that is hit at (x, y), each 0 to 1. Another place brings out other tones. `shape` decides which
 * slab it is: new dice with the same seed give the same one again, dice that were used before give another one.
 */
export function slab(
  {hz, swings, longest, tilt}: Solid,
  shape: Dice,
  [x, y]: [number, number],
  count = 48,
): Mode[] {
  const side = shape.between(0.7, 1.6)
  const modes: Mode[] = []
  for (let i = 1; i <= 8; i++)
    for (let j = 1; j <= 8; j++) {
      const up = ((i * i + side * j * j) / (1 + side)) * shape.between(0.95, 1.05)
      const level = Math.abs(Math.sin(i * Math.PI * x) * Math.sin(j * Math.PI * y)) * up ** tilt
      modes.push([hz * up, level, 1 / (1 / longest + (hz * up) / swings)])
    }
  return modes.sort((a, b) => a[0] - b[0]).slice(0, count)
}

/** Somewhere on a slab, but neither at its middle nor at its rim, where half of its tones are mute. */
export const spot = (dice: Dice): [number, number] => [
  dice.between(0.12, 0.42),
  dice.between(0.12, 0.42),
]

/** Where each take is struck, so that no two sound alike: near a corner, and near the middles of two edges. */
export const BLOWS: [number, number][] = [
  [0.1, 0.1],
  [0.5, 0.2],
  [0.2, 0.5],
]

/**
 * A break: one sudden push, then many that last `ms` each. Most are tiny, some are strong, and each strong one sets off
 * a little `swarm` of others.
 */
export function breaks(
  dice: Dice,
  seconds: number,
  rate: (t: number) => number,
  ms: [number, number],
  swarm: number,
): Sound {
  const push = (force: number) => blow(dice.tone(...ms), force * (dice.next() < 0.5 ? -1 : 1))
  const branch = (t: number) => {
    const force = (0.05 + dice.next() ** 5) * (0.3 + 0.7 * ring(t, seconds * 2))
    const out = silence(0.03).add(push(force))
    for (let k = swarm * force; k > dice.next(); k--)
      out.add(push(force * 0.6 * dice.next() ** 2), 0.025 * dice.next() ** 2)
    return out
  }
  return scatter(dice, seconds, rate, branch).add(push(1))
}

/** Loose pieces of a solid. Each value is random, between a pair of numbers. */
export type Pieces = Solid & {
  /** Their size: 1 for a piece that sounds as low as `hz`. */
  size: [number, number]
  /** How long they touch the ground, in ms. */
  touch: [number, number]
  /** How long their first hop lasts, in seconds, and how long each later one is, as a share of the hop before. */
  hop: [number, number]
  again: number
}

/** A piece lands, hops and comes to rest. It lands on another corner each time. */
export function drop({size, touch, hop, again, ...solid}: Pieces, dice: Dice): Sound {
  const out = silence(0.3)
  const hz = solid.hz / dice.tone(...size)
  const shape = dice.next() * 2 ** 31
  const first = dice.between(...hop)
  for (let at = 0, gap = first; gap > 0.008; at += gap, gap *= again) {
    const tones = slab({...solid, hz}, new Dice(shape), spot(dice), 10)
    out.add(resonate(blow(dice.tone(...touch)), 0.16, ...tones), at, gap / first)
  }
  // Things this small have no bass.
  return out.high(hz / 2)
}
