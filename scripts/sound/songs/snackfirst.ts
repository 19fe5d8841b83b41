/**
 * Emergency Fries. A siren comes round the corner, and it is hungry: "wee-woo" turns into a lazy tune in F. The basket
 * goes into the oil, the timer beeps in key, somebody keeps time with the salt.
 */
import {beep, bell, type Instrument, kick, octaveAbove, snap, wah} from '../kit/band.ts'
import {danceSong} from '../kit/danceSong.ts'
import {clamp, ring} from '../kit/dsp.ts'
import {drum, player} from '../kit/players.ts'
import {fizz} from '../kit/rubbing.ts'

/** The siren: high notes go "wee", low ones "woo". */
const siren: Instrument = note => (note.hz > 360 ? wah(700, 2100) : wah(1700, 600))(note)
/** Cold potatoes meet hot oil. */
const fryer: Instrument = ({seconds, dice}) => {
  // Three factors are multiplied: a rise over the first 0.03, a body with a floor of 0.25 under
  // the ring, and a fade over the last 0.3. At t 0.015 the rise is at 0.5, and 0.15 before the end
  // the fade is at 0.5. Without the clamps the rise would go on growing, and the fade would start
  // far above 1 in a long note.
  const heat = (t: number) =>
    clamp(t / 0.03, 0, 1) * (0.25 + ring(t, 2)) * clamp((seconds - t) / 0.3, 0, 1)
  // The noise is narrowed around 5200 and turned down to 0.4 before the fizz joins at full level.
  // Both get the same heat, so they swell and fade as one sound.
  return dice
    .noise(seconds, heat)
    .band(5200, 0.6)
    .times(0.4)
    .plus(fizz(dice, seconds, heat), 1)
}

const CHORUS = 'Bbmaj9 C9 Am7 Dm7 Gm7 C9 Fmaj9 F9'
const AMBLE = `
  . . c5 - a4 - . c5 - . d5 - c5 - a4 - | . . . . f4 - a4 - . g4 - f4 - - - - |
  . . bb4 - a4 - . bb4 - . d5 - bb4 - a4 - | g4 - - - - - . . . . . . . . . .`
const SECOND_AMBLE = `
  . . c5 - a4 - . c5 - . f5 - e5 - c5 - | . . . . a4 - d5 - . c5 - a4 - - - - |
  . . f5 - d5 - . bb4 - . a4 - bb4 - c5 - | . . e5 - - - c5 - . . eb5 - d5 - - -`
/**
 * a4 is 440 Hz and f4 is 349 Hz, so the siren's limit of 360 lies between them and the first bar
 * really goes wee-woo. Transposing the line can put both notes on one side of the limit and lose
 * the effect.
 */
const SIREN = `
  a4 - - - f4 - - - a4 - - - f4 - . c4 | e4 - - d4 - - c4 - . . . . . . c4 d4 |
  g4 - - - e4 - - - g4 - - - e4 - . c4 | a4 - - f4 - - d4 - . . . . . . c4 d4`
const LONG_SIREN = `${SIREN} |
  f4 - - - d4 - - - f4 - - - d4 - . bb3 | e4 - - - . . d4 - c4 - - - g3 - bb3 - |
  c4 - - - - - - - a3 - - c4 - - f4 - | a4 - - - f4 - - - . . . . . . . .`
/**
 * The f#4 in the third bar is the third of D7b9, the second chord of bar 28. At 370 Hz it lies
 * just above the siren's limit, so unlike f4 it is a "wee".
 */
const LAST_SIREN = `
  a4 - - - f4 - - - a4 - - - f4 - . c4 | e4 - - d4 - - c4 - . . . . . . c4 e4 |
  g4 - - - e4 - - - a4 - - - f#4 - - - | bb4 - - - g4 - - - bb4 - - - g4 - - - `
