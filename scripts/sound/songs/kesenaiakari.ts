/**
 * 消せない灯り ("A Light I Can't Put Out"). A candle with a music box in it, and somebody who wants to go to bed: they blow
 * it out, it is dark, and it lights itself again. So there is one more slow dance, and one more. The saxophone sings
 * the title: "ke, se, na, i", and after a breath, half a tone higher each, "a, ka, ri".
 */
import {type Instrument, kick, octaveAbove} from '../kit/band.ts'
import {danceSong} from '../kit/danceSong.ts'
import {clamp, hit, lerp} from '../kit/dsp.ts'
import {drum, player} from '../kit/players.ts'

/** Somebody blows at the candle with full cheeks. */
const puff: Instrument = ({seconds, dice}) => {
  // The square root moves the top of the sine forward to a quarter of the note: a breath of 2 s is
  // strongest at 0.5 s and silent at both ends. The clamp keeps the root away from negative
  // numbers and the sine from going below zero after the end.
  const breath = dice.noise(seconds, t => Math.sin(Math.PI * clamp(t / seconds, 0, 1) ** 0.5))
  // The same noise is used twice. Its main band sinks from 1500 to 650 Hz as the breath runs out,
  // and a little of everything above 3500 Hz is added for the air.
  return breath.band(t => lerp(1500, 650, t / seconds), 0.9).plus(breath.high(3500), 0.15)
}
/** The candle lights itself again. */
const flame: Instrument = ({dice}) => {
  const hiss = dice.noise(0.5, t => hit(t, 0.012, 0.4)).band(t => 1400 + 5000 * t, 1.1)
  // Nine crackles of 4 ms at random moments and strengths. The latest can start at 0.3 s, so they
  // all end within the half second of hiss.
  for (let i = 0; i < 9; i++)
    hiss.add(dice.noise(0.004).high(1500), dice.between(0, 0.3), dice.between(0.3, 1))
  return hiss
}

const VERSE = 'Cmaj7 C#dim7 Dm7 G9 Em7 A7b9 Dm7 G9'
const RISE = 'Fmaj7 Fm6 Em7,A7b9 Dm7,G9'
const CHORUS = 'C E7 Am7 C7 F Fm6 Dm7,G9 C6'
const FAR = 'Abmaj9 Bb7 Ebmaj9 Cm7 G7sus4 G7'

/** Ke, se, na, i … a, ka, ri */
const TITLE = `
  e5 - - d5 - e5 g5 - - - - - | . . . g#5 - a5 b5 - - - - - |
  c6 - - b5 - a5 e5 - - - - - | . . . bb5 - a5 g5 - - - - - `
/**
 * TITLE is four bars without a closing bar line, so the line is added here before the other four.
 * The eight bars must match the eight of CHORUS.
 */
const HOOK = `${TITLE} |
  a5 - - g5 - a5 c6 - - - - - | . . . ab5 - g5 f5 - - - - - |
  f5 - - e5 - d5 f5 - - b4 - - | c5 - - - - - - - - . . . `
/**
 * The same four bars of title, but the answer climbs to d6 and ends on c6, an octave above the
 * first hook's ending.
 */
const SECOND_HOOK = `${TITLE} |
  a5 - - g5 - a5 c6 - - - - - | . . . ab5 - c6 d6 - - c6 - ab5 |
  a5 - - f5 - a5 b5 - - d6 - - | c6 - - - - - - - - . . . `
const LAST_HOOK = `
  e5 - - d5 - e5 g5 - - e5 - g5 | . . . g#5 - a5 b5 - - g#5 - b5 |
  c6 - - b5 - a5 e5 - - a5 - c6 | . . . bb5 - a5 g5 - - e5 - g5 |
  a5 - - g5 - a5 c6 - - - - - | . . . ab5 - g5 f5 - - ab5 - c6 |
  d6 - - c6 - a5 b5 - - a5 - b5 | c6 - - - - - - - - - - - `
