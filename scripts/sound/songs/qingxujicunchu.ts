/**
 * 情绪寄存处. A cloakroom for moods, with lobby music: the flute asks for the next one, a guitar hands in its rage, a
 * violin its tears. Lid shut, bell, thank you. From inside their boxes both hum along with the last chorus.
 */
import {type Instrument, kick, snap} from '../kit/band.ts'
import {danceSong} from '../kit/danceSong.ts'
import {ring} from '../kit/dsp.ts'
import {blow, resonate} from '../kit/models.ts'
import {drum, player} from '../kit/players.ts'

/** The lid of a wooden box and its latch. */
const lid: Instrument = ({dice}) => {
  const box = resonate(
    blow(0.9),
    0.35,
    [128, 1, 0.2],
    [247, 0.9, 0.13],
    [436, 0.7, 0.08],
    [810, 0.3, 0.04],
  )
  const latch = resonate(blow(0.12), 0.08, [2300, 0.7, 0.04], [3650, 0.4, 0.03])
  return box
    .plus(dice.noise(0.05, t => ring(t, 0.04)).band(900), 0.8)
    .add(latch, 0.07, 0.4)
    .drive(1.5)
}
/** The counter's bell: one tap on the button. */
const counterBell: Instrument = ({hz}) =>
  resonate(
    blow(0.1),
    1.8,
    [hz, 1, 1.7],
    [hz * 1.004, 0.6, 1.5],
    [hz * 2.71, 0.45, 0.7],
    [hz * 5.15, 0.2, 0.25],
  )

