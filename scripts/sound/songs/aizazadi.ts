/**
 * 爱咋咋地 ("Whatever"). The band falls apart: a string breaks, a cymbal rolls away, the drummer falls off his stool,
 * somebody trips over the organ's plug, and at last the whole song slips a tone down. A lazy steel guitar always says
 * the same, "ài", and all the others shrug, "zǎ zǎ dì".
 */
import {clap, type Instrument, kick, octaveAbove, voice} from '../kit/band.ts'
import {danceSong} from '../kit/danceSong.ts'
import {silence} from '../kit/dsp.ts'
import {blow, resonate} from '../kit/models.ts'
import {drum, player} from '../kit/players.ts'

/** A cymbal on the floor: it turns slower and slower, and rattles faster and faster. */
const rolling: Instrument = () => {
  // The gaps shrink by 11% per hit, so together they stay below 0.21 / 0.11 = 1.91 seconds and the
  // hits fit into the 2.2 seconds of silence. The loop ends after 24 hits, the last at about 1.78
  // seconds, where (turn / 0.21) ** 0.4 has come down from 1 to about 0.34. In the loop header t
  // has to move on before turn shrinks, or the first gap would be 0.19 instead of 0.21.
  const rim = silence(2.2)
  for (let t = 0, turn = 0.21; turn > 0.014; t += turn, turn *= 0.89)
    rim.add(blow(0.3, (turn / 0.21) ** 0.4), t)
  return resonate(
    rim,
    2.5,
    [498, 0.7, 0.3],
    [842, 1, 0.35],
    [1310, 0.9, 0.3],
    [2170, 0.6, 0.2],
    [3480, 0.3, 0.12],
  )
}
/** Sings the title: a note that slides up is "ài", one that falls off is "dì", any other is "zǎ". */
const shrugging: Instrument = note =>
  (note.scoop ? voice('a', 'i', 0.3) : note.fall ? voice('i', 'i', 0.2) : voice('a', 'a', 0.4))(
    note,
  )

/**
 * The first eight of the sixteen steps are rests, and the three notes start on steps 8, 10 and 12,
 * counted from 0. That lets the pattern share a bar with another line of the same part, as happens
 * in bar 11.
 */
const WHATEVER = '. . . . . . . . d4! - e4! - g4! - - -'
const TUNE = `
  /d5!~ - - - - - . . d4! - e4! - g4! - - - | . . . . . . . . . . . . . . . . |
  /e5~ - - - - - . . d4! - e4! - g4! - - - | . . . . . . . . . . . . . . . . |
  /eb5~ - - - - - . . d4! - eb4! - g4! - - - | /d5!~ - - - - - b4 - . e4 - . g#4! - b4 - |
  /c#5! - - b4 a4 - e4 - /c5! - - b4 a4 - f#4 - | g4 - - - . . . . d4! - e4! - g4! - - -`
/**
 * These seven bars fill bars 12 to 18. They are written in G like TUNE, and the call that plays
 * them lowers them. The second bar has a phrase where TUNE rests.
 */
const LAST_TUNE = `
  /d5!~ - - - - - . . d4! - e4! - g4! - - - | . . b4 - d5 - b4 a4 . g4 - e4 g4 - . . |
  /e5~ - - - - - . . d4! - e4! - g4! - - - | /eb5~ - - - - - . . d4! - eb4! - g4! - - - |
  /c#5! - c#5 b4 a4 - e4 - /c5! - c5 b4 a4 - f#4 - | /b4! - - a4 g4 - - . d4! - e4! - g4! - - - |
  . . . . . . . . d4 - e4 - g4~ - - -`

