/**
 * Not My Problem After Nine. The clock strikes nine, a pen is put down, and a rock'n'roll band comes through the office door.
 * Somebody knocks once more: the band stops, listens, and plays on louder.
 */
import {clap, type Instrument, kick} from '../kit/band.ts'
import {danceSong} from '../kit/danceSong.ts'
import {ring} from '../kit/dsp.ts'
import {blow, resonate} from '../kit/models.ts'
import {drum, player} from '../kit/players.ts'

/** A wall clock that takes its time seriously. */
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
/** Knuckles on a door. */
const knock: Instrument = ({dice}) =>
  resonate(blow(0.6), 0.2, [330, 1, 0.07], [610, 0.8, 0.05], [1180, 0.6, 0.03])
    .plus(dice.noise(0.03, t => ring(t, 0.012)).band(1600, 0.8), 0.6)
    .drive(1.5)

/** Twelve bars of it, and the last ones lead round again. */
const BLUES = 'C7 F7 C7 C7 F7 F7 C7 C7 G7 F7 C7 G7'
const REST = '. . . . . . . . . . . . . . . .'
const NINE = `
  . . g4 - a4 - c5 - . . c5 - eb5 - e5 - | c5 - - - a4 - - - . . . . . . . . |
  . . g4 - a4 - c5 - . . c5 - eb5 - e5 - | g5 - - - e5 - - - c5 - - - . . . . |
  . . a4 - c5 - eb5 - . . eb5 - f5 - eb5 - | c5 - - - a4 - - - . . . . . . . . |
  . . g4 - a4 - c5 - . . e5 - g5 - e5 - | c5 - - - - - - - . . . . . . . . |
  . . d5 - f5 - d5 - b4 - - - g4 - - - | . . c5 - eb5 - c5 - a4 - - - f4 - - - |
  e4 - g4 - c5 - - - eb5 - e5 - c5 - - - | . . . . b4 - d5 - f5 - - - d5 - - - `
const SHOUT = `
  g5 - g5 - g5 - e5 - g5 - - - /c6~ - - - | a5 - a5 - a5 - f5 - c5 - - - . . . . |
  g5 - g5 - g5 - e5 - g5 - - - /bb5~ - - - | . . g5 - e5 - c5 - g4 - - - . . . . |
  a5 - a5 - a5 - f5 - a5 - - - /c6~ - - - | . . a5 - f5 - eb5 - c5 - - - . . . . |
  g5 - g5 - g5 - bb5 - g5 - e5 - c5 - - - | . . . . g5 - a5 - c6 - - - g5 - - - |
  b5 - b5 - b5 - d6 - b5 - g5 - f5 - - - | a5 - a5 - a5 - c6 - a5 - f5 - eb5 - - - |
  e5 - g5 - c6 - - - /e6 - c6 - g5 - - - | b5 - - - d6 - - - f5 - - - . . . . `
const SOLO = `
  /eb5 e5 g5 - /eb5 e5 g5 - /eb5 e5 g5 - a5 - g5 - | /ab5 a5 c6 - a5 - f5 - eb5 - c5 - a4 - - - |
  c5 - eb5 e5 g5 - bb5 - a5 - g5 - e5 - - - | . . /bb5 - - - g5 - bb5 - g5 - e5 - c5 - |
  /c6 - - - - - a5 - c6 - a5 - f5 - eb5 - | /c6 - - - a5 - c6 - eb6 - c6 - a5 - f5 - |
  g5 - c6 - g5 - c6 - g5 - c6 - bb5 - g5 - | e5 - g5 - a5 - c6 - /e6 - - - - - c6 - |
  /d6 - b5 - d6 - b5 - g5 - f5 - d5 - b4 - | /c6 - a5 - c6 - a5 - f5 - eb5 - c5 - a4 - |
  g4 - c5 - eb5 e5 g5 - c6 - - - /g5 - e5 - | d5 - f5 - g5 - b5 - /d6 - - - f6 - - - `
const LAST = `
  g5 - g5 - g5 - c6 - e6 - - - /c6~ - - - | a5 - a5 - c6 - f5 - /eb6~ - - - c6 - a5 - |
  g5 - g5 - g5 - c6 - /g6~ - - - e6 - c6 - | bb5 - g5 - e5 - g5 - c6 - - - . . . . |
  a5 - a5 - a5 - c6 - f6 - - - /c6~ - - - | . . a5 - c6 - eb6 - f6 - eb6 - c6 - - - |
  g5 - c6 - e6 - g6 - e6 - c6 - g5 - - - | . . . . c6 - d6 - e6 - - - g6 - - - |
  d6 - d6 - d6 - f6 - d6 - b5 - g5 - - - | c6 - c6 - c6 - eb6 - c6 - a5 - f5 - - - |
  g5 - c6 - e6 - - - g6 - e6 - c6 - - - | b5 - d6 - f6 - - - d6 - b5 - g5 - - - `