/** The chorus in the dark: lower, and less sure of itself. */
const IN_THE_DARK = `
  e5 - - d5 - e5 g5 - - - - - | . . . g#5 - a5 b5 - - g#5 - e5 |
  a5 - - g5 - a5 e5 - - c5 - - | . . . bb4 - c5 db5 - - - - - `
const STORY = `
  . . g4 g4 - a4 g4 - - e4 - - | . . . . . e4 g4 - - /bb4 - - |
  a4 - - - - f4 d4 - - - - - | . . . . . . . . a4 b4 - c5 |
  /d5 - - b4 - - g4 - - - - - | . . . . . e4 g4 - - /bb4 - - |
  a4 - - f4 - a4 /c5 - - - - - | b4 - - - - - - - - . . . `
const SECOND_STORY = `
  . . g4 g4 - a4 g4 - - b4 - - | . . . . . bb4 e5 - - c#5 - - |
  d5 - - - - a4 f4 - - - - - | . . . . . . . . a4 b4 - d5 |
  e5 - - d5 - - b4 - - - - - | . . . . . g4 bb4 - - c#5 - - |
  d5 - - c5 - a4 f5 - - - - - | d5 - - - - - b4 - - . . . `
/**
 * One melody bar for each bar of RISE. In the last two the chord changes on step 6, and the held
 * note changes with it: e5 is the fifth of A7b9, g5 the root of G9.
 */
const STAIRS = `
  a4 - - a4 - b4 c5 - - - - - | ab4 - - ab4 - c5 d5 - - - - - |
  b4 - - b4 - d5 e5 - - c#5 - - | d5 - - e5 - f5 g5 - - - - . `
const SECOND_STAIRS = `
  c5 - - c5 - d5 f5 - - - - - | ab4 - - c5 - d5 f5 - - - - - |
  e5 - - d5 - b4 g5 - - e5 - - | f5 - - e5 - d5 b5 - - - - . `
/** A quiet line of long notes for the strings, half a tone up, half a tone down: it carries the chorus. */
const THREAD = `
  g4 - - - - - - - - - - - | g#4 - - - - - - - - - - - | a4 - - - - - - - - - - - |
  bb4 - - - - - - - - - - - | a4 - - - - - - - - - - - | ab4 - - - - - - - - - - - |
  a4 - - - - - b4 - - - - - | c5 - - - - - - - - - - - `
/**
 * The three bass lines SWAY, STEADY and BUSY are in chord degrees and eight bars long, so they fit
 * any eight-bar row of chords. In a bar with two chords, such as Dm7,G9, the 1 on step 6 is
 * already the root of the second.
 */
const SWAY = `
  1 - - - - 5 1 - - 3 - 5 | 1 - - - - 3 5 - - 3 - 1 | 1 - - - - 5 8 - - 5 - 3 | 1 - - - - 5 1 - - 2 - 3 |
  1 - - - - 5 1 - - 5 - 7 | 1 - - - - 3 5 - - 3 - 1 | 1 - - - - 3 5 - - 7 - 5 | 1 - - - - 3 5 - - 3 - 2 `
const STEADY = `
  1 - - 1 - 3 5 - - 3 - 1 | 1 - - 1 - 3 5 - - 3 - 2 | 1 - - 1 - 5 8 - - 5 - 3 | 1 - - 1 - 3 5 - - 5 - 7 |
  1 - - 1 - 5 8 - - 5 - 3 | 1 - - 1 - 3 5 - - 3 - 1 | 1 - - 5 - 3 1 - - 3 - 5 | 1 - - 5 - 3 1 - - . . . `
const BUSY = `
  1 - 1 3 - - 5 - 6 5 - 3 | 1 - 1 3 - - 5 - 5 3 - 2 | 1 - 1 5 - - 8 - 7 5 - 3 | 1 - 1 3 - - 5 - 6 7 - 5 |
  1 - 1 5 - - 8 - 5 6 - 5 | 1 - 1 3 - - 5 - 6 5 - 3 | 1 - - 5 - 3 1 - 1 3 - 5 | 1 - 1 5 - - 8 - 5 3 - 5 `

