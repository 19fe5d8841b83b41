/**
 * Who the Hell Cares. The telephone rings, and nobody gets up. A ska band strolls on, the trumpets play the title in
 * four notes, and the last one sinks like shrugging shoulders. Each time the telephone tries again, a trombone shrugs.
 */
import {clap, type Instrument, kick, octaveAbove, snap} from '../kit/band.ts'
import {danceSong} from '../kit/danceSong.ts'
import {clamp, make, Osc, ring} from '../kit/dsp.ts'
import {drum, player} from '../kit/players.ts'

/** An old telephone: a clapper between two bells. */
const telephone: Instrument = ({seconds}) => {
  const [left, right, rim] = [new Osc(), new Osc(), new Osc()]
  // The extra 0.5 is room for the bells to die away after the note has ended; without it the tail
  // in hit would be cut off.
  return make(seconds + 0.5, t => {
    // This runs from 0 to 1 within each of the 23 strikes a second, so the ring that uses it works
    // in strikes, not in seconds. At t 0.05 the second strike is 0.15 on its way.
    const since = (t * 23) % 1
    // While the note lasts, 0.35 of the level is constant and the rest starts afresh with each
    // strike, which gives the rattle. From seconds on there are no new strikes and one decay takes
    // over.
    const hit = t < seconds ? 0.35 + 0.65 * ring(since, 0.9) : ring(t - seconds, 0.4)
    // The clapper changes sides with each strike: at t 0.01 side is 0 and the 1568 Hz bell is the
    // louder one, at t 0.05 side is 1 and it is the 1976 Hz bell. The two are a G and a B, which
    // fit the G chords of the opening; the note written in a line doesn't change them.
    const side = Math.floor(t * 23) % 2
    const bells = left.sine(1568) * (side ? 0.5 : 1) + right.sine(1976) * (side ? 1 : 0.5)
    return (bells + 0.3 * rim.sine(4310)) * hit * clamp(t / 0.002, 0, 1)
  })
}

const VERSE = 'G G Em7 Em7 C D7 Bm7,Em7 Am7,D7'
const CHORUS = 'C D Bm7 Em7 Am7 D7 G G7'
const STROLL = `
  . . d4 - d4 - e4 - g4 - - - e4 - d4 - | b3 - - - d4~ - - - . . . . . . . . |
  . . d4 - d4 - e4 - g4 - - - a4 - g4 - | e4 - - - g4~ - - - . . . . . . . .`
/** The stroll goes on, in no hurry. */
const LONGER_STROLL = `
  . . g4 - g4 - a4 - g4 - - - e4 - c4 - | . . f#4 - f#4 - g4 - f#4 - - - d4 - a3 - |
  d4 - - - f#4 - d4 - e4 - - - g4 - e4 - | c4 - - - e4 - c4 - d4~ - - - . . . . `
const SECOND_STROLL = `
  . . d4 - d4 - e4 - g4 - - - b4 - a4 - | g4 - - - d4~ - - - . . . . . . . . |
  . . d4 - d4 - e4 - g4 - - - b4 - a4 - | g4 - - - e4~ - - - . . . . . . . . |
  . . g4 - g4 - a4 - g4 - - - c5 - a4 - | . . f#4 - f#4 - g4 - a4 - - - f#4 - d4 - |
  f#4 - - - d4 - b3 - g4 - - - e4 - b3 - | c4 - - - e4 - a4 - f#4~ - - - . . . . `
/** "Who the hell CARES": the last word sinks. */
const HOOK = `
  e5 . e5 . g5 - - - c5~ - - - . . . . | f#5 . f#5 . a5 - - - d5~ - - - . . . . |
  d5 . d5 . f#5 - - - b4~ - - - . . . . | g5 . g5 . b5 - - - e5~ - - - . . . . |
  g5 . g5 . a5 - - - e5~ - - - . . . . | a5 . a5 . c6 - - - f#5 - - - a5 - - - |
  g5 - - - - - d5 - /b5 - - - g5~ - - - | . . . . . . . . . . . . . . . . `