export function play() {
  const song = danceSong('qingxujicunchu', {swing: 0.57})
  const VERSE = 'Dmaj9 Bm9 Em9 A13 F#m7 B7b9 Em9 A13'
  const CHORUS = 'Gmaj9 A13 F#m7 Bm9 Em9 A13 Dmaj9 D9'
  song.chords(0, 'Gmaj9,A13 Dmaj9')
  song.chords(2, VERSE)
  song.chords(10, CHORUS)
  song.chords(18, 'Gmaj9 A13,F#m7 Em9 A13 Dmaj9 Dmaj9')

  song.kick(kick(46, 0.28), 23)
  const fingers = song.part(snap, {loud: -7, pan: -0.2, hall: 0.2})
  fingers.line(1, '....x.......x...', {bars: 22})
  const brush = song.part(drum('Brush', 'snare'), {loud: -7, pan: 0.1, hall: 0.12})
  brush.line(2, 'i.i.x.ioi.i.x.i.|i.ioi..oi.i.x.io', {bars: 8}).line(9, 'i.i.x.i.i.o.xoxo')
  brush.line(10, 'i.iox.ioi.iox.i.|i.iox..oi.iox.io', {bars: 12}).line(22, 'i.i.o.i.o...x...')
  const rim = song.part(drum('Jazz', 'rim'), {loud: -10, pan: -0.3, hall: 0.15})
  rim
    .line(2, 'x..x..x...x..x..', {bars: 8})
    .line(10, 'x..x..x...x.x...|..x..x..x..x....', {bars: 12})
  const shaker = song.part(drum('Standard 1', 'cabasa'), {loud: -17, pan: 0.45})
  shaker.line(2, 'i.x.i.x.i.x.i.x.', {bars: 8}).line(10, 'iixiiixiiixiiixi', {bars: 12})
  const ride = song.part(drum('Jazz', 'ride', 1.6), {loud: -16, pan: 0.35, hall: 0.1})
  ride.line(10, 'x...o..ox...o..o', {bars: 12})

  const bass = song.part(player('Acoustic Bass', {tail: 0.15}), {loud: -2, from: 'e1', duck: 0.1})
  bass.line(0, '1 - - - . . 5 - 1 - - - . . 2 - | 1 - - - - - . . . . . . 5 - 7 -')
  bass.line(
    2,
    `
    1 - - - . . 5 - 8 - - - . . 7 - | 1 - - - . . 3 - 5 - - - . . 5 3 |
    1 - - - . . 5 - 8 - - 7 - - 5 - | 1 - - - . . 5 - 3 - - - 2 - . . |
    1 - - - . . 5 - 8 - - - 5 - 3 - | 1 - - - . . 3 - 5 - - - 7 - . . |
    1 - - - . . 5 - 8 - - 5 - - 3 - | 1 - - 1 - . 8 - 5 - 3 - 2 - 1 -`,
  )
  bass.line(
    10,
    `
    1 - - . 8 - . 5 - - 5 - 3 - 2 - | 1 - - . 8 - . 5 - - 3 - 5 - 7 - |
    1 - - . 8 - . 7 - - 5 - 3 - . 2 | 1 - - . 8 - . 5 - - 8 - 7 - 5 - |
    1 - - . 8 - . 5 - - 3 - 5 - 6 - | 1 - - . 8 - . 5 - . 8 7 5 - 3 - |
    1 - - . 8 - . 5 - - 6 - 5 - 3 - | 1 - - . 8 - . . 7 - 5 - 3 - 2 -`,
  )
  bass.line(
    18,
    `
    1 - - . 8 - . 5 - - 5 - 3 - 2 - | 1 - - 5 - - 8 - 1 - - 5 - - 3 - |
    1 - - . 8 - . 5 - - 3 - 5 - 6 - | 1 - - . 8 - 7 - 5 - 3 - 2 - 7 - |
    1 - - - . . 5 - 6 - - - 5 - - - | 1 - - - - - - - - - - - . . . .`,
  )
  const guitar = song.part(player('Nylon String Guitar', {tail: 0.2}), {
    loud: -8,
    pan: -0.35,
    hall: 0.1,
    from: 'd3',
    strum: 0.014,
  })
  guitar.line(0, '* - - . . * - . . . * - . * - . | * - - - - - - - . . . . . . . .')
  guitar.line(2, '* - . * - . . * - . . * - . * - | . . * - . * - . * - . . * - . .', {bars: 20})
  guitar.line(22, '* - - . . * - . . . * - - - - - | * - - - - - - - - - - - - - - -')
  const vibes = song.part(player('Vibraphone', {tail: 1}), {
    loud: -7,
    pan: 0.35,
    hall: 0.2,
    from: 'd4',
    pedal: true,
  })
  vibes.line(0, '. . . . . . . . 10 . 9 . 7 . 5 . | 8 . . . . . . . . . . . . . . .')
  vibes.line(
    2,
    `
    . . . . . . . . . . . . 5 . 7 . | . . 9 . . . . . . . . . . . . . |
    . . . . . . . . . . . . . . . . | . . . . . . . . 3 . 5 . 7 . 9 . |
    . . . . . . . . . . . . 7 . 5 . | . . 10 . . . . . . . . . . . . . |
    . . . . . . . . . . . . . . . . | . . . . . . . . 10 . 9 . 7 . 6 .`,
  )
  vibes.line(
    10,
    `
    * . . . . . . . . . * . . . . . | . . . * . . . . . . . . . . . . |
    * . . . . . . . . . * . . . . . | . . . * . . . . . . . 9 . 7 . . |
    * . . . . . . . . . * . . . . . | . . . * . . . . . . . . . . . . |
    * . . . . . . . . . . * . . . . | . . . . 3 . 5 . 7 . 9 . 10 . 12 .`,
  )
  vibes.line(18, '* . . . . . . . * . . . . . . . | . . * . . . . . . . * . . . . .', {bars: 4})
  vibes.line(22, '. . . . . . . . 5 . 7 . 9 . 12 . | 14 . . . . . . . . . . . . . . .')
  const hum = song.part(player('Voice Oohs', {tail: 0.4}), {
    loud: -13,
    pan: 'wide',
    above: 250,
    hall: 0.35,
    from: 'd4',
  })
  hum
    .line(10, '* - - - - - - - - - - - - - . .', {bars: 12})
    .line(22, '* - - - - - - - - - - - - - - -')
  hum.fade(10, 0, -4).fade(14, 6, 1)

  // qíng xù jì cún chù
  const flute = song.part(player('Flute', {waver: 10}), {loud: -4, hall: 0.22, echo: 0.08})
  flute.line(
    2,
    `
    . . /f#5 - a5 - - f#5 - /e5 - - d5 - - - | - - . . . . . . . . . . . . . . |
    . . . . . . . . . . . . . . . . | . . . . . . . . . . . . c#5 - e5 - |
    . . /a5 - c#6 - - a5 - /g#5 - - f#5 - - - | - - . . . . . . . . . . . . . . |
    . . . . . . . . . . . . . . . . | . . . . . . . . c#5 - e5 - f#5 - g5 -`,
  )
  flute.line(
    10,
    `
    . . /f#5 - a5 - - f#5 - /e5 - - d5 - - - | - - . . . . c#5 - e5 - f#5 - e5 - c#5 - |
    . . /e5 - a5 - - e5 - /c#5 - - b4 - - - | - - . . . . b4 - d5 - f#5 - a5 - f#5 - |
    . . /g5 - b5 - - g5 - /f#5 - - e5 - - - | - - . . c#5 - e5 - g5 - f#5 - e5 - c#5 - |
    . . /f#5 - a5 - - f#5 - /e5 - - d5 - - - | - - . . . . . . f#5 e5 f#5 a5 c6 - a5 -`,
  )
  flute.line(
    18,
    `
    . . /a5 - d6 - - b5 - /a5 - - f#5 - - - | - - . . e5 - f#5 - a5 - c#6 - b5 - a5 - |
    . . /g5 - b5 - - d6 - /b5 - - g5 - - - | - - . . c#5 e5 g5 - a5 - b5 - c#6 - e6 - |
    . . /d6 - a5 - - f#5 - /e5 - - d5 - - - | - - - - - - . . . . . . . . . .`,
  )

  // Two customers, first at the counter, then behind the lid.
  const rage = song.part(player('Overdrive Guitar', {tail: 0.1, waver: 30}), {
    loud: -5,
    pan: 0.2,
    above: 150,
    hall: 0.1,
  })
  rage.line(
    4,
    '/g4! - f#4 e4 - . /g4! - f#4 e4 - . b4! a4 g4 e4 | /b4! - - - . . . . . . . . . . . .',
  )
  const tears = song.part(player('Violin', {waver: 45}), {loud: -5, pan: -0.2, hall: 0.2})
  tears.line(8, '/b5 - - - a5~ - . . /g5 - - - f#5~ - . . | /e5~ - - - . . . . . . . . . . . .')
  const boxed = {pan: 0.4, above: 120, below: 420, hall: 0.05}
  const boxedRage = song.part(player('Overdrive Guitar', {tail: 0.1, waver: 30}), {
    loud: -9,
    ...boxed,
  })
  boxedRage.line(5, '. . . . /b3! - a3 g3 - . /b3! - a3 g3 - .')
  boxedRage.line(
    14,
    `
    . . g3 - b3 - - g3 - f#3 - - e3 - - - | - - . . . . . . . . . . . . . . |
    . . f#3 - a3 - - f#3 - e3 - - d3 - - - | - - . . . . . . . . . . . . . . |
    . . d3 - b3 - - b3 - a3 - - f#3 - - - | - - . . . . . . . . . . . . . . |
    . . g3 - b3 - - b3 - g3 - - e3 - - - | - - . . . . . . . . . . . . . . |
    . . f#3 - a3 - - f#3 - e3 - - d3 - - - | . . . . . . . . . . . . . . . .`,
  )
  const boxedTears = song.part(player('Violin', {waver: 45}), {
    loud: -10,
    ...boxed,
    pan: -0.45,
    below: 900,
  })
  boxedTears.line(9, '. . . . /b4 - - - a4~ - . . /g4~ - - -')
  boxedTears.line(
    18,
    `
    . . f#4 - a4 - - f#4 - f#4 - - d4 - - - | - - . . . . . . . . . . . . . . |
    . . e4 - g4 - - b4 - g4 - - e4 - - - | - - . . . . . . . . . . . . . . |
    . . a4 - d5 - - a4 - a4 - - f#4 - - - | . . . . . . . . . . . . . . . .`,
  )
  const box = song.part(lid, {loud: -3, hall: 0.15, exact: true})
  box.line(5, '....x...........').line(9, '....x...........').line(22, '............x...')
  const ding = song.part(counterBell, {loud: -7, pan: 0.15, hall: 0.3})
  ding.line(1, '. . . . . . . . a6 . . . . . . .').line(5, '. . . . . . . . . . . . . . a6 .')
  ding.line(9, '. . . . . . . . . . . . . . a6 .').line(23, '. . . . . . . . a6 . . . . . . .')
  return song
}
