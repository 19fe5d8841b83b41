/**
 * 情绪寄存处 ("Cloakroom for Moods"). A muted trumpet minds the counter, qíng xù, jì cún chù, and stamps each ticket on the
 * backbeat. Rage, tears and panic are handed in, and a lid cuts each of them short. They go on in their boxes, learn
 * the tune there, and when the lids fly open they are a band.
 */
import {clap, type Instrument, kick, octaveAbove} from '../kit/band.ts'
import {danceSong} from '../kit/danceSong.ts'
import {ring} from '../kit/dsp.ts'
import {blow, resonate} from '../kit/models.ts'
import {drum, player} from '../kit/players.ts'

/** The lid of a wooden box and its latch. */
const lid: Instrument = ({dice}) => {
  // Four fixed pitches, so every lid sounds the same whatever note is written. The higher the
  // partial, the smaller its last number, from 0.2 down to 0.05: the knock is bright only at its
  // very start and then leaves the low 128.
  const box = resonate(
    blow(0.9),
    0.35,
    [128, 1, 0.2],
    [247, 0.9, 0.13],
    [436, 0.9, 0.08],
    [810, 0.6, 0.05],
  )
  const latch = resonate(blow(0.12), 0.08, [2300, 0.7, 0.04], [3650, 0.4, 0.03])
  // The latch comes 0.07 s after the blow, and that gap makes two events of it: wood, then metal.
  // The drive stands last so that it roughens the sum; driving the pieces one by one would sound
  // different, because distortion depends on everything that goes in.
  return box
    .plus(dice.noise(0.05, t => ring(t, 0.04)).band(900), 0.8)
    .add(latch, 0.07, 0.4)
    .drive(1.5)
}
/** A rubber stamp comes down on a ticket, and the counter answers. */
const stamp: Instrument = ({dice}) => {
  // Shorter and higher than the lid: its lowest partial is 205 against 128, and its longest decay
  // value 0.09 against 0.2. That keeps the two knocks apart when both play in one bar.
  const counter = resonate(blow(0.7), 0.2, [205, 1, 0.09], [470, 1, 0.06], [890, 0.7, 0.035])
  const rubber = dice.noise(0.06, t => ring(t, 0.035)).band(1500, 0.7)
  return counter.plus(rubber, 1.1).drive(1.8)
}
/** The counter's bell: one tap on the button. */
const counterBell: Instrument = ({hz}) =>
  resonate(
    blow(0.1),
    1.8,
    [hz, 1, 1.7],
    [hz * 1.004, 0.6, 1.5],
    [hz * 2.71, 0.45, 0.7],
    [hz * 5.15, 0.2, 0.25],
  )
/** How the moods sound inside their boxes: muffled, but not so low that small speakers can't play them. */
const boxed = {above: 480, below: 1300, hall: 0.03}

/** The title's last word sinks twice and climbs twice; then the tune runs all the way down. The moods fill the gaps. */
const HOOK = `
  /f5! - d5 - . . d5 - /f5 - bb4! - - - . . | . . . . . . . . . . . . . . . . |
  /f5! - d5 - . . d5 - /f5 - a4! - - - . . | . . . . . . . . . . . . eb5 - f5 - |
  /g5! - eb5 - . . eb5 - /g5 - bb5! - - - . . | /a5! - f5 - . . f5 - /a5 - c6! - - - . . |
  /d6! - bb5 - . . g5 - f5 - d5 - c5 - bb4 - | a4! - - . . . . . . . . . . . . .`
/**
 * The bars that HOOK leaves empty now end in a run-up to the next phrase, and the last bar holds
 * the home note bb5 instead of stopping on a4. tearsInside takes single bars out of this text by
 * their index, so the order and number of bars matter.
 */
const LAST_HOOK = `
  /f5! - d5 - . . d5 - /f5 - bb4! - - - . . | . . . . . . . . . . c5 d5 f5 - g5 - |
  /f5! - d5 - . . d5 - /f5 - a4! - - - . . | . . . . . . . . bb4 c5 d5 - eb5 - f5 - |
  /g5! - eb5 - . . eb5 - /g5 - bb5! - - - . . | /a5! - f5 - . . f5 - /a5 - c6! - - - . . |
  /d6! - bb5 - . . bb5 - /c6! - a5 - f5 - a5 - | /bb5! - - - - - . . . . . . . . . .`
