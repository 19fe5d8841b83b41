/**
 * Ombly. Someone sits down to meditate: a bowl, a long "om". It holds for a beat and a half, then "bly!", and the whole
 * band hops. Steel drums run after it. The high note climbs a step further each time, until there is no calm left.
 */
import {clap, type Instrument, kick} from '../kit/band.ts'
import {danceSong} from '../kit/danceSong.ts'
import {clamp, lerp, ring, type Stereo} from '../kit/dsp.ts'
import {blow, bubble, resonate} from '../kit/models.ts'
import {drum, player} from '../kit/players.ts'
import type {Player} from '../kit/song.ts'

const choir = player('Choir Aahs', {tail: 0.06})
/** A class sings the app's name. A note that is slid into is the "om", any other the "bly". */
const singers: Player = note => {
  const {seconds, scoop} = note
  const sides = choir(note) as Stereo
  if (scoop) {
    const lips = (t: number) => clamp((t / seconds - 0.5) * 4, 0, 1)
    return sides.map(side =>
      side.low(t => lerp(1050, 360, lips(t)), 1.1).times(t => lerp(1, 0.8, lips(t))),
    ) as Stereo
  }
  // Lips part, then it smiles.
  const smile = (t: number) => clamp((t - 0.02) / 0.03, 0, 1) * (1 + 1.5 * ring(t, 0.3))
  return sides.map(side =>
    side
      .low(420)
      .plus(side.band(2500, 1.1).times(smile), 4)
      .times(t => 0.3 + 0.7 * ring(t, 0.5)),
  ) as Stereo
}
const bowl: Instrument = ({hz}) =>
  resonate(
    blow(2.5),
    5,
    [hz, 1, 6],
    [hz * 1.006, 0.8, 5],
    [hz * 2.72, 0.6, 3.5],
    [hz * 5.1, 0.25, 1.6],
  )
const pop: Instrument = ({hz, dice}) =>
  bubble(hz, 0.09, 1.6).plus(dice.noise(0.006, t => ring(t, 0.005)).band(2600), 0.5)

const HOOK = `
  /f#3 - - - - - d4! - . . . . . . . . | /g#3 - - - - - e4! - . . . . . . . . |
  /e3 - - - - - c#4! - . . . . . . . . | /a3 - - - - - f#4! - . . . . . . . . |
  /f#3 - - - - - d4! - . . . . . . . . | /g#3 - - - - - e4! - . . . . . . . . |
  /a3 - - - - - f4! - . . . . . . . . | /b3 - - - - - g4! - . . . . . . . .`
const RUNS = `
  . . . . . . d5! . . a5 . f#5 a5 - . . | . . . . . . e5! . . b5 . g#5 b5 - . . |
  . . . . . . c#5! . . g#5 . e5 g#5 - . . | . . . . . . f#5! . . c#6 . a5 c#6 - . . |
  . . . . . . d5! . . a5 . f#5 a5 - . . | . . . . . . e5! . . b5 . g#5 e5 - . . |
  . . . . . . f5! . . c6 . a5 c6 - . . | . . . . . . g5! . . d6 . b5 d6 - b5 -`
const LAST_RUNS = `
  . . . . . . d5! . . a5 . f#5 a5 - d6 - | . . . . . . e5! . . b5 . g#5 b5 - e6 - |
  . . . . . . c#5! . . g#5 . e5 g#5 c#6 . g#5 | . . . . . . f#5! . . c#6 . a5 c#6 - e6 - |
  . . . . . . d5! . . d6 . a5 f#5 - a5 - | . . . . . . e5! . . e6 . b5 g#5 - b5 - |
  . . . . . . f5! . . c6 . a5 c6 f5 a5 c6 | . . . . . . g5! . . d6 . b5 d6 g5 b5 d6`

