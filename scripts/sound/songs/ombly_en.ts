/**
 * Ombly. A yoga class sits around a singing bowl and hums "om", always on the same note. Each time a "bly!" leaps out
 * of it, followed by two claps. A saxophone joins in, and before they know it they are a gospel choir.
 */
import {clap, type Instrument, kick, octaveAbove} from '../kit/band.ts'
import {danceSong} from '../kit/danceSong.ts'
import {clamp, lerp, ring, type Stereo} from '../kit/dsp.ts'
import {blow, bubble, resonate} from '../kit/models.ts'
import {drum, player} from '../kit/players.ts'
import type {Player} from '../kit/song.ts'

/**
 * This one player is the raw voice of both syllables. singers only filters what it returns, so a
 * change here is heard in the women and the men alike.
 */
const choir = player('Choir Aahs', {tail: 0.06})
/** The class sings the app's name: a note that slides up is the "om", any other is the "bly". */
const singers: Player = note => {
  const {seconds, scoop} = note
  const sides = choir(note) as Stereo
  if (scoop) {
    // The lips stay open for the first half of the note, then close in a straight line and are
    // shut at three quarters: for a note of 1 s that gives 0 at 0.5 s, 0.5 at 0.625 s and 1 at
    // 0.75 s. Time is taken relative to the note's length, so a long "om" closes more slowly than
    // a short one.
    const lips = (t: number) => clamp((t / seconds - 0.5) * 4, 0, 1)
    // Left and right are filtered separately, which keeps the choir's width. Cutoff and level both
    // follow lips and so move together: halfway through the closing they are 705 and 0.9, at the
    // end 360 and 0.8. The vowel darkens to a hum but doesn't fall silent.
    return sides.map(side =>
      side.low(t => lerp(1050, 360, lips(t)), 1.1).times(t => lerp(1, 0.8, lips(t))),
    ) as Stereo
  }
  // "Bly": the lips part, then widen into a smile.
  const smile = (t: number) => clamp((t - 0.02) / 0.03, 0, 1) * (1 + 1.5 * ring(t, 0.3))
  // A dark body below 420 carries the pitch, and the band around 2500 brings the brightness. Its
  // gate runs in absolute seconds, unlike the lips of the "om": shut until 20 ms, half open at 35
  // ms, fully open from 50 ms. The constant 0.3 is the level that remains for a held note once
  // ring has died away.
  return sides.map(side =>
    side
      .low(420)
      .plus(side.band(2500, 1.1).times(smile), 4)
      .times(t => 0.3 + 0.7 * ring(t, 0.5)),
  ) as Stereo
}
/**
 * The second partial lies only 0.6 percent above the first, and the two beat against each other:
 * at a4, 440 against 442.64 Hz, about 2.6 slow pulses a second. The higher partials get smaller
 * last numbers, so the strike loses its glitter first. Only the pitch is read from the note, not
 * its written length.
 */
const bowl: Instrument = ({hz}) =>
  resonate(
    blow(2.5),
    5,
    [hz, 1, 6],
    [hz * 1.006, 0.8, 5],
    [hz * 2.72, 0.6, 3.5],
    [hz * 5.1, 0.25, 1.6],
  )
/** Everybody breathes in. */
const inhale: Instrument = ({seconds, dice}) =>
  dice
    .noise(seconds, t => Math.sin(Math.PI * (t / seconds) ** 1.6))
    .band(t => lerp(900, 2600, t / seconds), 1.2)
const pop: Instrument = ({hz, dice}) =>
  bubble(hz, 0.09, 1.6).plus(dice.noise(0.006, t => ring(t, 0.005)).band(2600), 0.5)

/**
 * The "om" stays on e4 while the "bly" takes a note of the bar's chord: g5 over A7, f#5 over D, f5
 * over Dm6. Whoever changes CHORUS has to change these notes too. Each bar has 16 steps; the "bly"
 * falls on step 7, and other parts put their accents there.
 */
