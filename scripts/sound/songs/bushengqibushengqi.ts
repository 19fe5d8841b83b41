/**
 * 不生气不生气 ("Not Angry, Not Angry"). A clarinet sweetly repeats that it isn't angry, bù shēng qì, bù shēng qì. A
 * baritone sax growls what it really thinks. Somebody counts to ten, a kettle nearly boils over, and the lid stays on.
 */
import {clap, type Instrument, kick, octaveAbove} from '../kit/band.ts'
import {danceSong} from '../kit/danceSong.ts'
import {clamp, Filter, lerp, make, Osc} from '../kit/dsp.ts'
import {drum, player} from '../kit/players.ts'

/**
 * Eight bars, as long as HOOK and LAST_HOOK. The comma gives Am7 and D7 half of the seventh bar
 * each.
 */
const HOOK_CHORDS = 'G Em7 C D7 G Em7 Am7,D7 G'
/** Every other bar says the title twice; the bar after it adds a longer phrase. */
const HOOK = `
  b4 - d5 - /g4 - - . b4 - d5 - /a4 - - . | . . . . g4 - a4 - b4 - e5 - d5 - b4 . |
  c5 - e5 - /g4 - - . c5 - e5 - /b4 - - . | . . . . a4 - b4 - c5 - f#5 - e5 - d5 . |
  b4 - d5 - /g4 - - . b4 - d5 - /g5 - - . | . . . . e5 - g5 - e5 - d5 - b4 - g4 . |
  a4 - c5 - e5 - - . d5 - c5 - a4 - f#4 - | g4 - - - - - . . . . . . . . . .`
/**
 * Written in G, and raised by those who play it. The last three notes are a pickup: raised a tone
 * they are e5, f#5 and g#5, and lead into the ending at bar 28.
 */
const LAST_HOOK = `
  b4 - d5 - /g4 - - . b4 - d5 - /a4 - - . | . . g4 a4 b4 - d5 - e5 - g5 - d5 - b4 . |
  c5 - e5 - /g4 - - . c5 - e5 - /g5 - - . | . . a5 - - - f#5 - e5 - d5 - c5 - a4 . |
  b4 - d5 - /g5 - - . b4 - d5 - /b5 - - . | . . b5 - a5 - g5 - e5 - g5 - d5 - b4 . |
  c5 - e5 - a5 - - . d6 - a5 - f#5 - d5 - | g5 - - - - - . . d5 - e5 - f#5 - - .`

/** Water about to boil: the note climbs a fifth and swells, steam hisses around it. */
const kettle: Instrument = ({hz, seconds, dice}) => {
  // The oscillator and the filter carry their state from sample to sample, so each note makes its
  // own pair; shared ones would mix up overlapping notes.
  const [tone, steam] = [new Osc(), new Filter()]
  return make(seconds, t => {
    const x = t / seconds
    // The power of 1.5 makes the climb start slowly. For a5, 880 Hz, the pitch is only about 1036
    // Hz at half time and reaches 1320 Hz at the end. The sine adds a tremble of 0.6% up and down,
    // seven times a second.
    const now = hz * lerp(1, 1.5, x ** 1.5) * (1 + 0.006 * Math.sin(2 * Math.PI * 7 * t))
    // The noise is filtered around the current pitch, so the hiss climbs with the whistle.
    const air = steam.step(dice.between(-1, 1), now, 5).band * 0.12
    // The swell starts from zero, so the note needs no separate attack. It is loudest at its end,
    // so the clamp takes it down to zero within the last 20 milliseconds; without that it would
    // stop with a click.
    return (0.5 * tone.sine(now) + air) * x ** 1.5 * clamp((seconds - t) / 0.02, 0, 1)
  })
}