export function play() {
  const song = danceSong('kesenaiakari', {steps: 3})
  song.chords(0, 'C E7 Am7 G9')
  song.chords(4, CHORUS)
  song.chords(12, VERSE)
  song.chords(20, RISE)
  song.chords(24, CHORUS)
  song.chords(32, 'C6 G9')
  song.chords(34, VERSE)
  song.chords(42, RISE)
  // The comma splits bar 49. Its second half, Eb7, is the dominant of the Abmaj9 in bar 50 and
  // opens the distant key of the middle part.
  song.chords(46, 'C E7 Am7 C7,Eb7')
  song.chords(50, FAR)
  // G7 waits through three bars of blowing out and relighting. The A7 of bar 59 then prepares the
  // last choruses, whose C sounds as D with `up: 2`.
  song.chords(56, 'G7 G7 G7 A7')
  song.chords(60, `${CHORUS} ${CHORUS} F Fm6 C6 C6 C6 C6`, {up: 2})

  song.kick(kick(), 80)
  // The brushes play the verses and the middle part, the sticks of the next part the choruses and
  // the fills. In bars 23 and 45 both sound, as the sticks' fill leads out of the brushes.
  const brush = song.part(drum('Brush', 'snare'), {loud: -7, hall: 0.18, late: 0.006})
  brush
    .line(12, '...x..i..x.i|...x.i...x..', {bars: 12})
    .line(34, '...x.ii..x.i|...x.i..ix..', {bars: 12})
  brush.line(50, '...x..i..x.i|...x.i..ix..', {bars: 6})
  const snare = song.part(drum('Standard 1', 'snare'), {loud: -6, hall: 0.2, late: 0.006})
  snare.line(3, '......oooxox').line(4, '...x..i..x.i|...x.i...x..', {bars: 7})
  snare.line(11, '...x........').line(23, '......oooxxx')
  snare.line(24, '...x.ii..x.i|...x.i..ix..', {bars: 7}).line(31, '...x........')
  snare.line(45, '......ooxxxx').line(59, 'oooooooxxxxx')
  snare.line(60, '...x.ii..x.i|...x.i..ix.i', {bars: 7}).line(67, '...x.xx.xxox')
  snare.line(68, '...x.ii.ix.i|..ix.i.iix.i', {bars: 7}).line(75, '...x.....x..')
  const hat = song.part(drum('Standard 1', 'hat'), {loud: -14, pan: 0.3})
  hat.line(4, 'xiixiixiixii', {bars: 7}).line(12, 'x.ix.ix.ix.i', {bars: 12})
  hat.line(24, 'xiixiixiixii', {bars: 7}).line(42, 'x.ix.ixiix.i', {bars: 4})
  hat.line(60, 'xiixiixiixii', {bars: 15})
  const ride = song.part(drum('Jazz', 'ride', 1.2), {loud: -13, pan: 0.35})
  ride.line(50, 'x.ix.ix.ix.i', {bars: 6})
  const crash = song.part(drum('Standard 1', 'crash', 2.4), {loud: -14, pan: -0.3, hall: 0.2})
  for (const bar of [4, 24, 50, 60, 68]) crash.line(bar, 'x...........')
  const shaker = song.part(drum('Standard 1', 'tambourine', 0.3), {loud: -14, pan: -0.35})
  shaker.line(24, '...x.....x..', {bars: 7}).line(60, '...x.....x.i', {bars: 15})

  const bass = song.part(player('Fingered Bass', {tail: 0.15}), {
    loud: -2,
    from: 'e1',
    duck: 0.25,
  })
  bass.line(3, '. . . . . . 1 - - 2 - 3').line(4, STEADY).line(12, SWAY)
  bass.line(
    20,
    '1 - - - - 5 1 - - 3 - 5 | 1 - - - - 5 1 - - 3 - 1 | 1 - - - - 5 1 - - 3 - 5 | 1 - - - - 3 1 - - 3 - 5',
  )
  bass.line(24, BUSY).line(32, '1 - - - . . . . . . . . | . . . . . . 1 - - 2 - 3')
  bass.line(34, '1 - - - - - 5 - - - - - ', {bars: 8})
  bass.line(
    42,
    '1 - - 1 - 5 8 - - 5 - 3 | 1 - - 1 - 5 8 - - 5 - 3 | 1 - - 3 - 5 1 - - 3 - 5 | 1 - - 3 - 5 1 - 1 3 - 5',
  )
  bass.line(46, '1 - - - - - . . . . . . ', {bars: 3}).line(49, '1 - - - . . 1 - - 3 - 5')
  bass.line(
    50,
    `
    1 - - - - - 5 - - - - - | 1 - - - - - 5 - - 3 - 5 | 1 - - - - - 5 - - - - - | 1 - - - - - 5 - - 3 - 2 |
    1 - - 1 - - 1 - - 1 - - | 1 - 1 1 - 1 3 - 3 5 - 5 `,
  )
  bass.line(56, '1! - - . . . . . . . . .').line(59, '1 - - 1 - - 1 - 1 3 - 5')
  // The second time, four of the eight bars get an extra 3 on step 5: bars 68, 69, 71 and 73. The
  // search text has to match BUSY to the space, or the line is repeated unchanged without any
  // error.
  bass.line(60, BUSY).line(68, BUSY.replaceAll('1 - 1 3 - -', '1 - 1 3 - 3'))
  bass.line(
    76,
    '1 - - - - - 5 - - - - - | 1 - - - - - 5 - - - - - | 1 - - - - - 5 - - 3 - 2 | 1 - - - - - - - - - - - | 1 - - - - - . . . . . .',
  )
  // Three chords to the beat, as at every last dance. From the second chorus on, the pianist sometimes holds one
  // longer.
  const piano = song.part(player('Grand Piano', {tail: 0.25}), {
    loud: -9,
    pan: -0.25,
    hall: 0.12,
    from: 'e3',
  })
  const threes = '* *? *? * *? *? * *? *? * *? *?'
  const leaning = `${threes} | * *? *? * - *? * *? *? * - -`
  // Three bars long on purpose of the count: over the ten bars from 68 it starts again in 71, 74
  // and 77, so the held chords fall in different places of the four-bar phrases. Bar 78 then has
  // its own ending.
  const leaning2 = `* - *? * *? *? * - *? * *? *? | ${threes} | * *? *? * - *? * - *? * - *?`
  piano
    .line(0, '* - - - - - - - - - - - ', {bars: 2})
    .line(4, threes, {bars: 8})
    .line(20, '* - - *? - *? * - - *? - *? | * - *? * - - * - *? * - - ', {bars: 4})
    .line(24, leaning, {bars: 8})
    .line(42, '* - *? * - - * - *? * - *?', {bars: 4})
  piano.line(12, '1 5 8 * - - 1 5 8 * - - | 1 3 5 * - - 1 5 8 * - *?', {bars: 8})
  piano.line(32, '* - - - . . . . . . . .').line(34, '* - - - - - . . . *? - -', {bars: 8})
  piano.line(46, '* - - - . . . . . . . .')
  piano.line(50, '* - - - - - * - - - - -', {bars: 4}).line(54, threes, {bars: 2})
  piano.line(56, '*! - - . . . . . . . . .').line(59, '* * * * * * * * * *! *! *!')
  piano
    .line(60, leaning, {bars: 8})
    .line(68, leaning2, {bars: 10})
    .line(78, '* - - - - - * - - - - - | * - - - - - - - - - - - | * - - - - - . . . . . .')
  const choir = song.part(player('Voice Oohs', {tail: 0.2}), {
    loud: -8,
    pan: 'wide',
    hall: 0.25,
    from: 'c4',
  })
  // The choir sings "shoo-bop".
  choir.line(12, '. . . . . . . . . . . . | . . * *! - - . . . . . .', {bars: 8})
  choir
    .line(20, '* - - - - - - - - - - - ', {bars: 2})
    .line(22, '* - - - - - * - - - - - ', {bars: 2})
  // Lines are placed by their first bar, so the calls need not follow the song: bar 4 is written
  // here after bars 12 and 20. Check the bar numbers, not the order, when looking for a gap or an
  // overlap.
  choir
    .line(4, '* - - - - - - - - - . . ', {bars: 6})
    .line(10, '* - - - - - * - - - - - | * - - - - - - - - . . . ')
  // The answer crosses the bar line, steps 8 and 9 and then 2 and 3 of the next bar, where the
  // story of the saxophone mostly rests or holds a note.
  choir.line(38, '. . . . . . . . * *! - . | . . * *! - - . . . . . .', {bars: 4})
  choir
    .line(42, '* - - - - - - - - - - - ', {bars: 2})
    .line(44, '* - - - - - * - - - - - ', {bars: 2})
  choir
    .line(24, '* - - - - - . . * *! - . ', {bars: 6})
    .line(30, '* - - - - - * - - - - - | * - - - - - - - - . . . ')
  choir
    .line(46, '* - - - - - - - - - - - ', {bars: 3})
    .line(49, '* - - - - - * - - - - - ')
    .line(50, '* - - - - - - - - - - - ', {bars: 6})
  choir
    .line(60, '* - - - - - . . * *! - . ', {bars: 6})
    .line(66, '* - - - - - * - - - - - | * - - - - - * *! - . . . ')
  choir
    .line(68, '* - - - - - . * *! - * - ', {bars: 6})
    .line(74, '* - - - - - * - - - - - | * - - - - - - - - - - - ')
  choir.line(76, '* - - - - - - - - - - - ', {bars: 4})

  const steel = song.part(player('Hawaiian Guitar', {tail: 0.35, waver: 14}), {
    loud: -3,
    pan: 0.12,
    hall: 0.2,
    late: 0.01,
    from: 'e4',
  })
  steel.line(12, STORY)
  // Degrees again, so one two-bar sigh, 5 to 3 and then 8 to 5, fits whatever chord is there. It
  // starts on step 9, while the saxophone mostly holds its long note.
  const sighs = '. . . . . . . . . /5 - 3 | . . . . . . . . . /8 - 5 '
  steel.line(24, sighs, {bars: 6, force: 0.7}).line(38, sighs, {bars: 4, force: 0.6})
  steel.line(
    50,
    `
    /eb5 - - c5 - eb5 /g5 - - - - - | f5 - - d5 - f5 /ab5 - - - - - |
    /g5 - - f5 - g5 bb5 - - - - - | g5 - - eb5 - - c5 - - - - - |
    /g5 - - - - - - - - f5 - - | d5 - - - - - b4 - - . . . `,
  )
  steel.line(60, sighs, {bars: 14, force: 0.7})
  const sax = song.part(player('Soprano Sax', {tail: 0.15, waver: 20}), {
    loud: -3,
    hall: 0.25,
    late: 0.012,
  })
  sax
    .line(4, HOOK)
    .line(20, STAIRS)
    .line(24, SECOND_HOOK)
    .line(34, SECOND_STORY)
    .line(42, SECOND_STAIRS)
  // No `up` here: bars 46 to 49 are still in the first key. The lower force keeps the tune quiet
  // while drums and piano are gone.
  sax.line(46, IN_THE_DARK, {force: 0.6})
  sax.line(60, SECOND_HOOK, {up: 2}).line(68, LAST_HOOK, {up: 2})
  sax.line(
    76,
    '. . . . . . . . . a5 - c6 | ab5 - - - - - f5 - - d5 - - | e5 - - d5 - e5 g5 - - - - - | - - - - . . . . . . . .',
    {up: 2},
  )
  const strings = song.part(player('Strings Slow', {tail: 0.4}), {
    loud: -8,
    pan: 'wide',
    hall: 0.3,
    from: 'c5',
  })
  strings
    .line(4, THREAD, {force: 0.6})
    .line(
      42,
      '5 - - - - - - - - - - - | 5 - - - - - - - - - - - | 3 - - - - - 3 - - - - - | 5 - - - - - 5 - - - - - ',
    )
  strings.line(24, THREAD).line(50, '3 - - - - - - - - - - - | 5 - - - - - - - - - - - ', {bars: 6})
  // Fourteen semitones are the two of the key change and an octave on top, which lifts the strings
  // above their earlier choruses.
  strings.line(60, THREAD, {up: 14}).line(68, THREAD, {up: 14})
  strings
    .line(
      76,
      '3 - - - - - - - - - - - | 3 - - - - - - - - - - - | 5 - - - - - - - - - - - | - - - - - - . . . . . .',
    )
    .fade(76, 4, -6)

  // The music box in the candle plays again each time the candle lights itself.
  const candle = song.part(player('Music Box', {tail: 1.2}), {
    loud: -4,
    pan: 0.15,
    hall: 0.3,
    echo: 0.12,
  })
  // Splitting at the bar lines keeps the first two of TITLE's four bars, so the tune breaks off
  // before the breath in bar 2. The two fades take no time: 3 louder from bar 0, back to normal at
  // bar 4.
  candle.line(0, TITLE.split('|').slice(0, 2).join('|')).fade(0, 0, 3).fade(4, 0, 0)
  candle.line(3, '. . . b5 - d6 g6 - - - - -')
  candle.line(33, '. . . g5 - a5 b5 - - d6 - f6').line(49, '. . . . . . db6 - - eb6 - g6')
  candle.line(57, '. . . g5 - a5 . . . . . .').line(59, 'c#6 - - e6 - g6 a6 - - - - -')
  candle.line(60, '. . . . . . . . . g6 - e6 | . . . . . . . . . g#6 - e6 ', {up: 2})
  candle.line(
    68,
    '. . . . . . . . . e6 - g6 | . . . . . . . . . e6 - g#6 | . . . . . . . . . c6 - e6 | . . . . . . . . . e6 - g6 ',
    {up: 2},
  )
  candle.line(81, '. . . g5 - a5 b5 - - - - -', {up: 2})
  const breath = song.part(puff, {loud: -5, pan: -0.25, hall: 0.06})
  // Bars 56 to 59 are a small scene across three parts. The first breath is in bar 56; in bar 57
  // the flame returns on step 2, the music box manages two notes, and the second breath starts on
  // step 6. The flame comes back on step 10 of bar 58, and the music box plays on in bar 59.
  breath
    .line(2, '. . . x - - - - - . . .')
    .line(32, '. . . . . x - - - - - .')
    .line(46, '. . . . . . . . . x - - | - - . . . . . . . . . .')
  breath
    .line(56, '. . . . . x - - - - - .')
    .line(57, '. . . . . . x - - - - - | - - - . . . . . . . . .')
  // This breath starts on step 6 of bar 80, exactly where bass and piano let go of their last
  // note.
  breath.line(80, '. . . . . . x - - - - -')
  const wick = song.part(flame, {loud: -8, pan: 0.15, hall: 0.1})
  // The flame comes on step 2, just ahead of the music box, which enters on step 3 in bars 3, 33,
  // 57 and 81 and on step 6 in bar 49. Move one and the other has to follow.
  for (const bar of [3, 33, 49, 57, 81]) wick.line(bar, '. . x . . . . . . . . .')
  wick.line(58, '. . . . . . . . . . x .')
  octaveAbove(song, bass)
  return song
}
