/**
 * ムカムカだけど. "Muka muka": two growls, and two more, from everything that is low and loud. "Dakedo": but, and at once it
 * is all ukulele and sugar. Neither lets the other finish. In the end they growl in thirds, and get on.
 */
import {clap, type Instrument, kick, voice} from '../kit/band.ts'
import {danceSong} from '../kit/danceSong.ts'
import {make, ring} from '../kit/dsp.ts'
import {drum, player} from '../kit/players.ts'

/** Steam from both ears. */
const steam: Instrument = ({seconds, dice}) =>
  make(seconds, t => dice.between(-1, 1) * Math.min(1, t / 0.04) * ring(t, seconds * 2)).band(
    3900,
    0.7,
  )

const ANGRY = 'E5 G5 A5 E5 E5 G5 C5 D5'
const SWEET = 'G D Em C'
const CHORUS = 'G D Em C G D C D'
const GROWL = `
  e2 - e2 . g2 - g2 . e2 - e2 . bb2 - a2 . | g2 - g2 . bb2 - bb2 . g2 - g2 . d3 - c3 . |
  a2 - a2 . c3 - c3 . a2 - a2 . eb3 - d3 . | e2 - e2 . g2 - g2 . b2 - a2 - g2 - e2 - |
  e2 - e2 . g2 - g2 . e2 . e2 g2 . bb2 a2 . | g2 - g2 . bb2 - bb2 . d3 . c3 bb2 . g2 f2 . |
  c3 - c3 . eb3 - eb3 . c3 . bb2 g2 . c3 - . | d3 - d3 . f3 - f3 . d3! - . d3! - . d3! -`
const TUNE = `
  . . b5 - d6 - b5 - g5 - - - a5 - b5 - | a5 - - - f#5 - - - d5 - - - . . . . |
  . . g5 - b5 - g5 - e5 - - - f#5 - g5 - | e5 - - - g5 - - - c6 - - - b5 - a5 - |
  . . b5 - d6 - g6 - d6 - - - b5 - d6 - | c6 - b5 - a5 - - - f#5 - a5 - d6 - - - |
  e6 - - - d6 - c6 - g5 - - - c6 - e6 - | d6 - - - a5 - - - f#5 - - - . . . .`
const LAST_TUNE = `
  . . b5 - d6 - g6 - d6 - - - e6 - d6 - | c6 - - - a5 - - - d6 - - - f#5 - a5 - |
  b5 - - - g5 - b5 - e6 - - - d6 - b5 - | c6 - e6 - g6 - e6 - c6 - - - b5 - a5 - |
  g5 - b5 - d6 - g6 - /b6 - - - a6 - g6 - | f#6 - - - d6 - - - a5 - - - d6 - f#6 - |
  g6 - e6 - c6 - g5 - e6 - - - d6 - c6 - | d6 - - - f#6 - - - a6 - - - - - . . |
  g6 - - - d6 - b5 - g5 - - - b5 - d6 - | f#6 - - - d6 - a5 - f#5 - - - a5 - d6 - |
  e6 - - - g6 - e6 - c6 - - - d6 - e6 - | f#6! - . d6! - . a5! - . d6! - f#6 a6! - - -`

