/**
 * 知らんぷり ("Who, Me?"). A vase breaks, and at once somebody whistles the most innocent tune there is: shi, ran, pu, ri.
 * A clarinet tiptoes away, a trombone asks who it was. A cricket answers.
 */
import {clap, type Instrument, kick, octaveAbove, snap, whistle} from '../kit/band.ts'
import {danceSong} from '../kit/danceSong.ts'
import {make, Osc, ring} from '../kit/dsp.ts'
import {blow, resonate} from '../kit/models.ts'
import {drum, player} from '../kit/players.ts'

/** A vase breaks. It was old, and somebody's favourite. */
const vase: Instrument = ({dice}) => {
  const clay = resonate(blow(0.7), 0.3, [410, 1, 0.1], [930, 0.8, 0.07], [1640, 0.6, 0.05])
  const crumbs = dice.noise(0.3, t => ring(t, 0.14)).high(2200)
  const whole = clay.plus(crumbs, 0.7).drive(1.6)
  // Seven shards, each with a random pitch, moment and level. A draw of 3000 gives resonances at
  // 3000 and 5130, and the shard lands between 0.03 and 0.45 after the break. add is called for
  // its effect on whole, since its result isn't kept.
  for (let i = 0; i < 7; i++) {
    const hz = dice.between(2400, 5200)
    const shard = resonate(blow(0.08), 0.35, [hz, 0.6, 0.16], [hz * 1.71, 0.4, 0.09])
    whole.add(shard, dice.between(0.03, 0.45), dice.between(0.2, 0.6))
  }
  return whole
}
/**
 * The instrument takes no argument, so the pitch and length in a line change nothing: each x is
 * the same 0.2 seconds at 4300 Hz.
 */
const cricket: Instrument = () => {
  const wings = new Osc()
  // The slow sine has a period of 0.066 and max cuts off its negative half, so the wings sound for
  // 33 ms and pause for 33 ms: three full chirps fit in 0.2. The squaring comes after the cut;
  // squaring first would turn the pauses into chirps too.
  return make(0.2, t => wings.sine(4300) * Math.max(0, Math.sin((2 * Math.PI * t) / 0.066)) ** 2)
}

/**
 * Spaces separate bars and a comma splits one bar between two chords, so this is four bars long
 * although it names six chords. The bar numbers in play count on these lengths.
 */
const VERSE = 'Fmaj7 Em7b5,A7 Dm7 Cm7,F7'
const CORNER = 'Bbmaj7 Bbm6 Am7,D7 Gm7,C7'
const CHORUS = 'Bbmaj7 A7 Dm7 Cm7,F7 Bbmaj7 A7 Dm7 G7,C7'
/**
 * Tunes are written in sixteen steps to a bar: a note name starts a note, a dash holds it, a dot
 * is silence and an upright line divides the bars. Keep the count at sixteen when changing a
 * length: a longer note needs more dashes and fewer dots.
 */
const TIPTOE = `
  . . a4 - c5 - e5 - - - d5 - c5 - a4 - | g4 - - bb4 - - d5 - c#5 - - e5 - - g5 - |
  f5 - - - e5 - d5 - - - a4 - . . . . | . . g4 - bb4 - eb5 - - - c5 - a4 - f4 -`
/** The clarinet goes on tiptoeing, round the corner. */
const ON_TIPTOE = `
  . . d5 - f5 - a5 - - - g5 - f5 - d5 - | db5 - - f5 - - bb5 - g5 - - f5 - - db5 - |
  c5 - - - e5 - g5 - f#5 - - a5 - - - . | bb5 - a5 - g5 - f5 - e5 - - - . . . .`
/** The title, syllable by syllable: shi, ra, n, pu, ri. */
const TITLE = `
  d6 - d6 - f6 - d6 - /a5 - - - - - . . | c#6 - c#6 - e6 - c#6 - /g5 - - - - - . . `
/**
 * TITLE is two bars with no bar line at its end, so the line has to be added after each use of it.
 * Two bars of title and two of answer, twice, make the eight bars that CHORUS lasts.
 */
const HOOK = `${TITLE} |
  d6 - d6 - f6 - d6 - /a5 - - - . . a5 - | bb5 - - - g5 - - - a5 - - - - - . . | ${TITLE} |
  f6 - - - e6 - d6 - a5 - - - f5 - a5 - | b5 - - - d6 - - - c6 - - - . . . .`
/** A variation of the title, with so many high notes that nobody believes it. */
const TOO_INNOCENT = `
  d6 - d6 - f6 - a6 - /f6 - - - d6 - - - | c#6 - c#6 - e6 - g6 - /e6 - - - . . c#6 - `
