/**
 * ムカムカだけど ("Fuming, But …"). The lid on a kettle rattles, and everything that is low and loud growls along: "muka
 * muka". "Dakedo!" (but!), says a school recorder. Both fit into one bar, at the trot of a summer festival. When the
 * kettle screams, somebody takes it off the fire and makes tea. In the end the growlers play the sweet notes, and the
 * recorder growls.
 */
import {bell, clap, type Instrument, kick, snap, voice} from '../kit/band.ts'
import {danceSong} from '../kit/danceSong.ts'
import {clamp, make, Osc, ring, silence} from '../kit/dsp.ts'
import {blow, bubble, resonate} from '../kit/models.ts'
import {drum, player} from '../kit/players.ts'

/** The kettle's lid: thin metal that hops on steam. */
const lid: Instrument = ({dice}) => {
  // Only the lowest tone is drawn afresh, between 880 and 940, while the other three stay fixed.
  // The step up to 1730 thus varies between about 1.84 and 1.97 times, and repeated hits differ a
  // little.
  const metal = resonate(
    blow(0.25),
    0.22,
    [dice.between(880, 940), 1, 0.1],
    [1730, 0.9, 0.09],
    [2890, 0.6, 0.06],
    [4310, 0.3, 0.04],
  )
  return metal.plus(dice.noise(0.05, t => ring(t, 0.04)).high(3000), 0.3)
}
/** The kettle: as it gets hotter, it hums, then sings, then screams. */
const kettle: Instrument = ({hz, seconds, dice}) => {
  // The oscillators are given a pitch but no time, so each has to keep its own place in the wave.
  // Two tones at different pitches therefore need two of them.
  const [one, two] = [new Osc(), new Osc()]
  const heat = (t: number) => clamp(t / seconds, 0, 1)
  // Fades the last 0.02 seconds: 0.01 before the end, the factor is 0.5. Without it the scream
  // would be cut off at its loudest, with a click.
  const end = (t: number) => clamp((seconds - t) / 0.02, 0, 1)
  // The hum starts an octave below the written note and reaches it only at the end. The exponent
  // 0.6 puts more of the climb early: at half time the pitch is already 0.83 of `hz`. The sine
  // adds a wobble of 0.6 percent, about seven times a second.
  const pitch = (t: number) => hz * (0.5 + 0.5 * heat(t) ** 0.6) * (1 + 0.006 * Math.sin(t * 44))
  const pipe = make(
    seconds,
    t => (one.sine(pitch(t)) + 0.5 * two.sine(pitch(t) * 1.26)) * heat(t) ** 1.4 * end(t),
  )
  // The hiss follows the pipe an octave higher. It grows evenly with the heat, while the pipe
  // grows with the power 1.4, so the hiss has its greatest share at the start.
  const steam = dice.noise(seconds, t => 0.5 * heat(t) * end(t)).band(t => 2 * pitch(t), 1.2)
  return pipe.plus(steam, 0.5)
}
/** Tea is poured: the fuller the cup, the higher it sounds. */
const cup: Instrument = ({seconds, dice}) => {
  const water = silence(seconds + 0.1)
  // Uneven gaps keep the bubbles from ticking like a clock. Their pitch climbs with the time
  // passed: 480 at the start, 930 halfway, just under 1380 at the end. The last bubble may begin
  // right before `seconds`, which is why the water is 0.1 longer than the note.
  for (let t = 0; t < seconds; t += dice.between(0.035, 0.08))
    water.add(bubble(480 + (900 * t) / seconds, 0.07, 0.5), t, dice.between(0.4, 1))
  return water.plus(dice.noise(seconds, t => 0.12 * clamp((seconds - t) / 0.1, 0, 1)).high(1800))
}

const HEAT = 'Dm7 Em7 Fmaj7 E7'
const CHORUS = 'Fmaj7 G Em7 Am7 Dm7 G7 C6 E7'

/** What the low instruments growl: "muka muka". */
const GROWL = `
  f2 - f2 gb2 - f2 . . . . . . | g2 - g2 ab2 - g2 . . . . . . |
  e2 - e2 f2 - e2 . . . . . . | a2 - a2 bb2 - a2 . . . . . .`
