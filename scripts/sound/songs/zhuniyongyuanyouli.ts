/**
 * 祝你永远有理 ("May You Always Be Right"). A brass band honours the one who is always right: zhù nǐ yǒng yuǎn yǒu lǐ, down
 * the stairs in a zigzag, and the crowd agrees, yǒu lǐ, yǒu lǐ. A bassoon lectures, a clarinet objects, the gavel
 * falls. Each chorus is higher, as the winner is ever more right, kazoos hum the hymn, and at the very end they run out
 * of air.
 */
import {clap, type Instrument, kick, voice} from '../kit/band.ts'
import {danceSong} from '../kit/danceSong.ts'
import {clamp, Filter, lerp, make, Osc, ring, type Stereo} from '../kit/dsp.ts'
import {blow, resonate} from '../kit/models.ts'
import {drum, player} from '../kit/players.ts'
import type {Player} from '../kit/song.ts'

/** A kazoo: somebody hums, and a skin of paper buzzes along. */
const kazoo: Instrument = ({hz, seconds, fall, dice}) => {
  // These keep their state from sample to sample, so each note needs a new set. The nose and the
  // paper filter the same buzz in two bands, and the nerves turn noise into a slow tremble.
  const [throat, nose, paper, nerves] = [
    new Osc(dice.next()),
    new Filter(),
    new Filter(),
    new Filter(),
  ]
  // Each note is out of tune by its own amount, up to 14 cents either way: a note of 440 Hz lands
  // between about 436.5 and 443.6 Hz.
  const tune = hz * 2 ** (dice.between(-14, 14) / 1200)
  return make(seconds + 0.05, t => {
    // The vibrato waits 0.18 s and is at full depth, 1.1 percent of the pitch, after 0.38 s. Notes
    // shorter than that wait stay straight.
    const waver = 0.011 * clamp((t - 0.18) * 5, 0, 1) * Math.sin(2 * Math.PI * 5.4 * t)
    // Only a falling note sinks. It holds its pitch for the first quarter of its length; by the
    // written end the sink is 0.5 * 0.75 ** 1.4, about 0.33, so the pitch has dropped by a third.
    const sink = fall ? 0.5 * clamp(t / seconds - 0.25, 0, 1) ** 1.4 : 0
    // This is used twice, for the pitch and, twelve times stronger, for the loudness, so that both
    // tremble together as one unsteady breath.
    const drift = 0.8 * nerves.step(dice.between(-1, 1), 8).low
    const hum = throat.sine(tune * (1 - 0.07 * ring(t, 0.1) + waver + drift - sink))
    // The 1.2 makes the clipping lopsided, so the wave stays high for longer than it stays low and
    // sounds reedier. The constant offset that this leaves is taken out by the two band filters.
    // The noise is added only while the hum is positive, so it rasps in time with the pitch.
    const buzz = Math.tanh(5 * hum + 1.2) + 0.12 * dice.between(-1, 1) * Math.max(0, hum)
    // The release takes exactly the 50 ms added to the length: it starts at the written end and
    // reaches zero at the last sample.
    const push = clamp(t / 0.02, 0, 1) * clamp((seconds + 0.05 - t) / 0.05, 0, 1)
    const blown = (1 + 0.7 * ring(t, 0.2) + 12 * drift) * lerp(1, 0.7, t / (seconds + 0.05))
    return (nose.step(buzz, 1050, 1.4).band + 0.45 * paper.step(buzz, 2900, 2).band) * push * blown
  })
}
/** The crowd: a note that slides up says "yǒu", any other says "lǐ". */
const agreeing: Instrument = note =>
  (note.scoop ? voice('i', 'o', 0.3) : voice('i', 'i', 0.25))(note)
/**
 * The words come from filtering these voices. For a scooped note the low-pass slides from 1500 to
 * 750 Hz over the note, passing 1125 Hz halfway, which closes the vowel. Other notes keep what is
 * below 480 Hz and get a strong band at 2350 Hz on top.
 */
const aahs = player('Choir Aahs', {tail: 0.08})
/** Those in the crowd who can sing: the same two words, with round lips for "yǒu" and a smile for "lǐ". */
const singing: Player = note =>
  (aahs(note) as Stereo).map(side =>
    note.scoop
      ? side.low(t => lerp(1500, 750, clamp(t / note.seconds, 0, 1)), 1.1)
      : side.low(480).plus(side.band(2350, 1.1), 3),
  ) as Stereo
const hall = player('Applause', {tail: 0.8})
/** The crowd's applause, which is always on the same key. */
const clapping: Player = note => hall({...note, key: 60, hz: 262})
/**
 * Only the dice are taken from the note, so its pitch and length change nothing. Each stroke rings
 * for its own fixed time.
 */
const gavel: Instrument = ({dice}) => {
  const block = resonate(
    blow(0.45),
    0.25,
    [196, 1, 0.14],
    [512, 1, 0.09],
    [1090, 0.8, 0.05],
    [1980, 0.3, 0.02],
  )
  // A 10 ms burst of noise gives the knock its edge. It is added before the drive, so that knock
  // and ring are distorted together as one sound.
  return block.plus(dice.noise(0.01, t => ring(t, 0.008)).band(2300), 0.6).drive(2)
}

