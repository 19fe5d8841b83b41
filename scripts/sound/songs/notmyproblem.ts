/**
 * Not My Problem After Nine. The clock strikes nine, and the ninth stroke is the first beat of a swing band: "not my
 * problem", say the saxophones, "after NINE", say the trumpets and the clock. The boss, a bassoon, has just one quick
 * thing, but never gets to say what.
 */
import {clap, type Instrument, kick, octaveAbove} from '../kit/band.ts'
import {danceSong} from '../kit/danceSong.ts'
import {blow, resonate} from '../kit/models.ts'
import {drum, player} from '../kit/players.ts'

/** The chime of a stately wall clock. */
const chime: Instrument = ({hz}) =>
  resonate(
    blow(0.5),
    1.6,
    [hz * 0.5, 0.5, 1.4],
    [hz, 1, 1.1],
    [hz * 1.19, 0.5, 0.8],
    [hz * 2.02, 0.6, 0.5],
    [hz * 2.74, 0.35, 0.3],
    [hz * 4.1, 0.2, 0.15],
  )

/**
 * Twelve bars, the last one shared by two chords. Its F9 pulls towards Bb, the first chord of
 * `HOME`; two half steps higher it becomes the G9 before the final G6.
 */
const BLUES = 'F7#9 Bb9 F7#9 F9 Bb9 Bdim7 F9 D7b9 Gm7 C9 F7#9 C9,F9'
const HOME = 'Bbmaj7 Bbm6 Am7 D7b9 Gm7 C9 Cm7 F9 Bbmaj7 Bdim7 F6,D7b9 G9,C9'

/** "Not my problem": the saxophones' tune, with gaps for the answer. */
const CALL = `
  f4 . f4 ab4 - - - - f4 . . . | . . . . . . . . . . . . |
  ab4 . ab4 c5 - - - - ab4 f4 - . | . . . . . . . . . . . . |
  bb4 . bb4 d5 - - - - bb4 . . . | . . . . . . . . . . . . |
  a4 . a4 c5 - - - - eb5 c5 - a4 | . . . . . . . . . . . . |
  bb4 - - bb4 - a4 bb4 - - d5 - - | c5 - - - - bb4 g4 - - e4 - - |
  f4 . f4 ab4 - - - c5 ab4 f4 - . | . . . . . . . . . . . .`
/** The tune of the second chorus, which climbs each time it says so again. */
const CLIMBING_CALL = `
  f4 . f4 ab4 - - - - c5 . . . | . . . . . . . . . . . . |
  ab4 . ab4 c5 - - - - eb5 . . . | . . . . . . . . . . . . |
  bb4 . bb4 d5 - - d5 - c5 d5 - - | . . . . . . . . . . . . |
  c5 . c5 eb5 - - eb5 - d5 eb5 - - | . . . . . . . . . . . . |
  d5 - - d5 - c5 d5 - - bb4 - d5 | e5 - - - - d5 c5 - - g4 - - |
  a4 . a4 c5 - - c5 - a4 f4 - - | . . . . . . . . . . . .`
/** The tune of the last chorus, which ends without waiting for answers. */
const LAST_CALL = `
  ${CALL.split('|').slice(0, 6).join('|')} | a4 . a4 c5 - - - - d5 c5 - a4 | . . . . . . . . . . . . |
  g4 . g4 bb4 - - g4 . g4 d5 - - | bb4 . bb4 c5 - - bb4 . bb4 d5 - - |
  ab4 . ab4 c5 . ab4 c5 . ab4 d5 . c5 | . . . c5 . bb4 a4! - - . . . `
/** What the trumpets play above the end of the saxophones' last tune. */
const LAST_WORD = `
  d5 . d5 f5 - - - - d5 . . . | . . . . . . . . . . . . |
  c5 . c5 eb5 - - - - f5 eb5 - c5 | . . . . . . . . . . . . |
  d5 . d5 f5 - - d5 . d5 bb5 - - | e5 . e5 g5 - - e5 . e5 bb5 - - |
  c5 . c5 eb5 . c5 eb5 . c5 f5 . eb5 | . . . g5 . a5 c6! - - . . . `
