/**
 * 今天归我 ("Today Is Mine"). An alarm clock rings and is thrown at the wall; the cuckoo clock above it goes on. A pub
 * piano plays the title as three high notes and a low one: jīn tiān guī wǒ. The high notes climb bar by bar while the
 * low one sinks, as today gets bigger and bigger.
 */
import {clap, type Instrument, kick, octaveAbove, voice} from '../kit/band.ts'
import {danceSong} from '../kit/danceSong.ts'
import {clamp, Filter, make, Osc, ring, silence} from '../kit/dsp.ts'
import {blow, resonate} from '../kit/models.ts'
import {drum, player} from '../kit/players.ts'

/** The alarm clock: a little hammer between two bells. */
const alarm: Instrument = ({seconds}) => {
  const hammer = silence(seconds)
  // One blow every 44 ms is about 23 strokes a second. A note of 0.5 s gets eleven, from 0 to 0.44
  // s, because the loop stops 20 ms before the end; a note of 0.02 s or less gets none.
  for (let t = 0; t < seconds - 0.02; t += 0.044) hammer.add(blow(0.15), t)
  return resonate(
    hammer,
    seconds + 0.25,
    [1890, 1, 0.3],
    [2230, 0.8, 0.25],
    [4310, 0.4, 0.12],
    [6050, 0.2, 0.06],
  )
}
/** The alarm clock hits the wall, and a spring jumps out. */
const smash: Instrument = ({dice}) => {
  // The oscillator and the filter are stepped sample by sample and keep their state between steps,
  // so every hit makes its own pair.
  const [coil, mouth] = [new Osc(), new Filter()]
  const spring = make(0.9, t => {
    // The slowing is inside the phase, so the wobble's real speed is the derivative, 13 - 12t: 13
    // swings a second at the start, about 2 at 0.9 s. Past 1.08 s it would turn round and speed up
    // again, so a longer spring needs other numbers.
    const wobble = Math.sin(2 * Math.PI * (13 - 6 * t) * t) * ring(t, 1.4)
    return mouth.step(coil.saw(98 + 26 * t), 950 + 620 * wobble, 5).band * ring(t, 1) * 0.5
  })
  const wall = resonate(blow(0.9), 0.4, [130, 1, 0.2], [310, 1, 0.12], [720, 0.8, 0.07])
  const cogs = resonate(blow(0.1), 0.3, [1710, 0.7, 0.2], [2940, 0.5, 0.12], [4480, 0.4, 0.08])
  const glass = dice.noise(0.2, t => ring(t, 0.12)).high(3000)
  // The order matters. Wall, glass and cogs are driven together, then faded in a straight line:
  // full until 0.35 s, half at 0.375 s, nothing from 0.4 s on. The spring joins last, so it is
  // neither distorted nor cut off with the wall.
  return wall
    .plus(glass, 0.5)
    .plus(cogs, 0.4)
    .drive(1.8)
    .times(t => clamp((0.4 - t) / 0.05, 0, 1))
    .plus(spring, 0.9)
}

const CHORUS = 'F A7 Dm F7 Bb G7 C7 F'
/**
 * Eight bars, one for each chord of CHORUS. The title falls on steps 0, 2, 3 and 6 of a bar, and
 * its notes belong to the chord: c#5 over e4 for A7, eb5 over c4 for F7. The sixth bar is a run
 * instead. The rests after the low note are where the other players answer.
 */
const HOOK = `
  c5+c6! - c5+c6 c5+c6! - . f4+f5! - - . . . | c#5+c#6! - c#5+c#6 c#5+c#6! - . e4+e5! - - . . . |
  d5+d6! - d5+d6 d5+d6! - . d4+d5! - - . . . | eb5+eb6! - eb5+eb6 eb5+eb6! - . c4+c5! - - . c5 eb5 |
  f5+f6! - f5+f6 f5+f6! - . bb3+bb4! - - . . . | f6 - d6 b5 - g5 f5 - d5 b4 - g4 |
  e5+e6! - e5+e6 e5+e6! - . c4+c5! - - . . . | f5+f6! - f5+f6 f5+f6! - . f3+f4! - - . . .`