const HOOK = `
  /e4 - - - - - e5! - . . . . . . . . | /e4 - - - - - g5! - . . . . . . . . |
  /e4 - - - - - f#5! - . . . . . . . . | /e4 - - - - - f5! - . . . . . . . . |
  /e4 - - - - - e5! - . . . . . . . . | /e4 - - - - - c#5! - . . . . . . . . |
  /e4 - - - d5! - . . /e4 - - - b4! - . . | a4! - . . a4! - . . . . . . . . . .`
/**
 * Nine bars instead of eight, to match the extra A at the end of the last chorus. A second,
 * shorter call now starts on step 11 and leaps on step 13, so the gap that HOOK leaves is mostly
 * gone.
 */
const LAST_HOOK = `
  /e4 - - - - - e5! - . . /c#5 - e5! - . . | /e4 - - - - - g5! - . . /e5 - g5! - . . |
  /e4 - - - - - f#5! - . . /d5 - f#5! - . . | /e4 - - - - - f5! - . . /d5 - f5! - . . |
  /e4 - - - - - e5! - . . /c#5 - e5! - . . | /e4 - - - - - c#5! - . . /a#4 - c#5! - . . |
  /e4 - - - d5! - . . /e4 - - - b4! - . . | a4! - . . a4! - . . /e4 - - - a5! - - - | a5! - - - . . . . . . . . . . . .`
/**
 * Eight bars for nine chords: the comma puts Bm7 and E7 into one bar, half each.
 */
const CHORUS = 'A A7 D Dm6 A F#7 Bm7,E7 A'

