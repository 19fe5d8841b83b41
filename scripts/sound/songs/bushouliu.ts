/**
 * 不收留. A bad mood knocks and wants to stay the night. A suona shouts through the keyhole, bù shōu liú, and the door
 * slams. Later a violin begs on the mat; it gets the same answer.
 */
import {clap, type Instrument, kick, voice} from '../kit/band.ts'
import {danceSong} from '../kit/danceSong.ts'
import {ring} from '../kit/dsp.ts'
import {blow, resonate} from '../kit/models.ts'
import {drum, player} from '../kit/players.ts'

/** Knuckles on a hollow door. */
const knuckles: Instrument = ({dice}) => {
  const door = resonate(
    blow(0.5),
    0.2,
    [168, 0.8, 0.12],
    [392, 1, 0.07],
    [655, 0.7, 0.05],
    [1180, 0.3, 0.02],
  )
  return door.plus(dice.noise(0.01, t => ring(t, 0.008)).band(1900), 0.5).drive(1.6)
}
/** The same door, shut with a foot. The lock rattles after it. */
const slam: Instrument = ({dice}) => {
  const door = resonate(
    blow(1.4),
    0.6,
    [72, 1, 0.35],
    [118, 1, 0.25],
    [236, 0.9, 0.16],
    [510, 0.6, 0.08],
  )
  const air = dice.noise(0.3, t => ring(t, 0.16)).band(700, 0.5)
  const lock = resonate(blow(0.15), 0.1, [2150, 0.6, 0.05], [3420, 0.4, 0.04])
  return door.plus(air, 1.6).add(lock, 0.055, 0.25).add(lock, 0.11, 0.15).drive(2.2)
}

const HOOK = `
  d5! - - . a5! - - . /b5! - - - - - . . | . . g5 - e5 - g5 - a5 - g5 - e5 - c5 - |
  d5! - - . g5! - - . /b5! - - - - - . . | . . a5 - f#5 - a5 - b5 - a5 - f#5 - d5 - |
  d5! - - . b5! - - . /d6! - - - - - . . | . . c6 - b5 - g5 - e5 - g5 - c6 - g5 - |
  a5 - a5 . b5 - a5 . a5 - g5 - e5 - c#5 - | a4! - - . c#5! - - . /e5! - - - - - . .`
const LAST_HOOK = `
  d5! - - . a5! - - . /b5! - - - - - . . | . . g5 g5 e5 - g5 - c6 - b5 a5 g5 - e5 - |
  d5! - - . g5! - - . /b5! - - - - - . . | . . a5 a5 f#5 - a5 - d6 - b5 a5 f#5 - d5 - |
  d5! - - . b5! - - . /d6! - - - - - . . | . . e6 - d6 - c6 - b5 - c6 - d6 - c6 - |
  a5 - a5 b5 c#6 - a5 . b5 - a5 g5 e5 - c#5 - | a5! - - . c#6! - - . /e6! - - - - - . .`

