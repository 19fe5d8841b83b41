/** How the lights and the officer's face follow the music. `beat` is the place in a cycle of three beats, 0 to 3. */
import {ease} from '../../../platform/curves.ts'
import type {Look} from './BeatLights.ts'

/** Lights change within a thousandth of a beat. */
const LIGHT_MOMENTS = [0, 0.999, 1, 1.999, 2, 2.999, 3]
const PULSE_MOMENTS = Array.from({length: 61}, (_, i) => i / 20)
/** How much larger the officer's face is at the peak of a beat. */
const PULSE = 0.06

/** 1 while it is this light's turn, else `dim`. */
const danceLightOn = (beat: number, light: number, dim: number) =>
  Math.floor(beat) % 3 === light ? 1 : dim

/** Height of the pulse, 0 to 1, at `part` of a beat. It rises quickly, and falls until the next beat. */
function pulseAt(part: number) {
  if (part < 0.4) return ease.out(ease.quad)(part / 0.4)
  return 1 - ease.inOut(ease.quad)((part - 0.4) / 0.6)
}

export type BeatLook = [look: Look, moments: readonly number[]]

/** A lamp that is fully lit at rest. During a dance it is dim between its turns. */
export const lamp = (light: number, dim: number): BeatLook => [
  (beat, glow) => ({opacity: 1 - glow * (1 - danceLightOn(beat, light, dim))}),
  LIGHT_MOMENTS,
]

/** A light that is off at rest. During a dance it is dim between its turns. */
export const flash = (light: number, dim: number): BeatLook => [
  (beat, glow) => ({opacity: glow * danceLightOn(beat, light, dim)}),
  LIGHT_MOMENTS,
]

/** A light that shines for the whole dance. */
export const steady = (strength: number): BeatLook => [
  (_, glow) => ({opacity: glow * strength}),
  [],
]

export const pulse: BeatLook = [
  (beat, glow) => ({transform: `scale(${1 + glow * PULSE * pulseAt(beat % 1)})`}),
  PULSE_MOMENTS,
]

export const still: BeatLook = [() => ({}), []]

/** How far each beam leans away from the next, and how far it swings, in degrees. */
const LEAN = 22
const SWING = 5
const BEAM_MOMENTS = [0, 1, 2].flatMap(beat =>
  [0, 0.2, 0.4, 0.6, 0.8, 0.999].map(part => beat + part),
)

/** The beam that a lamp throws into the room. It swings with the beat. */
export const beam = (light: number): BeatLook => [
  (beat, glow) => ({
    opacity: 0.5 * glow * danceLightOn(beat, light, 0.2),
    transform: `rotate(${lean(light) + SWING * Math.sin((2 * Math.PI * beat) / 3 + light)}deg)`,
  }),
  [...BEAM_MOMENTS, 3],
]

/** A beam for players who have asked for less motion: it neither flashes nor swings. */
export const calmBeam = (light: number): BeatLook => [
  (_, glow) => ({opacity: 0.25 * glow, transform: `rotate(${lean(light)}deg)`}),
  [],
]

const lean = (light: number) => (light - 1) * LEAN
