/**
 * 主场免扰. Home game, please don't disturb. The stadium's organ chants four short notes, zhǔ chǎng miǎn rǎo, and the
 * crowd claps its answer. Twice a telephone dares to ring; the referee whistles and sends it off.
 */
import {beep, clap, type Instrument, kick, voice} from '../kit/band.ts'
import {danceSong} from '../kit/danceSong.ts'
import {clamp, Filter, make, Osc} from '../kit/dsp.ts'
import {drum, player} from '../kit/players.ts'

/** A pea that dances in a whistle. */
const referee: Instrument = ({seconds, dice}) => {
  const [high, low, pea, breath] = [new Osc(), new Osc(0.3), new Osc(), new Filter()]
  return make(seconds + 0.04, t => {
    const rattle = 0.55 + 0.45 * pea.sine(38)
    const push = clamp(t / 0.012, 0, 1) * clamp((seconds + 0.04 - t) / 0.05, 0, 1)
    const air = breath.step(dice.between(-1, 1), 2300, 2).band * 0.3
    return (
      (high.sine(2240 + 90 * rattle) + 0.7 * low.sine(1985 + 70 * rattle) + air) * rattle * push
    )
  })
}

const CHANT = `
  /e5! - - . /e5! - - . /e5! - /g5! - - - . . | . . . . . . . . c5 d5 e5 g5 a5 - g5 - |
  /f5! - - . /f5! - - . /f5! - /a5! - - - . . | . . . . . . . . g5 a5 b5 d6 b5 - g5 - |
  /a5! - - . /a5! - - . /a5! - /c6! - - - . . | . . c6 - a5 - f5 - a5 - c6 - a5 - f5 - |
  /g5! - . g5 - . g5! - /b5! - . b5 - . d6! - | /c6! - - - - - . . g5 a5 b5 c6 d6 - . .`
const LAST_CHANT = `
  /e5! - - . /e5! - - . /e5! - /g5! - - - . . | . . e5 g5 c6 - g5 - e5 g5 a5 c6 e6 - c6 - |
  /f5! - - . /f5! - - . /f5! - /a5! - - - . . | . . g5 b5 d6 - b5 - g5 a5 b5 d6 g6 - d6 - |
  /a5! - - . /a5! - - . /a5! - /c6! - - - . . | . . f6 - e6 - c6 - a5 - c6 - d6 - f6 - |
  /g5! - . b5 - . d6! - /g6! - . f6 - . d6! - | /e6! - . c6 - . g5! - /c6! - - - - - . .`

