/**
 * 爱咋咋地. A trombone that can't be bothered: one long "ài" slides off, then "zǎ zǎ di", low and lazy, with a scraper
 * for the z's. Each time it sounds like the start of a great tune, and each time it gives up. Whatever.
 */
import {type Instrument, kick, snap, voice, wah} from '../kit/band.ts'
import {danceSong} from '../kit/danceSong.ts'
import {drum, player} from '../kit/players.ts'

/** A muted horn that answers "well, well". */
const well: Instrument = note => (note.hz > 450 ? wah(650, 2000) : wah(1700, 550))(note)

export function play() {
  const song = danceSong('aizazadi', {swing: 0.62})
  song.chords(0, 'Am7 E7')
  song.chords(2, 'Am7 D9 Am7 E7 Am7 D9 F7,E7 Am7')
  song.chords(10, 'Dm7 G7 C6 E7')
  song.chords(14, 'Am7 D9 F7,E7 Am7 A6')

  song.kick(kick(47, 0.3), 18)
  const fingers = song.part(snap, {loud: -6, pan: -0.2, hall: 0.2})
  fingers.line(0, '....x.......x...', {bars: 18})
  const snare = song.part(drum('Standard 1', 'snare'), {loud: -6, hall: 0.12, late: 0.008})
  snare.line(2, '....x..i.i..x..i|....x..i.i..x.oi', {bars: 7}).line(9, '....x.......ooxx')
  snare.line(10, '....o..i....o..i', {bars: 3}).line(13, '....o...x.x.xxxx')
  snare.line(14, '....x..i.i..x..i|....x..i.i.ix.oi', {bars: 3}).line(17, '....x...x.......')
  const hat = song.part(drum('Standard 1', 'hat'), {loud: -15, pan: 0.3, late: 0.006})
  hat.line(2, 'x.oix.oix.oix.oi', {bars: 7}).line(9, 'x.oix...........')
  hat.line(10, 'o.o.o.o.o.o.o.o.', {bars: 4}).line(14, 'x.oixioix.oixioi', {bars: 3})
  const scraper = song.part(drum('Standard 1', 'shortGuiro'), {loud: -9, pan: 0.25, hall: 0.1})
  for (const bar of [2, 4, 6, 14, 15]) scraper.line(bar, '........x.x.....')
  const cowbell = song.part(drum('Standard 1', 'cowbell', 0.4), {loud: -12, pan: 0.45})
  cowbell.line(10, 'x...x...x...x.o.', {bars: 4}).line(14, 'x..ox...x..ox.o.', {bars: 3})

  const tuba = song.part(player('Tuba', {tail: 0.12}), {loud: -3, from: 'e1', late: 0.006})
  tuba.line(0, '1 - - . . . . . 5 - - . . . . . | 1 - - . . . 3 - 5 - . . 7 - 8 -')
  tuba.line(
    2,
    `
    1 - - . . . 8 . 5 - - . . . 3 - | 1 - - . . 5 - . 6 - - . 7 - 5 - |
    1 - - . . . 8 . 5 - - . . . 7 - | 1 - - . . 3 - . 5 - - . 7 - 2 - |
    1 - - . . . 8 . 5 - - . . . 3 - | 1 - - . 5 - 6 - 7 - - . 6 - 5 - |
    1 - - . 5 - 3 - 1 - - . 5 - 3 - | 1~ - - - . . . . . . . . . . . .`,
  )
  tuba.line(
    10,
    `
    1 - - . 5 - . . 1 - - . 5 - 3 - | 1 - - . 5 - . . 1 - - . 3 - 5 - |
    1 - - . 5 - . . 6 - - . 5 - 3 - | 1 - - . 1 - . . 3! . 5! . 7! - 8 -`,
  )
  tuba.line(
    14,
    `
    1 - - 1 - . 8 . 5 - - . 7 - 5 - | 1 - - 1 - . 5 . 6 - - . 7 - 8 - |
    1 - - . 5 - 3 - 1 - - . 5 - 7 - | 1 - 3 - 5 - 8 - . . . . . . . . |
    1~ - - - - - - - - - - - . . . .`,
  )
  const accordion = song.part(player('Accordion', {tail: 0.1}), {
    loud: -9,
    pan: -0.35,
    hall: 0.1,
    from: 'a3',
    late: 0.01,
  })
  accordion.line(0, '. . * . . . * . . . * . . . * .', {bars: 1})
  accordion.line(1, '. . * . . . * . . . * . *! - - .')
  accordion.line(2, '. . * . . . * . . . * . . . * * | . . * . . * * . . . * . * . * .', {bars: 7})
  accordion.line(9, '*~ - - - . . . . . . . . . . . .')
  accordion.line(10, '* - - - - - - - . . * - . . * . | * - - - - - - - . . * . * . * .', {bars: 3})
  accordion.line(13, '* - - - . . . . *! . *! . *! - - -')
  accordion.line(14, '. . * . . * * . . . * . . * * . | . . * . . . * * . . * . * . * .', {bars: 3})
  accordion.line(17, '* . * . * . * . . . . . . . . . | *~ - - - - - - - - - - - . . . .')
  const banjo = song.part(player('Banjo'), {loud: -9, pan: 0.4, from: 'a3'})
  banjo.line(6, '1 . 5 8 . 5 10 . 8 . 5 8 . 5 3 5 | 1 . 5 8 . 5 10 8 . 7 5 . 3 . 2 .', {bars: 3})
  banjo.line(14, '8 . 5 8 . 10 8 5 8 . 5 8 . 12 10 8 | 8 5 8 . 10 . 8 5 7 . 5 7 . 10 8 7', {
    bars: 3,
  })

  const trombone = song.part(player('Trombone', {tail: 0.25, waver: 18}), {
    loud: -1.5,
    hall: 0.15,
    late: 0.012,
  })
  trombone.line(1, '. . . . . . . . . . . . /e3 - /g#3 -')
  trombone.line(
    2,
    `
    /a4!~ - - - - - . . /c4 - /c4 - a3~ - - . | . . . . . . . . . . . . . . . . |
    /a4!~ - - - - - . . /e4 - /e4 - c4~ - - . | . . . . . . . . . . . . . . /e4 - |
    /c5!~ - - - - - . . /e4 - /e4 - c4~ - - . | . . a4 - . f#4 - - e4 - d4 - c4 - a3 - |
    /a4 - - f4 - - d#4 - /g#4 - - e4 - - d4 - | /a3~ - - - - - . . . . . . . . . .`,
  )
  trombone.line(
    14,
    `
    /a4!~ - - - - - . . /c4 - /c4 - a3~ - - . | /c5!~ - - - - - . . /e4 - /e4 - c4~ - - . |
    /a4 - a4 - f4 - d#4 - /g#4 - g#4 - e4 - d4 - | /a3 - c4 - e4 - a4! - . . . . . . . . |
    . . . . /a4~ - - - - - - - - - - -`,
  )
  const horn = song.part(well, {loud: -7, pan: 0.25, hall: 0.15, echo: 0.1})
  horn.line(3, '. . . . c5 - - d5 - - /a4 - - - . .').line(5, '. . . . b4 - - d5 - - g#4 - - - . .')
  horn.line(14, '. . . . . . . . . . . . e5 - c5 -').line(15, '. . . . . . . . . . . . f#5 - d5 -')

  // Someone has an opinion after all. It passes.
  const fiddle = song.part(player('Fiddle', {tail: 0.2, waver: 30}), {
    loud: -4,
    pan: -0.1,
    hall: 0.2,
  })
  fiddle.line(
    10,
    `
    . . /d5 - f5 - a5 - /c6 - - a5~ - - . . | . . /b4 - d5 - g5 - /f5 - - d5~ - - . . |
    . . /c5 - e5 - g5 - /a5 - g5 - e5 - c5 - | /b4 - - - d5 - - - g#5! . b5! . /d6!~ - - -`,
  )
  fiddle.line(
    14,
    `
    . . . . . . . . /e5 - /e5 - c5~ - - . | . . . . . . . . /a5 - /a5 - f#5~ - - . |
    /c6 - c6 - a5 - f5 - /b5 - b5 - g#5 - e5 - | c5 - e5 - a5 - c6! - . . . . . . . .`,
  )

  const sigh = song.part(voice('a', 'i', 0.35), {loud: -7, pan: 'wide', hall: 0.25})
  sigh.line(9, '. . . . . . . . /a3 - - - - - . .').line(14, 'a3 - - - - - . . . . . . . . . .')
  sigh.line(15, 'c4 - - - - - . . . . . . . . . .').line(18, '. . . . a3 - - - - - . . . . . .')
  return song
}
