import {dullness, goneAfter, silenceBetween, toneShare} from './body.ts'
import type {Effect, Loop, Range} from './catalogue.ts'
import {RATE, type Sound} from './kit/dsp.ts'
import {describe, loudness, punch, toDb} from './kit/measure.ts'

const inside = (x: number, [low, high]: Range) => x >= low && x <= high

/** How much loudness a sound may lose on a phone's speaker, in dB: its bass may go, but not its knock. */
const PHONE_LOSS = 4.5

/** How far a sound's highest peak is above its loudness, in dB. */
const relief = (x: Sound) => toDb(x.peak()) - punch(x)

/** Returns a line with a sound's measures and what is unusual about them. `raw` is the sound before `finishEffect`. */
export function check(
  path: string,
  sound: Sound,
  raw: Sound,
  {level, fade, gone, centre, attack = 5}: Effect,
) {
  const is = describe(sound)
  const goneMs = goneAfter(sound)
  const squashed = relief(raw) - relief(sound)
  const unusual = [
    is.start > attack / 5 && `starts ${is.start} ms late`,
    is.attack > attack && 'slow attack',
    !inside(is.fade, fade) && 'unusual fade',
    gone && !inside(goneMs, gone) && 'unusual end',
    !inside(is.centre, centre) && 'unusual colour',
    Math.abs(is.punch - level) > 0.7 && `should have ${level} LUFS`,
    squashed > 5 && `squashed by ${squashed.toFixed(1)} dB`,
    is.peak > -0.5 && 'too near to clipping',
    is.phoneLoss > PHONE_LOSS && 'lost on a phone',
    is.dc > -50 && 'off centre',
    Math.abs(sound.at(-1)!) > 0.001 && 'ends with a click',
  ]
  const shape = [
    `attack ${is.attack} ms`,
    `fade ${is.fade} ms, gone after ${goneMs}`,
    `${Math.round(100 * toneShare(sound))} % one tone`,
    `8 kHz -${dullness(sound).toFixed(0)} dB`,
    `gaps -${silenceBetween(sound).toFixed(0)} dB`,
  ]
  return report(path, sound, shape, unusual)
}

/** Returns such a line for a loop. */
export function checkLoop(path: string, sound: Sound, {level, centre}: Loop) {
  const is = describe(sound)
  const steps = sound.each((v, i) => Math.abs(v - sound[(i + 1) % sound.length]))
  const join = steps.at(-1)!
  // A long loop may have a beat, so it is only compared over longer stretches.
  const part = sound.length > 20 * RATE ? 2.4 : 0.4
  const loud = Array.from({length: Math.floor(sound.length / RATE / part)}, (_, i) =>
    loudness([sound.part(part * i, part * (i + 1))]),
  )
  const uneven = Math.max(...loud) - Math.min(...loud)
  const unusual = [
    join > steps.sort()[Math.floor(steps.length * 0.999)] && 'clicks at its join',
    uneven > 3 && 'swells',
    !inside(is.centre, centre) && 'unusual colour',
    Math.abs(is.punch - level) > 0.7 && `should have ${level} LUFS`,
    is.phoneLoss > PHONE_LOSS && 'lost on a phone',
  ]
  return report(path, sound, [`even to ${uneven.toFixed(1)} dB`], unusual)
}

function report(
  path: string,
  sound: Sound,
  shape: string[],
  unusual: (string | false | undefined)[],
) {
  const is = describe(sound)
  return [
    path.padEnd(28),
    `${(sound.length / RATE).toFixed(2)} s`,
    ...shape,
    `${is.centre} Hz`,
    `${is.punch.toFixed(1)} LUFS`,
    `peak ${is.peak.toFixed(1)} dB`,
    `phone -${is.phoneLoss.toFixed(1)} dB`,
    unusual.filter(Boolean).join(', ').toUpperCase(),
  ].join('  ')
}
