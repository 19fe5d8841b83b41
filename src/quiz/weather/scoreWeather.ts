/** Turns the answers of the weather quiz into one of eight kinds of weather. */

const SOUNDS = {
  door: {fast: true, out: true},
  keys: {fast: false, out: true},
  thunder: {fast: true, out: false},
  sigh: {fast: false, out: false},
}
export type SoundId = keyof typeof SOUNDS

const SPARKS = {
  firecracker: {fast: true, quick: true},
  charcoal: {fast: true, quick: false},
  kettle: {fast: false, quick: true},
  volcano: {fast: false, quick: false},
}
export type SparkId = keyof typeof SPARKS

export type WeatherMoves = {
  /** How long the fire was held. */
  holdMs: number
  /** In five seconds. */
  taps: number
  toss: 'out' | 'in'
  sound: SoundId
  /** How angry the user is, from 0 to 100, at the worst moment and a day later. */
  peak: number
  after: number
  spark: SparkId
}

/** Whether the anger comes fast, comes out, and is soon over. */
type Traits = {fast: boolean; out: boolean; quick: boolean}

const WEATHERS = {
  shower: {fast: true, out: true, quick: true},
  typhoon: {fast: true, out: true, quick: false},
  hail: {fast: false, out: true, quick: true},
  plum: {fast: false, out: true, quick: false},
  flash: {fast: true, out: false, quick: true},
  lowPressure: {fast: true, out: false, quick: false},
  fog: {fast: false, out: false, quick: true},
  damp: {fast: false, out: false, quick: false},
} satisfies Record<string, Traits>
export type WeatherId = keyof typeof WEATHERS

const WEATHER_IDS = Object.keys(WEATHERS) as WeatherId[]

type Measures = {holdMs: number; taps: number; drop: number}

const WEATHER_CUTS: Measures = {holdMs: 2000, taps: 15, drop: 50}
/** A measure this close to its cut says little, so last time's weather decides. */
const WEATHER_MARGINS: Measures = {holdMs: 500, taps: 3, drop: 12}

/** `previous` is the id of the last result, if there is one. */
export function scoreWeather(
  moves: WeatherMoves,
  previous?: string,
  cuts = WEATHER_CUTS,
  margins = WEATHER_MARGINS,
): WeatherId {
  const {holdMs, taps, toss, sound, peak, after, spark} = moves
  const last: Traits | undefined = WEATHERS[WEATHER_IDS.find(id => id === previous)!]
  const measures: Measures = {holdMs, taps, drop: peak - after}
  const vote = (measure: keyof Measures, trait: keyof Traits, decided: boolean) =>
    last && Math.abs(measures[measure] - cuts[measure]) <= margins[measure] ? last[trait] : decided
  const heldShortly = holdMs < cuts.holdMs
  const fast = [vote('taps', 'fast', taps >= cuts.taps), SOUNDS[sound]?.fast, SPARKS[spark]?.fast]
  const out = [vote('holdMs', 'out', heldShortly), toss === 'out', SOUNDS[sound]?.out]
  const quick = [
    vote('holdMs', 'quick', heldShortly),
    vote('drop', 'quick', measures.drop >= cuts.drop),
    SPARKS[spark]?.quick,
  ]
  const traits: Traits = {fast: most(fast), out: most(out), quick: most(quick)}
  return WEATHER_IDS.find(id =>
    Object.entries(traits).every(([trait, is]) => WEATHERS[id][trait as keyof Traits] === is),
  )!
}

const most = (votes: (boolean | undefined)[]) => 2 * votes.filter(Boolean).length > votes.length