/** The hook of the second chorus, which cares even less. */
const SECOND_HOOK = `
  e5 . e5 . g5 - - - c5~ - - - . . . . | f#5 . f#5 . a5 - - - d5~ - - - . . . . |
  d5 . d5 . f#5 - - - b4~ - - - . . . . | g5 . g5 . b5 - - - e5~ - - - . . . . |
  a5 . a5 . c6 - - - e5~ - - - . . . . | c6 . c6 . a5 - - - f#5 - - - d5 - - - |
  b5 - - - - - g5 - /d6 - - - b5~ - - - | . . . . . . . . . . . . . . . . `
/** The hook of the last chorus, in which two bars are higher. */
const LAST_HOOK = HOOK.replace(
  'd5 . d5 . f#5 - - - b4~ - - - . . . . | g5 . g5 . b5 - - - e5~',
  'f#5 . f#5 . b5 - - - f#5~ - - - . . . . | b5 . b5 . d6 - - - g5~',
)
/** The saxophone's second voice in later choruses: it doesn't care either. */
const SECOND_VOICE = `
  c5 . c5 . e5 - - - g4~ - - - . . . . | d5 . d5 . f#5 - - - a4~ - - - . . . . |
  b4 . b4 . d5 - - - f#4~ - - - . . . . | e5 . e5 . g5 - - - b4~ - - - . . . . |
  e5 . e5 . e5 - - - c5~ - - - . . . . | f#5 . f#5 . f#5 - - - d5 - - - f#5 - - - |
  d5 - - - - - b4 - /d5 - - - b4~ - - - | . . . . . . . . b4 - d5 - f5 - d5 - `
/**
 * Two later choruses are made from this text by replacing groups such as 5 - - . with others, so
 * the spacing and the groups of four steps matter. A group spelled differently, such as 5 - 5 . in
 * the sixth bar, stays as it is.
 */
const CHORUS_BASS = `
  1 - - . 3 - - . 5 - - . 6 - - . | 1 - - . 5 - - . 3 - - . 2 - - . |
  1 - - . 3 - - . 5 - - . 7 - - . | 1 - - . 7 - - . 5 - - . 3 - - . |
  1 - - . 3 - - . 5 - - . 3 - - . | 1 - - . 3 - - . 5 - 5 . 7 - - . |
  1 - - . 5 - - . 6 - - . 5 - - . | 1 - - . 3 - - . 5 - - . 7 - 8 .`

/**
 * The choruses start at 8, 32 and 44, the telephone interrupts the band at 20 and 40, and the last
 * chord is in bar 53. The parts repeat these bar numbers, so they have to move together with the
 * chords.
 */