export function play() {
  const song = danceSong('bushengqibushengqi', {swing: 0.6})
  song.chords(0, 'G G Em7 D7')
  song.chords(4, HOOK_CHORDS)
  song.chords(12, 'Em7 Bm7 C G Am7 Bm7 C D7')
  // The same chords a tone higher, in A. Melodies given as note names have to be raised by 2 as
  // well; chord steps and * follow by themselves.
  song.chords(20, HOOK_CHORDS, {up: 2})
  // The ending is written in the key in which it sounds, without up, and so are the lines of note
  // names from bar 28 on.
  song.chords(28, 'Bm7,E7 A A')

  // Each part of the song has more drums.
  song.kick(kick(), 30)
  const claps = song.part(clap, {loud: -6, pan: 'wide', hall: 0.12})
  claps.line(4, '....x.......x...', {bars: 12}).line(20, '....x.......x...', {bars: 9})
  claps.line(29, '....x...x.x.x...')
  const snare = song.part(drum('Standard 1', 'snare'), {loud: -6, hall: 0.12})
  snare.line(3, '..........ooxoxx').line(4, '....o..i.i..o...|....o..i.i..o..i', {bars: 7})
  // The snare is silent from bar 12 to 17. Then it builds up by halving its gaps: hits four steps
  // apart in bar 18, two steps apart in the first half of bar 19, and one step apart in the
  // second.
  snare.line(11, '....o..i.ooox.xx').line(18, 'o...o...o...o...|o.o.o.o.ooooxxxx')
  snare.line(20, '....x..i.i..x..i|....x..i.i..x.oi', {bars: 7}).line(27, '....x..i.ooox.xx')
  snare.line(28, '....x..i.i..x..i|x...x...x.x.xxxx')
  const hat = song.part(drum('Standard 1', 'hat'), {loud: -15, pan: 0.45})
  hat.line(2, 'o.i.o.i.o.i.o.ii', {bars: 14}).line(20, 'x.o.x.oix.o.x.oi', {bars: 10})
  const openHat = song.part(drum('Standard 1', 'openHat', 0.2), {loud: -14, pan: 0.45})
  openHat.line(20, '..o...o...o...o.', {bars: 9})
  const shaker = song.part(drum('Standard 1', 'cabasa'), {loud: -17, pan: -0.6})
  shaker.line(4, 'i.x.i.x.i.x.i.xi', {bars: 8}).line(12, 'x.i.x.i.x.i.x.i.', {bars: 16})
  const crash = song.part(drum('Standard 1', 'crash', 2), {loud: -13, pan: -0.45})
  for (const bar of [4, 20, 30]) crash.line(bar, 'x...............')

  // The rhythm section hops.
  const bass = song.part(player('Fingered Bass', {tail: 0.1}), {loud: -2, from: 'e1', duck: 0.2})
  bass.line(0, '1 - . . . . . . 1 - . . 5 - 6 - | 1 - . . . . 8 . 1 - . . 5 . 3 .', {bars: 4})
  bass.line(4, '1 - . 8 . . 5 - 1 - . 8 . . 5 6 | 1 - . 8 . . 5 - 8 . 7 - 5 - 3 -', {bars: 6})
  // Bar 11 leaves the chord steps for note names, because d sharp does not belong to the G chord.
  // The climb d, d sharp, e arrives early on the root of Em7, the chord of bar 12.
  bass.line(10, '1 - . 8 . . 5 - 1 - . 8 . . 3 - | 1 - - . . . . . d2! - . . d#2! - e2! -')
  bass.line(12, '1 - - - . . 1 - . . . . 5 - 7 - | 1 - - - . . 1 - . . 8 - 5 - 3 -', {bars: 4})
  bass.line(16, '1 . 1 . 1 . 1 . 1 . 1 . 1 . 1 . ', {bars: 3})
  bass.line(19, '1 . 1 . 1 . 1 . 1 . 8 . 1 8 1 8')
  bass.line(20, '1 - 8 . 1 . 8 - 5 - 8 . 5 . 6 7 | 1 - 8 . 1 . 8 - 8 . 7 - 5 - 3 -', {bars: 6})
  // Bar 26 holds two chords, Bm7 and E7 once raised. The 1 on step 0 is therefore a b, and the 1
  // on step 8 is an e.
  bass.line(26, '1 - 8 . 5 . 8 - 1 - 8 . 3 . 5 - | 1 - . 8 . . 5 - 6 - . . 7 - . .')
  bass.line(28, '1 - . 8 . 8 5 - 1 - . 8 . 8 3 - | 1 - . . 5 - . . 6 - 6 - 7 - 7 -')
  bass.line(30, '1 - - - - - . . . . . . . . . .')
  const ukulele = song.part(player('Ukulele', {tail: 0.15}), {
    loud: -9,
    pan: 'wide',
    hall: 0.08,
    from: 'c4',
    strum: 0.012,
  })
  // The ukulele stops after bar 10. With the clarinet's last note over by step 6, bar 11 is left
  // to the sax.
  ukulele.line(4, '. . * . . . * * . . * . . . * . | . . * . . . * * . . * . * . * *', {bars: 7})
  ukulele.line(12, '* - - - . . . . . . * - . . . .', {bars: 4})
  ukulele.line(20, '. . * . . * * . . . * . . * * * | . . * . . * * . . . * . * * . *', {bars: 9})
  const piano = song.part(player('Bright Grand Piano'), {
    loud: -8,
    pan: -0.5,
    hall: 0.1,
    from: 'f3',
  })
  piano.line(16, '* . . . * . . . * . . . * . . . | * . . * . . * . . * . . * . * .', {bars: 4})
  piano.line(
    28,
    '* . * . . * . * . . * . * . * . | * - - . * - - . * . * . * . * . | * - - - - - - - . . . . . . . .',
  )

  // The clarinet says that it isn't angry.
  const clarinet = song.part(player('Clarinet', {waver: 15}), {loud: -4, hall: 0.2, echo: 0.08})
  clarinet.line(4, HOOK)
  // Clarinet and sax take turns here. The clarinet has the second half of bars 12 and 14 and the
  // first four steps of the bars after them; the sax has the rest.
  clarinet.line(
    12,
    `
    . . . . . . . . b4 . b4 . d5 - . . | a4 - f#4 - . . . . . . . . . . . . |
    . . . . . . . . e5 . e5 . g5 - . . | d5 - b4 - . . . . . . . . . . . .`,
  )
  clarinet.line(20, LAST_HOOK, {up: 2})
  clarinet.line(
    28,
    `
    f#5 - a5 - d5 - - . g#5 - b5 - e5 - - . | c#6 - . . b5 - . . a5 - g#5 - f#5 - e5 - |
    a5 - - - - - . . . . . . . . . .`,
  )
  const xylophone = song.part(player('Xylophone'), {loud: -9, pan: 0.5, hall: 0.15})
  // This takes only the first bar of HOOK, the title sung twice, and doubles it an octave higher.
  xylophone.line(4, HOOK.split('|').slice(0, 1).join(), {up: 12})
  xylophone.line(8, '. . . . . . . . . . . . . . . . | . . . . . . . . . . . . b5 d6 e6 g6')
  // The 14 is the key change of 2 plus an octave of 12, so this stays an octave above the
  // clarinet's last hook.
  xylophone.line(20, LAST_HOOK, {up: 14, force: 0.65})
  // It counts to ten.
  xylophone.line(
    16,
    `
    a4 - . . b4 - . . c5 - . . d5 - . . | e5 - . . f#5 - . . g5 - . . a5 - . . |
    b5 - . . . . . . c6! - . . . . . . | . . . . . . . . . . . . . . . .`,
  )

  // The sax knows better, and growls.
  const sax = song.part(player('Baritone Sax', {tail: 0.2, waver: 20}), {
    loud: -6,
    pan: -0.35,
    hall: 0.1,
    from: 'e2',
  })
  sax.line(
    0,
    `
    . . . . . . . . . . . . /g2 - g2 . | . . . . . . . . . . . . /g2 - b2~ - |
    . . . . . . /e2 - e2 . e2 - g2~ - . . | /d3 - d3 . c3 - a2 - f#2! - - - d2~ - - .`,
  )
  // The growls answer at the start of bars 5 and 7, where the clarinet rests for four steps. In
  // bar 11 the sax comes in on step 6, as soon as the clarinet lets go.
  sax.line(
    4,
    `
    . . . . . . . . . . . . . . . . | /e2 - e2~ . . . . . . . . . . . . . |
    . . . . . . . . . . . . . . . . | /d3 - d3~ . . . . . . . . . . . . . |
    . . . . . . . . . . . . . . . . | /e3 - d#3 . e3~ - . . . . . . . . . . |
    . . . . . . . . . . . . . . . . | . . . . . . /g2! - g2 . b2 - b2 - /f#3!~ -`,
  )
  sax.line(
    12,
    `
    /e3 - - . d3 . b2 . . . . . . . . . | . . . . /d3 - - . b2 . f#2~ - . . . . |
    /e3 - - . d3 . c3 . . . . . . . . . | . . . . /g3 - f#3 - f3! - d3 - b2~ - . .`,
  )
  // Chord steps instead of note names, so this line needs no up to be in A.
  sax.line(20, '1 . . . . . 1 . . . 5 . . . . . | 1 . . . 8 . . . . . . . . . 5 .', {
    bars: 8,
    force: 0.7,
  })
  sax.line(
    28,
    '. . . . . . . . . . . . . . . . | a2! - . . e3! - . . f#3 - f#3 - g#3 - g#3 - | /a3! - - - a2~ - - - . . . . . . . .',
  )
  const horns = song.part(player('Brass Section', {tail: 0.15}), {
    loud: -8,
    pan: 'wide',
    hall: 0.15,
    from: 'a3',
  })
  // The two stabs fall on steps 12 and 14 of bar 19, right where the kettle's note stops.
  horns.line(19, '. . . . . . . . . . . . *! . *! .')
  horns.line(
    20,
    `
    . . . . . . . . . . . . . . . . | *! . . * . . . . . . . . . . . . |
    . . . . . . . . . . . . . . . . | *! . . * . . . . . . . . . . * . |
    * - - - - - - . . . . . . . . . | . . . . . . . . . . . . . . . . |
    * - - - - - . . * - - - - - . . | . . . . . . . . *! . . * . . *! .`,
  )
  horns.line(
    28,
    '. . . . . . *! . . . . . . . *! . | *! - . . *! - . . * . * . * . * . | *! - - - . . . . . . . . . . . .',
  )
  const strings = song.part(player('Strings Fast', {tail: 0.3}), {
    loud: -10,
    pan: 'wide',
    above: 250,
    hall: 0.3,
  })
  // This builds four bars, each one note held for sixteen steps: the 5 of Am7, the 3 of Bm7, the 5
  // of C and the 5 of D7, which are e, d, g and a. The level starts at -9 and rises to 0 over
  // these four bars, in time for the last hook at bar 20.
  strings
    .line(16, `${['5', '3', '5', '5'].map(step => `${step}${' -'.repeat(15)}`).join(' | ')}`)
    .fade(16, 0, -9)
    .fade(16, 4, 0)
  strings.line(20, '8 - - - - - - - 6 - - - - - - - | 8 - - - - - - - 10 - - - - - - -', {bars: 8})

  const boiling = song.part(kettle, {loud: -11, pan: 0.4, hall: 0.25})
  // One single note of 16 + 16 + 12 = 44 steps, with four rests to complete bar 19. It has to stay
  // one note, because kettle stretches its climb and swell over the length of the note it gets; a
  // new note in each bar would start again from below.
  boiling.line(17, `a5 ${'- '.repeat(15)} | ${'- '.repeat(16)} | ${'- '.repeat(12)} . . . .`)
  octaveAbove(song, bass)
  return song
}