/** What the recorder says: "Dakedo!", and then a longer tune. */
const SWEET = `
  . . . . . . e5 - g5 a5! - - | . . . . . . g5 - a5 b5! - - |
  . . . . . . g5 - b5 d6! - - | . . . . . . b5 - c6 e6! - - |
  - - d6 d6 - c6 d6 - - c6 - a5 | . . b5 b5 - a5 b5 - - a5 - g5 |
  e5 - g5 - - a5 g5 - - - - - | . . . . . . . . . . . .`
/**
 * The first four bars are those of `SWEET`, but the last bar leads on over the E7 instead of
 * resting. `play` cuts this text at its bar lines, so it must keep eight bars and no line at
 * either end.
 */
const SWEETER = `
  . . . . . . e5 - g5 a5! - - | . . . . . . g5 - a5 b5! - - |
  . . . . . . g5 - b5 d6! - - | . . . . . . b5 - c6 e6! - - |
  - - d6 d6 - c6 d6 - - e6 - f6 | - - e6 d6 - c6 b5 - - a5 - b5 |
  c6 - - b5 - a5 g5 - - a5 - c6 | b5 - - - - - g#5 - - - - .`
const SULK = `
  a4 - a4 bb4 - a4 e4 - - . . . | . . e4 f4 - e4 d4 - d4 e4 - - |
  d5 - d5 e5 - d5 a4 - - . . . | . . bb4 a4 - f4 e4 - - - - . `
/**
 * Fits the same chords as `SULK`, but the first figure jumps from a4 to c5 instead of leaning on
 * bb4, and extra notes fill the pauses after the first and third phrases.
 */
const SECOND_SULK = `
  a4 - a4 c5 - a4 e4 - - g4 - . | . . e4 g4 - f4 d4 - e4 a3 - - |
  d5 - d5 f5 - d5 a4 - - c5 - . | . . d5 c5 - bb4 a4 - - - - . `
const RISE = `
  d5 - d5 - - e5 f5 - - - - . | e5 - e5 - - f#5 g5 - - - - . |
  f5 - f5 - - g5 a5 - - - - . | g#5 - g#5 - - b5 b5 - - . . .`
/**
 * Each bar starts on the fifth of its `HEAT` chord: a5 on Dm7, b5 on Em7, c6 on Fmaj7, b5 on E7.
 * These are plain note names, so they don't follow if the chords change.
 */
const SECOND_RISE = `
  a5 - a5 - - f5 d5 - - e5 f5 . | b5 - b5 - - g5 e5 - - f#5 g5 . |
  c6 - c6 - - a5 f5 - - g5 a5 . | b5 - b5 - - g#5 e6 - - . . .`

