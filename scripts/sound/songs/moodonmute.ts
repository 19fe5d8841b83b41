/**
 * Mood on Mute. Three notes, "mood on MUTE", and somebody presses the remote control: the band is gone, only the party
 * behind the wall goes on. The band comes back each time, louder. In the end the television is switched off.
 */
import {beep, clap, type Instrument, kick, voice} from '../kit/band.ts'
import {danceSong} from '../kit/danceSong.ts'
import {make, Osc, ring} from '../kit/dsp.ts'
import {drum, player} from '../kit/players.ts'

/** An old television is switched off: its tone falls as the picture shrinks to a point. */
const off: Instrument = ({dice}) => {
  const tube = new Osc()
  // The pitch falls faster than the loudness, with 0.35 against 0.8, so the low end of the fall
  // near 60 Hz can still be heard before the tone is gone.
  const fall = make(0.9, t => tube.sine(60 + 2400 * ring(t, 0.35)) * ring(t, 0.8) * 0.7)
  return fall.plus(dice.noise(0.12, t => ring(t, 0.1)).high(2500), 0.6)
}

const VERSE = 'E5 E5 G5 A5'
const HOOK = 'Em G A C,D'
/**
 * The three notes of the title come on steps 0, 3 and 6 and are over by step 10. The rest of the
 * bar is left empty for the remote control and the neighbours. The fourth bar runs through,
 * because nobody mutes it.
 */
const CALL = `
  /e5! - . e5! - . /b5! - - - . . . . . . | /g5! - . g5! - . /d6! - - - . . . . . . |
  /a5! - . a5! - . /e6! - - - . . . . . . | /g5! - . g5! - . /e6! - d6! - b5! - g5! a5 b5 d6`
/**
 * The same call with octaves on top, and the holes are now filled with pickups on steps 12 and 14:
 * this time the band stays on.
 */
const LAST_CALL = `
  /e5+e6! - . e5+e6! - . /b5! - - - . . b5 . d6 . | /g5! - . g5! - . /d6! - - - . . d6 . e6 . |
  /a5! - . a5! - . /e6! - - - . . e6 . g6 . | /g6! - . e6! - . /d6! - . b5! - . /a5! - f#5! -`