export function play() {
  const song = danceSong('ombly', {swing: 0.62})
  song.chords(0, 'A A A E7')
  song.chords(4, CHORUS)
  song.chords(12, 'A A D7 D7 A F#m7 B7 E7')
  song.chords(20, 'A6 A6 D6 F#7')
  // Up two semitones, from A to B. The F#7 in bar 23 is the dominant of B and prepares the step.
  // Lines written as chord degrees or * follow the chords by themselves; lines with note names
  // need {up: 2} or must be written in the new key.
  song.chords(24, `${CHORUS} A`, {up: 2})

  song.kick(kick(48, 0.28), 32)
  // Two claps follow each "bly".
  const hands = song.part(clap, {loud: -2.5, pan: 'wide', hall: 0.16})
  // Steps 11 and 13 lie in the rest after the "bly" on step 7. The pattern stops after bar 9
  // because bar 10 has two calls and no room for the answer.
  hands.line(2, '..........x.x...', {bars: 8}).line(11, '........x...x.x.')
  hands.line(12, '....x.......x...|..........x.x...', {bars: 7}).line(19, '....x.......x...')
  hands.line(24, '....x.....x.x...', {bars: 7}).line(31, '....x...x...x.x.')
  const snare = song.part(drum('Standard 1', 'snare'), {loud: -4, hall: 0.12})
  snare.line(3, '..............ox').line(4, '....o..i....o..i|....o..i.i..o..i', {bars: 7})
  snare.line(11, '....o..i.oxoxoxx').line(12, '....x..i.i..x..i|....x..i.i..x.oi', {bars: 7})
  // Bar 20 and bar 21 have no snare at all. The build-up in bars 22 and 23 then goes from sparse i
  // through o to a row of x, right up to the last chorus.
  snare.line(19, '....x...x.x.x.xx').line(22, 'i...i...i.i.i.i.|ioioioioooooxxxx')
  snare
    .line(24, '....x..i.iioxi.i|....x..i.iioxi.o', {bars: 6})
    .line(30, 'o..ox..io..ox..i|x...x...x.x.xoxx')
  const tambourine = song.part(drum('Standard 1', 'tambourine', 0.4), {
    loud: -10,
    pan: 0.35,
    hall: 0.1,
  })
  tambourine.line(4, '....x.......x..i', {bars: 8}).line(12, 'o.ixo.iio.ixo.ii', {bars: 8})
  // Three bars, not four: bar 23 is left to the snare and the hammering bass.
  tambourine.line(20, 'i...i...i...i..i', {bars: 3}).line(24, 'oiixoiioxiixoixo', {bars: 8})
  const ride = song.part(drum('Jazz', 'ride', 0.7), {loud: -14, pan: -0.35})
  // The ride plays in the choruses and the hat in the verse between them, at the same level and
  // place, so they take turns as one timekeeper.
  ride.line(4, 'x...x..ox...x..o', {bars: 8}).line(24, 'x..ox..ox..ox..o', {bars: 8})
  const hat = song.part(drum('Standard 1', 'hat'), {loud: -14, pan: -0.35})
  hat.line(12, 'x..ix.oix..ix.oi', {bars: 8})
  const crash = song.part(drum('Standard 1', 'crash', 2), {loud: -11, pan: -0.3})
  for (const bar of [4, 12, 24, 28, 32]) crash.line(bar, 'x...............')

  const bass = song.part(player('Fingered Bass', {tail: 0.1}), {
    loud: -1,
    from: 'e1',
    duck: 0.15,
    late: 0.005,
  })
  bass.line(3, '. . . . . . . . 1 - . . 3 - . 4')
  // Degrees are counted from the chord of the moment. In bar 10 the first 1 is therefore b and the
  // 1 on step 9 is e, as Bm7 gives way to E7. The accented 5 on step 7 lands together with the
  // "bly".
  bass.line(
    4,
    `
    1 - - - - . 5! - . . 3 - 5 - 6 - | 1 - - - - . 5! - . . 7 - 5 - 3 - |
    1 - - - - . 5! - . . 3 - 5 - 6 - | 1 - - - - . 5! - . . 6 - 5 - 3 - |
    1 - - - - . 5! - . . 3 - 5 - 6 - | 1 - - - - . 5! - . . 7 - 5 - 3 - |
    1 - - . 3 - . . 1 - - . 3 - . 5 | 1! - . . 1! - . . 5 - . 6 7 - . 5`,
  )
  bass.line(
    12,
    `
    1 - . 1 3 - . . 5 - . 5 6 - . 5 | 8 - . 8 6 - . . 5 - . 3 2 - . 3 |
    1 - . 1 3 - . . 5 - . 5 7 - . 5 | 8 - . 8 7 - . . 5 - . 3 5 - . 7 |
    1 - . 1 3 - . . 5 - . 5 6 - . 7 | 1 - . 1 3 - . . 5 - . 3 2 - . 3 |
    1 - . 1 3 - . . 5 - . 5 7 - . 5 | 1 - . 1 2 - . . 3 - . 3 5 - . 7`,
  )
  // One note plus 15 dashes fills the 16 steps of a bar; another count would shift what follows.
  bass
    .line(20, `1 ${'- '.repeat(15)}`, {bars: 2, force: 0.55})
    .line(22, '1 - - - - - - - 5 - - - 3 - - -', {force: 0.6})
  bass.line(23, '1 . 1 . 1 . 1 . 3 . 3 . 5 . 7 .')
  bass.line(
    24,
    `
    1 - . 1 3 - 5! - 6 - . 5 3 - . 5 | 1 - . 1 3 - 5! - 7 - . 6 5 - . 3 |
    1 - . 1 3 - 5! - 6 - . 5 8 - . 5 | 1 - . 1 3 - 5! - 6 - . 5 3 - . 2 |
    1 - . 1 3 - 5! - 6 - . 8 6 - . 5 | 1 - . 1 3 - 5! - 7 - . 5 3 - . 2 |
    1 - . 1 3 - . 5 1 - . 1 5 - . 3 | 1! - . 5 1! - . 5 1! - . . 5! - 6 7 |
    1! - - - . . . . . . . . . . . .`,
  )
  const piano = song.part(player('Bright Grand Piano', {tail: 0.15}), {
    loud: -6,
    pan: -0.25,
    hall: 0.1,
    from: 'a3',
  })
  // The accented chord on step 7 supports the "bly", and the runs of degrees such as 15 13 12 10 8
  // stay in the rest after it.
  piano.line(
    4,
    `
    . . . . . . *! - . . * . * - . . | . . . . . . *! - . . * . . 12 14 15 |
    . . . . . . *! - . . * . * - . . | . . . . . . *! - . . 15 13 12 10 8 . |
    . . . . . . *! - . . * . * - . . | . . . . . . *! - . . * . 8 10 12 14 |
    *! - - - * - . . *! - - - * - . . | *! - . . *! - . . . a5 c6 c#6 e6 - a5 .`,
  )
  piano.line(12, '* . . * . . * - . . * . * . . * | . . * . * . . * *! - . . * . . .', {bars: 8})
  piano.line(23, '* . * . * . * . * . * . *! . *! .')
  piano.line(
    24,
    `
    * . . * . . *! - . * . . * - . * | * . . * . . *! - . * . 8 10 12 14 15 |
    * . . * . . *! - . * . . * - . * | * . . * . . *! - 15 13 12 10 8 - . * |
    * . . * . . *! - . * . . * - . * | * . . * . . *! - . * . 8 10 12 14 15 |
    *! - . * *! - . * *! - . * *! - . * | *! - . * *! - . * * . * . *! - - - | *! - - - . . . . . . . . . . . .`,
  )
  const organ = song.part(player('Percussive Organ', {tail: 0.1}), {
    loud: -11,
    duck: 0.3,
    pan: 0.3,
    above: 200,
    hall: 0.15,
    from: 'a3',
  })
  organ.line(12, '* - - - - - - - - - - - * - - - ', {bars: 8})
  organ.line(20, `* ${'- '.repeat(15)}`, {bars: 4})
  organ.line(24, '* - - - - - *! - - - - - * - - -', {bars: 3})
  organ.line(27, '. . . . . . *! - - - - - * - - -')
  organ.line(28, '* - - - - - *! - - - - - * - - -', {bars: 2})
  organ.line(
    30,
    '* - - - *! - - - * - - - *! - - - | *! - - *! - - - . . . . . *! - - - | *! - - - . . . . . . . . . . . .',
  )
  // The organ drops to -7 at bar 20, then rises from bar 21 over three bars to 3, so that the
  // swell arrives exactly with the last chorus in bar 24.
  organ.fade(20, 0, -7).fade(21, 3, 3)

  // The yoga class.
  const women = song.part(singers, {loud: 0, duck: 0.2, hall: 0.25})
  const men = song.part(singers, {loud: -5, pan: 0.1, duck: 0.3, hall: 0.25, from: 'a3'})
  // One "om" of 30 steps: its closing starts about 15 steps in, at the end of the first bar. The
  // men hold the same length an octave lower and rest on the last two steps, which leaves the
  // first "bly" to the women.
  women.line(0, `/e4 ${'- '.repeat(15)} | ${'- '.repeat(14)} e5! -`)
  women.line(2, '/e4 - - - - - e5! - . . . . . . . . | /e4 - - - - - g#5! - . . . . . . . .')
  women.line(4, HOOK)
  women.line(
    13,
    `
    . . . . /c#5 - e5! - . . . . . . . . | . . . . . . . . . . . . . . . . | . . . . /d5 - f#5! - . . . . . . . . |
    . . . . . . . . . . . . /c#5 - e5! - | . . . . . . . . . . . . /c#5 - e5! - | . . . . . . . . . . . . . . . . |
    . . . . . . . . . . d5! - e5! - g#5! -`,
  )
  women.line(
    20,
    `/e4 ${'- '.repeat(15)} | ${'- '.repeat(16)} | /f#4 ${'- '.repeat(15)} | ${'- '.repeat(14)} . .`,
  )
  women.line(24, LAST_HOOK, {up: 2}).fade(24, 0, 2)
  men.line(0, `/e3 ${'- '.repeat(15)} | ${'- '.repeat(14)} . .`)
  // The "om" is a fixed note, but the * makes the "bly" follow the chords without further notes to
  // write.
  men.line(4, '/e3 - - - - - *! - . . . . . . . .', {bars: 6})
  men.line(10, '/e3 - - - *! - . . /e3 - - - *! - . . | *! - . . *! - . . . . . . . . . .')
  men.line(
    20,
    `/a3 ${'- '.repeat(15)} | ${'- '.repeat(16)} | /d4 ${'- '.repeat(15)} | /c#4 ${'- '.repeat(13)} . .`,
  )
  // This f#3 is the earlier e3 already raised by two semitones, and * follows the raised chords.
  // Adding {up: 2} as in the women's line would push the "om" out of the key.
  men.line(24, '/f#3 - - - - - *! - . . . . *! - . .', {bars: 6})
  men.line(
    30,
    '/f#3 - - - *! - . . /f#3 - - - *! - . . | *! - . . *! - . . . . . . *! - - - | *! - - - . . . . . . . . . . . .',
  )

  const sax = song.part(player('Soprano Sax', {tail: 0.12, waver: 24}), {
    loud: -3,
    pan: 0.1,
    hall: 0.18,
    late: 0.01,
  })
  sax.line(3, '. . . . . . . . . . a4 b4 c#5 - e5 -')
  // The sax leaves off early in bars 13 and 15, before the women enter on step 5.
  sax.line(
    12,
    `
    . . /c#5 - . e5 . c#5 - . a4 . b4 - c#5 - | /e5 - - . . . . . . . . . . . . . |
    . . /f#5 - . a5 . f#5 - . d5 . e5 - c5 - | /d5 - - . . . . . . . . . . . . . |
    /a5! - . a5 . f#5 e5 - . c#5 . . . . . . | /a5! - . a5 . f#5 e5 - . c#5 . . . . . . |
    b4 - d#5 - f#5 - a5 - . f#5 . d#5 - b4 - . | /b5! - - g#5 . e5 - d5 - . . . . . . .`,
  )
  sax.line(
    24,
    `
    . . . . . . . . e5 - c#5 . a4 - . . | . . . . . . . . /g5 - e5 . c#5 a4 . . |
    . . . . . . . . f#5 - d5 . a4 - . . | . . . . . . . . /f5 - d5 . b4 a4 . . |
    . . . . . . . . /a5 - e5 . c#5 - . . | . . . . . . . . /a#5 - f#5 . e5 c#5 . . |
    . . . . . . a5 b5 . . . . . . g#5 b5 | /c#6! - - - a5 - e5 - . . . . . . . . | /a5! - - - . . . . . . . . . . . .`,
    {up: 2},
  )
  sax.fade(24, 0, -4)
  const brass = song.part(player('Brass Section', {tail: 0.1}), {
    loud: -7,
    duck: 0.3,
    pan: 'wide',
    hall: 0.15,
    from: 'e4',
  })
  brass.line(18, '*! - . . *! - . . *! - . . *! - . . | *! - - . . . . . . . *! . *! . *! .')
  // Steps 7 and 13 are the two leaps of LAST_HOOK; the men hit the same two steps.
  brass.line(24, '. . . . . . *! - . . . . *! - . .', {bars: 6})
  brass.line(
    30,
    '. . . . *! - . . . . . . *! - . . | *! - . . *! - . . . . . . *! - - - | *! - - - . . . . . . . . . . . .',
  )

  const breath = song.part(inhale, {loud: -9, pan: 'wide', hall: 0.1})
  // Bar -1 lies before the first chord: the breath has to be over when the "om" starts on bar 0.
  // Its noise swells to a peak at about 65 percent of its length and is back at zero at the end.
  breath.line(-1, '. . . . . . . . . . . . x - - -').line(19, '. . . . . . . . . . . . x - - -')
  const ringing = song.part(bowl, {loud: -4, pan: -0.25, hall: 0.3})
  ringing.line(0, 'a4 - - - . . . . . . . . . . . .').line(20, 'a4 - - - . . . . . . . . . . . .')
  ringing.line(32, '. . . . . . . . b4 - - - . . . .')
  const bubbles = song.part(pop, {loud: -8, pan: 0.2, hall: 0.1})
  // Each bubble bursts together with a "bly": on step 15 in bar 1, then on step 7.
  bubbles
    .line(1, '. . . . . . . . . . . . . . e5 .')
    .line(2, '. . . . . . 8 . . . . . . . . .', {bars: 8})
  bubbles.line(24, '. . . . . . 8 . . . . . 10 . . .', {bars: 6})
  // This takes the bass part itself, so it comes after the bass lines are written.
  octaveAbove(song, bass)
  return song
}