export function play() {
  // Three steps to a beat make twelve to a bar, so a bar of any pattern below takes twelve signs.
  // Bars are counted from 0.
  const song = danceSong('mukamuka', {steps: 3})
  song.chords(0, 'Am Am Am Am E7')
  song.chords(5, 'Am Am Dm Am')
  song.chords(9, CHORUS)
  song.chords(17, 'Am Am Dm Am Bbmaj7 Dm7 E7b9 E7b9')
  song.chords(25, HEAT)
  song.chords(29, CHORUS)
  song.chords(37, 'Fmaj7 Dm7 E7b9 E7b9')
  song.chords(41, HEAT)
  song.chords(45, 'Am Bb Bm7b5 E7')
  song.chords(49, 'Fmaj7 Em7 Dm7 A7sus4')
  // Thirteen bars, 53 to 65, written in C and played two half steps higher. Parts written in
  // numbers follow the chords by themselves. Note names don't: they need `up: 2`, or must be
  // written in D, as the ending is.
  song.chords(53, `${CHORUS} Fmaj7 G Dm7,G7 C6 C6`, {up: 2})

  song.kick(kick(), 65)
  const snare = song.part(drum('Power', 'snare'), {loud: -4, hall: 0.1})
  snare.line(4, '......x.xx.x').line(5, '...x.....x..|...x.i...x.i', {bars: 3})
  // `bars` is the whole length, not the number of repeats. Two bars of pattern over three bars
  // give first, second, first, and bar 8 stays free for the fill.
  snare.line(8, '...x..x.xx.x').line(9, '...x.....x.i|...x.i...x.i', {bars: 7})
  snare.line(16, 'x.....x.xx.x').line(17, '...x.i.i.x..|...x.i..ix.i', {bars: 7})
  snare.line(24, '...x..x.xx.x').line(25, '...x....ix..', {bars: 3}).line(28, 'x..x..xxxxxx')
  snare.line(29, '...x.i.i.x.i|...x.i..ix.i', {bars: 7}).line(36, 'x.....x.xx.x')
  snare.line(37, '...x.....x..|...x.i...x.i', {bars: 3}).line(40, '...x..x.xx.x')
  snare.line(41, '...x.i..ix..|...x.i..ix.i', {bars: 3}).line(44, 'x..x.xxxxxxx')
  // The roll goes from eight strokes a bar to twelve in bar 47, then breaks off after step 6 of
  // bar 48. Lid, kettle and growlers end at step 8, so all of them leave the last beat empty.
  snare.line(45, 'i.ii.ii.ii.i|o.oo.oo.oo.o|oooooooooooo|xxxxxxx.....')
  snare.line(52, '......i.ooox').line(53, '...x.i.iix.i|...x.ii.ix.i', {bars: 11})
  snare.line(64, '...x.x..xxxx')
  const hat = song.part(drum('Standard 1', 'hat'), {loud: -14, pan: 0.3})
  hat.line(5, 'x.ix.ix.ix.i', {bars: 4}).line(9, 'x.xx.xx.xx.x', {bars: 8})
  hat.line(17, 'x.ix.ix.ixii', {bars: 12}).line(29, 'x.xx.xx.xxix', {bars: 8})
  hat.line(37, 'x.ix.ix.ix.i', {bars: 8})
  hat.line(53, 'x.xxixx.xxix', {bars: 12})
  const crash = song.part(drum('Standard 1', 'crash', 1.8), {loud: -12, pan: 0.3})
  for (const bar of [5, 9, 17, 29, 53, 61, 65]) crash.line(bar, 'x...........')
  const hands = song.part(clap, {loud: -5, pan: 'wide', hall: 0.12})
  for (const bar of [9, 29, 53]) {
    // Three claps go with "da-ke-do".
    hands.line(bar, '......x.xx..', {bars: 4}).line(bar + 4, '...x.....x..', {bars: 3})
  }
  hands.line(60, '...x.....x..').line(61, '......x.xx..', {bars: 2}).line(63, '...x..x.xx..')
  const fingers = song.part(snap, {loud: -7, pan: -0.3, hall: 0.2})
  fingers.line(49, '...x.....x..', {bars: 4})

  // These three growl "muka muka".
  const bass = song.part(player('Picked Bass', {tail: 0.06}), {loud: -2, from: 'e1', duck: 0.2})
  const sax = song.part(player('Baritone Sax', {tail: 0.06, waver: 10}), {
    loud: -3,
    pan: -0.15,
    hall: 0.08,
  })
  const fuzz = song.part(player('Distortion Guitar', {tail: 0.06}), {
    loud: -7,
    pan: 'wide',
    above: 160,
  })
  // The text holds the sax's own pitch. The bass plays it an octave lower and the guitar an octave
  // higher, so a2 sounds as a1, a2 and a3.
  const growl = (bar: number, text: string, up = 0) => {
    bass.line(bar, text, {up: up - 12})
    sax.line(bar, text, {up})
    fuzz.line(bar, text, {up: up + 12})
  }
  sax.line(0, 'a2 - a2 bb2 - a2 . . . . . .', {bars: 3})
  fuzz.line(1, 'a3 - a3 bb3 - a3 . . . . . .', {bars: 2})
  growl(3, 'a2 - a2 bb2 - a2 . . . . . . | . . . . . . e2! - e2! f2! - e2!')
  // The fourth bar of this bass line stops halfway, because the growl comes in on step 6 and
  // brings the bass with it. Notes in both places would pile up on one instrument.
  for (const bar of [5, 17]) {
    bass.line(
      bar,
      `
      a1 . a1 a1 . a1 a1 . a1 bb1 . a1 | a1 . a1 a1 . a1 g1 . g1 g#1 . g#1 |
      d2 . d2 d2 . d2 d2 . d2 eb2 . d2 | a1 . a1 a1 . a1 . . . . . .`,
    )
    growl(bar + 3, '. . . . . . a2 - a2 bb2 - a2')
  }
  bass.line(
    21,
    `
    bb1 . bb1 bb1 . bb1 bb1 . f1 a1 . bb1 | d2 . d2 d2 . d2 f2 . d2 a1 . f1 |
    e1 . e1 e1 . e1 g#1 . g#1 b1 . g#1`,
  )
  bass.line(
    37,
    `
    f1 . f1 f1 . f1 f1 . f1 c2 . f1 | d2 . d2 d2 . d2 d2 . c2 a1 . f1 |
    e1 . e1 e1 . e1 e1 . e1 f1 . e1`,
  )
  // The two bass phrases above last only three bars. The growl plays the fourth, bar 24 or 40,
  // bass included.
  for (const bar of [24, 40]) growl(bar, 'e2 . . . . . e2! - e2! f2! - e2!')
  // Numbers count from the root of the bar's chord: on the E7 of bar 28, 1, 3 and 5 are e, g# and
  // b.
  bass.line(25, '1 . 1 1 . 1 1 . 1 1 . 1', {bars: 3}).line(28, '1 . 1 1 . 1 1 1 1 3 3 5')
  bass.line(41, '1 . 1 1 . 8 . . 8 1 . 8', {bars: 3}).line(44, '1 . 1 1 . 1 3 3 3 5 5 7')
  growl(9, GROWL)
  growl(29, GROWL)
  // `GROWL` sits on f, g, e and a, the roots of the first four chorus chords. Here it has to move
  // with them, to g, a, f# and b.
  growl(53, GROWL, 2)
  for (const bar of [16, 36]) growl(bar, 'e2! - - . . . e2 - e2 f2 - e2')
  // When the recorder plays, the bass plays along with it.
  for (const bar of [9, 29, 53]) bass.line(bar, '. . . . . . 1 . 5 8 - 5', {bars: 4})
  bass.line(13, '1 - 1 5 - 8 1 - - 5 - 3 | 1 - 1 5 - 8 7 - 5 3 - 2 | 1 - - 5 - 6 8 - 6 5 - 3')
  bass.line(33, '1 - 1 8 - 5 1 - - 8 - 5 | 1 - 1 8 - 5 7 - 7 5 - 3 | 1 - - 8 - 5 6 - 6 5 - 3')
  bass.line(
    57,
    `
    1 - 1 8 - 5 1 - - 5 - 3 | 1 - - 8 - 7 5 - 5 3 - 2 |
    1 - 1 8 - 6 5 - - 6 - 8 | 1 - - 8 - 7 5 - 3 5 - 7`,
  )
  const taiko = song.part(player('Taiko Drum', {tail: 0.6}), {loud: -5, hall: 0.15})
  taiko.line(3, 'e3 - e3 e3 - e3 . . . . . . | . . . . . . e3 - e3 e3 - e3')
  for (const bar of [9, 29, 53]) taiko.line(bar, 'e3 - e3 e3 - e3 . . . . . .', {bars: 4})
  // In each of these bars a growl sounds on steps 6, 8, 9 and 11, and the drum doubles it. If a
  // growl moves, its bar has to change here too.
  for (const bar of [8, 16, 20, 24, 36, 40]) taiko.line(bar, '. . . . . . e3 - e3 e3 - e3')
  const palm = song.part(player('Palm Muted Guitar', {tail: 0.05}), {
    loud: -9,
    pan: -0.4,
    from: 'e3',
  })
  palm.line(5, '1 . 1 . 1 1 1 . 1 5 . 1', {bars: 4}).line(37, '1 . 1 . 1 1 1 . 1 5 . 1', {bars: 3})
  palm.line(17, '1 . 1 . 1 1 5 . 1 . 5 1', {bars: 7})
  const strum = song.part(player('Clean Guitar', {tail: 0.05}), {
    loud: -9,
    pan: 0.4,
    from: 'g3',
    above: 250,
  })
  strum.line(25, '. . . * . * . . . * . .', {bars: 4})
  strum.line(9, '. . . . . . . . * . . *', {bars: 4}).line(13, '. . * . . * . . * . . *', {bars: 3})
  strum.line(41, '. . * * . * . . * * . .', {bars: 4})
  strum
    .line(29, '. . . . . . . . * . * *', {bars: 4})
    .line(33, '. . * . * * . . * . * *', {bars: 3})
  strum
    .line(53, '. . . . . . . . * . * *', {bars: 4})
    .line(57, '. . * . . * . . * . . *', {bars: 4})

  const shamisen = song.part(player('Shamisen', {tail: 0.15}), {loud: -3, pan: 0.1, hall: 0.1})
  shamisen.line(5, SULK).line(17, SECOND_SULK)
  shamisen.line(
    37,
    `
    f4 - f4 a4 - f4 c5 - - a4 - . | . . d5 c5 - a4 f4 - - a4 - . |
    e4 - e4 f4 - e4 g#4 - - b4 - - | d5 - - b4 - . . . . . . .`,
  )
  shamisen.line(
    21,
    `
    bb4 - bb4 d5 - bb4 f5 - - d5 - . | . . f5 e5 - d5 a4 - - d5 - . |
    e5 - e5 f5 - e5 g#5 - - f5 - e5 | d5 - - b4 - . . . . . . .`,
  )

  // The recorder says "dakedo".
  const recorder = song.part(player('Recorder', {tail: 0.1, waver: 16}), {
    loud: -3,
    hall: 0.16,
    echo: 0.06,
  })
  recorder.line(3, '. . . . . . e5 - g5 a5 - - | b5 - - - - . . . . . . .')
  recorder.line(19, '. . . . . . . . . f5 - a5 | d6~ - - . . . . . . . . .')
  recorder.line(9, SWEET).line(29, SWEETER).line(53, SWEETER, {up: 2})
  const koto = song.part(player('Koto', {tail: 0.4}), {
    loud: -6,
    pan: 0.3,
    hall: 0.15,
    from: 'e4',
  })
  koto.line(9, '. . . . . . 1 . 3 5 . 8', {bars: 4})
  koto.line(13, '8 . 5 3 . 5 8 . 10 8 . 5 | 8 . 5 3 . 5 7 . 5 3 . 2 | 1 3 5 8 - - . . . . . .')
  koto.line(29, '. . . . . . 1 3 5 8 - - ', {bars: 4})
  koto.line(33, '8 . 5 3 . 5 8 . 10 12 . 10 | 8 . 5 3 . 5 7 . 9 7 . 5 | 1 3 5 6 - - 8 . 6 5 . 3')
  koto.line(53, '. . . . . . 1 3 5 8 - 10', {bars: 4})
  koto.line(57, '8 . 5 3 . 5 10 . 8 5 . 8 | 8 . 5 3 . 5 9 . 7 5 . 7 ', {bars: 4})
  const strings = song.part(player('Strings Fast', {tail: 0.15}), {
    loud: -6,
    pan: 'wide',
    hall: 0.25,
    from: 'e4',
  })
  recorder.line(25, RISE).line(41, SECOND_RISE)
  strings.line(25, RISE, {up: -12, force: 0.6}).line(41, SECOND_RISE)
  // Bars five to eight of the tune. The chorus starts at 29, so they belong at 33, where the
  // strings join the recorder an octave lower.
  const talk = SWEETER.split('|').slice(4).join('|')
  strings.line(33, talk, {up: -12}).line(53, SWEETER, {up: -10})

  // From the second chorus on, the crowd sings "da-ke-do" along, each syllable with its own vowel.
  const syllables = [
    ['a', '. . . . . . 1 - . . . .'],
    ['e', '. . . . . . . . 3 . . .'],
    ['o', '. . . . . . . . . 5 - .'],
  ] as const
  // A voice gets its vowel when it is made, so three vowels take three parts. They sing on steps
  // 6, 8 and 9, together with the recorder and the claps.
  for (const [vowel, syllable] of syllables) {
    const crowd = song.part(voice(vowel, vowel, 0.5), {
      loud: -4,
      pan: 'wide',
      hall: 0.2,
      from: 'd3',
    })
    crowd.line(29, syllable, {bars: 4}).line(53, syllable, {bars: 4})
    crowd.line(61, syllable, {bars: 2})
  }

  // The kettle boils, is taken off the fire, and there is tea.
  const rattle = song.part(lid, {loud: -5, pan: 0.35, hall: 0.08})
  rattle.line(0, 'x . x x . x . . . . . .', {bars: 4}).fade(0, 0, 4).fade(5, 0, 0)
  rattle.line(9, 'x . x x . x . . . . . .', {bars: 4})
  rattle.line(29, 'x . x x x x . . . . . .', {bars: 4})
  rattle.line(45, 'x . x x . x . . x x . x | x . x x x x x . x x x x | x x x x x x x x x x x x')
  rattle.line(48, 'x x x x x x x x x . . .')
  const steam = song.part(kettle, {loud: -4, pan: 0.2, hall: 0.15})
  // One tied note of 1 + 11 + 12 + 12 + 9 = 45 steps. It must stay one note, because `kettle`
  // spreads its whole rise over the length of a note: four notes would begin four times with the
  // hum.
  steam.line(
    45,
    `e6 ${'- '.repeat(11)}| ${'- '.repeat(12)}| ${'- '.repeat(12)}| ${'- '.repeat(9)}. . .`,
  )
  growl(
    45,
    `
    a2 - a2 bb2 - a2 . . . . . . | bb2 - bb2 b2 - bb2 . . . . . . |
    b2 - b2 c3 - b2 d3 - d3 eb3 - d3 | e3 - e3 f3 - e3 g#3! - - . . .`,
  )
  const tea = song.part(cup, {loud: -5, pan: -0.3, hall: 0.12})
  tea.line(49, `x ${'- '.repeat(10)}. `)
  koto.line(
    49,
    `
    . . . . . . e5 - g5 a5 - - | g4 . b4 e5 . . g5 - a5 b5 - - |
    f4 . a4 d5 . . a5 - c6 d6 - - | d5 . e5 g5 . a5 . . . . . .`,
  )
  bass.line(50, '1 - - - - - 5 - - . . . | 1 - - - - - 5 - - . . . | 1 - - - - - 1 . 1 3 . 5')
  const spoon = song.part(bell, {loud: -8, pan: -0.3, hall: 0.25})
  spoon.line(52, '. . . e6 . . e6 . a6 . . .').line(65, '. . . . . . a6 . . . . .')

  // They change roles: the recorder growls, and the growlers play the sweet tune.
  recorder.line(
    61,
    `
    g5 - g5 ab5 - g5 . . . . . . | a5 - a5 bb5 - a5 . . . . . . |
    . . . e6 - d6 c#6 - - b5 - c#6 | d6 - - - - - . . . . . . | d6! - - - - - . . . . . .`,
  )
  // Already written in D: the first bar is the e5, g5, a5 of `SWEET`, two half steps up and two
  // octaves down. So the sax needs no `up`, and the guitar's 12 is just its usual octave.
  const sugar = `
    . . . . . . f#3 - a3 b3! - - | . . . . . . a3 - b3 c#4! - - |
    . . . g3 - f#3 e3 - - d3 - e3 | f#3 - - - - - f#3 - a3 b3! - - | d3! - - - - - . . . . . .`
  sax.line(61, sugar)
  fuzz.line(61, sugar, {up: 12})
  bass.line(61, '1 - 1 . 1 5 1 - 1 . 5 3', {bars: 3})
  bass.line(64, '1 - 1 8 - 5 1 . 3 5 . . | 1! - - - - - . . . . . .')
  strum.line(61, '. . * . . * . . * . . *', {bars: 4}).line(65, '* - - . . . . . . . . .')
  return song
}
