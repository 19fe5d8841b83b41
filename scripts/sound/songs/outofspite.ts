/**
 * Dancing Out of Spite. Somebody stamps their foot in A minor, whistles as if nothing had happened, and by the second
 * chorus has forgotten whom they wanted to annoy.
 */
import {clap, type Instrument, kick, octaveAbove, tom, voice, whistle} from '../kit/band.ts'
import {danceSong} from '../kit/danceSong.ts'
import {ring} from '../kit/dsp.ts'
import {blow, resonate} from '../kit/models.ts'
import {drum, player} from '../kit/players.ts'

/** A heel on a wooden floor. */
const stamp: Instrument = ({dice}) =>
  resonate(blow(0.9), 0.3, [262, 1, 0.09], [420, 0.9, 0.07], [790, 0.6, 0.04], [1450, 0.4, 0.02])
    .plus(dice.noise(0.05, t => ring(t, 0.025)).band(1800, 0.8), 0.7)
    .drive(1.4)

const VERSE = 'Am7 Am7 Dm7 E7'
/**
 * The roots go up by fourths, A D G C F B E, with one wider step from F to B. The last E7 leads
 * back to Am7, so the eight bars can be followed by themselves or by a verse.
 */
const CHORUS = 'Am7 Dm7 G7 Cmaj7 Fmaj7 Bm7b5 E7 E7'
/**
 * The chromatic climb at the end of the second bar, e6 f6 f#6 g6, runs into the a6 of the third.
 * The g#6 in the fourth is the third of E7, so this melody depends on the order of chords in
 * VERSE.
 */
const STROLL = `
  . . a5 . c6 . a5 . e6 - - - d6 . c6 . | a5 - - - . . . . e6 . f6 . f#6 . g6 . |
  a6 - - - f6 . d6 . . . a6 . f6 . d6 . | e6 - . e6 - . e6 - g#6 - - - . . . .`
const SECOND_STROLL = `
  a6 - - - g6 . e6 . c6 - - - . . a5 c6 | e6 . d6 . c6 . a5 . e5 - - - . . . . |
  f6 - - - e6 . d6 . a5 - - - . . d6 f6 | g#6 - . b6 - . g#6 - e6 - - - . . . .`
/**
 * Each bar lifts its top note, f5 g5 b5 e6, over the chords Fmaj7 G Em7 E7 of bars 20 to 23.
 */
const CLIMB = `
  c5 - - - - - a4 - c5 - - - f5 - - - | d5 - - - - - b4 - d5 - - - g5 - - - |
  e5 - - - - - b4 - e5 - - - b5 - - - | g#5 - - - b5 - - - e6 - - - . . . .`
/**
 * Other lines cut this text at the bar signs, so the string must neither begin nor end with one:
 * split then gives exactly eight pieces, 0 to 7, one for each bar. An extra sign at the front
 * would add an empty piece and shift every slice by a bar.
 */
const HOOK = `
  a5 - . a5 - . g5 - a5 - - - e5 - - - | f5 - . f5 - . e5 - f5 - - - d5 - - - |
  g5 - . g5 - . f5 - g5 - - - d5 - - - | e5 - . e5 - . d5 - e5 - - - . . g5 g#5 |
  a5 - . a5 - . g5 - a5 - - - c6 - - - | a5 - . a5 - . f5 - d5 - - - . . . . |
  e5 - e5 - . . f5 - e5 - . . d5 - b4 - | g#4 - . b4 - . d5 - e5 - - - . . . .`
/** The hook of the second chorus, whose last two bars climb. */
const CLIMBING_HOOK = `${HOOK.split('|').slice(0, 6).join('|')} |
  e5 - e5 - . . f5 - g#5 - . . b5 - g#5 - | b5 - . d6 - . b5 - g#5 - - - . . . .`
/** What the strings play over the hook: sighs. */
const SIGHS = `
  . . . . . . . . . . . . e6 - g6 - | a6 - - - - - - - f6 - - - d6 - - - |
  . . . . . . . . . . . . d6 - f6 - | g6 - - - - - - - e6 - - - b5 - - - |
  . . . . . . . . . . . . c6 - e6 - | f6 - - - - - - - d6 - - - b5 - - - |
  e6 - - - d6 - - - b5 - - - g#5 - - - | b5 - - - d6 - - - e6 - - - g#6 - - -`
/** What the strings play in later choruses: a second voice to the hook. */
const SECOND_VOICE = `
  c6 - . c6 - . b5 - c6 - - - a5 - - - | a5 - . a5 - . g5 - a5 - - - f5 - - - |
  b5 - . b5 - . a5 - b5 - - - g5 - - - | g5 - . g5 - . f5 - g5 - - - e5 - - - |
  c6 - . c6 - . b5 - c6 - - - e6 - - - | d6 - . d6 - . a5 - f5 - - - . . . . |
  g#5 - g#5 - . . a5 - g#5 - . . f5 - d5 - | b4 - . d5 - . e5 - g#5 - - - . . . .`
