/**
 * 能咋地？ ("So What?"). Fate knocks, as in Beethoven's Fifth. A harmonica leans back and asks: néng zǎ dì? Somebody hums
 * that they don't know either, and a cricket has nothing to add. Fate storms and thunders, gets the same answer, and
 * ends up knocking along to reggae.
 */
import {type Instrument, kick, octaveAbove, snap, voice} from '../kit/band.ts'
import {danceSong} from '../kit/danceSong.ts'
import {make, Osc} from '../kit/dsp.ts'
import {drum, player} from '../kit/players.ts'

/** A cricket: three short chirps. */
const cricket: Instrument = () => {
  const wings = new Osc()
  // The slow sine takes 0.066 seconds a round, so three rounds fit into 0.2. Its lower half is cut
  // to zero, which leaves 0.033 of chirp and 0.033 of silence by turns, and squaring rounds off
  // each chirp. The pitch is fixed, so the score needs only an x.
  return make(0.2, t => wings.sine(4150) * Math.max(0, Math.sin((2 * Math.PI * t) / 0.066)) ** 2)
}

const ROUND = 'Cm7 Fm7 Bb7 Ebmaj7 Abmaj7 Dm7b5 G7 Cm7'
const QUESTION = `
  /eb5! - - c5 - - /g5!~ - - - . . . . . . | /eb5 - - c5 - - /ab5!~ - - - . . . . . . |
  /d5! - - bb4 - - /ab5!~ - - - . . . . . . | /d5 - - bb4 - - /g5!~ - - - . . bb4 - c5 - |
  /c5! - - ab4 - - /g5!~ - - - . . . . . . | /c5 - - ab4 - - /f5!~ - - - . . . . . . |
  /b4 - - g4 - - /f5 - - d5 - - /ab5 - g5 - | eb5 - - c5 - . . . . . . . . . . .`
/**
 * The long notes end at step 8, one step earlier than in `QUESTION`, because the horns start
 * knocking at step 9. In the fourth and seventh bars the tune runs on instead, and there the horns
 * rest.
 */
const LAST_QUESTION = `
  /eb5! - - c5 - - /g5!~ - - . . . . . . . | /eb5 - - c5 - - /ab5!~ - - . . . . . . . |
  /d5! - - bb4 - - /ab5!~ - - . . . . . . . | /d5 - - bb4 - - /g5! - - f5 eb5 - f5 - g5 - |
  /c6! - - ab5 - - /eb6!~ - - . . . . . . . | /c6 - - ab5 - - /d6!~ - - . . . . . . . |
  /b5 - - g5 - - /f5 - - d5 - - /ab5 - g5 - | /eb5! - - c5 - - /g5!~ - - - - - . . . .`