export function play() {
  const song = danceSong('whothehellcares', {swing: 0.56})
  song.chords(0, 'G G Em7 D7')
  song.chords(4, 'G G Em7 Em7')
  song.chords(8, CHORUS)
  song.chords(16, 'C D7 Bm7,Em7 Am7,D7')
  song.chords(20, 'Em7 Em7 C D7')
  song.chords(24, VERSE)
  song.chords(32, CHORUS)
  song.chords(40, 'Cm6 G Cm6 D7')
  // The last chorus moves from G up to A. Named notes need the same up of 2; digits and stars
  // don't. Bars 52 and 53 are already written in A, so nothing there is raised.
  song.chords(44, CHORUS, {up: 2})
  song.chords(52, 'Bm7,E7 A')

  song.kick(kick(52, 0.26), 53)
  const snare = song.part(drum('Standard 1', 'snare'), {loud: -6, hall: 0.1})
  snare.line(3, '............ooxx').line(4, '....x.......x...|....x.......x..i', {bars: 3})
  snare.line(7, '....x...x.x.xoxx').line(8, '....x..i....x..i|....x..i..i.x.i.', {bars: 7})
  snare.line(15, '....x...xoxoxxxx').line(16, '....x.......x...|....x.......x..i', {bars: 3})
  snare.line(19, '....x...x.x.x...').line(23, '........i.o.ooxx')
  snare.line(24, '....x..i....x...|....x....i..x..i', {bars: 7}).line(31, '....xoo.xoo.xxxx')
  snare.line(32, '....x..i.i..x..i|....x..i.ii.x.oi', {bars: 8}).line(43, 'i.i.o.o.ooooxxxx')
  snare.line(44, '....x..i.i..x.oi|....x.i..i..x.io', {bars: 7}).line(51, '....x..i.i..x.xx')
  snare.line(52, 'x..x..x..x..xxxx')
  const rim = song.part(drum('Jazz', 'rim'), {loud: -8, pan: 0.5, hall: 0.15})
  // The rim keeps time in bars 1 and 2, 20 to 22 and 40 to 42, where the snare is silent. The
  // snare comes back with a fill in bars 3, 23 and 43.
  rim.line(1, '....x.......x...', {bars: 2}).line(20, '..x..x..x.....x.', {bars: 3})
  rim.line(40, 'x..x..x...x.x...', {bars: 3})
  const hands = song.part(clap, {loud: -4, pan: 'wide', hall: 0.12})
  hands.line(8, '....x.......x...', {bars: 8}).line(32, '....x.......x.x.', {bars: 8})
  hands.line(44, '....x.......x...|....x..x....x...', {bars: 8})
  const fingers = song.part(snap, {loud: -7, pan: -0.5, hall: 0.2})
  fingers.line(2, '....x.......x...', {bars: 2}).line(20, '....x.......x...', {bars: 4})
  fingers.line(40, '....x.......x...', {bars: 4})
  const hat = song.part(drum('Standard 1', 'hat'), {loud: -14, pan: 0.45})
  hat.line(4, 'i.x.i.x.i.x.i.x.', {bars: 4}).line(8, 'i.xii.x.i.xii.xi', {bars: 8})
  hat.line(16, 'i.x.i.x.i.x.i.x.', {bars: 4})
  hat.line(24, 'i.x.i.xii.x.i.x.', {bars: 8}).line(32, 'iixii.xiiixii.xi', {bars: 8})
  hat.line(44, 'iixiiixiiixiiixi', {bars: 8})
  const crash = song.part(drum('Standard 1', 'crash', 1.8), {loud: -12, pan: -0.45})
  for (const bar of [4, 8, 24, 32, 44, 48, 53]) crash.line(bar, 'x...............')

  const bass = song.part(player('Fingered Bass', {tail: 0.1}), {loud: -2, from: 'e1', duck: 0.15})
  bass.line(
    2,
    `
    1 - - . . . . . 5 - - . . . . . | 1 - - . 3 - - . 5 - - . 7 - - . |
    1 - - . 3 - - . 5 - - . 6 - - . | 8 - - . 6 - - . 5 - - . 3 - - . |
    1 - - . 3 - - . 5 - - . 7 - - . | 8 - - . 7 - - . 5 - - . 3 - - .`,
  )
  bass.line(8, CHORUS_BASS)
  bass.line(
    16,
    `
    1 - - . 5 - - . 6 - - . 5 - - . | 1 - - . 3 - - . 5 - - . 7 - - . |
    1 - - . 5 - - . 1 - - . 5 - - . | 1 - - . 5 - - . 1 - - . 3 - 5 .`,
  )
  bass.line(20, '1 - - - . . . . . . . . 5 - 7 . | 1 - - - . . . . . . . . 3 - 5 .', {bars: 3})
  bass.line(23, '1 - - . 1 - - . 3 - - . 5 - 7 .')
  bass.line(
    24,
    `
    1 - . 1 3 - . . 5 - . 5 3 - . . | 1 - . 1 5 - . . 6 - . 6 5 - . . |
    1 - . 1 3 - . . 5 - . 5 7 - . . | 8 - . 8 5 - . . 3 - . 3 5 - . . |
    1 - . 1 3 - . . 5 - . 6 5 - . . | 1 - . 1 5 - . . 7 - . 5 3 - . . |
    1 - . 1 5 - . . 1 - . 1 5 - . . | 1 - . 1 3 - . . 1 - 3 - 5 - 7 -`,
  )
  // The first bar changes from 1 - - . 3 - - . 5 - - . 6 - - . to 1 - - . 3 - 5 . 5 - . 5 6 - - .
  // and still has sixteen steps, because four signs replace four. The spaces have to match
  // CHORUS_BASS exactly, or a group is silently left alone.
  bass.line(32, CHORUS_BASS.replaceAll('5 - - .', '5 - . 5').replaceAll('3 - - .', '3 - 5 .'))
  bass.line(40, '1 - - - - - . . 5 - - - . . . . | 1 - - - . . . . 3 - - - 5 - . .', {bars: 4})
  bass.line(44, CHORUS_BASS.replaceAll('1 - - .', '1 - 8 .').replaceAll('6 - - .', '6 - . 6'))
  // The bass is softer outside the choruses.
  bass.fade(0, 0, -2).fade(8, 0, 0).fade(16, 0, -2).fade(32, 0, 0).fade(40, 0, -2).fade(44, 0, 0)
  bass.line(52, '1 - . 1 3 - 5 . 1 - . 1 3 - 5 .')
  bass.line(53, '1! - - - - - . . . . . . . . . .')

  // The guitar plays only between the beats, as ska guitars do.
  const guitar = song.part(player('Clean Guitar', {tail: 0.05}), {
    loud: -7,
    pan: -0.6,
    from: 'g3',
    above: 250,
  })
  // The beats fall on steps 0, 4, 8 and 12, the chords on 2, 6, 10 and 14. Starting at bar 1, 19
  // bars end with bar 19, so the guitar is gone when the telephone rings at 20.
  guitar.line(1, '. . * . . . * . . . * . . . * .', {bars: 19})
  guitar.line(24, '. . * . . . * . . . * . . . * *', {bars: 16})
  guitar
    .line(44, '. . * . . . * . . . * . . * * .', {bars: 8})
    .line(53, '*! - . . . . . . . . . . . . . .')
  const organ = song.part(player('Percussive Organ', {tail: 0.05}), {
    loud: -11,
    pan: 0.6,
    from: 'b3',
  })
  organ.line(4, '. . * - . * * - . . * - . * * -', {bars: 16})
  organ.line(20, '* - - - - - - - - - - - . . . .', {bars: 4})
  organ.line(24, '. * * - . * * - . * * - . . * -', {bars: 16})
  organ.line(40, '* - - - - - - - - - - - . . * -', {bars: 4})
  organ
    .line(44, '. * * - . * * - . * * - . * * -', {bars: 8})
    .line(53, '*! - - - - - . . . . . . . . . .')

  const trombone = song.part(player('Trombone', {tail: 0.12, waver: 15}), {
    loud: -4.5,
    pan: 0.1,
    hall: 0.12,
    late: 0.012,
  })
  // The trombone has the tune between the choruses. The shrugs further down use the same part and
  // stand in bars that these tunes leave free.
  trombone.line(4, STROLL).line(16, LONGER_STROLL).line(24, SECOND_STROLL)
  const horns = song.part(player('Trumpet', {tail: 0.1, waver: 10}), {
    loud: -4,
    pan: -0.3,
    hall: 0.16,
  })
  // LAST_HOOK is HOOK with a piece of text replaced, which does nothing if the notes or spaces in
  // HOOK no longer match that piece exactly. The eighth bar of each hook is empty, and the lines
  // for bars 15, 39 and 51 below play there.
  horns.line(8, HOOK).line(32, SECOND_HOOK).line(44, LAST_HOOK, {up: 2})
  horns
    .line(15, '. . . . . . . . b4 - d5 - f5 - - -')
    .line(39, '. . . . . . . . d5 - f5 - b5 - - -')
  // Bar 51 still belongs to the raised chorus: f5, b5, g5 and d5 are the notes of G7, and the up
  // of 2 makes them those of A7.
  horns.line(51, 'f5 . f5 . b5 - - - g5 - - - d5~ - - -', {up: 2})
  horns.line(52, 'b5 . b5 . d6 - a5 - g#5 - - - b5~ - - -')
  horns.line(53, 'a5! - - - - - . . . . . . . . . .')
  const sax = song.part(player('Alto Sax', {tail: 0.1, waver: 14}), {
    loud: -6,
    pan: 0.5,
    hall: 0.12,
  })
  sax.line(5, '. . . . . . . . . . d4 e4 g4 - d4 -').line(7, '. . . . . . . . . . b4 a4 g4 - e4 -')
  sax.line(8, HOOK, {up: -12, force: 0.7})
  sax
    .line(25, '. . . . . . . . . . b4 a4 b4 - d5 -')
    .line(27, '. . . . . . . . . . d5 b4 g4 - b4 -')
  // The rhythm is the trombone's in the same two bars, with lower notes, so a change to those bars
  // of SECOND_STROLL affects this line too.
  sax.line(28, '. . e4 - e4 - e4 - e4 - - - g4 - e4 - | . . d4 - d4 - e4 - f#4 - - - d4 - a3 -')
  sax
    .line(32, SECOND_VOICE)
    .line(44, SECOND_VOICE, {up: 2})
    .line(52, 'd5 - - f#5 - - a5 - g#5 - e5 - b4 - - -')
  const brass = song.part(player('Brass Section', {tail: 0.08}), {
    loud: -6,
    pan: 'wide',
    hall: 0.15,
    from: 'b3',
  })
  // The hits on steps 12 and 14 fall where the hook rests after its sinking note. Seven bars of
  // the pattern end with bar 14 and leave bar 15 to the trumpets' pickup.
  brass.line(8, '. . . . . . . . . . . . *! . *! . | . . . . . . . . . . . . . . *! .', {bars: 7})
  brass.line(32, '. . . . . . . . . . *! . *! . . . | . . . . . . . . . . . . *! *! . .', {bars: 7})
  brass.line(44, '. . . . . . . . . . *! . . *! . . | . . . . . . . . . . . . *! . *! .', {bars: 7})
  brass
    .line(52, '*! . . *! . . *! . . *! . . *! - . .')
    .line(53, '*! - - - - - . . . . . . . . . .')

  // The telephone rings, and the trombone shrugs.
  const bells = song.part(telephone, {loud: -7, pan: 0.6, hall: 0.12})
  bells.line(0, 'g5 - - - - - . . g5 - - - - - . . | g5 - - - - - . . . . . . . . . .')
  bells.line(20, 'g5 - - - - - . . . . . . . . . . | . . . . . . . . . . . . . . . .', {bars: 4})
  bells.line(40, 'g5 - - - - - . . . . . . . . . .').line(42, 'g5 - - - - - . . . . . . . . . .')
  trombone.line(2, '. . . . . . . . . . . . . . . . | /d4 - - - - b3~ - - . . . . . . . .')
  // In bars 20, 22, 40 and 42 the ring is held up to step 5 and the shrug starts on step 8, so the
  // trombone answers within the same bar. Moving a ring means moving its shrug.
  trombone.line(20, '. . . . . . . . /e4 - - - b3~ - - - | . . . . . . . . . . . . . . . .')
  trombone.line(22, '. . . . . . . . /g4 - - - c4~ - - - | . . . . f#4 - d4 - c4 - a3 - d3 - - -')
  trombone.line(40, '. . . . . . . . /eb4 - - - c4~ - - - | d4 - - b3 - - g3~ - - - - . . . . .')
  trombone.line(42, '. . . . . . . . /g4 - - - eb4~ - - - | /f#4 - - - - - d4~ - - - - - . . . .')
  // The bass gets its last line well before this, so the whole part is written when it is handed
  // over.
  octaveAbove(song, bass)
  return song
}