export function play() {
  const song = danceSong('mukamuka')
  song.chords(0, 'E5')
  song.chords(1, ANGRY)
  song.chords(9, `${SWEET} ${SWEET}`)
  song.chords(17, 'E5 G5 A5 B5')
  song.chords(21, CHORUS)
  song.chords(29, ANGRY)
  song.chords(37, 'Cmaj7 Bm7 Am7 D7')
  song.chords(41, 'E5 E5 F5 F5 E5 E5 B5 B5')
  song.chords(49, `${CHORUS} C D Em,D C,D`, {up: 2})
  song.chords(61, 'F#5 A5 B5 E5,F#5')
  song.chords(65, 'F#5')

  song.kick(kick(), 65)
  const snare = song.part(drum('Power', 'snare'), {loud: -4, hall: 0.1})
  snare.line(0, '........oooxoxxx').line(1, '....x..i.i..x..i|....x.oi.i..x.io', {bars: 7})
  snare.line(8, 'x..x..x..x..xxxx').line(16, '............xxxx')
  snare.line(17, 'xiioxiioxiioxiio|xiioxiioxioixxox', {bars: 3}).line(20, 'xxxxxxxxxxxxx...')
  snare.line(21, '....x..i....x...|....x..i.i..x.io', {bars: 7}).line(28, '....x...x.xxxxxx')
  snare.line(29, '....x..i.i..x..i|....x.oi.i..x.io', {bars: 7}).line(36, 'x..x..x..x..x...')
  snare
    .line(41, 'x.......x.......|x.......x...x...', {bars: 4})
    .line(45, 'x...x...x...x...|x.x.x.x.x.x.x.x.')
  snare.line(47, 'xoxoxoxoxoxoxoxo|xxxxxxxxxxxxxxxx')
  snare.line(49, '....x..i.io.x..i|....x..i.i.ix.io', {bars: 11}).line(60, 'x..x..x.x..xxxxx')
  snare.line(61, '....x.oi.i.ox..i|....x.oi.i..xxio', {bars: 3}).line(64, 'x..x..x..x..xxxx')
  const hat = song.part(drum('Standard 1', 'hat'), {loud: -13, pan: 0.3})
  hat.line(9, 'o.i.x.i.o.i.x.i.', {bars: 7}).line(21, 'x.oix.oix.oix.oi', {bars: 8})
  hat.line(37, 'o.i.x.i.o.i.x.i.', {bars: 4}).line(49, 'xioixioixioixioi', {bars: 12})
  const china = song.part(drum('Standard 1', 'china', 0.5), {loud: -12, pan: -0.35})
  china.line(1, 'x...x...x...x...', {bars: 8}).line(29, 'x...x...x...x...', {bars: 8})
  china.line(61, 'x...x...x...x...', {bars: 4})
  const crash = song.part(drum('Standard 1', 'crash', 1.8), {loud: -11, pan: 0.3})
  for (const bar of [1, 5, 17, 21, 29, 33, 49, 57, 61, 65]) crash.line(bar, 'x...............')
  const hands = song.part(clap, {loud: -5, pan: 'wide', hall: 0.12})
  hands
    .line(9, '....x.......x...', {bars: 7})
    .line(21, '....x.......x...|....x.......x.x.', {bars: 8})
  hands
    .line(37, '....x.......x...', {bars: 4})
    .line(49, '....x.......x...|....x...x...x...', {bars: 12})

  // Muka muka
  const bass = song.part(player('Picked Bass', {tail: 0.06}), {loud: -2, from: 'e1', duck: 0.2})
  const sax = song.part(player('Baritone Sax', {tail: 0.06}), {loud: -3, pan: -0.2, hall: 0.08})
  const fuzz = song.part(player('Distortion Guitar', {tail: 0.06}), {
    loud: -8,
    pan: 'wide',
    above: 160,
    from: 'e3',
  })
  bass.line(0, '. . . . . . . . . . . . 1 . 3 5')
  for (const bar of [1, 29]) {
    bass.line(bar, GROWL, {up: -12})
    sax.line(bar, GROWL)
  }
  fuzz.line(
    1,
    `
    * - * . * - * . * - * . . . . . | * - * . * - * . * - * . . . * . |
    * - * . * - * . * - * . . . . . | * - * . * - * . * - - - * - * - |
    * - * . * - * . * . * * . * - . | * - * . * - * . * . * * . * * . |
    * - * . * - * . * . * * . * - . | * - * . * - * . *! - . *! - . *! -`,
  )
  fuzz.line(17, '* . * . * . * . * . * . * . * * | * . * . * . * . * . * * * . * *', {bars: 3})
  fuzz.line(20, '* . * . * . * . *! - - - - . . .')
  fuzz.line(
    29,
    `
    * - * . * - * . * * . * * . * . | * - * . * - * . * . * . * * * . |
    * - * . * - * . * * . * * . * . | * - * . * - * . * - - * - - * - |
    * - * . * - * . * . . * . * * . | * - * . * - * . * . * * . * . * |
    * - * . * - * . * . . * . * * . | *! - . *! - . *! - *! - - - . . . .`,
  )
  fuzz.line(41, '*! - - - . . . . *! - - - . . . . | *! - - - . . . . *! - . *! - . . .', {bars: 4})
  fuzz
    .line(45, '* - * - * - * - * - * - * - * -', {bars: 2})
    .line(47, '* * * * * * * * * * * * * * * *', {bars: 2})
  fuzz.line(49, '* - - - - - * - * - - - * - * - | * - - - - - * - * - * - - - * -', {bars: 12})
  fuzz.line(61, '* - * . * - * . * . * * . * - . | * - * . * - * . * . * . * * * .', {bars: 4})
  fuzz.line(65, '*! - - - - - - - . . . . . . . .')
  sax.line(
    17,
    'e3! - e3! . g3! - g3! . . . . . . . . . | g3! - g3! . bb3! - bb3! . . . . . . . . . | a3! - a3! . c4! - c4! . . . . . . . . .',
  )
  bass
    .line(17, '1 1 1 1 1 1 1 1 1 1 1 1 1 1 1 1', {bars: 3})
    .line(20, '1 1 1 1 1 1 1 1 1! - - - . . . .')
  bass.line(41, '1! - - - . . . . 1! - - - . . . .', {bars: 4})
  bass
    .line(45, '1 . 1 . 1 . 1 . 1 . 1 . 1 . 1 .', {bars: 2})
    .line(47, '1 1 1 1 1 1 1 1 1 1 1 1 1 1 1 1', {bars: 2})
  sax.line(41, '. . . . e2! - e2! . . . . . g2! - g2! . | . . . . e2! - e2! . . . . . . . . .')
  sax.line(43, '. . . . f2! - f2! . . . . . ab2! - ab2! . | . . . . f2! - f2! . . . . . . . . .')
  sax.line(
    61,
    `
    f#2! - f#2! . a2! - a2! . f#2 - f#2 . c3 - b2 . | a2! - a2! . c3! - c3! . a2 - a2 . e3 - d3 . |
    b2! - b2! . d3! - d3! . b2 . b2 d3 . f3 e3 . | e3! - . e3! - . e3! - f#3! - . f#3! - . f#3! - | f#2! - - - - - - - . . . . . . . .`,
  )
  bass.line(61, '1 - 1 . 3 - 3 . 1 - 1 . 5 - 4 . | 1 - 1 . 3 - 3 . 1 . 1 3 . 5 4 .', {bars: 4})
  bass.line(65, '1! - - - - - - - . . . . . . . .')
  const gang = song.part(voice('o', 'a', 0.55), {loud: -7, pan: 'wide', hall: 0.2})
  gang.line(1, 'e3 - e3 . g3 - g3 . . . . . . . . .').line(5, 'e3 - e3 . g3 - g3 . . . . . . . . .')
  gang.line(17, '. . . . . . . . e3 - e3 . g3 - g3 . | . . . . . . . . g3 - g3 . bb3 - bb3 .')
  gang
    .line(29, 'e3 - e3 . g3 - g3 . . . . . . . . .')
    .line(33, 'e3 - e3 . g3 - g3 . . . . . . . . .')
  gang.line(61, 'f#3 - f#3 . a3 - a3 . . . . . . . . . | a3 - a3 . c4 - c4 . . . . . . . . .')
  gang.line(65, 'f#3 - - - . . . . . . . . . . . .')

  // Dakedo …
  const ukulele = song.part(player('Ukulele', {tail: 0.15}), {
    loud: -7,
    pan: -0.35,
    hall: 0.08,
    from: 'd4',
    strum: 0.012,
  })
  ukulele.line(9, '* - . * . * * - . * . * * - * . | * - . * . * * - . * * . * . * *', {bars: 8})
  ukulele.line(21, '* - . * . * * - . * . * * - * . | * - . * . * * - . * * . * . * *', {bars: 8})
  ukulele.line(37, '* - - - . * . * * - . * . * * .', {bars: 4})
  ukulele.line(49, '* - . * . * * - . * . * * - * . | * - . * . * * - . * * . * . * *', {bars: 12})
  const round = song.part(player('Acoustic Bass', {tail: 0.12}), {loud: -2, from: 'e1'})
  round.line(
    9,
    `
    1 - - . 5 - - . 8 - - . 5 - 3 - | 1 - - . 5 - - . 3 - - . 5 - 6 - |
    1 - - . 5 - - . 8 - - . 7 - 5 - | 1 - - . 5 - - . 6 - - . 5 - 2 - |
    1 - - . 5 - 3 - 8 - - . 5 - 3 - | 1 - - . 3 - 5 - 8 - - . 6 - 5 - |
    1 - - . 5 - 3 - 8 - - . 7 - 5 - | 1 - - . 5 - - . . . . . . . . .`,
  )
  round.line(
    21,
    `
    1 - 1 . 5 - 8 . 1 - 1 . 5 - 3 . | 1 - 1 . 5 - 8 . 3 - 3 . 5 - 6 . |
    1 - 1 . 5 - 8 . 7 - 5 . 3 - 2 . | 1 - 1 . 5 - 8 . 6 - 5 . 3 - 5 . |
    1 - 1 . 3 - 5 . 8 - 5 . 3 - 5 . | 1 - 1 . 3 - 5 . 8 - 6 . 5 - 3 . |
    1 - 1 . 5 - 8 . 5 - 6 . 8 - 5 . | 1 - 1 . 3 - 3 . 5 - 5 . 7 - 8 .`,
  )
  round.line(37, '1 - - - . . 5 - 8 - - - 5 - 3 - | 1 - - - . . 5 - 3 - - - 5 - 7 -', {bars: 4})
  round.line(49, '1 - 1 8 . 1 5 - 1 - 1 8 . 5 3 - | 1 - 1 8 . 1 5 - 3 - 5 8 . 6 5 -', {bars: 12})
  const glass = song.part(player('Glockenspiel', {tail: 0.6}), {loud: -7, pan: 0.4, hall: 0.2})
  glass.line(8, '. . . . . . . . . . . . . . . . | g6 . b6 . d7 . b6 . . . . . . . . .')
  glass.line(13, '. . . . . . . . . . g6 . a6 . b6 . | . . . . . . . . . . f#6 . a6 . d7 .')
  glass.line(21, '. . . . . . . . g6 . . . d6 . . . | . . . . . . . . f#6 . . . a6 . . .', {
    bars: 6,
  })
  glass.line(49, '. . . . . . . . a6 . . . e6 . . . | . . . . . . . . g#6 . . . b6 . . .', {
    bars: 10,
  })
  const mandolin = song.part(player('Mandolin', {tail: 0.15}), {loud: -3, pan: 0.1, hall: 0.12})
  mandolin.line(
    9,
    `
    . . . . . . . . . . b4 - d5 - g5 - | f#5 - - - d5 - - - a4 - - - . . . . |
    . . . . . . . . . . g4 - b4 - e5 - | d5 - c5 - - - g4 - e4 - - - . . . . |
    . . b4 - d5 - g5 - b5 - - - a5 - g5 - | f#5 - a5 - d6 - - - - - a5 - f#5 - d5 - |
    e5 - g5 - b5 - - - - - g5 - e5 - g5 - | c6 - - - . . . . . . . . . . . .`,
  )
  mandolin.line(
    37,
    `
    . . e5 - g5 - b5 - - - a5 - g5 - e5 - | . . d5 - f#5 - a5 - - - g5 - f#5 - d5 - |
    . . c5 - e5 - g5 - - - f#5 - e5 - c5 - | d5 - - - f#5 - - - a5 - - - . . . .`,
  )
  const flute = song.part(player('Ocarina', {tail: 0.12, waver: 16}), {
    loud: -3,
    hall: 0.18,
    echo: 0.08,
  })
  flute.line(21, TUNE).line(49, LAST_TUNE, {up: 2})
  const strings = song.part(player('Strings Fast', {tail: 0.15}), {
    loud: -8,
    pan: 'wide',
    hall: 0.25,
    from: 'g4',
  })
  strings.line(
    49,
    `
    5 - - - - - - - 3 - - - 5 - 6 - | 8 - - - - - - - 6 - - - 5 - - - |
    3 - - - - - - - 5 - - - 7 - 8 - | 10 - - - - - - - 8 - - - 6 - 5 -`,
    {bars: 12},
  )
  const ears = song.part(steam, {loud: -8, pan: 'wide', hall: 0.1})
  ears.line(8, '. . . . . . . . . . . . x - - -').line(20, '. . . . . . . . x - - - - - - -')
  ears.line(36, '. . . . . . . . . . . . x - - -').line(44, '. . . . . . . . . . . . x - - -')
  return song
}