export function play() {
  const song = danceSong('zhujiaoguiwei', {swing: 0.62})
  const VERSE = 'C7 C7 F7 F7 C7 C7 D7 G7'
  const CHORUS = 'C C F G Am F G C'
  song.chords(0, 'C C F G')
  song.chords(4, VERSE)
  song.chords(12, 'F G Am G7')
  song.chords(16, CHORUS)
  song.chords(24, 'C7 Bb F C7 C7 Bb D7 G7')
  song.chords(32, 'F G E7 A7')
  song.chords(36, CHORUS, {up: 2})
  song.chords(44, 'D')

  song.kick(kick(), 44)
  const crowd = song.part(clap, {loud: -6, pan: 'wide', hall: 0.3})
  crowd.line(1, 'x...x...x.x.x...').line(3, 'x...x...x.x.x...')
  crowd.line(4, '....x.......x...', {bars: 7}).line(11, '....x...x.x.x...')
  crowd.line(16, '....x.......x...|x...x...x.x.x...', {bars: 7}).line(23, '....x...x.x.x...')
  crowd.line(24, '....x.......x...|....x.......x.x.', {bars: 8})
  crowd.line(36, '....x.......x...|x...x...x.x.x...', {bars: 8})
  // The drum line: two rows of snares, four bass drums that pass their blows on, cymbals.
  const snares = song.part(drum('Marching Snare', 60), {loud: -5, pan: 'wide', hall: 0.12})
  snares.line(0, '..........ooxoxx').line(2, '........o.ooxoxx')
  snares.line(4, 'iiiixiiiiiioxiio|iiioxiiiioiixoxo', {bars: 7}).line(11, 'iiiixiiixoxoxxxx')
  snares.line(12, 'xiioiioixiioiioi|xiioiioixiioooxx', {bars: 2}).line(14, 'ioioioioioioioio')
  snares.line(16, '....x..i....x..i|....x..i..oox.xx', {bars: 8})
  snares.line(24, 'xiioxiioxiioxioo|xioixiioxioixxox', {bars: 7}).line(31, 'xiioxiioxxoxxxxx')
  snares.line(32, 'xiioiioixiioiioi|xiioiioixiioooxx', {bars: 2}).line(34, 'ioioioioioioioio')
  snares.line(36, '....x.oi....x.oi|....x.oi..oox.xx', {bars: 7}).line(43, 'x..x..x.x.x.xxxx')
  snares.line(44, 'x...............')
  const lowest = song.part(drum('Marching Bass', 37), {loud: -7, hall: 0.15, exact: true})
  lowest
    .line(4, 'x.........x.....|x.....x.........', {bars: 8})
    .line(16, 'x.......x.......', {bars: 8})
  lowest
    .line(24, 'x..x......x.....|x.........x.x...', {bars: 8})
    .line(36, 'x..x....x..x....', {bars: 8})
  const passed = [49, 61, 73].map((key, i) =>
    song.part(drum('Marching Bass', key), {loud: -6, pan: i / 3 - 0.33, hall: 0.2, exact: true}),
  )
  for (const [i, bassDrum] of passed.entries()) {
    const run = `${'.'.repeat(10 + i)}x${'.'.repeat(5 - i)}`
    const back = `${'.'.repeat(5 - i)}x${'.'.repeat(4)}o${'.'.repeat(5 + i)}`
    bassDrum.line(4, `${run}|${back}`, {bars: 8}).line(12, run, {bars: 3})
    bassDrum.line(24, `${back}|${run}`, {bars: 8}).line(32, run, {bars: 3})
  }
  const plates = song.part(drum('Marching Cymbals', 79, 0.4), {loud: -11, pan: -0.3, hall: 0.15})
  plates
    .line(4, '....x.......x...', {bars: 8})
    .line(16, '..x...x...x...x.', {bars: 8})
    .line(36, '..x...x...x...x.', {bars: 8})
  const crash = song.part(drum('Marching Cymbals', 70, 2), {loud: -10, pan: 'wide', hall: 0.15})
  for (const bar of [4, 16, 20, 24, 36, 40, 44]) crash.line(bar, 'x...............')

  const bass = song.part(player('Fingered Bass', {tail: 0.08}), {loud: -2, from: 'e1', duck: 0.2})
  bass.line(0, '1! - - - . . . . . . . . 1 - 3 5 | 1! - - - . . . . . . . . 5 - 6 7', {bars: 4})
  bass.line(
    4,
    `
    1 . . 1 . . 8 . . 7 . 8 5 . 7 . | 1 . . 1 . 8 . . 5 . 7 . 8 . 5 3 |
    1 . . 1 . . 8 . . 7 . 8 5 . 7 . | 1 . . 1 . 8 . . 3 . 5 . 7 . 8 . |
    1 . . 1 . . 8 . 8 . 7 . 5 . 3 . | 1 . . 1 . 8 . 8 . . 7 . 5 . 2 . |
    1 . . 1 . . 8 . . 7 . 8 5 . 3 . | 1 . 1 . 3 . 3 . 5 . 5 . 7 . 7 8`,
  )
  bass
    .line(12, '1 . 1 . 1 . 1 . 1 . 1 . 1 . 1 .', {bars: 2})
    .line(14, '1 . 1 . 1 . 1 . 1 . 1 . 3 . 5 .')
  bass.line(16, '1 - 8 . 1 - 8 . 1 - 8 . 1 - 8 . | 1 - 8 . 1 - 8 . 5 - 8 . 6 - 7 .', {bars: 7})
  bass.line(23, '1 - 8 . 1 - . . 5 . 6 . 7 . 8 .')
  bass.line(
    24,
    `
    1 . . 1 . . 8 1 . . 5 . 7 . 8 . | 1 . . 1 . . 8 1 . . 5 . 6 . 5 . |
    1 . . 1 . . 8 1 . . 5 . 3 . 2 . | 1 . . 1 . 8 . 7 . 5 . 3 2 . 1 . |
    1 . . 1 . . 8 1 . . 8 . 7 . 5 . | 1 . . 1 . . 8 1 . . 8 . 6 . 3 . |
    1 . . 1 . . 8 1 . . 5 . 7 . 8 . | 1 . 1 . 3 . 3 . 5 . 5 . 7 7 8 8`,
  )
  bass
    .line(32, '1 . 1 . 1 . 1 . 1 . 1 . 1 . 1 .', {bars: 2})
    .line(34, '1 . 1 . 1 . 1 . 3 . 3 . 5 . 5 .')
  bass.line(36, '1 - 8 . 1 . 8 . 5 - 8 . 1 . 8 . | 1 - 8 . 1 . 8 . 5 . 6 . 7 . 8 .', {bars: 7})
  bass.line(43, '1! - . 1! - . 5! - 8! - . . 5 6 7 . | 1! - - - . . . . . . . . . . . .')
  const guitar = song.part(player('Funk Guitar', {tail: 0.08}), {
    loud: -8,
    pan: 'wide',
    above: 300,
    from: 'c4',
  })
  guitar.line(4, '. . * * . . * . . * . . * . * . | . . * * . . * . . * . * . * * .', {bars: 8})
  guitar.line(24, '. * . * * . . * . * . * * . . * | . . * * . * . . * * . * . . * *', {bars: 8})

  const organ = song.part(player('Rock Organ', {tail: 0.08}), {loud: -3, pan: 0.1, hall: 0.25})
  organ.line(
    0,
    `
    /e5! - - . /e5! - - . /e5! - /g5! - - - . . | . . . . . . . . . . . . . . . . |
    /f5! - - . /f5! - - . /f5! - /a5! - - - . . | . . . . . . . . . . . . g4 a4 b4 d5`,
  )
  organ.line(16, CHANT)
  organ.line(
    24,
    `
    . . . . . . . . . . . . . . . . | . . d5 . f5 . bb5 - . a5 . f5 - . d5 . |
    . . . . . . . . . . . . . . . . | . . e5 . g5 . bb5 - . g5 . e5 - . c5 . |
    . . . . . . . . . . . . . . . . | . . f5 . bb5 . d6 - . c6 . bb5 - . f5 . |
    f#5 - a5 - c6 - a5 - d6 - c6 - a5 - f#5 - | g5! . g5! . b5! . b5! . d6! . d6! . f6! - - .`,
  )
  organ.line(36, LAST_CHANT, {up: 2})
  organ.line(44, 'd5+f#5+a5+d6! - - - . . . . . . . . . . . .')
  const pad = song.part(player('Drawbar Organ', {tail: 0.1}), {
    loud: -11,
    pan: 'wide',
    above: 200,
    hall: 0.15,
    from: 'c4',
  })
  pad
    .line(12, '* - - - - - - - - - - - - - - -', {bars: 2})
    .line(32, '* - - - - - - - - - - - - - - -', {bars: 2})

  const trumpet = song.part(player('Trumpet', {tail: 0.12, waver: 15}), {
    loud: -3.5,
    pan: -0.15,
    hall: 0.18,
  })
  trumpet.line(
    4,
    `
    . . g4 . c5 . c5 d5 . . /e5 - - . c5 . | . . . . . . . . g4 . a4 . bb4 . g4 . |
    . . a4 . c5 . c5 d5 . . /eb5 . f5 - c5 . | . . . . . . . . a4 . c5 . eb5 . c5 . |
    . . g5 . e5 . c5 d5 . . e5 . /g5 - a5 . | /bb5! - g5 . e5 . c5~ - . . . . . . . . |
    . . a5 . f#5 . d5 e5 . . f#5 . /a5 - c6 . | /b5! - . g5! - . d5! - f5 - d5 - b4 - g4 -`,
  )
  trumpet.line(
    24,
    `
    /c5! . c5 . e5 . /g5 - . e5 . c5 - . bb4 . | . . . . . . . . . . . . . . . . |
    /a4! . c5 . f5 . /a5 - . f5 . c5 - . a4 . | . . . . . . . . . . . . . . . . |
    /c5! . e5 . g5 . /bb5 - . g5 . e5 - . c5 . | . . . . . . . . . . . . . . . . |
    . . . . . . . . . . . . . . . . | /b4! . b4! . d5! . d5! . f5! . f5! . /b5! - - .`,
  )
  const brass = song.part(player('Brass Section', {tail: 0.12}), {
    loud: -7,
    pan: 'wide',
    hall: 0.18,
    from: 'g3',
  })
  brass.line(0, '*! - - . *! - - . *! - *! - - - . . | . . . . . . . . . . . . . . . .', {bars: 4})
  brass.line(5, '. . *! . *! - . . . . . . . . . . | . . . . . . . . . . . . . . . .', {bars: 5})
  brass.line(16, '*! - - . *! - - . *! - *! - - - . . | . . . . . . . . . . . . . . . .', {bars: 6})
  brass.line(22, '*! - . * - . *! - *! - . * - . *! - | *! - - - - - . . . . . . . . . .')
  brass.line(36, '*! - - . *! - - . *! - *! - - - . . | . . . . *! . . . . . . . *! . *! .', {
    bars: 6,
  })
  brass.line(
    42,
    '*! - . * - . *! - *! - . * - . *! - | *! - . * - . *! - *! - - - - - . . | *! - - - . . . . . . . . . . . .',
  )
  const gang = song.part(voice('e', 'i', 0.5), {loud: -5, pan: 'wide', hall: 0.35})
  gang.line(17, '. . . . . . . . . . . . e3 - - .').line(19, '. . . . . . . . . . . . g3 - - .')
  gang.line(23, '. . . . . . . . . . . . g3 - - .').line(31, '. . . . . . . . . . . . g3 - - .')
  gang.line(37, '. . . . . . . . . . . . f#3 - - . | . . . . . . . . . . . . . . . .', {bars: 6})
  gang.line(43, '. . . . . . . . . . . . a3 - - .')

  // Ring ring. Off the field!
  const phone = song.part(beep, {loud: -9, pan: 0.5, echo: 0.15})
  const ringing =
    'e6 g6 e6 g6 e6 g6 e6 g6 . . . . . . . . | f6 a6 f6 a6 f6 a6 f6 a6 . . . . . . . .'
  phone
    .line(12, ringing)
    .line(14, 'e6 a6 e6 a6 e6 a6 e6 a6 e6 a6 e6 a6 e6 a6 e6 a6 | e6 a6 . . . . . . . . . . . . . .')
  phone.line(30, '. . . . . . . . f#6 a6 f#6 a6 f#6 a6 . .').line(33, ringing.split('|')[0])
  phone.line(
    34,
    'g#6 b6 g#6 b6 g#6 b6 g#6 b6 g#6 b6 g#6 b6 g#6 b6 g#6 b6 | g6 . . . . . . . . . . . . . . .',
  )
  const whistle = song.part(referee, {loud: -6, hall: 0.3})
  whistle
    .line(15, '. . c6 - - - - - . . . . c6 . c6 -')
    .line(35, '. . c6 - - - - - - - . . c6 . c6 -')
  whistle.line(44, '. . c6 . c6 . c6 - - - . . . . . .')
  return song
}