/**
 * Eight chords, one for each bar of the tunes below. The chorus before the last one replaces the
 * final Dm by a pattern, so that name must stay at the very end of the string.
 */
const CHORUS = 'Dm Dm C C Bb A7b9 A7b9 Dm'
/**
 * The second and fourth bars are left empty for the crowd's answer in YES. The accents of the last
 * bar fall on steps 0, 6 and 8, counted from 0, and the tuba, the trombones and the snare share
 * them.
 */
const TUNE = `
  a5! - - . f5 - g5 - e5 - f5 - d5! - - . | . . . . . . . . . . . . . . . . |
  g5! - - . e5 - f5 - d5 - e5 - c5! - - . | . . . . . . . . . . . . . . . . |
  f5! - - . d5 - e5 - c5 - d5 - bb4! - - . | e5! - - . c#5 - d5 - bb4 - c#5 - a4! - - . |
  /e5 - g5 - e5 - c#5 - /g5! - f5 - e5 - c#5 - | /d5! - - . . . d5! . d5! - - . . . . .`
/**
 * The second voice, step for step in the rhythm of TUNE. If one of the two changes its rhythm, the
 * other has to follow.
 */
const BELOW = `
  f5! - - . d5 - e5 - c#5 - d5 - a4! - - . | . . . . . . . . . . . . . . . . |
  e5! - - . c5 - d5 - b4 - c5 - g4! - - . | . . . . . . . . . . . . . . . . |
  d5! - - . bb4 - c5 - a4 - bb4 - f4! - - . | c#5! - - . a4 - bb4 - g4 - a4 - e4! - - . |
  /c#5 - e5 - c#5 - a4 - /e5! - d5 - c#5 - a4 - | /a4! - - . . . a4! . a4! - - . . . . .`
/** The first six bars of a tune. The second chorus starts with them too, but then goes a third higher. */
const opening = (tune: string) => tune.split('|').slice(0, 6).join('|')
const HIGHER = `${opening(TUNE)} |
  /g5 - bb5 - g5 - e5 - /bb5! - a5 - g5 - e5 - | /f5! - - . . . a5! . d5! - - . . . . .`
/**
 * Since the first trumpet has gone up, the second takes over the seventh bar of TUNE unchanged.
 */
const HIGHER_BELOW = `${opening(BELOW)} |
  /e5 - g5 - e5 - c#5 - /g5! - f5 - e5 - c#5 - | /d5! - - . . . f5! . a4! - - . . . . .`
/** The tune of later choruses, in which every step is played twice, quickly. */
const TONGUED = `
  a5! - - . f5 f5 g5 g5 e5 e5 f5 f5 d5! - - . | . . . . . . . . . . d5 e5 f5 - g5 - |
  g5! - - . e5 e5 f5 f5 d5 d5 e5 e5 c5! - - . | . . . . . . . . . . c5 d5 e5 - g5 - |
  f5! - - . d5 d5 e5 e5 c5 c5 d5 d5 bb4! - - . | e5! - - . c#5 c#5 d5 d5 bb4 bb4 c#5 c#5 a4! - - . |
  a4 c#5 e5 g5 e5 - c#5 - /a5! - g5 - e5 - c#5 - | /d5! - - . . . a5! . d5! - - . . . . .`
/**
 * The runs in the second and fourth bars start on step 10, where the crowd's last word is ending,
 * and lead into the next phrase.
 */
const TONGUED_BELOW = `
  f5! - - . d5 d5 e5 e5 c#5 c#5 d5 d5 a4! - - . | . . . . . . . . . . a4 c5 d5 - e5 - |
  e5! - - . c5 c5 d5 d5 b4 b4 c5 c5 g4! - - . | . . . . . . . . . . g4 b4 c5 - e5 - |
  d5! - - . bb4 bb4 c5 c5 a4 a4 bb4 bb4 f4! - - . | c#5! - - . a4 a4 bb4 bb4 g4 g4 a4 a4 e4! - - . |
  e4 a4 c#5 e5 c#5 - a4 - /e5! - e5 - c#5 - a4 - | /a4! - - . . . f5! . a4! - - . . . . .`
/**
 * Ten bars instead of eight, to match the chords from bar 85. The trumpets no longer leave the
 * second and fourth bars to the crowd: they join its rhythm on steps 0, 2, 6 and 8, an octave
 * higher.
 */
