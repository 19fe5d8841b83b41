/**
 * 不收留 ("No Room for You"). A bad mood knocks and wants to stay the night. A suona shouts through the keyhole, bù shōu
 * liú, the door slams, and a village band drums the mood off the porch. Later a violin begs on the mat, and gets the
 * same answer.
 */
import {clap, type Instrument, kick, octaveAbove, voice} from '../kit/band.ts'
import {danceSong} from '../kit/danceSong.ts'
import {clamp, make, Osc, ring} from '../kit/dsp.ts'
import {hertz} from '../kit/harmony.ts'
import {blow, resonate} from '../kit/models.ts'
import {drum, player} from '../kit/players.ts'
import type {Player} from '../kit/song.ts'

/** Knuckles on a hollow door. */
const knuckles: Instrument = ({dice}) => {
  const door = resonate(
    blow(0.5),
    0.2,
    [168, 0.8, 0.12],
    [392, 1, 0.07],
    [655, 0.7, 0.05],
    [1180, 0.3, 0.02],
  )
  // The short burst of noise is the click of the knuckles on the wood; the resonances alone would
  // have a softer start. The drive comes last, so it works on both together.
  return door.plus(dice.noise(0.01, t => ring(t, 0.008)).band(1900), 0.5).drive(1.6)
}
/** A hollow door, shut with a foot. The lock rattles after it. */
const slam: Instrument = ({dice}) => {
  const door = resonate(
    blow(1.4),
    0.6,
    [72, 1, 0.35],
    [118, 1, 0.25],
    [236, 0.9, 0.16],
    [510, 0.6, 0.08],
  )
  const air = dice.noise(0.3, t => ring(t, 0.16)).band(700, 0.5)
  const lock = resonate(blow(0.15), 0.1, [2150, 0.6, 0.05], [3420, 0.4, 0.04])
  // The same lock sound is put in twice, 55 and 110 milliseconds after the slam, and weaker the
  // second time, so it rattles instead of clicking once. The drive follows at the end, so that
  // door, air and lock are distorted as one sound.
  return door.plus(air, 1.6).add(lock, 0.055, 0.25).add(lock, 0.11, 0.15).drive(2.2)
}

const skin = player('Taiko Drum', {tail: 0.7})
/**
 * Whatever pitch a line asks for, the drum gets key 48. Key and hz are replaced together, so that
 * they still describe the same pitch.
 */
const taiko: Player = note => skin({...note, key: 48, hz: hertz(48)})
/** The little gong of Chinese opera: its pitch rises, as in a question. */
const littleGong: Instrument = ({dice}) => {
  // The partials are not whole multiples of the lowest one, which makes the sound metallic rather
  // than sung. Each has its own oscillator, because each runs at its own speed.
  const tones = [1, 1.48, 2.05, 2.74, 3.6].map(part => ({part, osc: new Osc(dice.next())}))
  return make(0.9, t => {
    // The pitch climbs from 610 Hz to about 708 Hz in 0.22 seconds and then stays. The power of
    // 0.7 puts most of the climb at the start: after 0.11 seconds it is already at about 670 Hz.
    const hz = 610 * (1 + 0.16 * clamp(t / 0.22, 0, 1) ** 0.7)
    const sum = tones.reduce(
      (all, {part, osc}) => all + osc.sine(hz * part) * ring(t, 1.1 / part),
      0,
    )
    // The first clamp opens the sound within a millisecond. The second closes it over the last
    // tenth of a second, because the lowest partial still rings when the 0.9 seconds are over and
    // would otherwise be cut off with a click.
    return (sum / 3) * clamp(t / 0.001, 0, 1) * clamp((0.9 - t) / 0.1, 0, 1)
  }).plus(dice.noise(0.02, t => ring(t, 0.015)).band(2600), 0.5)
}

/**
 * Eight bars, for bars 8 to 15. The title takes the first, third, fifth and last bar, with its
 * three notes on steps 0, 4 and 8; the bars between carry the running phrases.
 */
const HOOK = `
  d5! - - . a5! - - . /b5! - - - - - . . | . . g5 - e5 - g5 - a5 - g5 - e5 - c5 - |
  d5! - - . g5! - - . /b5! - - - - - . . | . . a5 - f#5 - a5 - b5 - a5 - f#5 - d5 - |
  d5! - - . b5! - - . /d6! - - - - - . . | . . c6 - b5 - g5 - e5 - g5 - c6 - g5 - |
  a5 - a5 . b5 - a5 . a5 - g5 - e5 - c#5 - | a4! - - . c#5! - - . /e5! - - - - - . .`