/** The answer in the gaps: "after nine!" */
const ANSWER = `
  . . . . . . . . . . . . | . . . c5 . eb5 f5! - - . . . |
  . . . . . . . . . . . . | . . . eb5 . f5 a5! - - . . . |
  . . . . . . . . . . . . | . . . d5 . d5 f5! - - . . . |
  . . . . . . . . . . . . | . . . c5 . eb5 f#5! - - . . . |
  . . . . . . . . . . . . | . . . . . . . . . . . . |
  . . . . . . . . . . . . | . . . d5 . e5 f5! - - . . .`
/**
 * Keeps the place of `ANSWER`, with "nine" on step 6, but holds it longer. In the ninth and tenth
 * bars, where `CLIMBING_CALL` leaves no gap, it moves along above the saxophones instead.
 */
const FULL_ANSWER = `
  . . . . . . . . . . . . | . . . c5 . eb5 f5! - - - - . |
  . . . . . . . . . . . . | . . . c5 . eb5 f5! - ab5 f5 - . |
  . . . . . . . . . . . . | . . . d5 . f5 ab5! - - - - . |
  . . . . . . . . . . . . | . . . c5 . eb5 f#5! - a5 f#5 - . |
  f5 - - f5 - e5 f5 - - g5 - - | g5 - - - - f5 e5 - - c5 - - |
  . . . . . . . . . . . . | . . . d5 . e5 f5! - - . . .`
/** A longer tune, for the way home. */
const WAY_HOME = `
  . . . d5 - c5 d5 - - f5 - - | db5 - - - - c5 bb4 - - g4 - - |
  . . . c5 - b4 c5 - - e5 - - | eb5 - - - - d5 c5 - - a4 - - |
  . . . bb4 - a4 bb4 - - d5 - - | d5 - - - - c5 bb4 - - g4 - - |
  . . . g4 - a4 bb4 - - c5 - - | a4 - - - - - - - - . . . |
  . . . d5 - c5 d5 - - f5 - - | ab5 - - - - f5 d5 - - b4 - - |
  c5 . . c5 . a4 c5 . . d5 . . | b4 . . d5 . b4 c5 . d5 e5 - - `
/**
 * One note on each beat, steps 0, 3, 6 and 9. Each bar starts on the root of its `BLUES` chord,
 * except the seventh, which takes c2, the fifth of F9.
 */
const WALK = `
  f1 - - a1 - - c2 - - a1 - - | bb1 - - d2 - - f2 - f2 e2 - - |
  f2 - - eb2 - - c2 - - a1 - - | f1 - - a1 - a1 c2 - - b1 - - |
  bb1 - - c2 - - d2 - - f2 - - | b1 - - d2 - - f2 - d2 b1 - - |
  c2 - - a1 - - f1 - - a1 - - | d2 - - c2 - - a1 - a1 f#1 - - |
  g1 - - bb1 - - d2 - - bb1 - - | c2 - - bb1 - - g1 - - e1 - - |
  f1 - - a1 - - c2 - - b1 - - | c2 - - e2 - - f2 - f2 a1 - - `
/**
 * Still four beats to a bar. What grows is the number of extra notes on the third step of a beat:
 * eleven of the twelve bars have one, against five in `WALK`.
 */
const FASTER_WALK = `
  f2 - f2 d2 - - c2 - - a1 - - | bb1 - - f1 - - bb1 - d2 e2 - - |
  f2 - f2 c2 - - a1 - - c2 - - | f1 - - g1 - - a1 - c2 b1 - - |
  bb1 - bb1 d2 - - f2 - - d2 - - | b1 - - d2 - - ab2 - f2 d2 - - |
  c2 - c2 f2 - - eb2 - - c2 - - | d2 - - f#2 - - a2 - a2 ab2 - - |
  g2 - g2 f2 - - d2 - - bb1 - - | c2 - - e2 - - g2 - e2 c2 - - |
  f2 - - eb2 - - c2 - - b1 - - | c2 - - g1 - - f1 - f1 d2 - - `

