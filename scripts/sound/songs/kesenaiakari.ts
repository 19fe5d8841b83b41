/**
 * 消せない灯り. Somebody goes round the house and switches off the lights: click, and the band is gone. One lamp stays on, a
 * celesta that nobody can put out. In the end the violin stops trying, and everyone comes back into the room.
 */
import {type Instrument, kick, snap} from '../kit/band.ts'
import {danceSong} from '../kit/danceSong.ts'
import {ring} from '../kit/dsp.ts'
import {blow, resonate} from '../kit/models.ts'
import {drum, player} from '../kit/players.ts'

/** A light switch, of the kind that old houses have. */
const click: Instrument = ({dice}) =>
  resonate(blow(0.5), 0.12, [640, 0.9, 0.03], [1850, 0.8, 0.02], [3300, 0.5, 0.012])
    .plus(dice.noise(0.03, t => ring(t, 0.015)).high(1800), 0.6)
    .drive(1.5)

const VERSE = 'Am9 Fmaj7 C Em7 Am9 Dm9 Fmaj7 E7'
const RISE = 'Dm7 Em7 Fmaj7 Gsus4,G7'
const CHORUS = 'Fmaj7 G7 Em7 Am7 Dm7 G7 Cmaj7 E7'
const LAMP = `
  e5 - - - b5 - - - a5 - - - e5 - - - | c5 - - - g5 - - - e5 - - - - - - - |
  e5 - - - g5 - - - c6 - - - g5 - - - | b5 - - - g5 - - - d5 - - - - - - - |
  e5 - - - b5 - - - c6 - - - b5 - - - | a5 - - - f5 - - - e5 - - - d5 - - - |
  c5 - - - e5 - - - a5 - - - g5 - - - | g#5 - - - - - - - b5 - - - - - - - `
const STORY = `
  . . e4 - a4 - - b4 c5 - - - b4 - a4 - | g4 - - - e4 - - - - - - - . . . . |
  . . e4 - g4 - - a4 g4 - - - e4 - d4 - | e4 - - - - - - - . . . . . . g4 b4 |
  c5 - - - b4 - a4 - b4 - - - a4 - e4 - | f4 - - - a4 - - - e4 - - - d4 - - - |
  c4 - - - e4 - a4 - c5 - - - b4 - a4 - | b4 - - - g#4 - - - - - - - . . . . `
const HOOK = `
  c5 - - - a5 - - - - - g5 - a5 - g5 - | d5 - - - b5 - - - - - a5 - g5 - - - |
  b4 - - - g5 - - - - - f#5 - g5 - b5 - | a5 - - - - - e5 - c5 - - - . . . . |
  d5 - - - f5 - a5 - c6 - - - b5 - a5 - | b5 - - - g5 - - - f5 - - - d5 - - - |
  e5 - - - - - g5 - b5 - - - a5 - g5 - | g#5 - - - - - - - b5 - - - . . . . `
const SECOND_HOOK = `
  c5 - - - a5 - - - c6 - - - b5 - a5 - | b5 - - - - - d6 - b5 - - - g5 - - - |
  b4 - - - g5 - - - b5 - - - d6 - b5 - | c6 - - - - - a5 - e5 - - - . . e5 - |
  f5 - - - a5 - - - c6 - - - d6 - c6 - | b5 - - - - - g5 - d6 - - - b5 - - - |
  e6 - - - - - d6 - b5 - - - g5 - - - | e5 - - - g#5 - - - b5 - - - d6 - - - `
const LAST_HOOK = `
  c6 - - - a5 - - - e6 - - - d6 - c6 - | d6 - - - - - b5 - g5 - - - a5 - b5 - |
  g5 - - - b5 - - - e6 - - - d6 - b5 - | c6 - - - - - b5 - a5 - - - e5 - - - |
  d5 - f5 - a5 - - - d6 - - - c6 - a5 - | g5 - b5 - d6 - - - f6 - - - d6 - - - |
  e6 - - - - - b5 - g5 - - - b5 - d6 - | b5 - - - g#5 - - - e5 - - - g#5 - b5 - |
  a5 - - - c6 - - - e6 - - - - - d6 c6 | b5 - - - d6 - - - g6 - - - - - d6 - |
  e6 - - - - - b5 - g5 - - - e5 - - - | a5 - - - - - - - c6 - - - e6 - - - `