/** The last hook a third or a fourth lower. */
const BELOW = `
  /d5! - bb4 - . . bb4 - /d5 - g4! - - - . . | . . . . . . . . . . . . . . . . |
  /d5! - a4 - . . a4 - /d5 - f4! - - - . . | . . . . . . . . . . . . . . . . |
  /eb5! - bb4 - . . bb4 - /eb5 - g5! - - - . . | /f5! - c5 - . . c5 - /f5 - a5! - - - . . |
  /bb5! - g5 - . . g5 - /a5! - f5 - c5 - f5 - | /f5! - - - - - . . . . . . . . . .`

/**
 * The layout is an opening (0), a verse (2) where rage and grief are shut in, a chorus (6), two
 * bars for panic (14) and the raised chorus (16), whose second half from bar 20 has the moods out
 * in the open. Each mood exists as two parts, one open and one boxed, and the lid marks the bar
 * and step where one hands over to the other.
 */
export function play() {
  const song = danceSong('qingxujicunchu', {swing: 0.6})
  // Only six bars. Each use adds its own two: the first ends on D7, which leads to the Gm7 of bar
  // 14, the last ends at home on Bb6.
  const CHORUS = 'Ebmaj7 F13 Dm7 Gm7 Eb6 F13'
  song.chords(0, 'Ebmaj7 F13')
  song.chords(2, 'Gm7 C9 Cm7 F13')
  song.chords(6, `${CHORUS} Gm7,Bb6 D7`)
  // C9 is also the dominant of F, and the next chorus opens on Ebmaj7 raised by two semitones,
  // which is Fmaj7. So bar 15 leads into the new key without an extra chord.
  song.chords(14, 'Gm7 C9')
  song.chords(16, `${CHORUS} Eb6,F13 Bb6`, {up: 2})

  song.kick(kick(48, 0.28), 23)
  const ticket = song.part(stamp, {loud: -2.5, pan: 0.3, hall: 0.12})
  // The x on steps 5 and 13 is the backbeat; the i just before each is a light touch ahead of it.
  ticket.line(0, '...ix......ix...', {bars: 15}).line(15, '...ix...x.x.x.x.')
  ticket.line(16, '...ix......ix...', {bars: 6}).line(22, '...ix...x...x...')
  const snare = song.part(drum('Standard 1', 'snare'), {loud: -6, hall: 0.12, late: 0.006})
  snare.line(1, '..........ioooxx').line(2, '....o..i.i..o..i|....o..i.i.io..i', {bars: 3})
  // Bar 5 goes quiet after step 10, as the lid has just fallen on step 9.
  snare.line(5, '....o..i.i......').line(6, '....x..i.i..x..i|....x..i.i.ix.oi', {bars: 7})
  snare.line(13, '....x..ixoxoxxxx').line(15, '..........ooxxxx')
  snare.line(16, '....x..iii..x.oi|....x.oi.i.ix.oo', {bars: 6}).line(22, 'x..xx..xx.xxxxxx')
  snare.fade(16, 0, 3)
  const hands = song.part(clap, {loud: -5, pan: 'wide', hall: 0.14})
  hands.line(6, '....x.......x...', {bars: 7}).line(13, '....x...x.x.x...')
  hands.line(16, '....x.......x...|....x.......x..x', {bars: 7}).fade(16, 0, 6)
  const hat = song.part(drum('Standard 1', 'hat'), {loud: -14, pan: 0.45})
  hat.line(0, 'x.o.x.o.x.o.x.oi', {bars: 6}).line(6, 'x.oix.oix.oix.oi', {bars: 8})
  hat.line(16, 'xioixioixioixioi', {bars: 7})
  const openHat = song.part(drum('Standard 1', 'openHat', 0.18), {loud: -13, pan: 0.45})
  openHat
    .line(6, '..............x.', {bars: 7})
    .line(16, '..x...x...x...x.', {bars: 7})
    .fade(16, 0, -4)
  const conga = song.part(drum('Standard 1', 'highConga', 0.4), {loud: -10, pan: -0.6, hall: 0.1})
  const lowConga = song.part(drum('Standard 1', 'lowConga', 0.4), {loud: -9, pan: -0.5, hall: 0.1})
  conga
    .line(6, 'i..xi.....i.x...|i..xi.i...i.x.xi', {bars: 8})
    .line(16, 'i.ixi.i...ixx..i', {bars: 7})
  lowConga.line(6, '......x.x.......', {bars: 8}).line(16, '......x.x.....x.', {bars: 7})
  const crash = song.part(drum('Standard 1', 'crash', 2), {loud: -12, pan: -0.45})
  for (const bar of [6, 16, 20, 23]) crash.line(bar, 'x...............')

  const bass = song.part(player('Fingered Bass', {tail: 0.08}), {loud: -1.5, from: 'e1', duck: 0.2})
  bass.line(0, '1 - - . . . 5 . 8 - - . . . . . | 1 - - . . . 5 . 8 - 7 . 5 - 3 -')
  bass.line(
    2,
    `
    1 - . 1 . . 8 . . 7 8 . 5 . 7 . | 1 - . 1 . . 8 . . . . . 5 - 3 - |
    1 - . 1 . . 8 . . 7 8 . 5 . 3 . | 1 - . 1 . . 8 . . . . . 5 . 7 .`,
  )
  // Bar 12 is split between Gm7 and Bb6, so its two 1s are different notes, first g and then bb on
  // step 9.
  bass.line(
    6,
    `
    1 - - 1 . 5 6 - 8 - . 6 5 . 3 . | 1 - - 1 . 5 7 - 8 - . 7 5 . 6 . |
    1 - - 1 . 5 7 - 8 - . 7 5 . 3 . | 1 - - 1 . 5 7 - 8 - 7 . 5 . 3 . |
    1 - - 1 . 5 6 - 8 - . 6 5 . 3 . | 1 - - 1 . 3 5 - 7 - . 8 7 . 5 . |
    1 - - 1 . 7 8 - 1 - . 3 5 . 6 . | 1! - . 1 . . 3 - 5 - . 5 7 - 8 -`,
  )
  bass.line(14, '1 - . . . . . . . . . . 5 . 7 . | 1 - . . . . . . 1 . 3 . 5 . 7 .')
  bass.line(
    16,
    `
    1 - 8 1 . 5 6 - 8 - 5 6 8 . 5 . | 1 - 8 1 . 5 7 - 8 - 5 7 8 . 7 . |
    1 - 8 1 . 5 7 - 8 - 5 7 8 . 3 . | 1 - 8 1 . 5 7 - 8 . 7 . 5 . 3 . |
    1 - 8 1 . 5 6 - 8 - 5 6 8 . 3 . | 1 - 8 1 . 3 5 - 7 - 5 7 8 . 7 . |
    1 - 8 1 . 5 8 . 1 - 8 1 . 5 7 8 | 1! - - - - - . . . . . . . . . .`,
  )
  const keys = song.part(player('Tine Electric Piano', {tail: 0.1}), {
    loud: -8,
    pan: -0.5,
    hall: 0.08,
    from: 'bb3',
  })
  keys.line(0, '* - - . . . * . . . . . . . . . | * - - . . . * . . . . . . . . .')
  keys.line(2, '* - . . . . * . . * - . . . . . | * - . . . . * . . . . . . . . .', {bars: 4})
  keys.line(6, '* - - - - . * - . * - . . . * . | * - - - - . * . . * . * - . . .', {bars: 7})
  keys.line(13, '*! - . * . . *! - . . *! - . . . .').line(14, '* - - . . . . . . . . . . . . .')
  keys.line(16, '* - - * - . * - . * - . * . * . | * - - * - . * . . * . * - . * .', {bars: 6})
  keys.line(22, '*! - . * - . * - *! - . * - . * - | *! - - - - - . . . . . . . . . .')
  const clavinet = song.part(player('Clavinet', {tail: 0.05}), {
    loud: -8,
    pan: 0.6,
    above: 250,
    from: 'g3',
  })
  clavinet.line(1, '. . . . . . . . . . . . 1 3 5 7')
  // The second bar of the pattern breaks off after step 8. In bars 3 and 5 that clears the place
  // for the lid on step 9.
  clavinet.line(2, '8 . 5 7 . 8 . 5 . 7 8 . 10 . 8 7 | 8 . 5 7 . 8 . 5 . . . . . . . .', {bars: 4})
  clavinet.line(6, '. . 8 . 5 8 . . 10 . 8 . . 5 8 . | . . 8 . 5 8 . . 10 . 8 5 . 7 8 .', {
    bars: 8,
  })
  clavinet.line(16, '8 . 5 8 . 8 10 . . 8 5 . 8 . 5 8 | 8 . 5 8 . 8 10 . . 8 12 . 10 8 5 .', {
    bars: 7,
  })

  // The trumpet at the counter calls for the next customer.
  const trumpet = song.part(player('Harmon Mute Trumpet', {tail: 0.08, waver: 10}), {
    loud: -3,
    below: 5000,
    hall: 0.16,
    echo: 0.07,
  })
  trumpet.line(0, '/f5! - d5 - . . d5 - /f5 - bb4! - - - . .')
  // One phrase across a bar line: the slide g5 fills the last two steps of bar 3 and c5 answers on
  // the first step of bar 4. The two calls have to be moved together.
  trumpet.line(3, '. . . . . . . . . . . . . . /g5 - ').line(4, 'c5 - . . . . . . . . . . . . . .')
  trumpet.line(6, HOOK)
  // This c6 is written at the pitch it sounds, while the hook that follows is raised by {up: 2}.
  trumpet.line(15, '. . . . . . . . . . . . . . /c6 -')
  trumpet.line(16, LAST_HOOK, {up: 2})
  const brass = song.part(player('Brass Section', {tail: 0.1}), {
    loud: -7,
    pan: 'wide',
    hall: 0.15,
    from: 'bb3',
  })
  brass.line(13, '*! - . * . . *! - . . . . . . . .')
  brass.line(
    16,
    `
    . . . . *! . . . . . . . . . *! . | *! . . *! . . . . . . . . . . . . |
    . . . . *! . . . . . . . . . *! . | *! . . *! . . . . . . . . *! . *! . |
    . . . . *! . . . . . . . . . *! . | . . . . *! . . . . . . . . . *! . |
    *! - - . . . *! - *! - - . *! . *! . | *! - - - - - . . . . . . . . . .`,
  )

  // The three customers, each cut short by the lid of a box.
  const anger = player('Overdrive Guitar', {tail: 0.04, waver: 25})
  // Like the guitar and the xylophone, the violin is made once and used for two parts. Open or
  // boxed, it is the same character; only the settings of the part differ.
  const grief = player('Violin', {tail: 0.06, waver: 45})
  const fright = player('Xylophone', {tail: 0.05})
  const rage = song.part(anger, {loud: -4, pan: 0.4, above: 150, hall: 0.08})
  const tears = song.part(grief, {loud: -4, pan: -0.4, hall: 0.15})
  const panic = song.part(fright, {loud: -4, pan: 0.3, hall: 0.1})
  // The outburst stops after step 8 of bar 3. On step 9 the lid falls and rageInside takes over
  // with its own d5, so the anger seems to go on behind wood.
  rage.line(
    2,
    `
    g4! . g4! . /bb4! - g4 . g4! . g4! . /c5! - bb4 - | g4! . g4! . /d5! - - - . . . . . . . .`,
  )
  // Grief has the same cut: it breaks off after step 8 of bar 5 and goes on in tearsInside from
  // step 9.
  tears.line(4, '/g5 - - - f5~ - . . /eb5 - - - d5~ - . . | /c6! - - - bb5 - a5 - . . . . . . . .')
  // Panic climbs by small steps for a whole bar from d6 and gets stuck on bb6 and a6, until the
  // lid of bar 15 cuts it on step 9.
  panic.line(
    14,
    `
    d6 eb6 d6 c#6 d6 eb6 e6 f6 e6 f6 f#6 g6 f#6 g6 a6 g6 | bb6 a6 bb6 a6 bb6 a6 bb6 a6 . . . . . . . .`,
  )

  // The spread stands last, so its above, below and hall would win over the same keys written
  // before it. loud and pan are not in boxed and stay each part's own.
  const rageInside = song.part(anger, {loud: -4, pan: 0.6, ...boxed})
  const tearsInside = song.part(grief, {loud: -4, pan: -0.6, ...boxed})
  const panicInside = song.part(fright, {loud: -9, pan: 0.4, ...boxed})
  rageInside.line(3, '. . . . . . . . /d5! - c5 . bb4! . g4 .')
  tearsInside.line(5, '. . . . . . . . /a5 - - - g5~ - . .')
  // Rage speaks only where the trumpet rests: all of bar 7, and bar 13 from step 5. The rows of
  // dots between them are needed to keep the count of bars.
  rageInside.line(
    7,
    `
    . . c5! . c5! . /eb5! - c5 . c5! . /f5! - eb5 - | . . . . . . . . . . . . . . . . |
    . . . . . . . . . . . . . . . . | . . . . . . . . . . . . . . . . |
    . . . . . . . . . . . . . . . . | . . . . . . . . . . . . . . . . |
    . . . . a4! . a4! . /c5! - a4 . /d5! - c5 -`,
  )
  // Grief fills bar 9 for 12 steps and is silent when the trumpet comes back on step 13.
  tearsInside.line(9, '/d6 - - - c6~ - . . /bb5 - - - . . . .')
  tearsInside.line(13, '. . . . /f#5 - - - /a5 - - - c6~ - . .')
  panicInside.line(15, '. . . . . . . . g6 a6 g6 a6 g6 a6 g6 a6')
  // By now the moods in their boxes know the tune.
  panicInside.line(16, '8 10 8 10 12 10 8 10 8 10 8 10 12 10 12 10', {bars: 4})
  // The lower voice is divided between two parts: its first four bars are played inside the box
  // here, bars 20 to 23 by the open guitar.
  rageInside.line(16, BELOW.split('|').slice(0, 4).join('|'), {up: 2})
  // The second bar of BELOW is empty, so this outburst fits in at bar 17 without meeting the tune.
  rageInside.line(17, '. . d5! . d5! . /f5! - d5 . . . . . . .')
  // The same text, bar and {up: 2} as the trumpet, so the violin is in unison with it. A slice of
  // one bar leaves join nothing to connect.
  tearsInside.line(16, LAST_HOOK.split('|').slice(0, 1).join(), {up: 2})
  tearsInside.line(18, LAST_HOOK.split('|').slice(2, 3).join(), {up: 2})
  // No up here: e6 and d6 are already in the raised key.
  tearsInside.line(19, '/e6 - - - d6~ - . . . . . . . . . .')
  // Bar 20 is where the boxes are open: the guitar changes to the unmuffled part, as do the violin
  // and the xylophone.
  rage.line(20, BELOW.split('|').slice(4).join('|'), {up: 2})
  tears.line(
    20,
    `
    . . . . . . . . . . . . d6 - eb6 - | /f6! - - - - - eb6 - - - c6 - - - d6 - |
    /bb5! - - - d6 - - - /c6 - - - eb6 - - - | /f6! - - - - - - - . . . . . . . .`,
    {up: 2},
  )
  // Degrees instead of note names, so the rattle follows each chord and needs no up.
  panic.line(20, '8 10 8 10 12 10 8 10 8 10 8 10 12 10 12 10', {bars: 3, force: 0.5})
  panic.line(23, '12 10 12 10 12 10 12 10 12 10 . . . . . .')

  const box = song.part(lid, {loud: -1, hall: 0.15, exact: true})
  for (const bar of [3, 5, 15]) box.line(bar, '........x.......')
  // Three knocks in bar 19, on steps 9, 13 and 15, come just before the moods break out. In bar 23
  // the lids fall on steps 7, 9 and 11, the first as soon as the trumpet has let go of its last
  // note.
  box.line(19, '........x...x.x.').line(23, '......x.x.x.....')
  const ding = song.part(counterBell, {loud: -6, pan: 0.3, hall: 0.3})
  // Apart from the first ring in bar 1, the bell sounds on step 13, after the lid has shut; in bar
  // 23 that makes it the last thing written in the song.
  ding.line(1, '. . . . a6 . . . . . . . . . . .').line(3, '. . . . . . . . . . . . g6 . . .')
  ding.line(5, '. . . . . . . . . . . . a6 . . .').line(15, '. . . . . . . . . . . . g6 . . .')
  ding.line(23, '. . . . . . . . . . . . g6 . . .')
  octaveAbove(song, bass)
  return song
}