const LAST_HOOK = `
  c5+c6! - c5+c6 c5+c6! - . f4+f5! - - a5 c6 f6 | c#5+c#6! - c#5+c#6 c#5+c#6! - . e4+e5! - - a5 c#6 e6 |
  d5+d6! - d5+d6 d5+d6! - . d4+d5! - - a5 d6 f6 | eb5+eb6! - eb5+eb6 eb5+eb6! - . c4+c5! - - a5 c6 eb6 |
  f5+f6! - f5+f6 f5+f6! - . bb3+bb4! - - d6 f6 a6 | g6 - f6 d6 - b5 g5 - f5 d5 b4 g4 |
  e5+e6! - e5+e6 e5+e6! - . c4+c5! - - . c5+c6 - | e5+e6! - . g5+g6! - . bb5+bb6! - . c4+c5! - -`

export function play() {
  // Three steps to the beat make twelve to the bar, so a drum bar has twelve characters and a
  // melody bar twelve symbols, with beats on steps 0, 3, 6 and 9. A symbol too few or too many
  // shifts what follows.
  const song = danceSong('jintianguiwo', {steps: 3})
  song.chords(0, 'F F F C7')
  song.chords(4, 'F C7 F C7')
  song.chords(8, CHORUS)
  song.chords(16, 'Bb F G7 C7')
  song.chords(20, 'Dm A7 Dm F7 Bb F G7 C7')
  song.chords(28, 'Dm Bb Gm D7')
  // The slice cuts one character, the closing F, so CHORUS has to end in a one-letter chord. C7
  // takes its place and, two semitones up, sounds as D7, which pulls into the G of bar 40. That G
  // is written as it sounds, without `up`.
  song.chords(32, `${CHORUS.slice(0, -1)}C7`, {up: 2})
  song.chords(40, 'G')

  song.kick(kick(52, 0.26), 40)
  const tick = song.part(drum('Standard 1', 'highBlock', 0.2), {loud: -9, pan: 0.25, hall: 0.1})
  const tock = song.part(drum('Standard 1', 'lowBlock', 0.2), {loud: -9, pan: -0.25, hall: 0.1})
  // Pairs of first bar and number of bars: the clock ticks in bars 0 to 6 and 16 to 30. It is
  // silent in both choruses, and it stops one bar before the band's entry in bar 8 and again
  // before bar 32.
  for (const [bar, bars] of [
    [0, 7],
    [16, 15],
  ] as const) {
    tick.line(bar, 'x.....x.....', {bars})
    tock.line(bar, '...x.....x..', {bars})
  }
  // Bar -1 lies before the song's first bar: a lone tock on its last beat leads in.
  tock.line(-1, '.........x..')
  const hands = song.part(clap, {loud: -5, pan: 'wide', hall: 0.15})
  hands.line(8, '...x.....x..', {bars: 7}).line(16, '...x.....x..', {bars: 3})
  hands.line(19, '...x..x..x..').line(24, '...x.....x..', {bars: 4})
  hands.line(32, '...x.....x..|...x.....x.x', {bars: 8})
  const snare = song.part(drum('Standard 1', 'snare'), {loud: -5, hall: 0.12})
  // `bars` is the length to fill, not a number of repeats. Two bars of pattern over three bars
  // play first, second, first in bars 4 to 6, which leaves bar 7 free for its own fill.
  snare.line(3, '......x.oxox').line(4, '...o.i...o.i|...o.i..io.i', {bars: 3})
  snare.line(7, '...x..x.ox.x').line(8, '...x.i..ix.i|...x.i..ix.o', {bars: 7})
  snare.line(15, '...x..x.xxxx').line(16, '...o.i...o.i|...o.i..io.i', {bars: 3})
  snare.line(19, '...x..x.ox.x').line(20, '...o.i..io.i|...o.i.i.o.o', {bars: 7})
  snare.line(27, 'x.ox.ox.oxxx').line(31, '......oooxxx')
  snare.line(32, '...x.o..ix.i|...x.o.iox.o', {bars: 7}).line(39, 'x..x..x..x.x')
  const ride = song.part(drum('Jazz', 'ride', 0.7), {loud: -13, pan: 0.35})
  ride.line(8, 'x..x.ox..x.o', {bars: 8}).line(32, 'x.ox.ox.ox.o', {bars: 8})
  const hat = song.part(drum('Standard 1', 'hat'), {loud: -14, pan: 0.35})
  hat.line(4, 'x.ox.ox.ox.o', {bars: 4}).line(16, 'x.ox.ox.ox.o', {bars: 12})
  const tambourine = song.part(drum('Standard 1', 'tambourine', 0.4), {loud: -15, pan: -0.4})
  tambourine.line(8, 'o.ix.io.ix.i', {bars: 8}).line(32, 'o.ix.io.ix.i', {bars: 8})
  const crash = song.part(drum('Standard 1', 'crash', 1.6), {loud: -12, pan: -0.3})
  for (const bar of [8, 12, 32, 36, 40]) crash.line(bar, 'x...........')

  // The bass is written in degrees of the current chord, so it follows the key change without
  // `up`. Under C7 the pickup 1, 3, 4 is c, e, f, and it reaches the f of bar 4 one step early.
  const bass = song.part(player('Acoustic Bass', {tail: 0.1}), {loud: -1, from: 'e1', duck: 0.15})
  bass.line(3, '. . . . . . 1 - . 3 - 4')
  bass.line(
    4,
    `
    1 - . 3 - . 5 - . 6 - . | 1 - . 5 - . 3 - . 2 - . | 1 - . 3 - . 5 - . 3 - . | 1 - . 7 - . 5 - . 3 - .`,
  )
  bass.line(
    8,
    `
    1 - 1 5 - . 1 - 3 5 - . | 1 - 1 5 - . 1 - 2 3 - . | 1 - 1 5 - . 1 - 7 5 - . | 1 - 1 3 - . 5 - 3 2 - . |
    1 - 1 5 - . 1 - 5 6 - . | 1 - . 3 - . 5 - . 7 - . | 1 - 1 5 - . 3 - 5 7 - . | 1 - 1 5 - . 1 - - . . . |
    1 - . 3 - . 5 - . 6 - . | 1 - . 5 - . 6 - . 5 - . | 1 - . 3 - . 5 - . 7 - . | 1 - . 1 - . 3 - . 5 - 7`,
  )
  bass.line(
    20,
    `
    1 - . . . . 5 - . . . . | 1 - . . . . 5 - . 3 - . | 1 - . . . . 5 - . 6 - . | 1 - . 3 - . 5 - . 7 - . |
    1 - . 2 - . 3 - . 5 - . | 1 - . 7 - . 6 - . 5 - . | 1 - . 2 - . 3 - . 5 - . | 1 - 1 3 - 3 5 - 5 7 - 7`,
  )
  bass.line(28, '1! - - . . . . . . . . .', {bars: 3}).line(31, '1! - - . . . 1 - 3 5 - 7')
  bass.line(
    32,
    `
    1 - 1 5 - 1 8 - 5 3 - . | 1 - 1 5 - 1 8 - 5 3 - . | 1 - 1 5 - 1 8 - 7 5 - . | 1 - 1 3 - 3 5 - 5 3 - 2 |
    1 - 1 5 - 1 8 - 5 6 - . | 1 - . 3 - . 5 - . 7 - . | 1 - 1 5 - 1 3 - 5 7 - 8 | 1! - . 3! - . 5! - . 7! - - |
    1! - - . . . . . . . . .`,
  )
  const stride = song.part(player('Bright Grand Piano', {tail: 0.08}), {
    loud: -9,
    pan: -0.3,
    hall: 0.08,
    from: 'f3',
  })
  stride.line(4, '. . * . . * . . * . . * | . . * . . * . . * * . *', {bars: 3})
  stride.line(7, '* - . * - . * . * * . *')
  stride.line(8, '* . * * . * * . * . . * | . . * * . * . . * * . *', {bars: 8})
  stride.line(16, '. . * . . * . . * . . * | . . * * . * . . * . . *', {bars: 3})
  stride.line(19, '* - . * - . * . * * . *')
  stride.line(20, '. . . * - . . . . * - . | . . . * - . . . * * . .', {bars: 4})
  stride.line(24, '. . * . . * . . * . . * | . . * * . * . . * * . *', {bars: 4})
  stride.line(32, '* . * * . * * . * * . * | . . * * . * * . * * . *', {bars: 7})
  stride.line(39, '* - . * - . * - . * - - | * - - - - . . . . . . .')

  const piano = song.part(player('Honky-Tonk Piano', {tail: 0.2}), {loud: -3, pan: 0.1, hall: 0.12})
  piano.line(3, '. . . c5 e5 g5 bb5 - g5 e5 c5 d5')
  // Until the chorus, the piano only stretches in bed.
  piano.line(5, '. . . . . . . . . c5 d5 e5').line(7, '. . . . . . . . . e5 g5 bb5')
  piano.line(8, HOOK)
  // The piano answers the saxophone: in bars 21 and 23 the saxophone rests from step 3, and the
  // piano enters on step 6. In bar 27 both join the horns on the four beats.
  piano.line(
    20,
    `
    . . . . . . . . . . . . | . . . . . . a4 - c#5 e5 - g5 |
    f5 - . . . . . . . . . . | . . . . . . c5 - eb5 a5 - c6 |
    bb5 - . . . . . . . . . . | . . . . . . . . . . . . | . . . . . . . . . . . . | g5+g6! - . e5+e6! - . g5+g6! - . bb5+bb6! - .`,
  )
  piano.line(
    28,
    `
    . . . . . . d3+d4! - - . . . | . . . . . . bb2+bb3! - - . . . |
    . . . . . . g2+g3! - - . . . | . . . d4 f#4 a4 c5 d5 f#5 a5 c6 d6`,
  )
  // These are note names, not degrees, so they need the same `up: 2` as the chords of bars 32 to
  // 39.
  piano.line(32, LAST_HOOK, {up: 2})
  piano.line(40, 'g3+g4+g5! - - - - . . . . . . .')

  const clarinet = song.part(player('Clarinet', {tail: 0.12, waver: 20}), {
    loud: -5,
    pan: -0.15,
    hall: 0.18,
    late: 0.008,
  })
  clarinet.line(
    4,
    `
    . . . /a4 - - c5 - . /f5 - - | - - - e5 - c5 bb4 - . . . . |
    . . . /a4 - - c5 - . /a5 - - | - - - g5 - e5 c5 - . . . .`,
  )
  // The clarinet's three-note answers in bars 8, 10, 12 and 14 use steps 9 to 11. The horns'
  // two-bar pattern rests there in just those bars and plays there in the ones between, so moving
  // either by a bar makes them collide.
  clarinet.line(
    8,
    `
    . . . . . . . . . a4 c5 f5 | . . . . . . . . . . . . | . . . . . . . . . f5 a5 d6 | . . . . . . . . . . . . |
    . . . . . . . . . d5 f5 bb5 | . . . . . . . . . . . . | . . . . . . . . . g5 bb5 e5 | . . . . . . . . . . . . |
    . . . /d5 - - f5 - . /bb5 - - | - - a5 g5 - f5 c5 - . a4 - . |
    b4 - d5 f5 - d5 b4 - d5 g5 - f5 | e5 - . g5 - . bb5 - . /c6! - -`,
  )
  const sax = song.part(player('Alto Sax', {tail: 0.12, waver: 22}), {
    loud: -5,
    pan: 0.15,
    hall: 0.18,
    late: 0.01,
  })
  sax.line(
    20,
    `
    /d4 - - f4 - a4 /d5 - - - - - | c#5 - - . . . . . . . . . |
    /d4 - - f4 - a4 /f5 - - - - - | eb5 - - . . . . . . . . . |
    . . . d5 - - f5 - d5 bb4 - . | /a4 - - c5 - f5 a5~ - - . . . |
    g5 - f5 d5 - b4 d5 - b4 g4 - b4 | bb4! - . c5! - . e5! - . /g5!~ - -`,
  )
  // Second voice to the saxophone in bars 24 and 25, in the same rhythm and one chord note lower:
  // bb4 under d5, d5 under f5. Change both together.
  clarinet.line(24, '. . . bb4 - - d5 - bb4 f4 - . | /f4 - - a4 - c5 f5~ - - . . .')

  const horns = song.part(player('Brass Section', {tail: 0.12}), {
    loud: -7,
    pan: 'wide',
    hall: 0.18,
    from: 'a3',
  })
  horns.line(8, '. . . . . . *! - - . . . | . . . . . . *! - - *! - *', {bars: 7})
  horns.line(15, '. . . . . . *! - - . . .').line(27, '*! - . *! - . *! - . *! - .')
  horns.line(
    32,
    `
    *! - * *! - . *! - - . . . | *! - * *! - . *! - - * - * |
    *! - * *! - . *! - - . . . | *! - * *! - . *! - - * - * |
    *! - * *! - . *! - - . . . | * - - - - - . . . . . . |
    *! - * *! - . *! - - . . . | *! - . *! - . *! - . *! - - | *! - - - - . . . . . . .`,
  )
  // Everybody shouts the end of the title: "Guī wǒ!"
  const gang = song.part(voice('o', 'o', 0.45), {loud: -2, pan: 'wide', hall: 0.3})
  gang.line(11, '. . . . . . c4 - - . . .').line(15, '. . . . . . f3 - - . . .')
  // These pitches are already in the new key: g3 is the hook's low f raised by two, f#3 its e.
  // Adding `up` would raise them twice. Bars 37 and 39 stay empty, since the piano has no title
  // there.
  gang.line(
    32,
    `
    . . . . . . g3 - - . . . | . . . . . . f#3 - - . . . | . . . . . . e3 - - . . . | . . . . . . d3 - - . . . |
    . . . . . . c4 - - . . . | . . . . . . . . . . . . | . . . . . . d3 - - . . . | . . . . . . . . . . . . |
    g3 - - - . . . . . . . .`,
  )

  const cuckoo = song.part(player('Bottle Chiff', {tail: 0.12}), {loud: -5, pan: 0.45, hall: 0.2})
  cuckoo.line(1, 'c6 - . a5 - - c6 - . a5 - -').line(15, '. . . . . . . . . c6 - a5')
  // The bird's upper note stays on d6, which belongs to the four chords Dm, Bb, Gm and D7; the
  // lower one moves between a5 and bb5 to fit. The bell's d4 works for the same reason.
  cuckoo.line(
    28,
    `
    d6 - . a5 - - . . . . . . | d6 - . bb5 - - . . . . . . |
    d6 - . bb5 - - . . . . . . | d6 - a5 . . . . . . . . .`,
  )
  cuckoo.line(40, '. . d6 . . . . . . . . .')
  const strike = song.part(player('Church Bell', {tail: 2}), {loud: -9, pan: -0.4, hall: 0.3})
  strike.line(28, 'd4! - - - - - - - - - - - ', {bars: 3})
  const clock = song.part(alarm, {loud: -8, pan: -0.2, hall: 0.08})
  clock.line(2, 'x - - - - - - - - - - - ').line(30, '. . . . . . . . . x - -')
  const wall = song.part(smash, {loud: -3, pan: -0.3, hall: 0.15})
  // A smash follows directly on the alarm in bars 3 and 31. In bar 40 it comes on step 4, two
  // steps after the cuckoo's single d6.
  wall.line(3, 'x...........').line(31, 'x...........').line(40, '....x.......')
  octaveAbove(song, bass)
  return song
}