/** A second siren joins the last chorus: that fire brigade is hungry too. */
const SECOND_SIREN = `
  d5 - - - a4 - - - d5 - - - a4 - . e4 | g4 - - g4 - - e4 - . . . . . . e4 g4 |
  c5 - - - g4 - - - c5 - - - a4 - - - | d5 - - - bb4 - - - e5 - - - bb4 - - - `

/**
 * Bars 0 to 3 are the siren's approach, 4 and 22 start the two full choruses, 12 to 21 hold the
 * marimba's amble and the second frying, and bar 30 is the last chord. The parts name their own
 * bars, so a shifted section has to be shifted in each part that plays in it.
 */
export function play() {
  const song = danceSong('snackfirst', {swing: 0.61})
  song.chords(0, 'Fmaj9 Dm7 Gm7 C9')
  song.chords(4, CHORUS)
  song.chords(12, 'Fmaj9 Dm7 Gm7 C9')
  song.chords(16, 'Fmaj9 Dm7 Gm7,C9 Am7,D7b9 Gm9 C9')
  song.chords(22, 'Bbmaj9 C9 Am7 Dm7 Bbmaj9 C9 Am7,D7b9 Gm9,C9')
  song.chords(30, 'Fmaj9')

  song.kick(kick(47, 0.3), 30)
  const fingers = song.part(snap, {loud: -2, pan: -0.35, hall: 0.2})
  fingers.line(0, '....x.......x...', {bars: 30})
  const backbeat = song.part(drum('Standard 1', 'snare'), {loud: 2, hall: 0.15, late: 0.004})
  for (const bar of [4, 22]) backbeat.line(bar, '....x.......x...', {bars: 8})
  const snare = song.part(drum('Brush', 'snare'), {loud: -6, hall: 0.12, late: 0.006})
  snare.line(3, '....o..i.ooxx.xx').line(4, '....x..i.i..x..i|....x.i..i..x.oi', {bars: 8})
  snare.line(12, '....o..i.i..o..i|....o..i..i.o.ii', {bars: 4})
  snare.line(16, '....o..i.i..o.ii|....o..i..i.o..i', {bars: 5}).line(21, '..i.o.o.o.ooxoxx')
  snare.line(22, '....x..i.i..x.ii|....x.i..i.ix.io', {bars: 8})
  const ride = song.part(drum('Jazz', 'ride'), {loud: -13, pan: 0.45})
  ride.line(4, 'x.i.x.ixx...x.ix', {bars: 8})
  ride.line(12, 'x...x..ix...x..i', {bars: 8}).line(22, 'x.i.x.ixx.i.x.ix', {bars: 8})
  const salt = song.part(drum('Standard 1', 'cabasa'), {loud: -12, pan: -0.6})
  salt.line(2, 'i.x.i.x.i.x.i.xi', {bars: 2}).line(4, 'iix.i.xiiix.i.xx', {bars: 8})
  salt.line(12, 'i.x.i.x.i.x.i.xi', {bars: 8}).line(20, '..x...x...x.x.x.', {bars: 2})
  salt.line(22, 'iix.i.xiiix.i.xx', {bars: 8})

  const bass = song.part(player('Acoustic Bass', {tail: 0.15}), {loud: -1, from: 'e1', duck: 0.15})
  // One string covers 29 bars, from bar 2 to the last chord at 30. A bar added or removed in the
  // middle would shift the rest against the chords. In bars with two chords, such as 18 and 28, a
  // 1 stands on step 8, where the second chord begins.
  bass.line(
    2,
    `
    1 - - - . . . . 5 - - - . . . . | 1 - - - 3 - - - 5 - - - 7 - - - |
    1 - - 1 - - 5 - 8 - - 5 - - 6 - | 1 - - 1 - - 3 - 5 - - 7 - - 5 - |
    1 - - 1 - - 7 - 5 - - 3 - - 5 - | 1 - - 1 - - 5 - 8 - - 7 - 5 - - |
    1 - - 3 - - 5 - 7 - - 5 - - 3 - | 1 - - 5 - - 7 - 8 - - 5 - 3 - - |
    1 - - 3 - - 5 - 6 - - 8 - - 6 - | 1 - - 5 - - 7 - 5 - 3 - 2 - - - |
    1 - - - . . 1 - . . 5 - 6 - 8 - | 1 - - - . . 8 - . 5 - . 3 - 5 - |
    1 - - - . . 3 - . . 5 - 7 - 5 - | 1 - - - . . 5 - . 7 - . 8 - 7 - |
    1 - - - 5 - - 6 - - 5 - 3 - 2 - | 1 - - - 3 - - 5 - - 7 - 5 - 3 - |
    1 - - 3 - - 5 - 1 - - 5 - - 7 - | 1 - - 5 - - 3 - 1 - - 3 - - 5 - |
    1 - - - - - - - . . . . 5 - 3 - | 1 - - - - - . . 3 - 5 - 7 - 8 - |
    1 - - 1 - - 5 - 8 - - 7 - 6 5 - | 1 - - 1 - - 3 - 5 - - 8 - 7 5 - |
    1 - - 1 - - 5 - 7 - - 8 - 5 3 - | 1 - - 1 - - 8 - 7 - - 5 - 3 2 - |
    1 - - 1 - - 8 - 5 - - 6 - 5 3 - | 1 - - 3 - - 5 - 7 - - 8 - 7 5 - |
    1 - - 5 - - 3 - 1 - - 3 - 5 - - | 1 - - 3 - - 5 - 1 - - 5 - 7 - - |
    1 - - - - - - - . . . . . . . .`,
  )
  const keys = song.part(player('Tine Electric Piano', {tail: 0.25}), {
    loud: -8,
    pan: 0.5,
    hall: 0.12,
    from: 'e3',
  })
  for (const bar of [0, 12])
    keys.line(bar, '* - - - - - * - - - . . . . . . | . . . . * - . * - - . . * - - .', {bars: 4})
  keys.line(4, '. . * - . . * - . * - . . . * - | * - . . * - . * - . . * - . . .', {bars: 8})
  keys.line(16, '* - - - . . * - - - . . * - . . | . . . . * - . * - - . . * - - .', {bars: 4})
  keys.line(20, '* - - - - - - - - - - - . . . . | * - - - - - - - . . * - . * - .')
  keys.line(22, '. . * - . * * - . * - . * . * - | * - . * - . * - . . * - . * - .', {bars: 8})
  keys.line(30, '* - - - - - - - - - - - . . . .')
  const sticks = song.part(player('Marimba', {tail: 0.3}), {
    loud: -2,
    pan: 0.4,
    hall: 0.18,
    from: 'f4',
  })
  sticks.line(12, AMBLE, {up: 12}).line(16, SECOND_AMBLE, {up: 12})
  // Digits count up from the root of the chord, so the same two bars fit the changing chords of
  // the chorus. The 10 is a single step: the third, an octave higher.
  sticks.line(4, '. . 8 . 5 . 3 . . . . . . . . . | . . . . . . . . 3 . 5 . 8 . 10 .', {bars: 8})
  // The marimba bubbles like the fat in the fryer.
  sticks.line(
    20,
    `
    bb5 - a5 - . f5 - . d5 - f5 - a5 - . . | g5 . bb5 . d6 . e6 . g6 . e6 . d6 . bb5 .`,
  )
  sticks.line(22, '. . 8 . 5 . 3 . . . . . . . . . | . . . . . . . . 8 . 7 . 5 . 3 .', {bars: 4})
  sticks.line(26, '. . . . . . . . 5 . 3 . 5 . 8 . | . . 8 . 7 . 5 . . . . . 5 . 7 .', {bars: 4})
  const clarinet = song.part(player('Clarinet', {tail: 0.12, waver: 15}), {
    loud: -4,
    pan: -0.5,
    hall: 0.15,
  })
  // In bars 5 and 7 the clarinet answers on steps 8 to 13, just where the siren rests, and it is
  // gone when the siren picks up again on step 14.
  clarinet.line(
    5,
    `
    . . . . . . . . g5 - e5 - bb4 - . . | . . . . . . . . . . . . . . . . |
    . . . . . . . . a5 - f5 - c5 - . . | . . . . . . . . . . . . . . . . |
    . . . . . . . . g5 - bb5 - d5 - e5 - | g5 - - - e5 - c5 - . . . . . . . .`,
  )
  clarinet.line(
    16,
    `
    a4 - - - - - - - g4 - - - e4 - - - | f4 - - - - - - - a4 - - - c5 - - - |
    d5 - - - - - bb4 - g4 - - - bb4 - - - | c5 - - - - - a4 - f#4 - - - a4 - - -`,
    {force: 0.65},
  )
  clarinet.line(
    22,
    `
    . . . . . . . . . . . . d5 - f5 - | g5 - - - - - - - e5 - g5 - bb5 - - - |
    . . . . . . . . . . . . c5 - e5 - | f5 - - - - - - - a5 - f5 - d5 - - -`,
  )
  const strings = song.part(player('Strings Slow', {tail: 0.3}), {
    loud: -10,
    pan: 'wide',
    hall: 0.3,
    from: 'f4',
  })
  strings.line(4, '5 - - - - - - - 3 - - - - - - - | 3 - - - - - - - 5 - - - - - - -', {bars: 8})
  strings.line(22, '5 - - - - - - - 3 - - - - - - - | 3 - - - - - - - 7 - - - 5 - - -', {bars: 8})

  const lead = song.part(siren, {loud: -8, pan: -0.3, hall: 0.12, below: 2200})
  lead.line(0, 'a4 - - - f4 - - - a4 - - - f4 - - - | a4 - - - f4 - - - . . . . . . . .', {
    force: 0.6,
  })
  // A muted trumpet plays along with the siren, with shorter notes, as it has to breathe before each snap.
  const trumpet = song.part(player('Harmon Mute Trumpet', {tail: 0.06, waver: 18}), {
    loud: -3,
    pan: 0.2,
    hall: 0.1,
  })
  // A run of three dashes becomes one dash and two dots: a4 - - - turns into a4 - . . and sounds
  // for two steps rather than four. Three signs replace three, so the bar keeps its sixteen steps.
  // Notes with only two dashes are left as they are.
  const short = (line: string) => line.replaceAll('- - -', '- . .')
  // Siren and trumpet play the same two pickup notes into both choruses. Inside the loop, player
  // is one of these two parts and hides the imported function of that name.
  for (const bar of [3, 21])
    for (const player of [lead, trumpet]) player.line(bar, '. . . . . . . . c4 - - - g4 - - -')
  lead.line(4, LONG_SIREN).line(22, SIREN).line(26, LAST_SIREN)
  trumpet.line(4, short(LONG_SIREN)).line(22, short(SIREN)).line(26, short(LAST_SIREN))
  lead.line(30, 'a4 - - - f4 - - - . . . . . . . .', {force: 0.6})
  const other = song.part(siren, {loud: -7, pan: 0.6, hall: 0.12, below: 2200})
  other.line(26, SECOND_SIREN).line(30, 'c5 - - - a4 - - - . . . . . . . .', {force: 0.6})

  // The fries go into the oil.
  const oil = song.part(fryer, {loud: -10, pan: 'wide'})
  // One x and 15 dashes fill the first bar and 16 dashes the second, so a single note lasts two
  // bars. The fryer fades itself out at the end of that length, just as the chorus starts at 4 or
  // 22.
  for (const bar of [2, 20]) oil.line(bar, `x ${'- '.repeat(15)}| ${'- '.repeat(16)}`)
  const timer = song.part(beep, {loud: -10, pan: 0.6, echo: 0.2})
  timer.line(3, '. . . . . . . . . . . . c6 . c6 .').line(21, '. . . . c6 . c6 . . . . . . . . .')
  const ready = song.part(bell, {loud: -5, hall: 0.3})
  ready.line(30, '. . . . . . . . c6 - - - . . . .')
  octaveAbove(song, bass)
  return song
}