const LAST = `
  a5! - - . f5 f5 g5 g5 e5 e5 f5 f5 d5! - - . | /f5 - d5 - . . /f5 - d5 - f5 - /a5! - - . |
  g5! - - . e5 e5 f5 f5 d5 d5 e5 e5 c5! - - . | /e5 - c5 - . . /e5 - c5 - e5 - /g5! - - . |
  f5! - - . d5 d5 e5 e5 c5 c5 d5 d5 bb4! - - . | e5! - - . c#5 c#5 d5 d5 bb4 bb4 c#5 c#5 a4! - - . |
  f5! - d5 - f5 - g5 - /a5! - - . f5 - d5 - | e5! - c#5 - e5 - g5 - /a5! - - - - - - . |
  d5! . d5! . g5! . . . a5! . a5! . e5! - c#5 - | /d5! - - . . . . . . . . . . . . .`
const LAST_BELOW = `
  f5! - - . d5 d5 e5 e5 c#5 c#5 d5 d5 a4! - - . | /d5 - a4 - . . /d5 - a4 - d5 - /f5! - - . |
  e5! - - . c5 c5 d5 d5 b4 b4 c5 c5 g4! - - . | /c5 - g4 - . . /c5 - g4 - c5 - /e5! - - . |
  d5! - - . bb4 bb4 c5 c5 a4 a4 bb4 bb4 f4! - - . | c#5! - - . a4 a4 bb4 bb4 g4 g4 a4 a4 e4! - - . |
  d5! - bb4 - d5 - d5 - /f5! - - . d5 - bb4 - | c#5! - a4 - c#5 - e5 - /e5! - - - - - - . |
  bb4! . bb4! . d5! . . . e5! . e5! . c#5! - a4 - | /a4! - - . . . . . . . . . . . . .`
/**
 * The slashes matter to the words as well as to the pitch: they mark the notes that slide up,
 * which are sung as "yǒu", while the plain ones become "lǐ". Without the slash the crowd would
 * sing the wrong word.
 */
const YES = `
  . . . . . . . . . . . . . . . . | /f4 - d4 - . . /f4 - d4 - - . . . . . |
  . . . . . . . . . . . . . . . . | /e4 - c4 - . . /e4 - c4 - - . . . . .`

/**
 * Lines are placed by bar number, counted from 0, and each chord section starts right where the
 * one before it ends. The choruses rise by 0, 0, 2, 4 and 5 semitones. Parts written with note
 * names must be given the same number, while parts written in degrees or stars follow the chords.
 */