export function play() {
  const song = danceSong('bushouliu')
  song.chords(0, 'D')
  song.chords(4, 'Bm Bm G A Bm Bm G F#7')
  song.chords(12, 'Em7 F#m G A')
  song.chords(16, 'D C G D Bm C A A')
  song.chords(24, 'Bm Bm Em7 F#7')
  song.chords(28, 'D C G D Bm C A A', {up: 2})
  song.chords(36, 'E')

  song.kick(kick(), 36)
  const hands = song.part(clap, {loud: -5, pan: 'wide', hall: 0.15})
  hands.line(2, '....x.......x...', {bars: 9}).line(11, '....x...x.x.x...')
  hands.line(16, '....x.......x...', {bars: 7}).line(23, '....x...x...x...')
  hands.line(28, '....x.......x...', {bars: 7}).line(35, '....x...x...x...')
  const snare = song.part(drum('Power', 'snare'), {loud: -5, hall: 0.12})
  snare.line(4, '....x.......x..i|....x..i....x...', {bars: 7}).line(11, '....x..i..ooxxxx')
  snare.line(12, 'o.o.o.o.o.o.o.o.', {bars: 2}).line(14, 'o.ooo.ooo.ooo.oo|ooooooooxxxxx...')
  snare.line(16, '....x..i.i..x...|....x..i.i..x..i', {bars: 7}).line(23, '....x...x...x...')
  snare.line(27, '........ooooxxxx')
  snare.line(28, '....x..i.i..x..o|....x..i.i..x.oi', {bars: 7}).line(35, 'x...x...x...x.xx')
  const toms = song.part(drum('Power', 'lowTom'), {loud: -6, pan: -0.3, hall: 0.12})
  toms.line(3, '............x.x.').line(12, 'x.....x...x.....|x.....x...x...x.', {bars: 4})
  toms.line(24, 'x.......x.......', {bars: 3}).line(27, 'x...x...x.x.xxxx')
  const hat = song.part(drum('Power', 'hat'), {loud: -14, pan: 0.3})
  hat.line(4, 'x.o.x.o.x.o.x.oo', {bars: 8}).line(24, 'o.i.o.i.o.i.o.i.', {bars: 4})
  const ride = song.part(drum('Power', 'openHat', 0.3), {loud: -13, pan: 0.3})
  ride.line(16, 'x...x...x...x...', {bars: 8}).line(28, 'x.o.x.o.x.o.x.o.', {bars: 8})
  const crash = song.part(drum('Power', 'crash', 2), {loud: -12, pan: -0.2})
  for (const bar of [4, 16, 20, 28, 32, 36]) crash.line(bar, 'x...............')

  const bass = song.part(player('Picked Bass', {tail: 0.08}), {loud: -2, from: 'e1', duck: 0.15})
  bass.line(2, '1! - - - - - - - . . . . . . 5 7 | 1! - - - - - - - . . . . 5 - 6 7')
  bass.line(4, '1 . 1 1 . 1 1 . 1 . 1 . 5 . 7 . | 1 . 1 1 . 1 1 . 8 . 7 . 5 . 3 .', {bars: 8})
  bass
    .line(12, '1 . 1 . 1 . 1 . 1 . 1 . 1 . 1 .', {bars: 3})
    .line(15, '1 . 1 . 1 . 1 . 1 1 1 1 3 3 5 5')
  bass.line(16, '1 . 1 . 1 . 8 . 1 . 1 . 5 . 8 . | 1 . 1 . 1 . 8 . 5 . 5 . 6 . 7 .', {bars: 7})
  bass.line(23, '1! - - . 3! - - . 5! - - - - - . .')
  bass
    .line(24, '1 - - - - - - - . . . . . . . .', {bars: 3})
    .line(27, '1 . 1 . 1 . 1 . 3 3 3 3 5 5 5 5')
  bass.line(28, '1 . 1 8 1 . 8 . 1 . 1 8 5 . 8 . | 1 . 1 8 1 . 8 . 5 . 6 . 7 . 8 .', {bars: 7})
  bass.line(35, '1! - - . 3! - - . 5! - - . 8 - 8 - | 1! - - . . . . . . . . . . . . .')

  const riff = song.part(player('Distortion Guitar', {tail: 0.1}), {
    loud: -9.5,
    pan: 'wide',
    above: 150,
    from: 'e2',
    duck: 0.2,
  })
  riff.line(12, '1+5+8 - - - - - . . 1+5+8 - - - - - . .', {bars: 3, force: 0.7})
  riff.line(15, '1+5 . 1+5 . 1+5 . 1+5 . 1+5 . 1+5 . 5+8 . 5+8 .')
  riff.line(
    16,
    `
    1+5+8! - - . 1+5+8 - - . 1+5+8! - - - - - . . | 1+5 . 1+5 1+5 . . 1+5 . 1+5+8 - - - 5+8 - 1+5 - |
    1+5+8! - - . 1+5+8 - - . 1+5+8! - - - - - . . | 1+5 . 1+5 1+5 . . 1+5 . 5+8 - - - 1+5 - . . |
    1+5+8! - - . 1+5+8 - - . 1+5+8! - - - - - . . | 1+5 . 1+5 1+5 . . 1+5 . 1+5+8 - - - 5+8 - 1+5 - |
    1+5 . 1+5 . 1+5 . 1+5 . 1+5 . 1+5 . 1+5 . 1+5 . | 1+5+8! - - . 1+5+8! - - . 1+5+8! - - - - - . .`,
  )
  riff.line(
    28,
    `
    1+5+8! - - . 1+5+8 - - . 1+5+8! - - - - - 5+8 - | 1+5 . 1+5 1+5 . 1+5 1+5 . 1+5+8 - - - 5+8 - 1+5 - |
    1+5+8! - - . 1+5+8 - - . 1+5+8! - - - - - 5+8 - | 1+5 . 1+5 1+5 . 1+5 1+5 . 5+8 - - - 1+5 - 1+5 - |
    1+5+8! - - . 1+5+8 - - . 1+5+8! - - - - - 5+8 - | 1+5 . 1+5 1+5 . 1+5 1+5 . 1+5+8 - - - 5+8 - 1+5 - |
    1+5 . 1+5 1+5 . 1+5 1+5 . 1+5 . 1+5 1+5 . 1+5 1+5 . | 1+5+8! - - . 1+5+8! - - . 1+5+8! - - - 5+8! - 5+8! - |
    1+5+8! - . . . . . . . . . . . . . .`,
  )
  const muted = song.part(player('Palm Muted Guitar', {tail: 0.1}), {
    loud: -9,
    pan: 0.35,
    from: 'e2',
  })
  muted.line(4, '1 1 8 1 1 8 1 1 1 1 8 1 5 1 7 1 | 1 1 8 1 1 8 1 1 5 5 7 5 8 5 7 5', {bars: 8})

  // Who is it? A dulcimer looks through the curtain.
  const dulcimer = song.part(player('Dulcimer'), {loud: -3, pan: -0.2, hall: 0.15, echo: 0.08})
  dulcimer.line(
    4,
    `
    b4 - d5 b4 f#5 - - . e5 - d5 - b4 - - . | . . . . . . . . a4 - b4 - d5 - - . |
    b4 - d5 b4 g5 - - . f#5 - e5 - d5 - - . | e5 - - . c#5 - - . a4 - b4 - c#5 - e5 - |
    f#5 - f#5 e5 f#5 - - . a5 - f#5 - e5 - d5 - | b4 - - . . . . . d5 - e5 - f#5 - - . |
    g5 - g5 f#5 g5 - - . b5 - g5 - e5 - d5 - | c#5 - e5 - f#5 - - . a#4 - c#5 - f#5! - - .`,
  )
  dulcimer.line(16, '. . . . . . . . . . . . 8 10 12 15 | . . . . . . . . . . . . . . . .', {
    bars: 6,
    force: 0.65,
  })

  const suona = song.part(player('Shenai', {tail: 0.12, waver: 25}), {
    loud: -4.5,
    below: 4000,
    hall: 0.18,
    echo: 0.06,
  })
  suona.line(1, 'd5! - - . a5! - - . /b5!~ - - - - - . .')
  suona.line(3, 'd5! - - . a5! - - . /d6!~ - - - . . . .')
  suona.line(
    12,
    `
    . . . . . . . . . . . . e5 - g5 - | /a5 - - - - - . . . . . . f#5 - a5 - |
    /b5 - - - - - . . . . . . g5 - b5 - | /c#6! - - - - - - - /e6!~ - - - - - . .`,
  )
  suona.line(16, HOOK)
  suona.line(25, '. . . . . . . . /b5!~ - - . . . . .')
  suona.line(27, '. . . . c#5! - - . a#5! - - . /c#6! - - -')
  suona.line(28, LAST_HOOK, {up: 2})
  suona.line(36, '/b5!~ - - . . . . . . . . . . . . .')

  const gang = song.part(voice('o', 'o', 0.5), {loud: -8, pan: 'wide', hall: 0.25})
  gang.line(16, 'd3 - - . a3 - - . b3 - - . . . . . | . . . . . . . . . . . . . . . .', {bars: 6})
  gang.line(23, 'a2 - - . c#3 - - . e3 - - . . . . .')
  gang.line(28, 'e3 - - . b3 - - . c#4 - - . . . . . | . . . . . . . . . . . . . . . .', {bars: 6})
  gang.line(35, 'b2 - - . d#3 - - . f#3 - - . . . . .')
  const horns = song.part(player('Brass Section', {tail: 0.12}), {
    loud: -10,
    pan: 'wide',
    hall: 0.15,
    from: 'a3',
  })
  horns
    .line(12, '* - - - - - - - . . . . . . *! .', {bars: 3})
    .line(15, '* . . * . . * . *! . *! . *! . . .')
  horns.line(17, '*! . . *! . . . . . . . . . . . . | . . . . . . . . . . *! . *! - - .', {bars: 6})
  horns.line(28, '. . . . . . . . . . . . *! . *! . | *! . . *! . . *! . . . . . . . . .', {
    bars: 7,
  })
  horns.line(35, '*! - - . *! - - . *! - - - - - . . | *! - . . . . . . . . . . . . . .')

  // It knocks; at first firmly, then on its knees.
  const knock = song.part(knuckles, {loud: -4, pan: 0.2, hall: 0.12})
  knock.line(0, 'x...x.x.........').line(2, 'x.x.x.x.........').line(5, 'x..x..x.........')
  knock.line(9, '....o..o..x.....').line(24, 'o...o.o.........').line(26, 'o.......i.......')
  const violin = song.part(player('Violin', {waver: 35}), {loud: -6, pan: 0.25, hall: 0.25})
  violin.line(
    24,
    `
    . . . . . . . . /f#5 - - - e5 - d5 - | /d5 - - - b4 - . . . . . . . . . . |
    . . . . /g5 - - - f#5 - e5 - /b5 - - - | - - a#5~ - - - . . . . . . . . . .`,
  )
  const door = song.part(slam, {loud: -1, hall: 0.2})
  door.line(1, '............x...').line(3, '........x.......').line(23, '............x...')
  door.line(25, '............x...').line(36, 'x...............')
  return song
}