export function play() {
  const song = danceSong('aizazadi', {swing: 0.62})
  song.chords(0, 'G6 D9')
  // A comma splits a bar between two chords, so bar 7 is half G6 and half E7. The tune is fitted
  // to these changes: its e flat comes on Cm6 in bar 6, its g sharp on E7 in bar 7.
  song.chords(2, 'G6 G6 C6 C6 Cm6 G6,E7 A7,D7 G6')
  // The C7 that ends bar 11 is the dominant of F, which prepares the ear for the lower key in bar
  // 12.
  song.chords(10, 'Am7,D7 D7,C7')
  // From here the chords are written in G but sound in F. Lines made of chord steps (1, 3, 5) or
  // of * take their notes from the chords and follow by themselves. Lines made of note names do
  // not, so each of those needs its own up: -2 from here on, or it would clash.
  song.chords(12, 'G6 Em7 C6 Cm6 A7,D7 G6 G6', {up: -2})

  song.kick(kick(47, 0.3), 18)
  const snare = song.part(drum('Standard 1', 'snare'), {loud: -5, hall: 0.12, late: 0.008})
  snare.line(0, '....x..i.i..x..i').line(1, '....x..i.ioox.xx')
  snare.line(2, '....x..i.i..x..i|....x..i.i..x.oi', {bars: 7}).line(9, '....x..i.i.ox.xx')
  // The snare leaves the second half of bar 10 empty, because the drums that tumble down at the
  // end of play fill steps 8 to 15 there.
  snare.line(10, '....x..i........').line(11, '............x.xx')
  snare.line(12, '....x..i.ii.x.oi|....x.oi.i..x.oo', {bars: 5}).line(17, '....x..ix.x.x...')
  const hat = song.part(drum('Standard 1', 'hat'), {loud: -14, pan: 0.3, late: 0.005})
  hat.line(0, 'x.oix.oix.oix.oi', {bars: 10}).line(10, 'x.oix.oi........')
  hat.line(12, 'xioixioixioixioi', {bars: 6})
  const hands = song.part(clap, {loud: -5, pan: 'wide', hall: 0.14})
  hands.line(6, '....x.......x...', {bars: 4}).line(12, '....x.......x...', {bars: 5})
  hands.line(17, '....x...x.x.x...')
  const scraper = song.part(drum('Standard 1', 'shortGuiro'), {loud: -9, pan: 0.25, hall: 0.1})
  // These are the bars in which the three-note shrug is heard, apart from the closing bar 18. The
  // two scrapes fall on steps 8 and 10, under its first two notes; the third is left alone.
  for (const bar of [1, 2, 3, 4, 5, 6, 9, 11, 12, 14, 15, 17]) scraper.line(bar, '........x.x.....')
  const tambourine = song.part(drum('Standard 1', 'tambourine', 0.4), {loud: -12, pan: -0.4})
  tambourine.line(12, 'o.ixo.ixo.ixo.ix', {bars: 6})
  const crash = song.part(drum('Standard 1', 'crash', 2), {loud: -12, pan: -0.3})
  for (const bar of [2, 12, 18]) crash.line(bar, 'x...............')

  const bass = song.part(player('Acoustic Bass', {tail: 0.1}), {
    loud: -3,
    from: 'e1',
    late: 0.005,
  })
  bass.line(0, '1 - - 1 . . 3 - 5 - - 6 . . 5 - | 1 - - 1 . . 5 - 1 - 2 - 5 - - -')
  // In bars on G the steps 5, 6 and 8 in the second half are d, e and g, so the bass plays the
  // shrug along with the others, on the same steps 8, 10 and 12.
  bass.line(
    2,
    `
    1 - - 1 . . 3 - 5 - 6 - 8 - - . | 1 - - 1 . . 3 - 5 - 6 - 8 - 7 - |
    1 - - 1 . . 3 - 5 - 6 - 8 - - . | 1 - - 1 . . 3 - 5 - 6 - 8 - 5 - |
    1 - - 1 . . 3 - 5 - 6 - 8 - - . | 1 - - 3 5 - 3 - 1 - - 3 5 - 3 - |
    1 - - 3 5 - 3 - 1 - - 3 5 - 7 - | 1 - - . 5 - 3 - 5 - 6 - 8 - - .`,
  )
  bass.line(10, '1 - - 1 . . 3 - 1~ - - - . . . .')
  bass.line(
    12,
    `
    1 - 8 1 . 5 3 - 5 - 6 - 8 - 5 . | 1 - 8 1 . 5 3 - 5 - 7 - 8 - 7 . |
    1 - 8 1 . 5 3 - 5 - 6 - 8 - 5 . | 1 - 8 1 . 5 3 - 5 - 6 - 8 - 5 . |
    1 - 1 3 5 - 3 - 1 - 1 3 5 - 7 - | 1 - 8 1 . 5 3 - 5! - 6! - 8! - - - |
    1! - - - - - . . . . . . . . . .`,
  )
  const chops = song.part(player('Jazz Guitar', {tail: 0.05}), {
    loud: -5,
    pan: -0.35,
    above: 120,
    from: 'c3',
    strum: 0.01,
  })
  chops.line(0, '. . *! . . . * . . . *! . . . * . | . . *! . . . * . . . *! . . * * .', {bars: 10})
  chops.line(10, '. . *! . . . * . . . . . . . . .')
  // The bars option gives the total length, not the number of repeats: this two-bar pattern fills
  // bars 12 to 16 and is cut off halfway through its third round, where bar 17 takes over.
  chops.line(12, '. . *! . . * * . . . *! . . * * . | . . *! . . * * . . * *! . . * * *', {bars: 5})
  chops.line(17, '. . *! . . . * . *! - *! - *! - - - | *! - - - - - . . . . . . . . . .')
  const organ = song.part(player('Percussive Organ', {tail: 0.6}), {
    loud: -10,
    duck: 0.2,
    pan: 0.35,
    above: 150,
    from: 'g3',
  })
  organ.line(2, '* - - . . . * . . . . . . . . . | . . . . * - - . . . . . . . * .', {bars: 8})
  // Somebody pulls the organ's plug, so its last chord sinks. It is louder here, so that everyone hears it.
  organ.line(10, '* - - - - - - - *!~ - - . . . . .').fade(10, 0, 5).fade(12, 0, 0)
  // The level is back at 0 from this bar. The organ has no notes in bar 11, so nobody hears the
  // level drop.
  organ.line(12, '* - - . . . * . * - * - * - - . | * - - . * - - . . * - . . . * .', {bars: 5})
  organ.line(17, '* - - . . . . . *! - *! - *! - - - | *! - - - - - . . . . . . . . . .')
  // The banjo breaks a string in bar 3, and is back with a new one for the last chorus.
  const banjo = song.part(player('Banjo', {tail: 0.7}), {loud: -8, pan: 0.4, from: 'g3'})
  banjo.line(0, '1 5 8 3 5 8 10 5 8 5 10 8 5 3 5 8 | 8 5 3 5 8 5 10 8 5 8 3 5 7 5 3 5')
  // The broken string is a note name, g3, among chord steps; both spellings may stand in one line.
  // After it the banjo has nothing to play until bar 12.
  banjo.line(2, '1 5 8 3 5 8 10 5 8 5 10 8 5 3 5 8 | 8 5 g3!~ - - - - - . . . . . . . .')
  banjo.line(12, '8 5 10 8 5 8 12 10 8 5 10 8 5 8 3 5 | 8 10 5 8 12 8 10 5 8 10 5 8 10 8 5 3', {
    bars: 5,
  })
  banjo.line(17, '8 5 10 8 5 8 12 10 . . . . . . . .')

  const hammock = song.part(player('Hawaiian Guitar', {tail: 0.5, waver: 22}), {
    loud: -2,
    pan: 0.05,
    hall: 0.18,
    echo: 0.1,
    late: 0.01,
  })
  hammock.line(1, WHATEVER).line(2, TUNE)
  // In bar 11 this line fills only the first half, and WHATEVER in the next call fills only the
  // second. They are two calls because the first is still in the old key and the second already
  // sounds a tone lower, as c, d and f.
  hammock.line(10, '. . . . . . . . /c5 - - a4 - - f#4 - | /d5!~ - - - - - . . . . . . . . . .')
  hammock.line(11, WHATEVER, {up: -2}).line(12, LAST_TUNE, {up: -2})
  // The steel drums play along when the others shrug.
  const pans = song.part(player('Steel Drums', {tail: 0.3}), {loud: -5, pan: -0.25, hall: 0.15})
  pans.line(3, WHATEVER, {up: 12}).line(5, WHATEVER, {up: 12}).line(9, WHATEVER, {up: 12})
  // The second halves of bars 12, 14 and 15 stay empty for the shrug. In bar 17 the steel drums
  // join it, an octave above the guitar.
  pans.line(
    12,
    `
    b4 - d5 b4 . d5 e5 - . . . . . . . . | b4 - d5 b4 . d5 g5 - e5 - d5 - b4 - d5 - |
    c5 - e5 c5 . e5 g5 - . . . . . . . . | c5 - eb5 c5 . eb5 g5 - . . . . . . . . |
    e5 - c#5 e5 . g5 e5 - d5 - f#5 d5 . a5 f#5 - | b4 - d5 b4 . d5 e5 - d5! - e5! - g5! - - -`,
    {up: -2},
  )
  const trombone = song.part(player('Trombone', {tail: 0.5, waver: 14}), {
    loud: -9,
    pan: 0.25,
    hall: 0.15,
    late: 0.01,
  })
  // The trombone and the brass pause while the others shrug.
  trombone.line(
    4,
    `
    /g3 - - - a3 - g3 - . . . . . . . . | /e3 - - - g3 - e3 - . . . . . . . . |
    /g3 - - - - - eb3 - . . . . . . . . | /b3 - - - g3 - - - /g#3 - - - e3 - - - |
    /a3 - - - g3 - - - /f#3 - - - c4 - - - | b3~ - - - - - . . . . . . . . . .`,
  )
  // Only bars 13 and 16 have no shrug, so only there does the trombone play through the second
  // half.
  trombone.line(
    12,
    `
    /b3~ - - - - - . . . . . . . . . . | /g3 - - - b3 - - - /d4 - - - b3 - - - |
    /c4~ - - - - - . . . . . . . . . . | /c4~ - - - - - . . . . . . . . . . |
    /g3 - - - a3 - - - /f#3 - - - c4 - - - | /d4! - - - b3 - - . . . . . . . . . | d4!~ - - - - - . . . . . . . . . .`,
    {up: -2},
  )
  const brass = song.part(player('Brass Section', {tail: 0.6}), {
    loud: -7,
    pan: 'wide',
    hall: 0.15,
    from: 'a3',
  })
  brass.line(11, '*!~ - - - - - . . . . . . . . . .')
  brass.line(
    12,
    `
    *! . . . *! . . . . . . . . . . . | . . . . *! . . *! . . . . . . . . |
    *! . . . *! . . . . . . . . . . . | . . . . *! . . *! . . . . . . . . |
    * - - - - - *! . * - - - - - *! . | *! - - . *! - . . . . . . . . . . | *! - - - - - . . . . . . . . . .`,
  )
  const all = song.part(shrugging, {loud: -1.5, pan: 'wide', hall: 0.25})
  // This is WHATEVER an octave lower, with a fall on the last note. The fall makes shrugging
  // choose "dì" for it, while the two plain notes before it become "zǎ".
  const shrug = '. . . . . . . . d3 - e3 - g3~ - - .'
  all.line(3, shrug).line(5, shrug).line(9, shrug)
  // The slide up on the first note of bars 12, 14 and 15 makes the voices sing "ài" themselves,
  // which in the first verse they leave to the guitar.
  all.line(
    12,
    `
    /d4 - - - - - . . d3 - e3 - g3~ - - . | . . . . . . . . . . . . . . . . |
    /e4 - - - - - . . d3 - e3 - g3~ - - . | /eb4 - - - - - . . d3 - eb3 - g3~ - - . |
    . . . . . . . . . . . . . . . . | . . . . . . . . d3 - e3 - g3~ - - .`,
    {up: -2},
  )

  const cymbal = song.part(rolling, {loud: -5, pan: 0.5, hall: 0.1})
  cymbal.line(5, 'x...............').line(18, '..x.............')
  // The drummer falls off his stool and over all his drums.
  const stairs = ['highTom', 'midTom', 'lowTom', 'splash', 'cowbell'] as const
  // Each string belongs to the name at the same index in stairs, so both lists must keep the same
  // length and order. The hits run from step 8 to step 15 without a gap; the middle and low toms
  // overlap on step 11.
  const falls = [
    '........xx......',
    '..........xx....',
    '...........xxx..',
    '..............x.',
    '...............x',
  ]
  // With five drums, i / 4 - 0.5 gives the positions -0.5, -0.25, 0, 0.25 and 0.5, so the fall
  // crosses the stage. A sixth drum would need another divisor to stay in that range.
  for (const [i, name] of stairs.entries())
    song
      .part(drum('Standard 1', name), {loud: -5, pan: i / 4 - 0.5, hall: 0.15})
      .line(10, falls[i]!)
  octaveAbove(song, bass)
  return song
}