export function play() {
  const song = danceSong('notmyproblem', {steps: 3})
  song.chords(0, 'F6 F6 F6 C9')
  song.chords(4, BLUES)
  song.chords(16, HOME)
  song.chords(28, 'F6 F6 F#dim7 Gm7 C9 C9')
  song.chords(34, BLUES)
  // The last chorus rises from F to G. Tunes in note names get the same 2 added to their `up`, and
  // the single bars at 57 and 58 are written in G.
  song.chords(46, BLUES, {up: 2})
  song.chords(58, 'G6')

  song.kick(kick(52, 0.24), 58)
  // The clock strikes nine times, and from then on only when the trumpets say "nine".
  const clock = song.part(chime, {loud: -2, pan: -0.4, hall: 0.22})
  // Four strokes in each of two bars make eight, and the ninth lands on the first beat of bar 2,
  // where ride and bass come in.
  clock.line(0, 'f5 . . f5 . . f5 . . f5 . .', {bars: 2}).line(2, 'f5! . . . . . . . . . . .')
  // The stroke falls on step 6, with the top note of the answer. Bar 11 is left out, though it has
  // an answer: that one peaks on f#5 over D7b9, and the clock's f5 would rub against it. Bars 41
  // and 53 are missing below for the same reason.
  for (const bar of [5, 7, 9, 15, 29, 31]) clock.line(bar, '. . . . . . f5 . . . . .')
  for (const bar of [35, 37, 39, 45]) clock.line(bar, '. . . . . . f5! . . . . .')
  for (const bar of [47, 49, 51, 57]) clock.line(bar, '. . . . . . g5! . . . . .')

  const ride = song.part(drum('Jazz', 'ride', 0.7), {loud: -11, pan: 0.45})
  ride.line(2, '...x.ix..x.i').line(3, 'x..x.ix.....')
  // The ride rests from bar 28 to 33, as the bass does for most of that time, so the boss can be
  // heard.
  ride.line(4, 'x..x.ix..x.i', {bars: 24}).line(34, 'x..x.ix..x.i|x..x.ix.ix.i', {bars: 24})
  const foot = song.part(drum('Jazz', 'pedalHat', 0.2), {loud: -10, pan: 0.35})
  foot.line(0, '...x.....x..', {bars: 58})
  const snare = song.part(drum('Standard 1', 'snare'), {loud: -5, hall: 0.1})
  snare.line(3, '......xooxox').line(4, '...x.....x.i|...x.i...x..', {bars: 11})
  snare.line(15, '...x.x.xxxox').line(16, '...o..i..o.i|...o.i...o..', {bars: 8})
  snare.line(24, '...x.....x.i|...x.i...x.i|x..x.xx..x..|x..x.xx.xxxx')
  // One stroke on each of 24 steps, under the boss's third try, straight into the second chorus.
  snare.line(32, 'iiiiiiiiiooo|oooooooxxxxx').line(34, '...x.i.i.x.i|...x.i..ix..', {bars: 11})
  snare.line(45, '...x.xx.xxxx').line(46, '...x.i.i.x.i|..ix.i..ix.x', {bars: 11})
  snare.line(57, '...x.xx..xxx')
  const hands = song.part(clap, {loud: -6, pan: 'wide', hall: 0.12})
  hands.line(34, '...x.....x..', {bars: 12}).line(46, '...x.....x..|...x.....x.x', {bars: 11})
  const crash = song.part(drum('Standard 1', 'crash', 1.8), {loud: -12, pan: -0.45})
  for (const bar of [4, 16, 34, 46, 58]) crash.line(bar, 'x...........')

  const bass = song.part(player('Acoustic Bass', {tail: 0.1}), {loud: -1, from: 'e1', duck: 0.12})
  bass.line(2, 'f1 - - . . . . . . f1 - g1 | a1 - - bb1 - - b1 - - c2 - e2')
  bass.line(4, WALK)
  // Mostly two long notes a bar for the first six bars, then four to the bar again from 22. The
  // last bar drops the walk and plays the hits of the brass.
  bass.line(
    16,
    `
    bb1 - - - - - f1 - - - - - | bb1 - - - - - db2 - - - - - |
    a1 - - - - - e1 - - - - - | d2 - - - - - f#1 - - a1 - - |
    g1 - - - - - d2 - - - - - | c2 - - - - - e1 - - g1 - - |
    c2 - - bb1 - - g1 - - bb1 - - | f1 - - g1 - - a1 - a1 a1 - - |
    bb1 - - a1 - - bb1 - - d2 - - | b1 - - d2 - - f2 - - d2 - - |
    c2 - - a1 - - d2 - - f#1 - - | g1 . . g1 . g1 c2 . c2 c2 . .`,
  )
  bass.line(29, '. . . c2 . eb2 f1! - - . . .').line(31, '. . . d2 . f2 g1! - - . . .')
  // One repeated c2 for a bar, then pairs climbing through d2, eb2 and e2, a half step below the
  // f2 that opens `FASTER_WALK`.
  bass.line(32, 'c2 - - c2 - - c2 - - c2 - - | c2 - c2 d2 - d2 eb2 - eb2 e2 - e2')
  bass.line(34, FASTER_WALK).line(46, WALK, {up: 2}).line(58, 'g1! - - . . . . . . . . .')
  const guitar = song.part(player('Jazz Guitar', {tail: 0.05}), {
    loud: -11,
    pan: -0.6,
    from: 'c3',
    above: 200,
  })
  guitar
    .line(4, '* - . * . . * - . * . .', {bars: 12})
    .line(16, '* - - - - . * - - . . *', {bars: 12})
    .line(34, '* - . *! . . * - . *! . . | * - . *! . . * - . *! . *', {bars: 24})
  const piano = song.part(player('Bright Grand Piano', {tail: 0.12}), {
    loud: -8,
    pan: 0.5,
    hall: 0.08,
    from: 'a3',
  })
  piano.line(4, '. . . . . . . . . . . . | * - - . . * . . . . . .', {bars: 4})
  piano.line(8, '. . . . . * - - . . . . | . . * - - . . . . . . *', {bars: 7})
  piano.line(15, '. . . . . . . . . g5 bb5 c6')
  piano.line(16, '* - - - - . . . * - - . | * - - . . . . . * - - .', {bars: 8})
  piano.line(24, '. . * . . * . . * . . * | . . * . . * . . * - - .', {bars: 2})
  // Piano, brass and snare strike together on steps 0, 3, 5, 6 and 9 in bar 26, and the bass joins
  // them in 27. A hit moved in one part has to move in the others.
  piano.line(26, '* . . * . * * . . * . . | * . . * . * * . * * - -')
  // The runs start at step 9 of bars 35, 37, 39 and 41, three steps after the trumpets' accent.
  // When the tune leaves no more gaps, in bars 42 and 43, the piano turns to chords.
  piano.line(
    34,
    `
    . . . . . . . . . . . . | . . . . . . . . . c6 eb6 c6 |
    . . . . . . . . . . . . | . . . . . . . . . a5 c6 f6 |
    . . . . . . . . . . . . | . . . . . . . . . ab5 b5 d6 |
    . . . . . . . . . . . . | . . . . . . . . . f#6 eb6 c6 |
    * - - . . * . . * - - . | * - - . . * . . * - - . |
    . . . . . . . . . . . . | . . . . . . . . bb5 g5 e5 c5`,
  )
  piano.line(46, '. . . . . . * . * * . * | * . * . . . . . . . . *', {bars: 12})
  piano.line(58, '*! - - . . . . . . . . .')

  const tenor = song.part(player('Tenor Sax', {tail: 0.1, waver: 16}), {
    loud: -2,
    pan: -0.2,
    hall: 0.13,
  })
  tenor.line(4, CALL).line(34, CLIMBING_CALL).line(46, LAST_CALL, {up: 2})
  const baritone = song.part(player('Baritone Sax', {tail: 0.08, waver: 12}), {
    loud: -6,
    pan: -0.5,
    hall: 0.1,
  })
  // An octave below the tenor both times: -10 is the key change of 2 less 12.
  baritone.line(34, CLIMBING_CALL, {up: -12}).line(46, LAST_CALL, {up: -10})
  const trumpet = song.part(player('Trumpet', {tail: 0.1, waver: 12}), {
    loud: -4,
    pan: 0.35,
    hall: 0.16,
  })
  trumpet.line(4, ANSWER, {force: 0.7}).line(34, FULL_ANSWER)
  // 14 is an octave plus the key change. `LAST_CALL` opens with these same bars, so the trumpets
  // double the tenor an octave higher until `LAST_WORD` takes over at 50.
  trumpet.line(46, CALL.split('|').slice(0, 4).join('|'), {up: 14})
  trumpet.line(50, LAST_WORD, {up: 2})
  trumpet.line(58, 'g5! - - . . . . . . . . .')
  const trombone = song.part(player('Trombone', {tail: 0.12, waver: 16}), {
    loud: -4,
    pan: 0.2,
    hall: 0.15,
    late: 0.01,
  })
  trombone.line(16, WAY_HOME, {up: -12})
  // The trumpets have moved on to `FULL_ANSWER`, so the shorter answer goes to the trombone, an
  // octave down. In bar 37 the two part ways: the trumpet peaks on f5, the trombone on a4.
  trombone.line(34, ANSWER, {up: -12})
  trombone.line(46, FULL_ANSWER.split('|').slice(0, 8).join('|'), {up: -10})
  // Bars nine to twelve of the saxophones' tune, which belong at 46 + 8 = 54. The trombone's
  // answers stop there, since the tune leaves no room for them.
  trombone.line(54, LAST_CALL.split('|').slice(8).join('|'), {up: -10})
  trombone.line(58, 'd4! - - . . . . . . . . .')
  const brass = song.part(player('Brass Section', {tail: 0.08}), {
    loud: -7,
    pan: 'wide',
    hall: 0.15,
    from: 'a3',
  })
  brass.line(3, '. . . . . . . . . . . *!')
  brass.line(26, '*! . . *! . *! *! . . *! . . | *! . . *! . *! *! . *! *! - -')
  brass.line(46, '. . . . . . . . . . . . | . . . *! . *! *! - - . . .', {bars: 8})
  brass.line(54, '*! - - - - . *! - - *! - - | *! - - - - . *! - - *! - -')
  brass.line(57, '. . . *! . *! *! - - . . .').line(58, '*! - - . . . . . . . . .')

  // The boss: "Just one quick thing …"
  const boss = song.part(player('Bassoon', {tail: 0.06}), {loud: -3, pan: 0.4, hall: 0.1})
  // The boss gets as far as step 1 of bar 29, and on step 3 bass and brass cut in with the rhythm
  // of "after nine". The second try ends the same way in bar 31.
  boss.line(28, 'c3 c3 c3 eb3 - c3 c3 c3 c3 f3 - d3 | c3 c3 . . . . . . . . . .')
  boss.line(30, 'c3 c3 c3 eb3 c3 c3 gb3 - eb3 c3 c3 c3 | a3 - gb3 . . . . . . . . .')
  // The third try climbs the C9 chord, c, e, g, bb, and reaches c4. This time no answer cuts in;
  // the snare roll and the climbing bass carry on into the chorus.
  boss.line(32, 'c3 c3 c3 e3 e3 e3 g3 g3 g3 bb3 bb3 bb3 | c4 c4 c4 . . . . . . . . .')
  brass.line(29, '. . . *! . *! *! - - . . .').line(31, '. . . *! . *! *! - - . . .')
  // Two more notes after the band's last chord, in the empty final beat of bar 58. The clock has
  // the last word, one bar later.
  boss.line(58, '. . . . . . . . . d3 - g3')
  clock.line(59, '. . . g5 . . . . . . . .')
  octaveAbove(song, bass)
  return song
}