const BOOGIE = `
  1 - 3 - 5 - 6 - 7 - 6 - 5 - 3 - | 1 - 3 - 5 - 3 - 6 - 5 - 3 - 5 - |
  1 - 1 - 3 - 5 - 6 - 7 - 6 - 5 - | 8 - 7 - 6 - 5 - 3 - 5 - 3 - 1 - |
  1 - 3 - 5 - 6 - 8 - 6 - 5 - 6 - | 1 - 1 - 3 - 3 - 5 - 6 - 5 - 3 - |
  1 - 3 - 5 - 6 - 7 - 8 - 7 - 5 - | 1 - 5 - 3 - 5 - 6 - 5 - 3 - 2 - |
  1 - 3 - 5 - 7 - 8 - 7 - 5 - 3 - | 1 - 3 - 5 - 6 - 5 - 3 - 1 - 2 - |
  1 - 3 - 5 - 6 - 7 - 6 - 5 - 8 - | 1 - - - 3 - - - 5 - 6 - 7 - 8 -`

export function play() {
  const song = danceSong('notmyproblem')
  song.chords(0, 'C7 C7 C7 G7')
  song.chords(4, BLUES)
  song.chords(16, BLUES)
  song.chords(28, 'C7 C7 F7 G7')
  song.chords(32, BLUES)
  song.chords(44, BLUES, {up: 2})
  song.chords(56, 'G7 A7 D7')

  song.kick(kick(52, 0.24), 58)
  const clock = song.part(chime, {loud: -3, pan: -0.15, hall: 0.25})
  clock
    .line(0, 'c5 . . . c5 . . . c5 . . . c5 . . .', {bars: 2})
    .line(2, 'c5 . . . . . . . . . . . . . . .')
  const tick = song.part(drum('Standard 1', 'highBlock'), {loud: -9, pan: 0.25})
  tick.line(0, '..x...i...x...i.', {bars: 3}).line(28, 'x...i...x...i...', {bars: 3})
  const snare = song.part(drum('Standard 1', 'snare'), {loud: -5, hall: 0.1})
  snare.line(3, 'o.o.oooox.x.xxxx').line(4, '....x.......x...|....x.......x.i.', {bars: 11})
  snare.line(15, '....x...x.x.xxxx').line(16, '....x..i....x...|....x.i.....x.x.', {bars: 11})
  snare.line(27, 'x...x...x.x.....').line(31, 'o.o.o.o.xxxxxxxx')
  snare.line(32, '....x.......x.i.|....x..i..i.x...', {bars: 11}).line(43, '....x.x.x.x.xxxx')
  snare.line(44, '....x..i..i.x.i.|....x.i...i.x.x.', {bars: 12}).line(56, 'x...x...x...x...')
  snare.line(57, 'x.x.x.x.xxxxxxxx')
  const ride = song.part(drum('Standard 1', 'hat'), {loud: -13, pan: 0.3})
  ride.line(4, 'x.i.x.i.x.i.x.i.', {bars: 12}).line(16, 'x.x.x.i.x.x.x.i.', {bars: 11})
  ride.line(32, 'x.i.x.x.x.i.x.x.', {bars: 12}).line(44, 'x.x.x.x.x.x.x.x.', {bars: 13})
  const hands = song.part(clap, {loud: -6, pan: 'wide', hall: 0.12})
  hands
    .line(16, '....x.......x...', {bars: 11})
    .line(44, '....x.......x...|....x.x.....x...', {bars: 12})
  const crash = song.part(drum('Standard 1', 'crash', 1.8), {loud: -12, pan: -0.3})
  for (const bar of [4, 16, 32, 44, 52, 58]) crash.line(bar, 'x...............')

  const bass = song.part(player('Acoustic Bass', {tail: 0.1}), {loud: -1, from: 'e1', duck: 0.12})
  bass.line(3, '1 - - - 3 - - - 5 - 5 - 7 - 7 -').line(4, BOOGIE)
  bass.line(16, BOOGIE.split('|').reverse().join('|'))
  bass.line(27, '1 - - - 3 - - - 5 - - - . . . .').line(31, '1 - 1 - 3 - 3 - 5 - 5 - 7 - 8 -')
  bass
    .line(32, BOOGIE.replaceAll('5 - 6 -', '5 - 8 -'))
    .line(44, BOOGIE.replaceAll('1 - 3 -', '1 1 3 -'))
  bass.line(
    56,
    '1 - . . 1 - . . 1 - . . 1 - . . | 1 - 3 - 5 - 7 - 8 - 7 - 5 - 3 - | 1! - - - - - . . . . . . . . . .',
  )
  const piano = song.part(player('Bright Grand Piano', {tail: 0.1}), {
    loud: -7,
    pan: 0.3,
    hall: 0.08,
    from: 'c4',
  })
  piano.line(4, '* . * . * . * . * . * . * . * . | * . * * . * * . * . * * . * * .', {bars: 12})
  piano.line(
    16,
    `
    . . . . . . . . . . . . . . . . | . . . . . . . . g6 e6 g6 e6 g6 e6 c6 - |
    . . . . . . . . . . . . . . . . | . . . . . . . . c6 bb5 g5 e5 c5 - . . |
    . . . . . . . . . . . . . . . . | . . . . . . . . a6 f6 a6 f6 eb6 c6 a5 - |
    . . . . . . . . . . . . . . . . | g6 - g6 - g6 - e6 - . . . . . . . . |
    . . . . . . . . . . . . . . . . | . . . . . . . . . . . . a5 c6 eb6 - |
    . . . . . . . . . . . . g5 c6 e6 - | g6 - f6 - d6 - b5 - . . . . . . . .`,
    {force: 0.9},
  )
  piano.line(32, '* . * . * . * * . * * . * . * . | * . * * . * . * * . * . * * . *', {bars: 12})
  piano.line(44, '* * . * * . * . * * . * * . * . | * . * * . * * . * . * * * . * .', {bars: 12})
  piano.line(
    56,
    '*! - . . *! - . . *! - . . *! - . . | * . * . * . * . * . * . * . * . | *! - - - - - . . . . . . . . . .',
  )
  const guitar = song.part(player('Overdrive Guitar', {tail: 0.08, waver: 12}), {
    loud: -4,
    pan: -0.1,
    hall: 0.12,
    above: 200,
  })
  guitar.line(32, SOLO)
  guitar.line(
    56,
    `${REST} | . . a5 - a5 - a5 - g5 - e5 - c#5 - a4 - | /d5! - - - - - . . . . . . . . . .`,
  )
  const strum = song.part(player('Clean Guitar', {tail: 0.05}), {loud: -10, pan: -0.45, from: 'c3'})
  strum.line(4, '. . . . * - . . . . . . * - . . | . . . . * - . . . . * . * - . .', {bars: 23})
  strum.line(32, '. . * . * - . . . . * . * - . . | . . . . * - * . . . . . * - * .', {bars: 24})

  const sax = song.part(player('Tenor Sax', {tail: 0.1, waver: 16}), {
    loud: -3,
    pan: 0.08,
    hall: 0.13,
  })
  sax.line(4, NINE).line(16, SHOUT, {up: -12}).line(44, LAST, {up: -10})
  sax.line(
    56,
    'b4 - - - d5 - - - f5 - - - g5 - - - | . . . . . . . . . . . . . . . . | /f#5! - - - - - . . . . . . . . . .',
  )
  const second = song.part(player('Trumpet', {tail: 0.1, waver: 10}), {
    loud: -5,
    pan: -0.2,
    hall: 0.15,
  })
  second.line(16, SHOUT).line(44, LAST, {up: 2})
  const low = song.part(player('Baritone Sax', {tail: 0.08}), {loud: -7, pan: 0.4, from: 'c2'})
  low.line(4, '. . . . . . . . . . . . 5 - 6 - | 8! - . . . . . . . . . . . . . .', {bars: 11})
  low.line(16, '1 - . . . . 1 - . . . . 5 - 6 - | 8 - . . . . 5 - 3 - . . . . . .', {bars: 11})
  low.line(32, '1! - - - - - . . . . . . . . . . | . . . . . . . . 5! - 6 - 5 - . .', {bars: 12})
  low.line(44, '1 - 1 - . . 3 - 5 - . . 6 - 5 - | 8 - 8 - . . 6 - 5 - . . 3 - 1 -', {bars: 12})

  // Once more, at the door. "After nine?"
  const door = song.part(knock, {loud: -2, pan: 0.35, hall: 0.14})
  door.line(28, 'x . x . x . . . . . . . . . . .').line(30, 'x . x x x . . . . . . . . . . .')
  sax.line(28, '. . . . . . . . . . . . . . . . | . . g4 - a4 - c5 - /eb5~ - - - . . . .')
  sax.line(31, 'd5 - - - f5 - - - g5 - - - /b5 - - -')
  clock.line(58, '. . . . . . . . d5 . . . . . . .')
  return song
}