const LAST_HOOK = `
  d5! - - . a5! - - . /b5! - - - - - . . | . . g5 g5 e5 - g5 - c6 - b5 a5 g5 - e5 - |
  d5! - - . g5! - - . /b5! - - - - - . . | . . a5 a5 f#5 - a5 - d6 - b5 a5 f#5 - d5 - |
  d5! - - . b5! - - . /d6! - - - - - . . | . . e6 - d6 - c6 - b5 - c6 - d6 - c6 - |
  a5 - a5 b5 c#6 - a5 . b5 - a5 g5 e5 - c#5 - | a5! - - . c#6! - - . /e6! - - - - - . .`

export function play() {
  const song = danceSong('bushouliu', {swing: 0.55})
  // One chord serves all the bars up to bar 4, where the next call begins. The bass needs it in
  // bars 2 and 3, since its line there is written in chord steps.
  song.chords(0, 'D')
  song.chords(4, 'Bm Bm G A')
  song.chords(8, 'D C G D Bm C A A')
  song.chords(16, 'Bm Bm G F#7 Em7 F#m G A')
  song.chords(24, 'Bm Bm Em7 F#7')
  // The last chorus sounds a tone higher, in E. Lines in chord steps or * follow by themselves;
  // the suona's hook is raised by its own up: 2.
  song.chords(28, 'D C G D Bm C A A', {up: 2})
  // The final chord is written as it sounds, so it has no up.
  song.chords(36, 'E')

  song.kick(kick(), 36)
  // A village band walks up and down in front of the house: big drum, cymbals, blocks and the little gong that asks
  // "eh?".
  const bigDrum = song.part(taiko, {loud: -3, hall: 0.15})
  bigDrum.line(3, '............x.x.').line(4, 'x.o...i.o.o.....|x.......ooo...i.', {bars: 4})
  bigDrum.line(8, 'x.o...o.x.o.....|x.oo..o.ooo...oo', {bars: 7}).line(15, 'x...x...x.......')
  bigDrum.line(16, 'x.o...i.o.o.....|x.......ooo...i.', {bars: 4})
  bigDrum.line(20, 'x..o..o.x.......|x..o..o.x..o..o.|x.ioo.iox.ioo.io|xoooxooox.x.x...')
  // The big drum is silent from bar 24 to 26, under the violin, and comes back in the middle of
  // bar 27 to bring in the last chorus.
  bigDrum.line(27, '........iioooxxx').line(28, 'x.oo..o.x.oo..o.|xoo...oox.o..ooo', {bars: 7})
  bigDrum.line(35, 'x...x...x.oox.x.|x...............')
  const cymbals = song.part(drum('Standard 1', 'china', 0.35), {loud: -10, pan: 0.45, hall: 0.12})
  cymbals.line(4, '....x.......x...|............x...', {bars: 3}).line(7, '....x...x...x...')
  cymbals.line(8, '....x..i....x...|....x..i....x.o.', {bars: 7}).line(15, 'x...x...x.......')
  cymbals.line(16, '....x.......x...|............x...', {bars: 3}).line(19, '....x...x...x...')
  cymbals.line(28, '....x.oi....x.o.|....x.oi..o.x.oi', {bars: 7}).line(35, 'x...x...x...x...')
  const crash = song.part(drum('Standard 1', 'crash', 2), {loud: -12, pan: -0.45})
  for (const bar of [4, 8, 12, 28, 32, 36]) crash.line(bar, 'x...............')
  const blocks = song.part(drum('Standard 1', 'highBlock', 0.2), {loud: -10, pan: 0.6, hall: 0.1})
  for (const bar of [4, 16]) blocks.line(bar, 'x.ooo.o.x.ooo.o.|........x.o.o.oo', {bars: 4})
  blocks.line(22, 'o.o.o.o.o.o.o.o.|oooooooooooox...')
  blocks.line(28, 'x.ooo.ooo.ooo.o.|x.ooo.o.x.ooo.oo', {bars: 7})
  const hands = song.part(clap, {loud: -5, pan: 'wide', hall: 0.2})
  hands
    .line(2, '....x.......x...')
    .line(8, '....x.......x...', {bars: 7})
    .line(15, '....x...x...x...')
  hands.line(28, '....x.......x...', {bars: 7}).line(35, '....x...x...x...')
  const gong = song.part(littleGong, {loud: -4, pan: 0.5, hall: 0.2})
  for (const bar of [2, 7, 11, 19, 31]) gong.line(bar, '............x...')
  // In bar 25 the second stroke falls on step 12, together with the slam of the door.
  gong.line(25, '........x...x...').line(35, '..............x.')

  const bass = song.part(player('Fingered Bass', {tail: 0.1}), {loud: -2, from: 'e1', duck: 0.15})
  bass.line(2, '1! - - - - - - - . . . . . . 5 7 | 1! - - - - - - - . . . . 5 - 6 7')
  bass.line(4, '1 - - . 5 - - . 1 - - . 5 - 7 - | 1 - - . 5 - - . 8 - 7 - 5 - 3 -', {bars: 4})
  bass.line(8, '1 - - . 5 - . 8 1 - - . 5 - 8 - | 1 - - . 5 - . 8 5 - 5 . 6 - 8 -', {bars: 7})
  // Over the A chord the steps 1, 3 and 5 are a, c sharp and e, so the bass hits the same three
  // notes as the suona and the gang, on steps 0, 4 and 8. Bar 35 does the same over B.
  bass.line(15, '1! - - . 3! - - . 5! - - - - - . .')
  bass.line(16, '1 - - . 5 - - . 1 - - . 5 - 7 - | 1 - - . 5 - - . 8 - 7 - 5 - 3 -', {bars: 4})
  bass
    .line(20, '1 - . 1 - . 1 - 1 - - . 5 - . .', {bars: 3})
    .line(23, '1 . 1 . 1 . 1 . 1 . 3 . 5 . . .')
  bass
    .line(24, '1 - - - - - - - . . . . . . . .', {bars: 3})
    .line(27, '1 . 1 . 1 . 1 . 3 3 3 3 5 5 5 5')
  bass.line(28, '1 - 8 . 5 - 8 . 1 - 8 . 5 - 7 8 | 1 - 8 . 5 - 8 . 5 - 6 - 7 - 8 .', {bars: 7})
  bass.line(35, '1! - - . 3! - - . 5! - - . 8 - 8 - | 1! - - . . . . . . . . . . . . .')

  const lute = song.part(player('Shamisen', {tail: 0.15}), {
    loud: -8,
    pan: 0.6,
    hall: 0.08,
    from: 'a3',
  })
  lute.line(4, '1 . 5 . 8 . 5 5 1 . 5 . 8 . 7 5 | 1 . 5 . 8 . 5 5 8 . 7 . 5 . 3 .', {bars: 4})
  lute.line(8, '1 . 5 5 8 . 5 . 1 . 5 5 8 . 10 8 | 8 . 5 5 8 . 5 . 3 . 5 5 8 . 5 3', {bars: 7})
  lute.line(16, '1 . 5 . 8 . 5 5 1 . 5 . 8 . 7 5 | 1 . 5 . 8 . 5 5 8 . 7 . 5 . 3 .', {bars: 4})
  lute.line(20, '8 8 8 8 8 8 8 8 10 10 10 10 10 10 10 10', {bars: 4})
  lute.line(28, '8 5 8 . 10 . 8 5 8 5 8 . 12 . 10 8 | 8 5 8 . 10 . 8 5 10 8 5 . 8 . 5 3', {bars: 7})
  const strum = song.part(player('Steel String Guitar', {tail: 0.15}), {
    loud: -11,
    pan: 'wide',
    above: 200,
    from: 'd3',
    strum: 0.012,
  })
  // A line is placed by its bar number, not by the order of the calls, so these bars can be
  // written before the ones from bar 8.
  strum
    .line(20, '*! - - . * - - . *! - - - * - * -', {bars: 3})
    .line(23, '*! . * . *! . * . *! - *! - *! - . .')
  strum.line(8, '. . *! - . . * * . . *! - . . * . | . . *! - . . * . . . *! . * . * *', {bars: 7})
  strum.line(15, '*! - - . *! - - . *! - - - - - . .')
  strum.line(28, '. . *! - . . * * . . *! - . * * * | . . *! - . . * * . . *! * . * * *', {bars: 7})
  strum.line(35, '*! - - . *! - - . *! - - - *! - *! - | *! - - - . . . . . . . . . . . .')

  // A dulcimer looks through the curtain to see who it is.
  const dulcimer = song.part(player('Dulcimer'), {loud: -3, pan: -0.4, hall: 0.15, echo: 0.08})
  // The first half of bar 5 is left empty for the knocks on steps 0, 3 and 6.
  dulcimer.line(
    4,
    `
    b4 - d5 b4 f#5 - - . e5 - d5 - b4 - - . | . . . . . . . . a4 - b4 - d5 - - . |
    b4 - d5 b4 g5 - - . f#5 - e5 - d5 - - . | e5 - - . c#5 - - . a4 - b4 - c#5 - e5 -`,
  )
  // Four quick chord steps at the end of bars 8, 10 and 12 fill the gap after the suona's long
  // third note, which is held up to step 13.
  dulcimer.line(8, '. . . . . . . . . . . . 8 10 12 15 | . . . . . . . . . . . . . . . .', {
    bars: 6,
    force: 0.65,
  })
  dulcimer.line(
    16,
    `
    f#5 - f#5 e5 f#5 - - . a5 - f#5 - e5 - d5 - | b4 - - . . . . . d5 - e5 - f#5 - - . |
    g5 - g5 f#5 g5 - - . b5 - g5 - e5 - d5 - | c#5 - e5 - f#5 - - . a#4 - c#5 - f#5! - - .`,
  )

  const suona = song.part(player('Shenai', {tail: 0.12, waver: 25}), {
    loud: -3,
    below: 4000,
    hall: 0.18,
    echo: 0.06,
  })
  // The suona answers the knocking of the bar before. Its third note begins on step 8; the door
  // slams on step 12 in bar 1, but right on step 8 in bar 3.
  suona.line(1, 'd5! - - . a5! - - . /b5!~ - - - - - . .')
  suona.line(3, 'd5! - - . a5! - - . /d6!~ - - - . . . .').line(8, HOOK)
  suona.line(
    20,
    `
    . . . . . . . . . . . . e5 - g5 - | /a5 - - - - - . . . . . . f#5 - a5 - |
    /b5 - - - - - . . . . . . g5 - b5 - | /c#6! - - - - - - - /e6!~ - - - - - . .`,
  )
  // Only a single note is left of the answer. It comes on step 8, two steps after the violin has
  // stopped.
  suona.line(25, '. . . . . . . . /b5!~ - - . . . . .')
  suona.line(27, '. . . . c#5! - - . a#5! - - . /c#6! - - -')
  suona.line(28, LAST_HOOK, {up: 2})
  suona.line(36, '/b5!~ - - . . . . . . . . . . . . .')

  const gang = song.part(voice('o', 'o', 0.5), {loud: -5, pan: 'wide', hall: 0.25})
  gang.line(8, 'd3 - - . a3 - - . b3 - - . . . . . | . . . . . . . . . . . . . . . .', {bars: 6})
  gang.line(15, 'a2 - - . c#3 - - . e3 - - . . . . .')
  // These are the notes of bar 8 already written a tone higher, d, a, b as e, b, c sharp, so an
  // up: 2 here would raise them twice.
  gang.line(28, 'e3 - - . b3 - - . c#4 - - . . . . . | . . . . . . . . . . . . . . . .', {bars: 6})
  gang.line(35, 'b2 - - . d#3 - - . f#3 - - . . . . .')
  const horns = song.part(player('Brass Section', {tail: 0.12}), {
    loud: -10,
    pan: 'wide',
    hall: 0.15,
    from: 'a3',
  })
  horns
    .line(20, '* - - - - - - - . . . . . . *! .', {bars: 3})
    .line(23, '* . . * . . * . *! . *! . *! . . .')
  // A two-bar pattern that starts on an odd bar: the stabs on steps 0 and 3 come in the bar after
  // the title, and those on steps 10 and 12 lead back into it.
  horns.line(9, '*! . . *! . . . . . . . . . . . . | . . . . . . . . . . *! . *! - - .', {bars: 6})
  horns.line(28, '. . . . . . . . . . . . *! . *! . | *! . . *! . . *! . . . . . . . . .', {
    bars: 7,
  })
  horns.line(35, '*! - - . *! - - . *! - - - - - . . | *! - . . . . . . . . . . . . . .')

  // The bad mood knocks: firmly at first, then begging on its knees.
  const knock = song.part(knuckles, {loud: -2, pan: 0.4, hall: 0.12})
  // The knocks stay in the first half of their bars, so that an answer or a melody can follow in
  // the second.
  knock.line(0, 'x...x.x.........').line(2, 'x.x.x.x.........').line(5, 'x..x..x.........')
  knock.line(17, 'x..x..x.........').line(24, 'o...o.o.........').line(26, 'o.......i.......')
  const violin = song.part(player('Violin', {waver: 35}), {loud: -6, pan: 0.4, hall: 0.25})
  // The b5 at the end of bar 26 is held over the bar line by the two dashes that open bar 27, and
  // then sinks to a sharp, the third of the F#7 chord there.
  violin.line(
    24,
    `
    . . . . . . . . /f#5 - - - e5 - d5 - | /d5 - - - b4 - . . . . . . . . . . |
    . . . . /g5 - - - f#5 - e5 - /b5 - - - | - - a#5~ - - - . . . . . . . . . .`,
  )
  const door = song.part(slam, {loud: -1, hall: 0.2})
  // In bar 15 the door closes on step 12, while the suona still holds the last note of its hook.
  door.line(1, '............x...').line(3, '........x.......').line(15, '............x...')
  door.line(25, '............x...').line(36, 'x...............')
  octaveAbove(song, bass, -13)
  return song
}