export function play() {
  const song = danceSong('moodonmute')
  song.chords(0, 'E5 G5')
  song.chords(2, VERSE)
  song.chords(6, HOOK)
  song.chords(10, 'C D')
  // Two semitones up, Em sounds as F#m. The F#5 of bar 16 is written as it sounds, and so are the
  // lead's last note and the shouts from bar 12 on.
  song.chords(12, HOOK, {up: 2})
  song.chords(16, 'F#5 F#5')

  song.kick(kick(52, 0.26), 17)
  const hands = song.part(clap, {loud: -4, pan: 'wide', hall: 0.1})
  hands.line(2, '....x.......x...', {bars: 3}).line(5, '....x...x.x.....')
  hands.line(6, '....x...........', {bars: 3}).line(9, '....x.......x.x.')
  hands.line(12, '....x.......x...', {bars: 4})
  const snare = song.part(drum('Power', 'snare'), {loud: -4, hall: 0.08})
  snare.line(1, '............xxxx').line(2, '....x..i.i..x..i|....x.oi.i..x.io', {bars: 3})
  // For the mute to work, the whole band has to be silent from step 10 in bars 6 to 8. Snare,
  // claps, open hat, bass, guitar and lead all stop by then, and a new band part must do the same.
  snare
    .line(5, '....x...xoxoxxxx')
    .line(6, '....x..i........', {bars: 3})
    .line(9, '....x..ixoxoxxxx')
  snare.line(11, 'o.o.o.o.ooooxxxx').line(12, '....x..i.io.x..i|....x.oi.i.ox.io', {bars: 3})
  snare.line(15, 'x..x..x..x..xxxx')
  const hat = song.part(drum('Electronic', 'hat'), {loud: -14, pan: 0.3})
  hat.line(2, 'x.oix.oix.oix.oi', {bars: 4}).line(12, 'xioixioixioixioi', {bars: 4})
  const open = song.part(drum('Standard 1', 'openHat', 0.15), {loud: -12, pan: 0.3})
  open.line(6, '..x...x.........', {bars: 3}).line(9, '..x...x...x...x.')
  open.line(12, '..x...x...x...x.', {bars: 4})
  const crash = song.part(drum('Standard 1', 'crash', 1.4), {loud: -11, pan: -0.3})
  for (const bar of [2, 6, 12, 16]) crash.line(bar, 'x...............')

  const bass = song.part(player('Synth Bass 1', {tail: 0.06}), {loud: -2, from: 'e1', duck: 0.3})
  bass.line(
    2,
    `
    1 . 1 8 . 1 1 . 8 . 1 . 7 . 8 . | 1 . 1 8 . 1 1 . 8 . 1 . 5 . 7 . |
    1 . 1 8 . 1 1 . 8 . 1 . 3 . 5 . | 1 . 1 8 . 1 8 . 1 . 1 . 2 . 3 .`,
  )
  bass.line(
    6,
    `
    1 . . 1 . . 1 - - - . . . . . . | 1 . . 1 . . 1 - - - . . . . . . |
    1 . . 1 . . 1 - - - . . . . . . | 1 . 1 . 8 . 1 . 1 . 1 . 8 . 8 8`,
  )
  bass.line(
    12,
    `
    1 . 1 1 . 8 1 - - - 1 . 8 . 7 . | 1 . 1 1 . 8 1 - - - 1 . 5 . 8 . |
    1 . 1 1 . 8 1 - - - 8 . 7 . 5 . | 1 . 1 . 8 . 1 . 1 . 8 . 1 . 7 8 | 1! - - - . . . . . . . . . . . .`,
  )
  const guitar = song.part(player('Distortion Guitar', {tail: 0.06}), {
    loud: -8,
    pan: 'wide',
    above: 180,
    from: 'e3',
  })
  guitar.line(
    2,
    `
    * - - * . . * . . . * - . . . . | * - - * . . * . . . * - . * - . |
    * - - * . . * . . . * - . . . . | * - - * . . * . * . * . * * * *`,
  )
  // The fourth bar groups its steps 3, 3, 2 and then again 3, 3, 2. Starting afresh on step 8 puts
  // a stroke on the D, which takes over from C in the middle of bar 9.
  guitar.line(
    6,
    `
    * - . * - . * - - - . . . . . . | * - . * - . * - - - . . . . . . |
    * - . * - . * - - - . . . . . . | * - - * - - * - * - - * - - * -`,
  )
  guitar.line(
    12,
    `
    * - . * - . * - - - - . * * . * | * - . * - . * - - - - . * . * * |
    * - . * - . * - - - - . * * * . | * - - * - - * - * - - * - - * - | * - - - . . . . . . . . . . . .`,
  )

  const clavinet = song.part(player('Clavinet', {tail: 0.06}), {loud: -5, pan: -0.2, hall: 0.06})
  clavinet.line(
    2,
    `
    e4 . . g4 . e4 . b4 . . a4 . g4 . e4 . | . . e4 . g4 . a4 bb4 b4 . d5 . b4 . g4 . |
    g4 . . b4 . g4 . d5 . . c5 . b4 . g4 . | a4 . c5 . e5 . g5 . e5 . c5 . a4 g4 e4 d4`,
  )
  const lead = song.part(player('Detuned Saw', {tail: 0.08, waver: 12}), {
    loud: -3,
    hall: 0.12,
    echo: 0.08,
  })
  lead.line(6, CALL).line(12, LAST_CALL, {up: 2})
  lead.line(16, '/f#5+f#6! - - . . . . . . . . . . . . .')
  const second = song.part(player('Synth Brass 1', {tail: 0.08}), {
    loud: -7,
    pan: 'wide',
    hall: 0.15,
    from: 'b3',
  })
  second.line(9, '. . . . . . . . *! - . *! - . *! -')
  second.line(
    12,
    '*! - . *! - . *! - - - . . . . . . | . . . . . . *! - - - . . *! . *! . | *! - . *! - . *! - - - . . . . . . | *! - - *! - - *! - *! - - *! - - *! -',
  )

  // The party behind the wall, which goes on while the band is muted.
  const neighbours = song.part(player('Saw Lead', {tail: 0.1}), {
    loud: -9,
    pan: -0.5,
    below: 650,
    hall: 0.35,
  })
  // Bar 0 is the clavinet's riff from bar 2, note for note, but dulled by the 650 Hz limit. Bar 1
  // breaks off after step 10, just before the remote's beep on step 12.
  neighbours.line(
    0,
    'e4 . . g4 . e4 . b4 . . a4 . g4 . e4 . | g4 . . b4 . g4 . d5 . . c5 . . . . .',
  )
  neighbours.line(
    6,
    `
    . . . . . . . . . . b4 . a4 . g4 . | . . . . . . . . . . d5 . c5 . b4 . |
    . . . . . . . . . . e5 . d5 . c5 .`,
  )
  neighbours.line(
    10,
    'c5 . . e5 . c5 . g4 . . a4 . c5 . e5 . | d5 . . f#5 . d5 . a4 . . . . . . . .',
  )
  const wallBass = song.part(player('Synth Bass 2', {tail: 0.1}), {
    loud: -5,
    below: 300,
    from: 'e1',
    hall: 0.2,
  })
  wallBass.line(0, '1 . 1 8 . 1 1 . 8 . 1 . 7 . 8 . | 1 . 1 8 . 1 1 . 8 . 1 . . . . .')
  // Two bars of pattern over three bars: 1 8 1, then 1 5 8, then 1 8 1. It enters on step 10
  // together with the neighbours' tune and the beep.
  wallBass.line(6, '. . . . . . . . . . 1 . 8 . 1 . | . . . . . . . . . . 1 . 5 . 8 .', {bars: 3})
  wallBass.line(10, '1 . 1 8 . 1 1 . 8 . 1 . 5 . 7 . | 1 . 1 8 . 1 1 . 3 . 5 . 7 . . .')

  // The remote control: one beep mutes the band, a row of them turns it up.
  const remote = song.part(beep, {loud: -7, pan: 0.25})
  remote.line(1, '. . . . . . . . . . . . b5 . . .')
  // The beep marks the cut and does not make it: no part is really muted. The silence is written
  // into the patterns, so moving this beep means moving the band's rests and the neighbours'
  // entries too.
  for (const bar of [6, 7, 8]) remote.line(bar, '. . . . . . . . . . b5 . . . . .')
  // Eight beeps, one every second step, climb from e5 to e6 and lead straight into the louder
  // chorus of bar 12.
  remote.line(11, 'e5 . f#5 . g5 . a5 . b5 . c6 . d6 . e6 .')
  const gang = song.part(voice('o', 'i', 0.5), {loud: -8, pan: 'wide', hall: 0.2})
  gang.line(9, '. . . . . . . . . . . . e3 - - .')
  gang.line(12, '. . . . . . f#3 - - - . . . . . . | . . . . . . a3 - - - . . . . . .')
  gang.line(14, '. . . . . . b3 - - - . . . . . .').line(15, '. . . . . . . . . . . . b3 - - .')
  const set = song.part(off, {loud: -5, hall: 0.1})
  // The set goes off on step 4 of bar 16, just as the last chord of bass and guitar ends. No line
  // here reaches bar 17, which leaves its falling tone alone at the end.
  set.line(16, '. . . . x . . . . . . . . . . .')
  return song
}