const SECOND_HOOK = `${TITLE} |
  d6 - d6 - f6 - d6 - /a5 - - - . . a5 - | bb5 - - - c6 - - - a5 - - - - - . . | ${TOO_INNOCENT} |
  f6 - - - e6 - d6 - a5 - - - d6 - f6 - | g6 - - - f6 - d6 - e6 - - - - - . .`
/**
 * Twelve bars instead of eight: the extra four, TOO_INNOCENT and two closing bars, belong to the
 * four chords that play adds after the last CHORUS. The flute cuts out exactly these four by
 * counting bar lines, so bars can't be added or dropped here alone.
 */
const LAST_HOOK = `${TITLE} |
  d6 - - - f6 - a6 - f6 - - - d6 - a5 - | bb5 - c6 - eb6 - c6 - a5 - - - - - . . | ${TITLE} |
  f6 - a6 - f6 - d6 - a5 - - - d6 - f6 - | g6 - - - b5 - d6 - e6 - - - - - . . | ${TOO_INNOCENT} |
  f6 - - - d6 - - - f6 - - - d6 - b5 - | g6 - - - e6 - - - c6 - - - . . . .`
/** The flute whistles along half a bar late, looking at the ceiling. */
const COPY = `
  . . . . . . . . d5 - d5 - f5 - d5 - | a4 - - - - - . . c#5 - c#5 - e5 - c#5 - |
  a4 - - - - - . . d5 - d5 - f5 - d5 - | g4 - - - - - . . a4 - c5 - eb5 - c5 - |
  d5 - - - - - . . d5 - d5 - f5 - d5 - | a4 - - - - - . . c#5 - c#5 - e5 - g5 - |
  f5 - - - - - . . a4 - d5 - f5 - d5 - | b4 - - - - - . . g4 - c5 - e5 - - -`

/**
 * The form is laid out in bars counted from 0: chords first, then one part after another, each
 * with the bars in which it plays. Digits and stars take their pitches from the chord in force,
 * while named notes are fixed, so a changed chord moves the bass and piano but leaves the whistle
 * where it is.
 */
