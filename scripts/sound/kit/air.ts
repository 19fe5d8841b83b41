/** Sounds of moving air: skins that snap, hollows that open, necks that flutter, things that fly. */
import {clamp, type Dice, Filter, lerp, make, RATE, ring, type Sound, silence} from './dsp.ts'
import {blow, resonate} from './models.ts'

/** A skin that tears from hole to hole, in `ms` altogether. `hz` is its tone. Few tears sound dry, many sound wet. */
export function snap(dice: Dice, ms: number, tears: number, hz: number): Sound {
  const out = silence(ms / 1000 + 0.02)
  for (let i = 0; i < tears; i++) {
    const at = (ms / 1000) * (i / tears) ** 1.6
    const edge = resonate(
      blow(0.09, 1 - (0.8 * i) / tears),
      0.012,
      [hz * dice.tone(0.6, 1.7), 1, 0.005],
      [hz * dice.tone(1.6, 3.4), 0.6, 0.0025],
    )
    out.add(edge, at, dice.next() < 0.5 ? -1 : 1)
  }
  return out
}

export interface Hollow {
  /** Its tone at first, and how much higher that rises: 1 is an octave. */
  hz: number
  rise: number
  /** How long it takes to open, in seconds. */
  opens: number
  t60: number
}

/** A cheek, a bottle or a bubble that opens: the wider the hole, the higher and louder the air in it sounds. */
export function hollow(dice: Dice, {hz, rise, opens, t60}: Hollow): Sound {
  const width = (t: number) => 1 - Math.exp((-2.5 * t) / opens)
  const rush = dice.noise(t60 * 1.5, t => 0.8 * ring(t, opens * 2)).low(3200)
  const push = rush.plus(blow(0.9, 26))
  const voice = (up: number, fade: number) => {
    const room = new Filter()
    return push.each((v, i) => {
      const t = i / RATE
      const now = hz * up * (1 + rise * width(t))
      const q = (now * fade) / 2.2
      return (room.step(v, now, q).band / q ** 0.5) * (0.2 + 0.8 * width(t)) * ring(t, t60 * 3)
    })
  }
  return voice(1, t60)
    .plus(voice(2.31, t60 * 0.55), 0.3)
    .plus(voice(3.9, t60 * 0.55), 0.16)
}

/** The neck of a balloon, or lips: they slam shut `hz` times a second, and let a little air through in between. */
export function flutter(
  dice: Dice,
  seconds: number,
  hz: (t: number) => number,
  force: (t: number) => number,
): Sound {
  let phase = 0
  let haste = 1
  let gap = 1
  const air = make(seconds, t => {
    phase += (hz(t) * haste) / RATE
    if (phase >= 1) {
      phase -= 1
      haste = dice.between(0.88, 1.14)
      gap = dice.between(0.65, 1)
    }
    const open = phase < 0.45 ? Math.sin((Math.PI * phase) / 0.45) ** 2 * gap : 0
    return force(t) * open * (0.7 + dice.between(-1, 1))
  })
  return air.high(380)
}

/** Something flying through the air: the sound swells and dies away. */
export const whoosh = (dice: Dice, seconds: number, low: number, high: number, q = 1.4) => {
  const swing = (t: number) => Math.sin(Math.PI * clamp(t / seconds, 0, 1) ** 0.7) ** 1.6
  return dice.noise(seconds, swing).band(t => lerp(low, high, swing(t)), q)
}