export function play() {
  const song = danceSong('ombly', {swing: 0.55})
  song.chords(0, 'Aadd9 Aadd9 Aadd9 E7')
  song.chords(4, 'D E C#m7 F#m7 D E F G')
  song.chords(12, 'A F#m7 Bm7 E7 A C#m7 D F#7')
  song.chords(20, 'D E C#m7 F#m7 D E F G A F,G A F,G A', {up: 2})

  song.kick(kick(), 32)
  const snare = song.part(drum('Room', 'snare'), {loud: -4, hall: 0.12})
  snare.line(3, '......o...ooxoxx').line(4, '......x....o..x.|......x....o..xi', {bars: 7})
  snare.line(11, '......x...xoxxxx').line(12, '...o..x....o..x.|...o..x.i..o..xi', {bars: 7})
  snare.line(19, '...o..x.ooooxxxx').line(20, '......x.i.io.ix.|......x.i.io.ixo', {bars: 8})
  snare.line(28, '...o..x.i.io.ix.|...x...x...x...x|...o..x.i.iox.xx|..x...x...x.x.xx')
  const hands = song.part(clap, {loud: -7, pan: 'wide', hall: 0.14})
  hands.line(2, '............x.x.').line(16, '....x.......x...', {bars: 3})
  hands.line(24, '......x.......x.', {bars: 4}).line(28, '....x.......x...')
  hands.line(30, '....x.......x...')
  // Somebody always beats on an old brake drum.
  const iron = song.part(drum('Standard 1', 'highAgogo', 0.15), {loud: -11, pan: -0.4, hall: 0.08})
  iron.line(4, '......x.x.xxx.x.', {bars: 8}).line(12, 'x.xxx.x.x.xxx.x.', {bars: 7})
  iron
    .line(20, '......x.xixxxixi', {bars: 8})
    .line(28, 'x.xxx.x.x.xxx.x.')
    .line(30, 'x.xxx.x.x.xxx.x.')
  const bongos = song.part(drum('Standard 1', 'highBongo', 0.3), {loud: -10, pan: 0.4, hall: 0.1})
  bongos
    .line(4, '........x..xx...|........x..x..xx', {bars: 8})
    .line(12, 'x..x..x.x..x.xx.', {bars: 7})
  bongos.line(20, '........xx.xx.xx', {bars: 8})
  const shaker = song.part(drum('Standard 1', 'maracas'), {loud: -14, pan: 0.2})
  shaker.line(4, '......x.i.x.i.x.', {bars: 8}).line(12, 'i.x.i.x.i.x.i.xi', {bars: 8})
  shaker.line(20, '......xiiixiiixi', {bars: 8}).line(28, 'i.x.i.x.i.x.i.xi', {bars: 4})
  const crash = song.part(drum('Standard 1', 'crash', 2), {loud: -11, pan: -0.3})
  for (const bar of [4, 20, 24, 28, 32]) crash.line(bar, 'x...............')

  const brass = song.part(player('Brass Section', {tail: 0.1}), {
    loud: -6,
    pan: 'wide',
    hall: 0.15,
    from: 'e4',
  })
  brass
    .line(11, '. . . . . . *! . . . . . *! . *! .')
    .line(19, '*! . . *! . . *! . . . . . . . . .')
  brass.line(20, '. . . . . . *! . . . . . . . . . | . . . . . . *! . . . . . * . . .', {bars: 8})
  brass.line(28, '. . . . . . *! - . . . . . . . . | . . . *! . . . . . . . *! . . . .')
  brass.line(
    30,
    '. . . . . . *! - . . * . * . . . | . . *! . . . *! . . . *! . . . *! . | *! - - - . . . . . . . . . . . .',
  )

  // The band holds its breath with the om, and hops on the bly.
  const bass = song.part(player('Pop Bass', {tail: 0.08}), {loud: -2, from: 'e1', duck: 0.2})
  bass.line(3, '. . . . . . . . 1 . 1 . 3 . 5 .')
  bass.line(
    4,
    `
    1 - - - - . 8! . . 1 . 8 . 5 - . | 1 - - - - . 8! . . 1 . 8 . 5 7 . |
    1 - - - - . 8! . . 1 . 8 . 5 - . | 1 - - - - . 8! . . 1 . 8 . 3 2 . |
    1 - - - - . 8! . . 1 . 8 . 5 - . | 1 - - - - . 8! . . 1 . 8 . 7 5 . |
    1 - - - - . 8! . . 1 . 8 . 5 - . | 1 - - - - . 8! . 8 . 7 . 5 . 3 .`,
  )
  bass.line(
    12,
    `
    1 - . 1 - . 5 - . . 6 - 5 - . . | 1 - . 1 - . 5 - . . 3 - 5 - . . |
    1 - . 1 - . 5 - . . 7 - 8 - . . | 1 - . 1 - . 5 - . . 3 - 2 - . . |
    1 - . 1 - . 8 - . . 6 - 5 - . . | 1 - . 1 - . 8 - . . 7 - 5 - . . |
    1 - . 1 - . 8 - . . 5 - 3 - . . | 1 - . 3 - . 5 - . . 7 - 8 - 7 -`,
  )
  bass.line(
    20,
    `
    1 - - - - . 8! . 1 . 8 5 . 8 - . | 1 - - - - . 8! . 1 . 8 5 . 8 7 . |
    1 - - - - . 8! . 1 . 8 5 . 8 - . | 1 - - - - . 8! . 1 . 8 5 . 3 2 . |
    1 - - - - . 8! . 1 . 8 5 . 8 - . | 1 - - - - . 8! . 1 . 8 5 . 7 5 . |
    1 - - - - . 8! . 1 . 8 5 . 8 - . | 1 - - - - . 8! . 8 . 7 . 5 . 3 . |
    1 . 8 . 1 . 8 . 1 . 8 5 . 6 5 3 | 1 - - 8! . . . . 1 - - 8! . . . . |
    1 . 8 . 1 . 8 . 5 . 6 . 8 . 5 3 | 1 - 8! . 1 - 8! . 1 - 8! . 1 - 8! . |
    1! - - - - - . . . . . . . . . .`,
  )
  const breath = song.part(player('Voice Oohs', {tail: 0.1}), {
    loud: -8,
    pan: 'wide',
    above: 200,
    hall: 0.3,
    from: 'c4',
  })
  breath
    .line(4, '* - - - - - . . . . . . . . . .', {bars: 8})
    .line(20, '* - - - - - . . . . . . . . . .', {bars: 8})
  breath.line(12, '* - - - - - - - - - - - - - . .', {bars: 8}).fade(12, 0, -6).fade(16, 3, 0)
  const keys = song.part(player('Bright Grand Piano', {tail: 0.1}), {
    loud: -8,
    pan: -0.3,
    hall: 0.1,
    from: 'e3',
  })
  keys.line(4, '. . . . . . *! . . . * . . * . . | . . . . . . *! . . * . . * . . .', {bars: 8})
  keys.line(12, '* - . . * . . * . . * - . . * . | . . * . . * . . * - . . * . . .', {bars: 7})
  keys.line(19, '* . . . * . . . * . * . * . * .')
  keys.line(20, '. . . . . . *! . . * . * . * . * | . . . . . . *! . * . . * . * . .', {bars: 8})
  keys.line(28, '* . * . . * . * . . * . * . . * | . . . *! . . . . . . . *! . . . .')
  keys.line(30, '* . * . . * . * . . * . * . . * | . . *! . . . *! . . . *! . . . *! .')
  keys.line(32, '*! - - - - - . . . . . . . . . .')
  const guitar = song.part(player('Funk Guitar', {tail: 0.06}), {
    loud: -11,
    pan: 0.35,
    above: 350,
    from: 'c4',
  })
  guitar.line(12, '. . * . . . * * . . * . . * . . | . . * . . . * . . * . * . . * .', {bars: 8})
  guitar.line(20, '. . . . . . *! * . * . . * . * . | . . . . . . *! . * * . * . . * *', {bars: 8})

  const voices = song.part(singers, {loud: -1, hall: 0.2})
  voices.line(0, '. . . . . . . . /a3 - - - - - - - | - - - - - - - - - - - - - - e4! -')
  voices.line(2, '/a3 - - - - - e4! - . . . . . . . . | /b3 - - - - - e4! - . . . . . . . .')
  voices.line(4, HOOK).line(20, HOOK, {up: 2})
  voices.line(
    28,
    `
    /c#4 - - - - - a4! - . . . . . . . . | /a3 - - f4! - . . . /b3 - - g4! - . . . |
    /c#4 - - - - - a4! - . . . . . . . . | /a3 - f4! . /a3 - f4! . /b3 - g4! . /b3 - g4! . |
    a4! - - - . . . . . . . . . . . .`,
    {up: 2},
  )
  const steel = song.part(player('Steel Drums', {tail: 0.25}), {
    loud: -4,
    pan: 0.1,
    hall: 0.16,
    echo: 0.06,
  })
  steel.line(3, '. . . . . . . . e5 g#5 b5 . d6 . b5 .').line(4, RUNS)
  steel.line(
    12,
    `
    a4 . c#5 . e5 - . c#5 . . f#5 - e5 - c#5 - | . . a4 . c#5 - . a4 . . . . . . . . |
    b4 . d5 . f#5 - . d5 . . a5 - f#5 - d5 - | . . b4 . e5 - . g#4 . . . . . . . . |
    a4 . c#5 . e5 - . c#5 . . a5 - g#5 - e5 - | . . g#5 - . e5 . . c#5 - . . b4 - . . |
    a4 . d5 . f#5 . a5 . . f#5 . a5 - - . . | a#5! . . f#5! . . c#5! . e5 f#5 a#5 c#6 e6 - . .`,
  )
  steel.line(20, LAST_RUNS, {up: 2})
  steel.line(
    28,
    `
    . . . . . . a5! . . e5 a5 . c#6 - e6 - | . . . f5! . a5 c6 f5 . . . g5! . b5 d6 g5 |
    . . . . . . a5! . . e6 c#6 . a5 c#6 e6 . | . . f5+c6! . . . f5+c6! . . . g5+d6! . . . g5+d6! . |
    a4+c#5+e5+a5! - - - . . . . . . . . . . . .`,
    {up: 2},
  )
  const kalimba = song.part(player('Kalimba', {tail: 0.4}), {
    loud: -8,
    pan: -0.3,
    hall: 0.15,
    from: 'a4',
  })
  kalimba.line(
    12,
    `
    . . . . . . . . . . . . . . . . | . . . . . . . . 5 . 8 . 10 8 . 5 |
    . . . . . . . . . . . . . . . . | . . . . . . . . 8 . 7 . 5 3 . 5 |
    . . . . . . . . . . . . . . . . | . . . . . . . . . . . 5 . 8 10 12 |
    5 . 8 . 5 . 8 . 10 . 8 . 5 . 3 .`,
  )

  const ringing = song.part(bowl, {loud: -5, pan: -0.25, hall: 0.3})
  ringing.line(0, 'a4 - - - . . . . . . . . . . . .').line(2, 'a4 - - - . . . . . . . . . . . .')
  ringing.line(12, 'a4 - - - . . . . . . . . . . . .').line(32, '. . . . b4 - - - . . . . . . . .')
  const bubbles = song.part(pop, {loud: -7, pan: 0.2, hall: 0.1})
  bubbles.line(1, '. . . . . . . . . . . . . . e5 .')
  bubbles.line(2, '. . . . . . 8 . . . . . . . . .', {bars: 10})
  bubbles
    .line(20, '. . . . . . 8 . . . . . . . . .', {bars: 8})
    .line(32, '. . . . . . . . . . . . . . b5 .')
  return song
}