export function play() {
  const song = danceSong('shiranpuri', {swing: 0.62})
  song.chords(0, 'Fmaj7 Fmaj7 Gm7 C7')
  song.chords(4, VERSE)
  song.chords(8, CHORUS)
  song.chords(16, CORNER)
  song.chords(20, 'Dm6 Gm6 Dm6 A7')
  song.chords(24, `${VERSE} ${CORNER}`)
  song.chords(32, CHORUS)
  song.chords(40, 'Gm7 C9 Am7 Dm7 Gm7 A7 Dm6 C7')
  // The last chorus lies a whole tone higher. Lines of digits and stars follow by themselves; the
  // whistle and flute use note names and need their own up of 2. The closing C7 thus sounds as D7
  // and leads to the G6 of bar 60, which is written at its real pitch.
  song.chords(48, `${CHORUS} Bbmaj7 A7 Dm7,G7 C7`, {up: 2})
  song.chords(60, 'G6')

  song.kick(kick(50, 0.28), 60)
  const hands = song.part(clap, {loud: -5, pan: 'wide', hall: 0.12})
  hands.line(8, '....x.......x...', {bars: 7}).line(15, '....x.......x.x.')
  hands.line(32, '....x.......x...', {bars: 7}).line(39, '....x...x.x.x...')
  hands.line(48, '....x.......x...|....x.......x..x', {bars: 12})
  const fingers = song.part(snap, {loud: -7, pan: -0.25, hall: 0.2})
  fingers.line(4, '....x.......x...', {bars: 4}).line(16, '....x.......x...', {bars: 16})
  fingers.line(40, '....x.......x...', {bars: 8})
  const rim = song.part(drum('Jazz', 'rim'), {loud: -9, pan: 0.25, hall: 0.12})
  rim
    .line(4, 'x..x..x...x..x..', {bars: 4})
    .line(16, 'x..x..x...x..x..', {bars: 3})
    .line(24, 'x..x..x...x..x..|..x..x....x..x..', {bars: 7})
  rim.line(40, 'x..x..x...x..x..|..x...x..x...x..', {bars: 7})
  const snare = song.part(drum('Standard 1', 'snare'), {loud: -6, hall: 0.1})
  // The bars option counts bars, not repeats: seven bars of this two-bar pattern are three passes
  // and one first half, up to bar 14. Bar 15 is left for the fill that follows.
  snare.line(7, '....i.o.....ooxx').line(8, '....o..i.i..o..i|....o..i.i.io.ii', {bars: 7})
  snare.line(15, '....o..i.ooxx.xx').line(31, '....i.o.o.ooxoxx')
  snare.line(32, '....x..i.i..x..i|....x.i..i.ix.io', {bars: 7}).line(39, '....x..ioxoxxxxx')
  snare.line(47, 'i.i.i.i.o.o.xxxx').line(48, '....x..i.i..x.oi|....x.i.ii.ix.io', {bars: 11})
  // The strokes fall on steps 0, 3, 6, 9 and 12, the same as the brass and the bass in bar 59, so
  // the band stumbles towards the last chord together.
  snare.line(59, 'x..x..x..x..x...')
  const shaker = song.part(drum('Standard 1', 'cabasa'), {loud: -19, pan: 0.45})
  shaker.line(4, 'x.ixi.ixx.ixi.ix', {bars: 16}).line(24, 'xixixxixxixixxix', {bars: 36})
  const hat = song.part(drum('Standard 1', 'hat'), {loud: -15, pan: -0.35})
  hat.line(8, 'o.xio.xio.xio.xi', {bars: 8}).line(32, 'oixioixioixioixi', {bars: 8})
  hat.line(48, 'oixioixioixioixi', {bars: 12})
  const crash = song.part(drum('Standard 1', 'crash', 1.8), {loud: -12, pan: 0.3})
  for (const bar of [8, 32, 48, 56, 60]) crash.line(bar, 'x...............')

  const bass = song.part(player('Fingered Bass', {tail: 0.1}), {loud: -2, from: 'e1', duck: 0.15})
  bass.line(
    4,
    `
    1 - - 1 - - 5 - 8 - - 5 - - 3 - | 1 - - 3 - - 5 - 1 - - 3 - - 5 - |
    1 - - 1 - - 5 - 8 - - 7 - - 5 - | 1 - - 5 - - 3 - 1 - - 5 - - 7 -`,
  )
  // Twelve bars, through the chorus and the corner. Where a bar has two chords, the line starts
  // again from 1 in the middle: bar 11 is Cm7,F7, so the 1 on step 0 is a C and the 1 on step 8 is
  // an F.
  bass.line(
    8,
    `
    1 - . 1 8 - . 5 1 - . 5 8 - 7 - | 1 - . 1 8 - . 5 3 - . 5 7 - 5 - |
    1 - . 1 8 - . 7 5 - . 3 2 - 3 - | 1 - . 1 5 - . 3 1 - . 1 5 - 7 - |
    1 - . 1 8 - . 5 6 - . 5 3 - 5 - | 1 - . 1 8 - . 7 5 - . 5 3 - 2 - |
    1 - . 1 8 - . 5 3 - . 3 5 - 6 - | 1 - . 3 5 - . 7 1 - . 3 5 - 7 - |
    1 - - 1 - - 5 - 8 - - 6 - - 5 - | 1 - - 5 - - 6 - 5 - - 3 - - 1 - |
    1 - - 5 - - 3 - 1 - - 3 - - 5 - | 1 - - 3 - - 5 - 1 - 3 - 5 - 7 -`,
  )
  bass.line(20, '1 . . . 5 . . . 1 . . . 3 . . . | 1 . . . 3 . . . 5 . . . 6 . . .', {bars: 3})
  bass.line(23, '1 . . . . . . . . . . . 3 . 5 .')
  bass.line(
    24,
    `
    1 - - 1 - 8 - - 5 - - 3 - 5 - - | 1 - - 5 - - 3 - 1 - - 5 - - 7 - |
    1 - - 1 - 8 - - 7 - - 5 - 3 - - | 1 - - 3 - - 5 - 1 - - 3 - - 5 - |
    1 - - 1 - 8 - - 6 - - 5 - 3 - - | 1 - - 3 - - 5 - 6 - - 5 - - 3 - |
    1 - - 3 - - 5 - 1 - - 5 - - 7 - | 1 - - 5 - - 7 - 1 . 1 . 3 . 5 .`,
  )
  bass.line(
    32,
    `
    1 - 8 1 . 8 5 . 1 - 8 1 . 8 7 . | 1 - 8 1 . 8 5 . 3 - 5 3 . 5 7 . |
    1 - 8 1 . 8 7 . 5 - 3 5 . 3 2 . | 1 - 5 1 . 5 3 . 1 - 5 1 . 5 7 . |
    1 - 8 1 . 8 5 . 6 - 8 6 . 5 3 . | 1 - 8 1 . 8 7 . 5 - 7 5 . 3 2 . |
    1 - 8 1 . 8 5 . 3 - 5 3 . 5 6 . | 1 - 3 5 . 5 7 . 1 - 3 5 . 7 8 .`,
  )
  bass.line(
    40,
    `
    1 - - - - - 5 - - - - - . . . . | 1 - - - - - 3 - 5 - - - . . . . |
    1 - - - - - 5 - - - 3 - . . . . | 1 - - - - - 7 - 5 - - - . . . . |
    1 - - - - - 5 - - - 6 - . . . . | 1 - - - - - 3 - 5 - - - 7 - . . |
    1 - - - - - . . . . . . . . . . | 1 - - - . . . . 1 . 3 . 5 . 7 .`,
  )
  bass.line(
    48,
    `
    1 - 8 1 . 8 5 . 1 - 8 1 . 5 6 . | 1 - 8 1 . 8 3 . 5 - 5 7 . 5 3 . |
    1 - 8 1 . 8 5 . 8 - 7 5 . 3 5 . | 1 - 5 1 . 5 8 . 1 - 5 1 . 3 5 . |
    1 - 8 1 . 8 6 . 5 - 6 8 . 6 5 . | 1 - 8 1 . 7 5 . 3 - 5 7 . 8 7 . |
    1 - 8 1 . 8 7 . 5 - 5 3 . 2 3 . | 1 - 3 5 . 7 5 . 1 - 3 5 . 5 7 . |
    1 - 8 1 . 8 5 . 6 - 5 3 . 5 8 . | 1 - 8 1 . 8 7 . 5 - 3 5 . 7 8 . |
    1 - 5 1 . 5 8 . 1 - 5 1 . 5 7 . | 1 - . 1 - . 3 - . 5 - . 7 - . . | 1! - - - - - - - . . . . . . . .`,
  )
  const keys = song.part(player('Bright Grand Piano', {tail: 0.15}), {
    loud: -8,
    pan: 0.25,
    hall: 0.1,
    from: 'f3',
  })
  // The piano is silent in bar 1, where the vase breaks on the first step and the whistling starts
  // on step 8.
  keys.line(
    0,
    '* - - - - - - . . . . . . . . . | . . . . . . . . . . . . . . . . | * - - - - - - . . . * - . . . .',
  )
  keys
    .line(4, '* - . * - . . * - . * - . * - . | . * - . * - . * - . . * - . * -', {bars: 4})
    .line(16, '* - . * - . . * - . * - . * - . | . * - . * - . * - . . * - . * -', {bars: 4})
  keys.line(8, '* - . . * - . * - . . * - . . . | . . * - . * - . . * - . * - . .', {bars: 8})
  keys.line(24, '* - . * - . * - . . * - . * - . | . . * - . . * - . * - . * - . .', {bars: 8})
  keys.line(32, '* - . * . . * - . * . . * - . * | . . * - . * . . * - . * . . * -', {bars: 8})
  keys.line(40, '* - - - - - - - . . . . . . . . | * - - - - - - - . . * - . . . .', {bars: 6})
  keys.line(48, '* - . * . . * - . * . . * - . * | . . * - . * . . * - . * . . * -', {bars: 12})
  keys.line(60, '*! - - - - - - - . . . . . . . .')
  const guitar = song.part(player('Clean Guitar', {tail: 0.08}), {
    loud: -7,
    pan: -0.45,
    from: 'f3',
  })
  guitar.line(8, '. . . . * . . . . . . . * . . * | . . . . * . . * . . . . * . . .', {bars: 8})
  guitar.line(32, '. . * . * . . * . . * . * . . . | . * . . * . * . . . * . * . * .', {bars: 8})
  guitar.line(48, '. . * . * . . * . . * . * . . . | . * . . * . * . . . * . * . * .', {bars: 12})

  const clarinet = song.part(player('Clarinet', {tail: 0.1, waver: 14}), {
    loud: -4,
    pan: -0.15,
    hall: 0.15,
    late: 0.008,
  })
  clarinet.line(4, TIPTOE).line(16, ON_TIPTOE).line(24, TIPTOE, {up: 12, force: 0.6})
  const flute = song.part(player('Flute', {tail: 0.15, waver: 18}), {loud: -5, pan: 0.2, hall: 0.2})
  flute.line(
    24,
    `
    . . . . . . . . . . . . . . e5 f5 | . . . . . . . . . . e5 - g5 - bb5 - |
    a5 - - f5 - - d5 - - - e5 - f5 - a5 - | g5 - - eb5 - - c5 - - - . . . . . . |
    . . d6 - bb5 - a5 - f5 - - - . . . . | . . . . f5 - g5 - bb5 - db6 - - - . . |
    c6 - - g5 - - e5 - f#5 - a5 - c6 - d6 - | bb5 - - - g5 - - - e5 - g5 - c6 - - .`,
  )
  // COPY enters on step 8, when the whistle has reached the long note of the title, and repeats
  // its four short notes an octave lower. It fills eight bars, so the one at 48 ends where the
  // flute's next line begins, at 56.
  flute.line(32, COPY).line(48, COPY, {up: 2})
  // In the end the flute plays exactly what is whistled.
  flute.line(56, LAST_HOOK.split('|').slice(8).join('|'), {up: -10})

  // The whistling that says "it wasn't me".
  const lips = song.part(whistle, {loud: -3, hall: 0.18, echo: 0.08})
  lips.line(
    1,
    '. . . . . . . . d6 - d6 - f6 - d6 - | a5 - - - - - . . c6 - c6 - e6 - c6 - | g5 - - - . . . . . . . . . . . .',
  )
  // The last hook is raised by 2 here, and the flute's cut from it is lowered by 10, which keeps
  // the two an octave apart.
  lips.line(8, HOOK).line(32, SECOND_HOOK).line(48, LAST_HOOK, {up: 2})
  lips.line(21, '. . . . . . . . f6 - e6 - d6 - c#6 - | d6 - - - - - . . . . . . . . . .')
  lips.line(46, '. . . . . . . . . . . . . . . . | . . . . . . . . g5 - bb5 - c6 - e6 -')
  lips.line(60, '. . . . . . . . d6 - - - b5 - - -')

  const pluck = song.part(player('Strings Pizzicato', {tail: 0.2}), {
    loud: -7,
    pan: 'wide',
    hall: 0.2,
    from: 'd4',
  })
  pluck.line(3, '. . . . . . . . g4 . bb4 . c5 . e5 .')
  pluck.line(8, '. . . . . . . . . . 5 . 7 . 8 . | . . . . . . . . . . 7 . 5 . 3 .', {bars: 2})
  pluck.line(12, '. . . . . . . . . . 8 . 7 . 5 . | . . . . . . . . . . 5 . 3 . 7 .', {bars: 2})
  pluck.line(
    20,
    'd4 . . . f4 . . . a4 . . . f4 . . . | g4 . . . bb4 . . . d5 . . . e5 . . . | d5 . . . a4 . . . f4 . . . d4 . . . | c#4 . . . . . . . . . . . . . . .',
  )
  pluck.line(40, '. . . . . . . . . . . . 3 . 5 . | . . . . . . . . . . . . 5 . 3 .', {bars: 6})
  const brass = song.part(player('Brass Section', {tail: 0.1}), {
    loud: -7,
    pan: 'wide',
    hall: 0.15,
    from: 'a3',
  })
  brass.line(15, '*! - . . *! - . . *! - . *! - . *! -')
  brass.line(32, '. . . . . . . . . . . . *! . *! . | . . . . . . . . . . . . . . *! -', {bars: 6})
  brass.line(38, '. . . . . . *! - - - - - . . . . | *! - . *! - . *! - *! - . *! - . *! -')
  brass.line(48, '*! - . . . . . . . . . . *! . *! . | . . . . . . . . . . *! - . *! - .', {
    bars: 10,
  })
  brass.line(
    58,
    '*! - . *! - . *! - *! - . *! - . *! - | *! - . *! - . *! - . *! - . *! - . . | *! - - - . . . . . . . . . . . .',
  )

  // The trombone asks: "Who was that?"
  const boss = song.part(player('Trombone', {tail: 0.15, waver: 15}), {loud: -3, hall: 0.12})
  // The questions leave bars 41, 43 and 46 free, and the cricket sings in just those bars. Moving
  // a question means moving its answer.
  boss.line(
    40,
    `
    . . g3 - bb3 - d4 - /f4! - - - . . . . | . . . . . . . . . . . . . . . . |
    . . a3 - c4 - e4 - /g4! - - - . . . . | . . . . . . . . . . . . . . . . |
    . . g3 - bb3 - d4 - f4 - g4 - /a4! - - - | - - - - g4 - e4 - /c#4! - - - . . . .`,
  )
  const insect = song.part(cricket, {loud: -11, pan: 0.5, hall: 0.1})
  insect.line(41, '. . . . . . . . x . . . x . . .').line(43, '. . . . x . . . x . . . . . . .')
  insect.line(46, '. . . . x . . . . . x . . . . .')
  const floor = song.part(vase, {loud: -3, pan: -0.3, hall: 0.15})
  floor.line(1, 'x...............').line(23, 'x...............').line(47, 'x...............')
  octaveAbove(song, bass)
  return song
}