/**
 * Seven of the eight bars open with the same six steps, "1 - - 1 . .". The later choruses swap
 * that opening by text search, so it has to stay spelled exactly like this, spaces included;
 * otherwise replaceAll finds nothing and the bass quietly stays plain.
 */
const CHORUS_BASS = `
  1 - - 1 . . 3 - 5 - - 7 . . 5 - | 1 - - 1 . . 3 - 5 - - 3 . . 2 - |
  1 - - 1 . . 7 - 5 - - 3 . . 5 - | 1 - - 1 . . 5 - 3 - - 5 . . 7 - |
  1 - - 1 . . 3 - 5 - - 6 . . 5 - | 1 - - 1 . . 3 - 5 - - 7 . . 5 - |
  1 - - 1 . . 3 - 5 - - 7 . . 8 - | 1 - 1 . 3 - 3 . 5 - 5 . 7 - 8 .`

/**
 * The form is verse (0), chorus (8), verse (16), climb (20), chorus (24), break (32), raised
 * chorus (36) with three more bars from 44, and a final chord in bar 47. The bar numbers are
 * written into each part separately, so moving a section means moving it in all of them.
 */
export function play() {
  const song = danceSong('outofspite', {swing: 0.62})
  // VERSE has four bars; {bars: 8} runs it twice.
  song.chords(0, VERSE, {bars: 8})
  song.chords(8, CHORUS)
  song.chords(16, VERSE)
  song.chords(20, 'Fmaj7 G Em7 E7')
  song.chords(24, CHORUS)
  // F#7 replaces the E7 of the verse: it is the dominant of B minor, where the next chorus starts
  // after going up two semitones.
  song.chords(32, 'Am7 Am7 Dm7 F#7')
  // Eight chorus bars and three added ones make eleven, bars 36 to 46. The same eleven turns up as
  // {bars: 11} in parts that play right through to the end.
  song.chords(36, `${CHORUS} Dm7 E7 Am7`, {up: 2})
  song.chords(47, 'Am', {up: 2})

  song.kick(kick(), 47)
  const foot = song.part(stamp, {loud: -2, hall: 0.14})
  // The stamp takes neither pitch nor length from its note, so a rhythm is enough here. The two
  // knocks on steps 13 and 15 answer a bar that is nearly empty in the opening.
  foot.line(0, '............x.x.', {bars: 4}).line(7, '........x...x.x.')
  foot.line(23, '........x...x.x.').line(32, '......x.....x.x.', {bars: 4})
  foot.line(46, '............x.x.').line(47, 'x...............')
  const hands = song.part(clap, {loud: -4, pan: 'wide', hall: 0.12})
  hands.line(0, '....x.......x...', {bars: 32})
  hands.line(36, '....x.......x...|....x..x....x...', {bars: 11})
  // Up by 3 in a chorus, back to 0 for the second verse, up again at 24. The break needs no reset
  // because the claps pause from bar 32 to 35.
  hands.fade(8, 0, 3).fade(16, 0, 0).fade(24, 0, 3).fade(36, 0, 4)
  const snare = song.part(drum('Standard 1', 'snare'), {loud: -6, hall: 0.1})
  snare.line(7, 'i.i.o.o.oooox.xx').line(8, '....o..i.i..o..i|....o..i..i.o.ii', {bars: 7})
  snare.line(15, '....o..ioxo.xxxx').line(23, 'i.o.i.o.ooooxxxx')
  snare.line(24, '....o..i.i..o.ii|....o..i..i.o.io', {bars: 7}).line(31, '....o..ioxoxxxxx')
  snare.line(36, '....o..i.i..o.ii|....o.i..i..o.io', {bars: 10}).line(46, 'x..x..x..x..x...')
  const hat = song.part(drum('Standard 1', 'hat'), {loud: -14, pan: 0.3})
  hat.line(0, 'o.i.o.i.o.i.o.ii', {bars: 8}).line(8, 'oiixoiixoiixoiix', {bars: 8})
  hat.line(16, 'o.i.o.iio.i.o.ii', {bars: 8}).line(24, 'oiixoiixoiixoiix', {bars: 8})
  hat.line(36, 'oiixoiixoiixoixx', {bars: 11})
  const open = song.part(drum('Standard 1', 'openHat', 0.15), {loud: -18, pan: 0.3})
  // Off-beats only. From bar 8 on, the open hat leaves out the closing bar of each chorus, 15, 31
  // and 46, where the snare has its fill.
  open.line(4, '..o...o...o...o.', {bars: 4}).line(8, '..x...x...x...x.', {bars: 7})
  open.line(16, '..o...o...o...o.', {bars: 8}).line(24, '..x...x...x...x.', {bars: 7})
  open.line(36, '..x...x...x...x.', {bars: 10})
  const toms = song.part(tom, {loud: -6, hall: 0.15, from: 'c#3'})
  // The toms are written in degrees, so the same fall 5 5 3 1 is b b g# e over the E7 of bar 3 and
  // c# c# a# f# over the F#7 of bar 35.
  for (const bar of [3, 35]) toms.line(bar, '. . . . . . . . . . 5 5 3 . 1 .')
  toms.line(43, '. . . . . . . . 5 . 5 3 3 . 1 .')
  const crash = song.part(drum('Standard 1', 'crash', 1.8), {loud: -12, pan: -0.3})
  // The crash marks where sections begin; 44 is the start of the added bars and 47 the final
  // chord.
  for (const bar of [4, 8, 16, 24, 36, 44, 47]) crash.line(bar, 'x...............')

  const bass = song.part(player('Fingered Bass', {tail: 0.1}), {loud: -2, from: 'e1', duck: 0.2})
  bass.line(
    0,
    `
    1 . . 1 . . 8 . 1 . . . . . . . | 1 . . 1 . . 8 . 5 . 7 . . . . . |
    1 . . 1 . . 8 . 1 . . . . . . . | 1 . . 1 . . 8 . 7 . 5 . . . . . |
    1 . . 1 . . 8 . 1 . 5 . 7 . 8 . | 1 . . 1 . . 8 . 7 . 5 . 3 . 5 . |
    1 . . 1 . . 8 . 1 . 5 . 3 . 5 . | 1 . . 1 . . 7 . 5 . 3 . 5 . 7 .`,
  )
  bass.line(8, CHORUS_BASS)
  bass.line(16, '1 . . 1 . . 8 . . 1 5 . 7 . 8 . | 1 . . 1 . . 8 . . 7 5 . 3 . 2 .', {bars: 4})
  bass.line(20, '1 . 1 . 1 . 1 . 1 . 1 . 1 . 8 . | 1 . 1 1 . 1 8 . 1 . 1 1 . 5 7 .', {bars: 4})
  // The new opening has six steps like the one it replaces, so the bars keep their 16. The eighth
  // bar opens differently and passes through unchanged.
  bass.line(24, CHORUS_BASS.replaceAll('1 - - 1 . .', '1 - . 1 8 .'))
  bass.line(32, '1 . . 1 . . . . . . . . . . . . | 1 . . 1 . . . . . . . . 5 . 7 .', {bars: 4})
  bass.line(36, CHORUS_BASS.replaceAll('1 - - 1 . .', '1 - 8 1 . 5'))
  bass.line(44, '1 - 8 1 . 5 3 - 5 - - 7 . . 8 - | 1 - 8 1 . 5 3 - 5 - - 3 . . 5 -')
  // Bar 46 accents steps 1, 4, 7, 10 and 13, groups of three against the beat. Snare, piano and
  // brass have the same five hits; changing one of them alone would blur the stop.
  bass.line(46, '1 - . 1 - . 1 - . 1 - . 5 - 7 - | 1! - - - - - . . . . . . . . . .')

  const guitar = song.part(player('Funk Guitar', {tail: 0.05}), {
    loud: -9,
    pan: -0.45,
    from: 'e4',
    above: 350,
  })
  guitar.line(0, '. . * . . . * * . . * . . * . .', {bars: 8})
  guitar.line(8, '. . * . . * * . . . * . * . * .', {bars: 8})
  guitar.line(16, '. . * * . . * . . . * * . * . .', {bars: 4})
  guitar.line(20, '* . * * . * * . * . * * . * * .', {bars: 4})
  guitar.line(24, '. . * . . * * . . . * * . * * .', {bars: 8})
  guitar.line(36, '. . * * . * * . . * * . * . * .', {bars: 11})
  const piano = song.part(player('Bright Grand Piano', {tail: 0.15}), {
    loud: -7,
    pan: 0.35,
    hall: 0.08,
    from: 'a3',
  })
  piano.line(8, '* - - * - - * - - - * - - * - .', {bars: 8})
  piano.line(16, '. . . . . . * - . . . . * - . .', {bars: 4})
  piano.line(24, '* - - * - - * - . * - . * - . *', {bars: 8})
  piano.line(36, '* - - * - - * - . * - * - - * -', {bars: 10})
  piano.line(46, '* - . * - . * - . * - . * - . . | *! - - - - - . . . . . . . . . .')

  const lips = song.part(whistle, {loud: -3, hall: 0.18, echo: 0.1})
  // The whistle keeps out of the first chorus, bars 8 to 15, where the sax introduces the whole
  // hook.
  lips.line(4, STROLL).line(16, SECOND_STROLL)
  // From the second chorus on, the whistling joins in the hook.
  lips.line(24, CLIMBING_HOOK).line(36, HOOK, {up: 2}).line(47, '. . . . . . . . b6 - - - - . . .')
  const sax = song.part(player('Alto Sax', {tail: 0.12, waver: 16}), {
    loud: -2,
    pan: -0.1,
    hall: 0.14,
  })
  // A foretaste: only the first two bars of the hook, an octave down, long before the chorus.
  sax.line(1, HOOK.split('|').slice(0, 2).join('|'), {up: -12})
  // The -10 is the octave down, -12, plus the two semitones of the new key. The whistle plays the
  // same hook at +2, so the first a5 sounds as b5 there and as b4 here.
  sax.line(8, HOOK, {up: -12}).line(24, CLIMBING_HOOK, {up: -12}).line(36, HOOK, {up: -10})
  sax.line(
    44,
    `
    f4 - . f4 - . e4 - f4 - - - a4 - - - | g#4 - . g#4 - . a4 - b4 - - - e4 - g#4 - |
    a4 - . a4 - . g4 - a4 - . e4 g4 - a4 - | a4! - - - - - . . . . . . . . . .`,
    {up: 2},
  )
  const strings = song.part(player('Strings Fast', {tail: 0.25, waver: 12}), {
    loud: -5,
    pan: 'wide',
    hall: 0.25,
  })
  strings.line(8, SIGHS, {force: 0.65}).line(20, CLIMB)
  // The second chorus is put together from two halves: sighs in bars 24 to 27, then from bar 28
  // the last four bars of the second voice. Only the chorus at 36 has the second voice in full.
  strings.line(24, SIGHS.split('|').slice(0, 4).join('|'), {force: 0.65})
  strings.line(28, SECOND_VOICE.split('|').slice(4).join('|')).line(36, SECOND_VOICE, {up: 2})
  strings.line(
    44,
    `
    a5 - . a5 - . g5 - a5 - - - d6 - - - | b5 - . b5 - . c6 - d6 - - - b5 - d6 - |
    c6 - . c6 - . b5 - c6 - . g5 b5 - c6 - | c6! - - - - - . . . . . . . . . .`,
    {up: 2},
  )
  const brass = song.part(player('Brass Section', {tail: 0.08}), {
    loud: -6,
    pan: 'wide',
    hall: 0.15,
    from: 'a3',
  })
  brass.line(5, '. . . . . . *! . *! . . . . . . .').line(17, '. . . . . . . . . . *! *! . . . .')
  // A pattern of two bars over seven bars ends on its first half, in bar 14. Bar 15 stays free of
  // brass.
  brass.line(8, '. . . . . . . . . . *! . *! . . . | . . . . . . . . . . . . *! . *! .', {bars: 7})
  brass.line(23, '*! - . . *! - . . *! . *! . *! . . .')
  brass.line(24, '. . . . . . . . . . *! . . *! . . | . . . . . . . . . . *! . *! . *! .', {
    bars: 7,
  })
  brass.line(36, '. . . . . . . . . . *! . . *! . . | . . . . . . . . . . . . *! *! . .', {
    bars: 10,
  })
  brass.line(46, '*! - . *! - . *! - . *! - . *! - . . | *! - - - - - . . . . . . . . . .')

  // "Hey!", at nobody in particular.
  const gang = song.part(voice('e', 'i', 0.5), {loud: -5, pan: 'wide', hall: 0.2})
  // The second shout is the first one raised by two semitones, e4 to f#4, written out because this
  // line passes no up.
  gang.line(31, '. . . . . . . . . . . . e4 - - .').line(43, '. . . . . . . . . . . . f#4 - - .')
  gang.line(
    32,
    `
    a3 - . . . . . . . . . . . . . . | c4 - . . . . . . . . . . . . . . |
    a3 - . . . . . . . . . . . . . . | c#4 - . . . . . . . . . . . . . .`,
  )
  gang.line(47, 'b3 - - . . . . . . . . . . . . .')
  const solo = song.part(player('Clavinet', {tail: 0.08}), {loud: -4, pan: 0.15, hall: 0.1})
  // The clavinet waits four steps in each bar, so that the shout on step 1 is heard before the
  // answer. The eb5 is a passing blue note between d5 and e5; over Dm7 the same figure moves up a
  // fourth with ab5, and over F#7 the line turns to the notes of that chord.
  solo.line(
    32,
    `
    . . . . a4 . c5 . d5 . eb5 d5 c5 . a4 . | . . . . e5 . eb5 . d5 . c5 a4 g4 . a4 . |
    . . . . d5 . f5 . g5 . ab5 g5 f5 . d5 . | . . . . e5 . f#5 . a#5 . c#6 a#5 f#5 . e5 .`,
  )
  octaveAbove(song, bass, -7)
  return song
}