export function play() {
  const song = danceSong('kesenaiakari', {swing: 0.56})
  song.chords(0, 'Am9 Fmaj7 Am9 E7')
  song.chords(4, VERSE)
  song.chords(12, RISE)
  song.chords(16, CHORUS)
  song.chords(24, 'Am9 Fmaj7')
  song.chords(26, VERSE)
  song.chords(34, RISE)
  song.chords(38, CHORUS)
  song.chords(46, 'Fmaj7 Em7 Dm7 Cmaj7 Bm7b5 E7 Am7 A7')
  song.chords(54, 'Dm9 Dm9 Fmaj7 E7')
  song.chords(58, `${CHORUS} Fmaj7 G7 Em7 Am7`, {up: 2})
  song.chords(70, 'Dm7 G7 Cmaj7 Am7 Dm7 G7', {up: 2})
  song.chords(76, 'Fmaj7 Fm6 Cmaj7 Cmaj7', {up: 2})
  song.chords(80, 'Cmaj9', {up: 2})

  song.kick(kick(), 80)
  const fingers = song.part(snap, {loud: -8, pan: -0.2, hall: 0.25})
  fingers.line(4, '....x.......x...', {bars: 12}).line(26, '....x.......x...', {bars: 12})
  const snare = song.part(drum('Standard 1', 'snare'), {loud: -7, hall: 0.18, late: 0.008})
  snare.line(15, '....i.......ooxx').line(16, '....x..i.i..x..i|....x..i.i..x.io', {bars: 7})
  snare.line(37, '....o...x.x.xoxx').line(38, '....x..i.i..x.oi|....x.i..i..x.io', {bars: 7})
  snare.line(57, '....o...x.xoxxxx').line(58, '....x..i.io.x..i|....x.i..i.ix.io', {bars: 17})
  snare.line(75, '....x...x...xx..')
  const rim = song.part(drum('Jazz', 'rim'), {loud: -11, pan: 0.3, hall: 0.2})
  rim
    .line(8, 'x..x..x...x..x..', {bars: 8})
    .line(26, 'x..x..x...x..x..|..x..x..x..x....', {bars: 12})
  rim.line(46, 'x.....x...x.....', {bars: 8})
  const hat = song.part(drum('Standard 1', 'hat'), {loud: -16, pan: 0.3})
  hat.line(16, 'o.ixo.i.o.ixo.ii', {bars: 7}).line(38, 'oiixoiixoiixoiii', {bars: 7})
  hat.line(58, 'oiixoiixoiixoiii', {bars: 17})
  const shaker = song.part(drum('Standard 1', 'cabasa'), {loud: -18, pan: -0.4})
  shaker.line(26, 'i.x.i.x.i.x.i.x.', {bars: 19}).line(50, 'i.x.i.x.i.x.i.x.', {bars: 26})
  const ride = song.part(drum('Jazz', 'ride', 1.6), {loud: -15, pan: 0.4})
  ride.line(46, 'x...o...x...o..o', {bars: 8})
  const crash = song.part(drum('Standard 1', 'crash', 2.4), {loud: -14, pan: -0.3, hall: 0.2})
  for (const bar of [16, 38, 58, 66, 70]) crash.line(bar, 'x...............')

  const bass = song.part(player('Fretless Bass', {tail: 0.2}), {loud: -3, from: 'e1', duck: 0.3})
  bass.line(
    4,
    `
    1 - - - - - - - - - 5 - 8 - 7 - | 1 - - - - - - - 5 - - - 3 - 2 - |
    1 - - - - - - - - - 5 - 3 - - - | 1 - - - - - - - 3 - - - 5 - - - |
    1 - - - - - 5 - 8 - - - 5 - 3 - | 1 - - - - - 5 - 3 - - - 2 - - - |
    1 - - - - - 5 - 8 - - - 7 - 5 - | 1 - - - - - - - 3 - - - 5 - 7 - `,
  )
  bass.line(
    12,
    '1 - - - 1 - 5 - 1 - - - 5 - 3 - | 1 - - - 1 - 3 - 5 - - - 7 - 5 - | 1 - - - 1 - 5 - 8 - - - 7 - 5 - | 1 - 1 - 1 - 5 - 1 - 3 - 5 - 7 -',
  )
  bass.line(
    16,
    `
    1 - - 1 - - 8 - 5 - - 3 - - 5 - | 1 - - 1 - - 8 - 5 - - 6 - - 7 - |
    1 - - 1 - - 8 - 7 - - 5 - - 3 - | 1 - - 1 - - 5 - 8 - - 7 - - 5 - |
    1 - - 1 - - 8 - 5 - - 3 - - 2 - | 1 - - 1 - - 3 - 5 - - 7 - - 5 - |
    1 - - 1 - - 8 - 7 - - 5 - - 3 - | 1 - - - - - - - . . . . . . . . `,
  )
  bass.line(
    26,
    `
    1 - - - - - 1 - 5 - - - 8 - 5 - | 1 - - - - - 1 - 3 - - - 5 - 6 - |
    1 - - - - - 1 - 5 - - - 3 - 2 - | 1 - - - - - 1 - 7 - - - 5 - 3 - |
    1 - - - 5 - 8 - - - 5 - 7 - 5 - | 1 - - - 5 - 8 - - - 7 - 5 - 3 - |
    1 - - - 5 - 8 - - - 5 - 6 - 5 - | 1 - - - 3 - 5 - - - 7 - 8 - 7 - `,
  )
  bass.line(
    34,
    '1 - - 1 - - 5 - 8 - - 5 - - 3 - | 1 - - 1 - - 5 - 7 - - 5 - - 3 - | 1 - - 1 - - 5 - 8 - - 7 - - 6 - | 1 - 1 - 5 - 1 - 1 - 3 - 5 - 7 -',
  )
  bass.line(
    38,
    `
    1 - - 1 8 - - 5 - - 1 - 3 - 5 - | 1 - - 1 8 - - 5 - - 6 - 5 - 7 - |
    1 - - 1 8 - - 7 - - 5 - 3 - 2 - | 1 - - 1 8 - - 5 - - 7 - 8 - 5 - |
    1 - - 1 8 - - 5 - - 3 - 2 - 3 - | 1 - - 1 5 - - 3 - - 5 - 7 - 8 - |
    1 - - 1 8 - - 7 - - 5 - 6 - 3 - | 1 - - - - - - - . . . . . . . . `,
  )
  bass.line(
    50,
    '1 - - - - - - - 5 - - - - - - - | 1 - - - - - - - 3 - - - 5 - - - | 1 - - - - - - - 5 - - - 8 - - - | 1 - - - - - - - 3 - - - 5 - - -',
  )
  bass.line(
    54,
    '1 - - - - - 5 - 8 - - - 5 - 3 - | 1 - - - - - 5 - 3 - - - 2 - - - | 1 - - - - - 5 - 8 - - - 7 - 5 - | 1 - - - 1 - - - 1 - 3 - 5 - 7 -',
  )
  bass.line(
    58,
    `
    1 - - 1 8 - 5 - 1 - - 8 - 5 3 - | 1 - - 1 8 - 5 - 6 - - 5 - 7 8 - |
    1 - - 1 8 - 7 - 5 - - 3 - 5 3 - | 1 - - 1 8 - 5 - 7 - - 8 - 7 5 - |
    1 - - 1 8 - 5 - 3 - - 5 - 3 2 - | 1 - - 1 5 - 3 - 5 - - 7 - 8 7 - |
    1 - - 1 8 - 7 - 5 - - 6 - 5 3 - | 1 - - 3 5 - 3 - 5 - - 7 - 5 8 - `,
    {bars: 18},
  )
  bass.line(
    76,
    '1 - - - - - - - 5 - - - 8 - - - | 1 - - - - - - - 5 - - - 3 - - - | 1 - - - - - - - 5 - - - 6 - - - | 1 - - - - - - - - - - - - - - - | 1 - - - - - - - - - - - . . . .',
  )
  const piano = song.part(player('Tine Electric Piano', {tail: 0.4}), {
    loud: -8,
    pan: -0.25,
    hall: 0.15,
    from: 'e3',
    pedal: true,
    strum: 0.012,
  })
  piano.line(4, '* - - - - - - - . . . . * - - - | . . . . * - - - . . * - - - . . ', {bars: 12})
  piano.line(16, '* - - - . . * - - - . . * - - - | . . * - - - . . * - . . * - . . ', {bars: 7})
  piano.line(26, '* - - - . . * - - - - - . . * - | . . * - - - - - . . * - . . . . ', {bars: 12})
  piano.line(38, '* - . . * - * - . . * - * - . . | . . * - . . * - * - . . . . * - ', {bars: 7})
  piano.line(54, '* - - - - - - - - - - - * - - - ', {bars: 4})
  piano.line(58, '* - . . * - * - . . * - * - . . | . . * - . . * - * - . . . . * - ', {bars: 18})
  piano.line(76, '* - - - - - - - - - - - . . . . ', {bars: 3})
  const guitar = song.part(player('Nylon String Guitar', {tail: 0.3}), {
    loud: -9,
    pan: 0.35,
    hall: 0.15,
    from: 'a3',
  })
  guitar.line(
    26,
    '1 . 5 . 8 . 10 . 8 . 5 . 8 . 5 . | 1 . 5 . 8 . 9 . 10 . 8 . 5 . 3 . | 1 . 5 . 10 . 8 . 5 . 8 . 12 . 10 . | 1 . 3 . 5 . 8 . 10 . 8 . 7 . 5 . ',
    {bars: 12},
  )
  guitar.line(
    46,
    `
    1 - 5 - 8 - 10 - 12 - 10 - 8 - 5 - | 1 - 5 - 8 - 10 - 14 - 12 - 10 - 8 - |
    1 - 5 - 8 - 10 - 12 - 10 - 8 - 3 - | 1 - 3 - 5 - 8 - 10 - 8 - 7 - 5 - |
    1 - 3 - 5 - 8 - 10 - 12 - 10 - 8 - | 1 - 3 - 5 - 8 - 9 - 8 - 5 - 3 - |
    1 - 5 - 8 - 10 - 8 - 7 - 5 - 3 - | 1 - 3 - 5 - 7 - 8 - 10 - 12 - 14 - `,
  )

  // The lamp
  const lamp = song.part(player('Celesta', {tail: 1.2}), {
    loud: -5,
    pan: 0.15,
    hall: 0.3,
    echo: 0.15,
  })
  lamp
    .line(0, LAMP.split('|').slice(0, 2).join('|'))
    .line(2, 'e5 - - - b5 - - - a5 - - - c6 - - - | b5 - - - g#5 - - - - - - - . . . . ')
  lamp
    .line(9, '. . . . . . . . . . e5 - f5 - a5 - ')
    .line(11, '. . . . . . . . e5 - g#5 - b5 - e6 - ')
  lamp.line(
    23,
    '. . . . . . . . e6 - - - b5 - - - | e5 - - - b5 - - - a5 - - - e5 - - - | c5 - - - g5 - - - e5 - - - - - - - ',
  )
  lamp.line(26, LAMP, {up: 12, force: 0.55})
  lamp.line(
    45,
    '. . . . . . . . e6 - - - g#5 - - - | a5 - - - e6 - - - c6 - - - a5 - - - | g5 - - - d6 - - - b5 - - - g5 - - - ',
  )
  lamp.line(48, 'f5 - - - c6 - - - a5 - - - f5 - - - | e5 - - - b5 - - - g5 - - - e5 - - - ')
  lamp.line(66, '. . . . c6 - e6 - a6 - - - . . . . | . . . . d6 - g6 - b6 - - - . . . . ', {up: 2})
  lamp.line(
    76,
    `
    c6 - - - g6 - - - e6 - - - c6 - - - | ab5 - - - f6 - - - d6 - - - c6 - - - |
    b5 - - - g6 - - - e6 - - - b5 - - - | e5 - - - g5 - - - b5 - - - d6 - - - | . . . . e6 - - - - - - - . . . . `,
    {up: 2},
  )

  const clarinet = song.part(player('Clarinet', {tail: 0.2, waver: 18}), {
    loud: -4,
    pan: -0.1,
    hall: 0.25,
    late: 0.012,
  })
  clarinet.line(4, STORY)
  const violin = song.part(player('Violin', {tail: 0.25, waver: 22}), {
    loud: -3,
    hall: 0.25,
    late: 0.01,
  })
  violin.line(
    12,
    'f4 - - - a4 - - - c5 - - - d5 - - - | e5 - - - - - b4 - g4 - - - b4 - - - | c5 - - - a4 - - - e5 - - - - - - - | d5 - - - c5 - - - b4 - - - d5 - - - ',
  )
  violin.line(16, HOOK)
  violin.line(
    34,
    'a4 - - - d5 - - - f5 - - - e5 - d5 - | b4 - - - e5 - - - g5 - - - - - - - | a5 - - - e5 - - - c5 - - - e5 - - - | d5 - - - g5 - - - b5 - - - d6 - - - ',
  )
  violin.line(38, SECOND_HOOK).line(58, LAST_HOOK, {up: 2})
  violin.line(
    70,
    `
    a5 - - - f5 - - - d5 - - - f5 - a5 - | b5 - - - d6 - - - f6 - - - d6 - b5 - |
    e6 - - - b5 - - - g5 - - - b5 - - - | c6 - - - a5 - - - e5 - - - g5 - a5 - |
    f5 - a5 - d6 - - - c6 - - - a5 - - - | g5 - - - b5 - - - d6 - - - - - - - | c6 - - - - - - - . . . . . . . . `,
    {up: 2},
  )
  const cello = song.part(player('Cello', {tail: 0.25, waver: 18}), {
    loud: -5,
    pan: 0.2,
    hall: 0.25,
  })
  cello.line(26, STORY, {force: 0.75})
  cello.line(
    50,
    `
    d4 - - - f4 - - - a4 - - - b4 - - - | g#4 - - - - - - - b4 - - - d5 - - - |
    c5 - - - - - b4 - a4 - - - e4 - - - | g4 - - - - - - - c#5 - - - e5 - - - |
    d5 - - - - - - - f5 - - - e5 - d5 - | e5 - - - a4 - - - f4 - - - a4 - - - |
    c5 - - - - - - - e5 - - - d5 - c5 - | b4 - - - - - - - g#4 - - - b4 - - - `,
  )
  cello.line(
    58,
    `
    a3 - - - - - - - c4 - - - e4 - - - | b3 - - - - - - - d4 - - - g4 - - - |
    g3 - - - - - - - b3 - - - d4 - - - | c4 - - - - - - - e4 - - - - - - - |
    f3 - - - a3 - - - d4 - - - - - - - | g3 - - - b3 - - - f4 - - - d4 - - - |
    e4 - - - - - - - b3 - - - g3 - - - | g#3 - - - - - - - b3 - - - e4 - - - `,
    {bars: 12, up: 2},
  )
  cello.line(
    70,
    `
    f3 - - - - - - - a3 - - - d4 - - - | g3 - - - - - - - b3 - - - f4 - - - |
    e4 - - - - - - - b3 - - - g3 - - - | a3 - - - - - - - c4 - - - e4 - - - |
    d4 - - - f4 - - - a3 - - - c4 - - - | b3 - - - - - - - d4 - - - g4 - - - `,
    {up: 2},
  )
  const strings = song.part(player('Strings Slow', {tail: 0.5}), {
    loud: -12,
    pan: 'wide',
    hall: 0.35,
    from: 'a3',
  })
  strings
    .line(16, '* - - - - - - - - - - - - - - - ', {bars: 7})
    .line(38, '* - - - - - - - - - - - - - - - ', {bars: 7})
  strings.line(54, '* - - - - - - - - - - - - - - - ', {bars: 26}).fade(54, 4, 3).fade(74, 6, -8)

  const hand = song.part(click, {loud: -5, pan: -0.4, hall: 0.12, exact: true})
  hand.line(23, '. . . . . . . . x . . . . . . . ').line(24, '. . . . . . . . . . . . x . x . ')
  hand
    .line(45, '. . . . . . . . x . . . . . . . ')
    .line(46, '. . . . . . . . . . . . x . . . | . . . . x . x . . . . . x x x . ')
  hand.line(79, '. . . . . . . . . . . . x . . . ')
  return song
}