export function play() {
  const song = danceSong('nengzadi', {swing: 0.57})
  song.chords(0, 'Cm Cm7 G7 G7')
  song.chords(4, ROUND)
  song.chords(12, 'Ab Bb7 G7 G7')
  song.chords(16, ROUND, {up: 2})
  // Written in D minor as it sounds, since the shift of the round above applies only to that
  // round.
  song.chords(24, 'Dm7,A7 Dm7')

  song.kick(kick(46, 0.34), 25)
  const rim = song.part(drum('Standard 1', 'rim'), {loud: -5, hall: 0.2})
  rim.line(1, '........x.......').line(3, '........x.......')
  rim.line(4, '........x.......|........x..i..i.', {bars: 8}).line(15, '........x.......')
  const snare = song.part(drum('Standard 1', 'snare'), {loud: -5, hall: 0.18})
  // The storm gathers: four strokes in bar 12, six in 13, sixteen in 14. Bar 15 has no snare,
  // which leaves the harmonica nearly alone.
  snare.line(12, 'x...x...x...x...|x...x...x.x.x.x.|xoooxoooxoooxxxx')
  snare.line(16, '........x.......|........x..i..oi', {bars: 8}).line(24, '........x...x.x.')
  // The timbale leads into each new part with a fill.
  const timbale = song.part(drum('Standard 1', 'highTimbale', 0.5), {
    loud: -7,
    pan: 0.5,
    hall: 0.2,
    echo: 0.1,
  })
  timbale.line(3, '............xox.').line(7, '..............xx').line(11, '..........x..x..')
  timbale.line(15, '..........xoxxx.').line(19, '............x.xx').line(23, '..........x..xx.')
  const hat = song.part(drum('Standard 1', 'hat'), {loud: -15, pan: 0.45})
  hat.line(4, 'o.xio.xio.xio.xi', {bars: 8}).line(16, 'oixioixioixioixi', {bars: 9})
  const shaker = song.part(drum('Standard 1', 'cabasa'), {loud: -17, pan: -0.6})
  shaker.line(16, 'x.oix.oix.oix.oi', {bars: 9})
  const fingers = song.part(snap, {loud: -9, pan: -0.4, hall: 0.2})
  fingers.line(1, '....x.......x...').line(3, '....x.......x...').line(15, '....x.......x...')
  fingers.line(16, '....x.......x...', {bars: 8})

  const bass = song.part(player('Fingered Bass', {tail: 0.12}), {loud: -1, from: 'e1', late: 0.006})
  bass.line(
    4,
    `
    1 - - - . . 1 - 3 - - 5 - - . . | 1 - - - . . 1 - 5 - - 3 - - . . |
    1 - - - . . 1 - 3 - - 5 - - . . | 1 - - - . . 5 - 8 - - 5 - - 3 - |
    1 - - - . . 1 - 3 - - 5 - - . . | 1 - - - . . 1 - 3 - - 1 - - . . |
    1 - - - . . 3 - 5 - - 3 - - 2 - | 1 - - 1 - . . . . . . . 5 - 7 -`,
  )
  // Ten bars: the eight of the second round and the two of the ending. Being numbers, they take
  // the higher key from the chords and need no `up`.
  bass.line(
    16,
    `
    1 - - 1 - . 5 - 8 - - 7 - - 5 - | 1 - - 1 - . 3 - 5 - - 3 - - 2 - |
    1 - - 1 - . 5 - 8 - - 7 - - 5 - | 1 - - 1 - . 3 - 5 - - 6 - - 5 - |
    1 - - 1 - . 5 - 8 - - 5 - - 3 - | 1 - - 1 - . 3 - 5 - - 3 - - 1 - |
    1 - - 1 - . 3 - 5 - - 7 - - 5 - | 1 - - 5 - - 8 - - - . . 7 - 5 - |
    1 - - - . . 3 - 1 - - 3 - 5 - . | 1 - - - - - . . . . . . . . . .`,
  )
  const guitar = song.part(player('Clean Guitar', {tail: 0.06}), {
    loud: -6,
    pan: -0.6,
    above: 250,
    hall: 0.1,
    from: 'c4',
    strum: 0.01,
  })
  // The chords fall on steps 2, 6, 10 and 14, halfway through each beat. In bar 11 they stop after
  // step 6, and the hum answers from step 7.
  guitar.line(4, '. . *! . . . * . . . *! . . . * .', {bars: 7})
  guitar.line(11, '. . *! . . . * . . . . . . . . .')
  guitar.line(16, '. . *! . . . * . . . *! . . . * * | . . *! . . . * . . . *! . * . * .', {
    bars: 9,
  })
  const organ = song.part(player('Percussive Organ', {tail: 0.05}), {
    loud: -11,
    pan: 0.6,
    above: 250,
    from: 'g3',
  })
  // Steps 0, 4, 8 and 12 stay empty in this pattern and the next, so the organ bubbles around the
  // beat and doesn't land on it.
  organ.line(4, '. *? * *? . *? * . . *? * *? . *? * . | . *? * . . *? * *? . *? * . . *? * *?', {
    bars: 7,
  })
  organ.line(
    16,
    '. *? * *? . *? * *? . *? * *? . *? * *? | . *? * *? . * . *? . *? * *? . * . *?',
    {
      bars: 9,
    },
  )

  const harmonica = song.part(player('Harmonica', {tail: 0.15, waver: 22}), {
    loud: -4,
    hall: 0.18,
    echo: 0.12,
    late: 0.012,
  })
  harmonica.line(1, '. . . . /eb5 - - c5 - - /g5!~ - - - . .')
  harmonica.line(3, '. . . . /d5 - - b4 - - /g5!~ - - - . .')
  harmonica.line(4, QUESTION, {force: 0.95})
  harmonica.line(15, '. . . . /d5? - - b4? - - /f5~ - - - . .')
  harmonica.line(16, LAST_QUESTION, {up: 2, force: 0.95})
  // The question once more, in the new key without `up`: e5 and c#5 belong to the A7 in the second
  // half of bar 24, and a5 is the fifth of Dm7.
  harmonica.line(24, '. . . . . . . . /e5 - - c#5 - - . . | /a5!~ - - - - - . . . . . . . . . .')
  const second = song.part(player('Accordion', {tail: 0.1}), {loud: -8, pan: 0.45, hall: 0.18})
  // A second voice below `LAST_QUESTION`, note for note in the same rhythm. Change the one and the
  // other has to follow, along with the shift of 2.
  second.line(
    16,
    `
    /c5 - - g4 - - /eb5 - - . . . . . . . | /c5 - - ab4 - - /f5 - - . . . . . . . |
    /bb4 - - f4 - - /f5 - - . . . . . . . | /bb4 - - g4 - - /eb5 - - d5 c5 - d5 - eb5 - |
    /ab5 - - eb5 - - /c6 - - . . . . . . . | /ab5 - - f5 - - /ab5 - - . . . . . . . |
    /g5 - - d5 - - /d5 - - b4 - - /f5 - d5 - | /c5 - - g4 - - /eb5 - - - - - . . . .`,
    {up: 2},
  )

  // Somebody hums "I dunno".
  const hum = song.part(voice('o', 'o', 0.08), {loud: -6, pan: -0.3, hall: 0.15, from: 'f2'})
  // Every other bar is a rest, so the hum comes in bars 4, 6 and 8. The jazz guitar puts its fills
  // into bars 5 and 9, on the same steps 11 to 15.
  hum.line(4, '. . . . . . . . . . . 5 - 4 5 - | . . . . . . . . . . . . . . . .', {bars: 6})
  hum.line(11, '. . . . . . . 5 - 4 5 - . . . .').line(15, '. . . . . . . . . . . . . 5 4 5')
  const fill = song.part(player('Jazz Guitar', {tail: 0.2}), {loud: -7, pan: 0.4, hall: 0.15})
  fill
    .line(5, '. . . . . . . . . . . c5 - eb5 c5 ab4')
    .line(9, '. . . . . . . . . . . f4 - ab4 c5 d5')
  const chirp = song.part(cricket, {loud: -13, pan: 0.6, hall: 0.1})
  // Bar -1 lies before the first bar, so the cricket is heard ahead of the first knock.
  chirp.line(-1, '. . . . . . . . . . . . . x . .')
  chirp.line(1, '. . . . . . . . . . . . . . x .').line(11, '. . . . . . . . . . . . x . x .')
  chirp.line(15, 'x . . . . . . . . . . . . . . .').line(25, '. . . . . . x . . . . . . . . .')

  const fate = {pan: 'wide', hall: 0.3, from: 'g3'} as const
  const horns = song.part(player('Brass Section', {tail: 0.2}), {loud: -3, ...fate})
  const strings = song.part(player('Strings Fast', {tail: 0.25}), {loud: -5, ...fate})
  for (const part of [horns, strings]) {
    // The knock begins after the beat: three short notes on steps 1 to 3, and the long one on step
    // 4, where the timpani joins in. Over Cm, g and eb are the fifth and the third, which is why
    // the horns can later knock 5 5 5 3 on any chord: a a a f on Dm7.
    part.line(0, '. g3+g4! g3+g4! g3+g4! eb3+eb4! - - - - - - - - - . .')
    part.line(2, '. f3+f4! f3+f4! f3+f4! d3+d4! - - - - - - - - - . .')
    // Two knocks a bar, climbing from eb to f to g. In bar 14 they follow each other without a
    // pause, and their last notes, f, d and b, spell out the G7.
    part.line(
      12,
      `
      . eb4+eb5 eb4+eb5 eb4+eb5 c4+c5 - - - . ab4 ab4 ab4 eb4 - - - |
      . f4+f5 f4+f5 f4+f5 d4+d5 - - - . bb4 bb4 bb4 f4 - - - |
      . g4+g5! g4+g5! g4+g5! f4+f5! g4+g5! g4+g5! g4+g5! d4+d5! g4+g5! g4+g5! g4+g5! b4+b5! - - -`,
    )
  }
  horns.line(
    16,
    `
    . . . . . . . . . 5 5 5 3 - - . | . . . . . . . . . 5 5 5 3 - - . |
    . . . . . . . . . 5 5 5 3 - - . | . . . . . . . . . . . . . . . . |
    . . . . . . . . . 5 5 5 3 - - . | . . . . . . . . . 5 5 5 3 - - . |
    . . . . . . . . . . . . . . . . | . . . . . . . . . . . 5 5 5 3 -`,
    {force: 0.6},
  )
  const timpani = song.part(player('Timpani', {tail: 0.8}), {loud: -5, hall: 0.25})
  timpani.line(0, '. . . . c3! - - - - - . . . . . .').line(2, '. . . . g2! - - - - - . . . . . .')
  timpani.line(12, '. . . . ab2! - - - . . . . ab2 - - - | . . . . bb2! - - - . . . . bb2 - - -')
  // Twelve strokes on twelve steps, then the held thirteenth, together with the last high b of
  // horns and strings.
  timpani.line(14, 'g2 g2 g2 g2 g2 g2 g2 g2 g2 g2 g2 g2 g2! - - -')
  // Fate knocks once more, very politely.
  const polite = song.part(player('Strings Pizzicato', {tail: 0.4}), {loud: -7, hall: 0.25})
  polite.line(24, '. a4 a4 a4 f4 - . . . . . . . . . .')
  octaveAbove(song, bass, -13)
  return song
}