export function play() {
  const song = danceSong('zhuniyongyuanyouli', {swing: 0.52})
  song.chords(0, 'A7 Dm A7,Dm Gm A7 Gm Dm E7 A7')
  song.chords(9, CHORUS)
  song.chords(17, 'Dm C Bb D7')
  song.chords(21, 'Gm Dm A7 Dm')
  song.chords(25, 'Dm Dm A7b9 A7b9 Gm Dm A7b9 Dm')
  song.chords(33, CHORUS)
  // Twelve bars of argument that end on B7, the chord that leads to E minor, which is where the
  // next chorus sounds with its up of 2.
  song.chords(41, 'Gm A7 Dm Dm Gm Gm E7 E7 Am Am B7 B7')
  song.chords(53, CHORUS, {up: 2})
  song.chords(61, 'E7b9 E7b9 F F Dm Dm E7b9 E7b9')
  // Commas divide a bar: A,A,A,E7 gives the last quarter to E7, and E7,F#m changes halfway. The
  // hymn is in A major, but its last chord, C#7, already leads to F# minor, the key of the next
  // chorus.
  song.chords(69, 'A,A,A,E7 E7,F#m D,D,D,A E7 A,A,A,E7 F#m Bm C#7')
  // The last quarter of bar 84 becomes Bb7, which sounds as D7 four semitones up. That leads to G
  // minor, the key of the final chorus.
  song.chords(77, CHORUS.replace(/Dm$/, 'Dm,Dm,Dm,Bb7'), {up: 4})
  song.chords(85, 'Dm Dm C C Bb A7b9 Bb A7b9 Gm,A7b9 Dm', {up: 5})

  // The drums march, then gallop.
  song.kick(kick(50, 0.28), 94)
  const snare = song.part(drum('Standard 1', 'snare'), {loud: -4, hall: 0.12})
  snare.line(0, 'ioioioooooxoxxxx').line(1, 'x.......x..ooxxx|x.......x.......', {bars: 3})
  snare.line(4, 'x.......ioiooxxx').line(5, '..o.x.o...o.x.oo', {bars: 3})
  // The usual shape of a section: a pattern for seven bars, then a line of its own for the eighth.
  // With seven bars a two-bar pattern stops after its first half.
  snare.line(8, '..o.x...x.x.xxxx').line(9, '..o.x.oi..o.x.oo|..o.x.oi.io.x.o.', {bars: 7})
  snare.line(16, 'x.....x.x...x.xx').line(17, '..i.x.o...i.x.oi|..o.x.o...o.x.oo', {bars: 7})
  snare.line(24, '..o.x...x.xxx...')
  snare.line(25, '..i.o.i...i.o.ii', {bars: 7}).line(32, 'x..x........x.xx')
  snare.line(33, '..o.x.oi..o.x.oo|..o.x.oi.io.x.o.', {bars: 7}).line(40, 'x.....x.x...xoxx')
  // Nothing is written for bars 47 and 48, so that the gavel and the clarinet's question can be
  // heard.
  snare.line(41, '..i.o.i...i.o.ii', {bars: 6}).line(49, 'o.ooo.ooo.ooo.oo', {bars: 2})
  snare.line(51, 'xoxoxoxoxoxoxoxo|xxxxxxxxxxxxx...')
  snare.line(53, 'i.o.x.oii.o.x.oo|i.o.x.oiiio.x.oi', {bars: 7}).line(60, 'x.....x.x...x.xx')
  snare.line(61, 'i.i.x.i.i.i.x.ii|i.i.x.i.i.iox.oo', {bars: 7}).line(68, 'x...............')
  snare.line(76, 'ioioiooooooxxxxx')
  snare.line(77, 'i.o.x.oii.o.x.oo|i.o.x.oiiio.x.oi', {bars: 7}).line(84, 'x.....x.x.x.xxxx')
  snare
    .line(85, 'i.o.x.oixio.x.oo|i.o.x.oixiooxxoo', {bars: 8})
    .line(93, 'x.x.x...x.x.xxxx|x...............')
  const hands = song.part(clap, {loud: -6, pan: 'wide', hall: 0.15})
  hands.line(5, '....x.......x...', {bars: 16}).line(33, '....x.......x...', {bars: 7})
  hands.line(53, '....x.......x...', {bars: 15}).line(69, '........x.......', {bars: 7})
  hands.line(77, '....x.......x...|....x.......x.x.', {bars: 16})
  const congas = song.part(drum('Standard 1', 'highConga', 0.4), {loud: -10, pan: 0.35, hall: 0.1})
  congas.line(9, 'x..xi.x.x..xi.xx', {bars: 7}).line(33, 'x..xi.x.x..xi.xx', {bars: 7})
  congas.line(53, 'xi.xi.x.xi.xixxx', {bars: 15}).line(77, 'xi.xi.x.xi.xixxx', {bars: 16})
  const hat = song.part(drum('Standard 1', 'openHat', 0.15), {loud: -13, pan: 0.3})
  hat.line(5, '..x...x...x...x.', {bars: 3}).line(9, '..x...x...x...x.', {bars: 15})
  hat.line(33, '..x...x...x...x.', {bars: 7}).line(53, '..x...x...x...x.', {bars: 15})
  hat.line(77, '..x...x...x...x.', {bars: 16})
  const tambourine = song.part(drum('Standard 1', 'tambourine', 0.4), {loud: -15, pan: -0.4})
  tambourine.line(25, 'o.ixo.ixo.ixo.ix', {bars: 7}).line(41, 'o.ixo.ixo.ixo.ix', {bars: 6})
  tambourine.line(61, 'oixioixioixioixi', {bars: 7}).line(85, 'oixioixioixioixi', {bars: 8})
  const crash = song.part(drum('Standard 1', 'crash', 2), {loud: -9, pan: -0.3})
  // The quieter sections at bars 25, 41 and 69 start without a crash.
  for (const bar of [1, 9, 17, 33, 53, 61, 77, 81, 85, 89, 94]) crash.line(bar, 'x...............')
  const timpani = song.part(player('Timpani', {tail: 0.8}), {loud: -7, hall: 0.25})
  timpani.line(0, '. . . . . . . . a2 a2 a2 a2 a2 a2 a2 a2')
  // Bar 2 changes chord in the middle, from A7 to Dm, and so the drum moves from a2 to d3 on step
  // 8.
  timpani.line(
    1,
    `
    d3! - - - . . . . . . . . a2 - a2 - | a2! - - - . . . . d3! - - - . . . . |
    g2! - - - . . . . . . . . g2 - g2 - | a2! - - - . . . . a2 a2 a2 a2 a2 a2 a2 a2`,
  )
  // The roll is on c#3, the root of the C#7 in this bar, which prepares the next chorus.
  timpani.line(76, '. . . . . . . . c#3 c#3 c#3 c#3 c#3 c#3 c#3 c#3')

  const tuba = song.part(player('Tuba', {tail: 0.1}), {loud: -1, from: 'e1', duck: 0.3})
  // The digits are degrees of the current chord, so the same eight bars fit the choruses at 9, 33,
  // 53 and 77 in whatever key they are, without an up. Most bars go in steps of 3 + 3 + 2, which
  // makes the gallop.
  const GALLOP = `
    1 - - 5 - - 8 - 1 - - 5 - - 3 - | 1 - - 5 - - 8 - 5 - - 3 - - 5 - |
    1 - - 5 - - 8 - 1 - - 5 - - 3 - | 1 - - 5 - - 8 - 5 - - 3 - - 2 - |
    1 - - 5 - - 8 - 1 - - 5 - - 3 - | 1 - - 5 - - 8 - 1 - - 3 - - 5 - |
    1 - - 3 - - 5 - 7 - - 5 - - 3 - | 1! - - . . . 5! . 1! - - . 5 - 5 -`
  tuba.line(5, '1 - - . 5 - - . 1 - - . 5 - 3 - | 1 - - . 5 - - . 1 - - . 3 - 2 -', {bars: 3})
  tuba.line(8, '1 - - . 5 - - . 1! - - . 5 - 7 -').line(9, GALLOP)
  tuba.line(17, '1 - - . 5 - - . 1 - - . 5 - 3 - | 1 - - . 5 - - . 1 - - . 3 - 2 -', {bars: 4})
  tuba.line(
    21,
    '1 - - . 5 - - . 1 - - . 5 - 3 - | 1 - - . 5 - - . 3 - - . 5 - 7 - | 1 - - . 5 - - . 7 - - . 5 - 3 - | 1 - - . 5 - - . 1! - . . . . . .',
  )
  // Every other bar leaves its first beat empty, because the bassoon starts a sentence there in
  // bars 25, 27 and 29.
  tuba.line(25, '. . . . 5 - . . . . . . 5 - . . | 1 - - . 5 - . . 1 - - . 5 - . .', {bars: 7})
  tuba.line(32, '1! - . 1! - . . . . . . . 5 - 7 -').line(33, GALLOP)
  tuba
    .line(41, '1 - . . 5 - . . 1 - . . 5 - . .', {bars: 6})
    .line(47, '1! - - - . . . . . . . . . . . .')
  tuba.line(
    49,
    '1 . 1 . 1 . 1 . 1 . 1 . 5 . 5 . | 1 . 1 . 1 . 1 . 3 . 3 . 5 . 5 . | 1 . 1 . 1 . 1 . 3 . 3 . 3 . 3 . | 5 . 5 . 5 . 5 . 7! - - - . . . .',
  )
  tuba.line(53, GALLOP)
  tuba.line(
    61,
    `
    1 - - 1 - - 5 - . . 1 - 5 - . . | 1 - - 1 - - 5 - . . 8 - 7 - 5 - |
    1 - - 1 - - 5 - . . 1 - 5 - . . | 1 - - 1 - - 5 - . . 3 - 2 - 1 - |
    1 - - 1 - - 5 - . . 1 - 5 - . . | 1 - - 1 - - 5 - . . 8 - 7 - 5 - |
    1 - - 1 - - 5 - . . 5 - 8 - . . | 1! - - - - - - - . . . . . . . .`,
  )
  // A four-bar pattern over seven bars, softer than usual for the hymn. The note on step 12 is
  // needed where a bar changes chord in its last quarter, as bar 69 does.
  tuba.line(
    69,
    '1 - - - - - - - 5 - - - 1 - - - | 1 - - - 3 - - - 1 - - - - - - - | 1 - - - - - - - 5 - - - 1 - - - | 1 - - - - - - - 3 - - - 5 - - -',
    {bars: 7, force: 0.55},
  )
  tuba.line(76, '1 - - - 1 - - - 3 - - - 5 - 7 -').line(77, GALLOP)
  // Ten bars, like LAST. Bar 93 has its accents on steps 0, 2, 4, 8, 10 and 12, the same as the
  // trumpets, the trombones and the snare.
  tuba.line(
    85,
    `
    1 - 8 5 - 8 1 - 1 - 8 5 - 8 3 - | 1 - 8 5 - 8 1 - 5 - 5 3 - 3 2 - |
    1 - 8 5 - 8 1 - 1 - 8 5 - 8 3 - | 1 - 8 5 - 8 1 - 5 - 5 3 - 3 2 - |
    1 - 8 5 - 8 1 - 1 - 8 5 - 8 3 - | 1 - 8 5 - 8 1 - 1 - 3 - 5 - 7 - |
    1 - 8 5 - 8 1 - 8 - 5 - 3 - 1 - | 1 - 3 - 5 - 7 - 8! - - - - - - . |
    1! . 1! . 3! . . . 1! . 1! . 3! - 5 - | 1! - - . . . . . . . . . . . . .`,
  )
  // Each star is the whole current chord, so no line here needs an up.
  const pah = song.part(player('Trombone', {tail: 0.06}), {
    loud: -8,
    duck: 0.3,
    pan: -0.3,
    hall: 0.1,
    above: 180,
    from: 'f3',
  })
  // The chords fall on steps 2, 6, 10 and 14, between the tuba's notes on 0, 4, 8 and 12.
  pah.line(5, '. . * . . . * . . . * . . . * .', {bars: 3})
  pah.line(9, '. . * . . . * . . . * . . . * * | . . * . . . * . . . * . * . * .', {bars: 7})
  pah
    .line(16, '*! - - . . . *! . *! - - . . . . .')
    .line(17, '. . * . . . * . . . * . . . * .', {bars: 7})
  pah
    .line(25, '. . . . . . * . . . . . . . * .', {bars: 7})
    .line(32, '*! - . *! - . . . . . . . . . . .')
  pah.line(33, '. . * . . . * * . . * . . . * . | . . * * . . * . . . * . * . * .', {bars: 7})
  pah
    .line(40, '*! - - . . . *! . *! - - . . . . .')
    .line(41, '. . * . . . * . . . * . . . * .', {bars: 6})
  // In bar 52 the chords go in even steps of two and stop on step 8, where the tuba and both
  // trumpets land too.
  pah
    .line(49, '* . . * . . * . * . . * . . * .', {bars: 3})
    .line(52, '*! . *! . *! . *! . *! - - - . . . .')
  pah.line(53, '. . * . . . * * . . * . . . * * | . . * * . . * . . . * * * . * .', {bars: 7})
  pah.line(60, '*! - - . . . *! . *! - - . . . . .')
  pah.line(61, '. . * . * . . . . . * . * . . . | . . * . * . . * . . * . * . . .', {bars: 7})
  pah.line(77, '. . * . . . * * . . * . . . * * | . . * * . . * . . . * * * . * .', {bars: 7})
  // The extra chords on steps 12 and 14 fall on the Bb7 that replaces the end of the Dm.
  pah.line(84, '*! - - . . . *! . *! . *! . *! . *! .')
  pah.line(85, '. * * . . * * . . * * . . * * . | . * * . . * * . . * * . * . * .', {bars: 8})
  pah.line(93, '*! . *! . *! . . . *! . *! . *! - - - | *! - - . . . . . . . . . . . . .')

  // The trumpets, which honour the winner.
  const trumpet = song.part(player('Trumpet', {tail: 0.1, waver: 22}), {
    loud: -3,
    pan: -0.1,
    hall: 0.18,
  })
  const second = song.part(player('Trumpet', {tail: 0.1, waver: 16}), {
    loud: -6,
    pan: 0.3,
    hall: 0.18,
  })
  trumpet.line(
    1,
    `
    a4! - - - - - . a4 f4 - - - g4 - - - | e4 - - - - - f4 - d4! - - - - - - . |
    bb4! - - - - - . bb4 g4 - - - a4 - - - | c#5 - - - - - e5 - /a5! - - - - - - .`,
  )
  second.line(
    1,
    `
    f4! - - - - - . f4 d4 - - - e4 - - - | c#4 - - - - - d4 - a3! - - - - - - . |
    g4! - - - - - . g4 d4 - - - f4 - - - | a4 - - - - - c#5 - /e5! - - - - - - .`,
  )
  // Each up repeats that of the chords in the same bars. The chorus at 33 keeps the key and only
  // climbs within the tune.
  trumpet
    .line(9, TUNE)
    .line(33, HIGHER)
    .line(53, TONGUED, {up: 2})
    .line(77, TONGUED, {up: 4})
    .line(85, LAST, {up: 5})
  // In the first chorus the second trumpet waits for four bars. The slice drops four bars and the
  // line starts four bars after 9, so the two numbers belong together: otherwise the voices would
  // drift apart.
  second.line(13, BELOW.split('|').slice(4).join('|')).line(33, HIGHER_BELOW)
  second
    .line(53, TONGUED_BELOW, {up: 2})
    .line(77, TONGUED_BELOW, {up: 4})
    .line(85, LAST_BELOW, {up: 5})
  // Both trumpets play the same notes here, the second an octave lower, instead of in harmony. In
  // bars 49 to 51 the notes come mostly every three steps, then every two in bar 52, which
  // tightens the rhythm before the key rises.
  for (const part of [trumpet, second]) {
    const up = part === second ? -12 : 0
    part.line(
      49,
      'c5! . . c5! . . e5! . . e5! . . a5! - - . | c5! . . c5! . . e5! . . e5! . . a5! - g5 -',
      {up},
    )
    part.line(
      51,
      'f#5! . . f#5! . . a5! . . a5! . . b5! - - . | b5! . b5! . b5! . b5! . /d#6! - - - . . . .',
      {up},
    )
  }
  // Short pushes behind the clarinet's solo, on steps 12 and 14. The notes come from the chord of
  // the bar: g#4 for E7b9, then a4 over F.
  second.line(61, '. . . . . . . . . . . . g#4 . g#4 . | . . . . . . . . . . . . . . . .', {
    bars: 2,
  })
  second.line(63, '. . . . . . . . . . . . a4 . a4 .').line(65, '. . . . . . . . . . . . f4 . a4 .')

  const crowd = song.part(agreeing, {loud: -2, pan: 'wide', hall: 0.25})
  const singers = song.part(singing, {loud: -6.5, pan: 'wide', hall: 0.25})
  // Shouters and singers get the same lines, and both choose the word by the slide, so they always
  // say it together.
  for (const part of [crowd, singers]) {
    part.line(9, YES).line(16, '. . . . . . . . . . . . /f4 - d4 -')
    part.line(32, '. . . . . . . . /f4 - d4 - - . . .').line(33, YES)
    part.line(40, '. . . . . . . . . . . . /f4 - d4 -').line(53, YES, {up: 2})
    // The g4 and e4 of bar 60 are written as they sound: they are f4 and d4 with the 2 of this
    // chorus already added.
    part
      .line(60, '. . . . . . . . . . . . /g4 - e4 -')
      .line(77, YES, {up: 4})
      .line(85, YES, {up: 5})
    // The "yǒu" fits into the gap on step 6 of bar 93, between the band's two groups of three
    // hits. Its "lǐ" comes with the final chord.
    part.line(93, '. . . . . . /g4 - . . . . . . . . | g4! - - - . . . . . . . . . . . .')
  }
  const humming = song.part(kazoo, {loud: -6, pan: 'wide', hall: 0.12})
  // An octave above the crowd in each chorus: 12 plus the 0, 2, 4 and 5 of the key.
  humming
    .line(33, YES, {up: 12})
    .line(53, YES, {up: 14})
    .line(77, YES, {up: 16})
    .line(85, YES, {up: 17})
  // The hymn's chords have no up, so this melody is written at its real pitch. Its last note
  // carries the mark for a fall, which makes the kazoo sink.
  humming.line(
    69,
    `
    /e5 - - - - - - - c#5 - - - d5 - - - | b4 - - - c#5 - - - a4 - - - - - . . |
    /f#5 - - - - - - - d5 - - - e5 - - - | b4 - - - d5 - - - e5 - - - - - . . |
    /e5 - - - - - - - c#5 - - - d5 - - - | f#5 - - - e5 - - - c#5 - - - - - . . |
    /d5 - - - f#5 - - - b5 - - - a5 - - - | /g#5 - - - - - f5 - c#5~ - - - . . . .`,
  )
  humming.fade(69, 0, 4).fade(77, 0, 0)
  // The kazoos run out of air.
  humming.line(94, '. . . . . . /d5~ - - - - - - - . .')
  const choir = song.part(player('Choir Aahs', {tail: 0.5}), {
    loud: -8,
    pan: 'wide',
    above: 200,
    hall: 0.4,
    from: 'f3',
  })
  // Chords on steps 0, 8 and 12, so that the changes in the middle and in the last quarter of a
  // bar are both caught. The organ has the same rhythm.
  choir.line(69, '* - - - - - - - * - - - * - - -', {bars: 8}).fade(69, 0, -5).fade(69, 7, 2)
  choir.line(77, '* - - - - - - - - - - - - - . .', {bars: 16})
  const organ = song.part(player('Church Organ', {tail: 0.4}), {
    loud: -10,
    hall: 0.35,
    from: 'a3',
    above: 150,
  })
  organ.line(69, '* - - - - - - - * - - - * - - -', {bars: 8})
  const applause = song.part(clapping, {loud: -11, pan: 'wide'})
  // The x and 15 holds fill one bar of 16 steps, and 16 more holds carry the clapping through bar
  // 22.
  applause.line(21, `x ${'- '.repeat(15)} | ${'- '.repeat(16)}`)
  applause.line(76, `x ${'- '.repeat(15)}`).line(94, `x ${'- '.repeat(13)} . .`)

  // The argument: the bassoon lectures, the clarinet objects.
  const bassoon = song.part(player('Bassoon', {tail: 0.12, waver: 14}), {
    loud: -2,
    pan: 0.15,
    hall: 0.12,
  })
  bassoon.line(
    21,
    `
    . . . . . . . . . . . . . . . . | . . . . . . . . /d3 - f3 - a3 - - . |
    /c#4 - - . a3 - g3 - e3 - g3 - a3 - - . | /d4! - - . a3 - f3 - d3 - - . . . . .`,
  )
  // The bassoon speaks in bars 25, 27 and 29, and the clarinet answers in 26 and 28. In bar 30 the
  // clarinet tries to go on, the gavel strikes on step 2, and the bassoon takes over on step 4.
  bassoon.line(
    25,
    `
    /d3! - - . a3 - . a3 d4 - - . a3 - f3 - | d3 - - . . . . . . . . . . . . . |
    /e3! - - . a3 - . a3 c#4 - - . a3 - g3 - | e3 - - . . . . . . . . . . . . . |
    /g3! - - . d4 - . d4 bb3 - g3 . /d4 - bb3 - | . . . . /d4! - a3 . f3 - a3 . d3 - - . |
    e3 . e3 . g3 . g3 . c#4 . c#4 . /e4! - - - | /d4! - . d3! - . . . . . . . . . . .`,
  )
  // The turns get shorter: half a bar each in bars 41 to 43, a quarter in 44 and 45, and in 46
  // both talk at once. Bar 47 is empty for both, while the gavel strikes.
  bassoon.line(
    41,
    `
    /g3! - bb3 - d4 - - . . . . . . . . . | /a3! - c#4 - e4 - - . . . . . . . . . |
    /d3! - f3 - a3 - d4 . . . . . . . . . | d4! . d4 . . . . . a3! . a3 . . . . . |
    bb3! . bb3 . . . . . d4! . d4 . . . . . | g3 bb3 d4 bb3 g3 bb3 d4 bb3 g3 bb3 d4 bb3 g3 bb3 d4 bb3 |
    . . . . . . . . . . . . . . . . | . . . . . . . . . . . . /e3! - e3 - |
    /a3! - - . e4 - . e4 c4 - a3 . /e4 - c4 - | /a3! - - . e4 - . e4 c4 - a3 . /c4 - e4 -`,
  )
  const clarinet = song.part(player('Clarinet', {tail: 0.1, waver: 28}), {
    loud: -4,
    pan: -0.2,
    hall: 0.18,
    echo: 0.06,
  })
  clarinet.line(4, '. . . . . . . . a4 c#5 e5 g5 a5 bb5 c#6 -')
  clarinet.line(
    5,
    `
    /d6 - - bb5 . d6 bb5 - /g5 - a5 - bb5 - g5 - | /a5 - - f5 . a5 f5 - /d5 - e5 - f5 - a5 - |
    /g#5 - - e5 . g#5 b5 - /d6 - b5 - g#5 - e5 - | a5 bb5 a5 g5 e5 - c#5 - /a4! - - . . . . .`,
  )
  // The clarinet thinks that it can play the winner's tune too.
  clarinet.line(
    17,
    `
    . . . . . . . . a5 f5 g5 e5 f5 - d5 - | . . . . . . . . g5 e5 f5 d5 e5 - c5 - |
    f5 d5 e5 c5 d5 - bb4 - f5 - bb5 - d6 - - . | /c6! - - a5 . c6 a5 - /f#5 - d5 - a4 - - .`,
  )
  clarinet.line(
    26,
    `
    . . . . /a5 - f5 . /a5 - f5 . e5 f5 g5 a5 | . . . . . . . . . . . . . . . . |
    . . . . /bb5 - g5 . /bb5 - g5 . e5 g5 . . | . . . . . . . . . . . . . . . . |
    /a5 - f5 . . . . . . . . . . . . .`,
  )
  // Over the winner's tune it can only sigh.
  clarinet.line(
    37,
    `
    d6 - - - - - - - f6 - - - d6 - - - | c#6 - - - - - - - e6 - - - c#6 - . .`,
    {force: 0.65},
  )
  // This interlocks with the bassoon's line from the same bar, so the rests matter: the clarinet
  // enters on step 8 at first, then on 4 and 12. In bar 48 it asks its question with b4, d5 and
  // g#5, all notes of the E7 beneath.
  clarinet.line(
    41,
    `
    . . . . . . . . /d5 - g5 - bb5 - - . | . . . . . . . . /e5 - a5 - c#6 - - . |
    . . . . . . . . /f5 - a5 - d6 - - . | . . . . /f5! . f5 . . . . . /a5! . a5 . |
    . . . . /g5! . g5 . . . . . /bb5! . bb5 . | d6 c#6 d6 bb5 d6 c#6 d6 bb5 d6 c#6 d6 bb5 d6 c#6 d6 - |
    . . . . . . . . . . . . . . . . | . . . . /b4? - d5? - g#5? - - . . . . .`,
  )
  // Runs in the last four steps of bars 54 and 56, where the trumpets run too. The 14 is an octave
  // plus the 2 of this chorus.
  clarinet.line(
    53,
    `
    . . . . . . . . . . . . . . . . | . . . . . . . . . . . . a4 c5 d5 f5 |
    . . . . . . . . . . . . . . . . | . . . . . . . . . . . . g4 b4 c5 e5`,
    {up: 14},
  )
  // The clarinet's solo, in which it may say everything at once.
  clarinet.line(
    61,
    `
    /e5 - - . f5 e5 g#5 - /b5 - - a5 g#5 - f5 - | e5 - g#5 f5 e5 - . . b4 d5 e5 f5 g#5 a5 b5 g#5 |
    /c6 - - . a5 c6 a5 - f5 - - g5 a5 - c6 - | /d6 - c6 a5 c6 - a5 f5 a5 - f5 e5 f5 - . . |
    . . /a5 - . a5 f5 - . . /a5 - . a5 f5 - | d5 e5 f5 a5 d6 - a5 f5 d5 f5 a5 d6 f6 - d6 - |
    /e6 - - d6 . e6 b5 - /d6 - - b5 . d6 g#5 - | /e6!~ - - - - - - - . . . . . . . .`,
  )
  const order = song.part(gavel, {loud: -0.5, pan: 0.25, hall: 0.15})
  order.line(0, 'x...x...........').line(4, '............x...').line(8, '............x...')
  order
    .line(16, '............x.x.')
    .line(28, '..............x.')
    .line(30, '..x.............')
    .line(32, '..x..x..........')
  // In bar 47 the strokes come every four steps, then every two, as the judge loses patience. The
  // last stroke of all, on step 4 of bar 94, falls between the final chord and the kazoos' entry
  // on step 6.
  order
    .line(47, 'x...x...x.x.x.x.')
    .line(48, '..............x.')
    .line(68, '........x...x...')
    .line(94, '....x...........')
  return song
}
