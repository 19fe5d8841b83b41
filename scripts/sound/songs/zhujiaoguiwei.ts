/**
 * 主场免扰 ("Home Game, Please Don't Disturb"). Trombones and all the fans sing it to a samba, zhǔ chǎng miǎn rǎo, and clap
 * it back. Then a fan of the away team tries a recorder, in another key. The referee sends him off; in the end he has
 * learnt the song, and may play.
 */
import {clap, type Instrument, kick, octaveAbove, voice} from '../kit/band.ts'
import {danceSong} from '../kit/danceSong.ts'
import {clamp, Filter, make, Osc} from '../kit/dsp.ts'
import {drum, player} from '../kit/players.ts'
import type {Player} from '../kit/song.ts'

/** The referee's whistle, in which a pea dances. */
const referee: Instrument = ({seconds, dice}) => {
  // The oscillators and the filter carry state from sample to sample, so each note makes its own
  // set here, outside the callback. The pitch of the note is not read: a c6 in the whistle's lines
  // only says when and how long to blow.
  const [high, low, pea, breath] = [new Osc(), new Osc(0.3), new Osc(), new Filter()]
  return make(seconds + 0.04, t => {
    // One slow wave moves both pitch and loudness. It swings between 0.1 and 1, so the high tone
    // wanders from 2249 to 2330 Hz, and the sound dips without falling silent.
    const rattle = 0.55 + 0.45 * pea.sine(38)
    // The sound rises over 12 ms and falls over its last 50 ms. As 40 ms are added to the length,
    // the fall starts 10 ms before the written end and reaches zero where the samples stop, so
    // there is no click.
    const push = clamp(t / 0.012, 0, 1) * clamp((seconds + 0.04 - t) / 0.05, 0, 1)
    const air = breath.step(dice.between(-1, 1), 2300, 2).band * 0.3
    return (
      (high.sine(2240 + 90 * rattle) + 0.7 * low.sine(1985 + 70 * rattle) + air) * rattle * push
    )
  })
}
const stand = player('Applause', {tail: 0.8})
/** The fans cheer. */
const roar: Player = note => stand({...note, key: 60, hz: 262})

/** The title: notes of three, three and four steps, then a long one. The fans clap the same rhythm. */
const CALL = `
  d4! - - e4! - - f4! - - - a4! - - - - - | . . . . . . . . . . . . . . . . |
  bb4! - - a4! - - g4! - - - d4! - - - - - | . . . . . . . . . . . . . . . .`
/**
 * CALL has no bar line at its end, so the one added here keeps its last bar apart from the next.
 * Together they make eight bars, as many as CHORUS has chords. Each bar must add up to 16 steps,
 * as in 3 + 3 + 4 + 6.
 */
const CHANT = `${CALL} |
  c4! - - d4! - - e4! - - - g4! - - - - . | a4! - - g4! - - f4! - - - c4! - - - - . |
  d4 - f4 - bb4! - - a4 - - g4 - f4 - d4 - | e4! - - f4! - - g4! - - - /a4! - - - - -`
/**
 * The tune of CHANT with the breaths filled: bb4 and e4 now lead on where the fifth and sixth bars
 * had a rest.
 */
const LAST_CHANT = `${CALL} |
  c4! - - d4! - - e4! - - - g4! - - - bb4 - | a4! - - g4! - - f4! - - - c4! - - - e4 - |
  f4 - bb4 - d5! - - c5 - - bb4 - a4 - f4 - | e4! - - g4! - - a4! - - - /c#5! - - - e5 -`
/** The solo of the saxophone, the star player, who dribbles past everyone. */
const DRIBBLE = `
  d5 c#5 d5 e5 f5 - a5 - . . f5 - d5 - . . | e5 d#5 e5 f5 g5 - bb5 - . . g5 - e5 - . . |
  c#5 e5 g5 bb5 a5 - g5 - . e5 - . c#5 - e5 - | /f5 - e5 d5 a4 - . . . . . . . . . .`
/**
 * The notes fit the chords D7, Gm, E7 and A7 of bars 16 to 19: f#5 belongs to the first, g#5 to
 * the third, c#6 to the last. If those chords change, the solo must too.
 */
const LONG_DRIBBLE = `
  f#5 e5 f#5 a5 c6 - a5 - . . f#5 - d5 - . . | g5 f#5 g5 a5 bb5 - d6 - . . bb5 - g5 - . . |
  /e6 - d6 b5 g#5 - b5 - . g#5 - e5 . g#5 b5 d6 | /c#6 - - a5 . e5 g5 . /bb5! - - - - - . .`
const LAST_DRIBBLE = `
  /a5 - f5 d5 . f5 a5 . /d6 - a5 f5 . a5 d6 . | /c#6 - a5 g5 . e5 g5 . /bb5 - g5 e5 . c#5 e5 . |
  a4 c#5 e5 g5 c#5 e5 g5 bb5 e5 g5 bb5 c#6 . bb5 a5 g5 | f5 - a5 - d6 - - . . . d6 c6 bb5 a5 g5 e5 |
  /f#5 - a5 c6 . a5 f#5 . d5 f#5 a5 c6 . d6 c6 a5 | /bb5 - d6 bb5 . g5 d5 . bb5 d6 . bb5 . a5 g5 f5 |
  g#5 b5 d6 e6 d6 b5 g#5 e5 b5 d6 e6 . d6 - b5 - | c#6 a5 e5 - . a5 c#6 - . . /e6! - - - - -`

/**
 * The first argument of a line is the bar where it starts. Bars are counted from 0, and so are the
 * 16 steps of a bar in the comments below. Notes written by name do not follow the chords, so
 * their lines need an up of their own when the key rises.
 */
export function play() {
  const song = danceSong('zhujiaoguiwei', {swing: 0.53})
  const VERSE = 'Dm A7 A7 Dm D7 Gm E7 A7'
  const CHORUS = 'Dm Dm Gm Gm C7 F Bb A7'
  // Each section starts where the one before it ends: four chords from bar 0, four from bar 4,
  // eight from bar 8, and so on to bar 44. To lengthen a section, move the later lines of all the
  // parts as well.
  song.chords(0, 'A7 A7 Dm A7')
  song.chords(4, 'Dm A7 A7 Dm')
  song.chords(8, CHORUS)
  song.chords(16, 'D7 Gm E7 A7')
  song.chords(20, 'Dm Dm Dm A7')
  song.chords(24, VERSE)
  song.chords(32, 'Dm Dm Gm B7')
  // Nine chords for bars 36 to 44, two semitones higher than written, so the closing D sounds as E
  // major.
  song.chords(36, `${CHORUS} D`, {up: 2})

  song.kick(kick(), 44)
  // The fans' drums. One calls, the others answer: big ones on the second beat, small ones in between.
  const caller = song.part(drum('Standard 1', 'highTimbale', 0.4), {
    loud: -4,
    pan: -0.2,
    hall: 0.15,
  })
  // In bars 1 and 3 the caller waits until step 8, because the big drums fill the first half.
  caller.line(0, '....x.xx.x.xx.x.').line(1, '........x.xxx.x.').line(3, '........xxx.x.xx')
  caller.line(7, '........x.x.xxxx').line(15, '....x.xx.x.xxxxx').line(19, '........x.x.xxxx')
  caller.line(23, '........x.xxx.xx')
  caller.line(31, 'x.xx.xx.x.xx....').line(33, 'x..x..x...x.xx.x').line(35, 'x.xxx.xxx.xxxxxx')
  caller.line(43, 'x.x.xx.xx.x.xxxx')
  const big = song.part(drum('Marching Bass', 49), {loud: -4, hall: 0.18, exact: true})
  big.line(1, 'x..x..x.........').line(2, '....x.......x...')
  big.line(3, 'x..x..x.........').line(4, '....x..o....x.oo', {bars: 4})
  // Bars 9 and 11 are empty in the chant. The drums play its rhythm there, on steps 0, 3, 6 and
  // 10, and add a stroke on 12.
  big.line(8, '....x..o....x..o|x..x..x...x.x...|....x..o....x..o|x..x..x...x.x...')
  big.line(12, '....x..o....x.oo', {bars: 7}).line(19, '....x...x.x.x...')
  big.line(20, '....o.......o...', {bars: 3}).line(24, '....x..o....x.oo', {bars: 7})
  big.line(32, '....x..o....x.oo|x..x..x...x.x.oo', {bars: 4})
  big
    .line(36, '....x.oo....x.oo|x..x..x...x.x.oo', {bars: 4})
    .line(40, '....x.oo....x.oo', {bars: 4})
  const snares = song.part(drum('Marching Snare', 60), {loud: -7, pan: 'wide', hall: 0.1})
  snares.line(1, 'x..x..x.........').line(2, 'xiixiixixiixixii|x..x..x.........')
  // The option counts bars, not repeats: over 15 bars the two-bar pattern runs seven times and
  // then once more by half. It ends in bar 18, which leaves bar 19 to the fill.
  snares.line(4, 'xiixiixixiixixii|xiixiixixiixioxo', {bars: 15}).line(19, 'xiixiixix.x.xxxx')
  snares.line(24, 'xiixiixixiixixii|xiixoixixiixioxo', {bars: 7}).line(35, 'ioioioioooooxxxx')
  snares.line(36, 'xioxiixoxioxixoi|xioxiixoxioxoxox', {bars: 8}).line(44, 'x...............')
  const sticks = song.part(drum('Standard 1', 'highBlock', 0.15), {loud: -11, pan: 0.45})
  sticks.line(4, 'x.x.xx.x.x.xx.x.', {bars: 19}).line(24, 'x.x.xx.x.x.xx.x.', {bars: 7})
  sticks.line(32, 'x.x.xx.x.x.xx.x.', {bars: 12})
  const highBell = song.part(drum('Standard 1', 'highAgogo', 0.3), {loud: -12, pan: -0.45})
  const lowBell = song.part(drum('Standard 1', 'lowAgogo', 0.3), {loud: -12, pan: -0.35})
  // Both bells play in the same bars but never on the same step: the high one has 0, 4, 10 and 12,
  // the low one 2, 7, 9 and 14.
  for (const [bar, bars] of [
    [8, 8],
    [24, 7],
    [36, 8],
  ] as const) {
    highBell.line(bar, 'x...x.....x.x...', {bars})
    lowBell.line(bar, '..x....x.x....x.', {bars})
  }
  const shaker = song.part(drum('Standard 1', 'cabasa'), {loud: -15, pan: 0.3})
  shaker.line(2, 'xioixioixioixioi', {bars: 33}).line(36, 'xioixioixioixioi', {bars: 8})
  const crash = song.part(drum('Marching Cymbals', 70, 2), {loud: -10, pan: 'wide', hall: 0.15})
  for (const bar of [4, 8, 24, 36, 40, 44]) crash.line(bar, 'x...............')
  // The fans clap the rhythm that they have sung.
  const crowd = song.part(clap, {loud: -3, pan: 'wide', hall: 0.25})
  crowd.line(3, 'x..x..x...x.....').line(4, '....x.......x...', {bars: 4})
  for (const bar of [8, 10, 36, 38]) crowd.line(bar, '............x...|x..x..x...x.x...')
  crowd.line(12, '....x.......x...', {bars: 7}).line(19, '....x...x.x.x...')
  crowd.line(24, '....x.......x...', {bars: 7})
  crowd
    .line(32, '....x.......x...|x..x..x...x.....', {bars: 4})
    .line(40, '....x.......x..x', {bars: 4})

  // The digits are degrees of the current chord, with 1 as its root and 8 an octave above. The
  // bass thus moves with the chords, and its lines from bar 36 need no up although the chorus is
  // higher there.
  const bass = song.part(player('Fingered Bass', {tail: 0.08}), {loud: -1.5, from: 'e1', duck: 0.2})
  bass.line(
    2,
    `
    1 - - 5 5 - - . 1 - - 5 8 - - . | 1! - - 1! - - 1! - . . . . 5 - 7 - |
    1 - - 5 5 - - . 1 - - 5 8 - 5 - | 1 - - 5 5 - - . 1 - - 7 5 - 3 - |
    1 - - 5 5 - - . 1 - - 3 5 - 7 - | 1 - - 5 5 - - . 1 - - 7 8 - 7 -`,
  )
  bass.line(
    8,
    `
    1 - - 5 8 - - . 1 - - 5 8 - - . | 1! - - 1! - - 1! - - . 5 - 7 - 8 - |
    1 - - 5 8 - - . 1 - - 5 8 - - . | 1! - - 1! - - 1! - - . 5 - 3 - 2 - |
    1 - - 5 8 - - . 1 - - 5 7 - 5 - | 1 - - 5 8 - - . 1 - - 5 6 - 5 - |
    1 - - 5 8 - - . 1 - - 5 8 - 7 - | 1 - - 1 3 - - 3 5 - - 5 7 - 7 - |
    1 - - 5 5 - - . 1 - - 3 5 - 7 - | 1 - - 5 5 - - . 1 - - 3 5 - 3 - |
    1 - - 5 5 - - . 1 - - 3 5 - 7 - | 1 - - 5 5 - - . 1! - 3! - 5! - - .`,
  )
  // Three bars of a two-bar pattern end in bar 22, so the bass is silent when the referee whistles
  // in bar 23.
  bass.line(20, '1! - - . . . . . 1 - - . . . . . | 1 - - . . . . . 1 - - . 5 - . .', {bars: 3})
  bass.line(
    24,
    `
    1 - - 5 5 - 8 . 1 - - 5 8 - 5 - | 1 - - 5 5 - 8 . 7 - - 5 3 - 5 - |
    1 - - 5 5 - 7 . 1 - - 3 5 - 3 - | 1 - - 5 5 - 8 . 7 - - 5 3 - 2 - |
    1 - - 5 5 - 7 . 1 - - 3 5 - 3 - | 1 - - 5 5 - 8 . 1 - - 5 8 - 7 - |
    1 - - 5 5 - 8 . 1 - - 3 5 - 7 - | 1! - - . 1! - - . . . 1! - - - - -`,
  )
  bass.line(35, '. . . . . . . . 1 - 3 - 5 - 7 -')
  bass.line(
    36,
    `
    1 - 8 5 8 - 1 . 1 - 8 5 8 - 5 - | 1! - - 1! - - 1! - - . 5 - 7 - 8 - |
    1 - 8 5 8 - 1 . 1 - 8 5 8 - 5 - | 1! - - 1! - - 1! - - . 5 - 3 - 2 - |
    1 - 8 5 8 - 1 . 1 - 8 5 7 - 5 - | 1 - 8 5 8 - 1 . 1 - 8 5 6 - 5 - |
    1 - 8 5 8 - 1 . 1 - 8 5 8 - 7 - | 1 - 1 3 - 3 5 - 5 7 - 7 8 - 8 - |
    1! - - - - - . . . . . . . . . .`,
  )
  // A star stands for the whole current chord, so these lines need no up in the last chorus
  // either.
  const cavaco = song.part(player('Ukulele', {tail: 0.1}), {
    loud: -7,
    duck: 0.25,
    pan: 'wide',
    above: 300,
    hall: 0.06,
    from: 'f4',
    strum: 0.008,
  })
  cavaco.line(4, '. . *! * . * . *! . * . * *! . * . | *! . * . * *! . * . * *! . * . * *', {
    bars: 16,
  })
  cavaco.line(24, '. . *! * . * . *! . * . * *! . * . | *! . * . * *! . * . * *! . * . * *', {
    bars: 7,
  })
  cavaco.line(36, '* . *! * . * * *! . * * . *! . * * | *! . * * . *! . * * . *! . * * . *', {
    bars: 8,
  })

  const trombones = song.part(player('Trombone', {tail: 0.1, waver: 16}), {
    loud: -1.5,
    duck: 0.2,
    pan: 'wide',
    hall: 0.2,
  })
  // Only the first bar of the call. The claps, the big drums and the bass answer with its rhythm
  // in bar 3.
  trombones.line(2, CALL.split('|').slice(0, 1).join())
  trombones.line(8, CHANT).line(20, '/d4!~ - - - . . . . . . . . . . . .')
  trombones.line(21, '. . . . . . . . . . . . /a3~ - - -')
  trombones.line(31, '/a3! - - . /c#4! - - . . . /a4! - - - - -')
  // In the last chorus everyone climbs, each as high as they can.
  const climb = LAST_CHANT.split('|').slice(0, 6).join('|')
  // The climb stops after six bars, because trombones, choir and trumpet split into different
  // notes in bars 42 and 43 and have their own lines there.
  trombones.line(36, climb, {up: 2})
  trombones.line(
    42,
    `
    d4 - f4 - bb4! - - a4 - - g4 - f4 - d4 - | c#4! - - e4! - - e4! - - - /a4! - - - - - |
    d4+a4! - - - - - . . . . . . . . . .`,
    {up: 2},
  )
  const choir = song.part(player('Choir Aahs', {tail: 0.15}), {
    loud: 2.5,
    duck: 0.2,
    pan: 'wide',
    above: 300,
    hall: 0.35,
  })
  // The voices are an octave above the trombones, or nobody would hear them, and softer where they sing almost alone.
  choir
    .fade(32, 0, -5)
    .fade(36, 0, 2.5)
    .fade(44, 0, -3)
    .line(8, CHANT, {up: 12})
    .line(32, CALL, {up: 12, force: 1})
    .line(36, climb, {up: 14})
  // This is already written in the higher octave, so it needs only the 2 of the new key, where the
  // climb needed 14, or 12 + 2.
  choir.line(
    42,
    `
    d5 - f5 - f5! - - f5 - - e5 - d5 - bb4 - | c#5! - - e5! - - e5! - - - /g5! - - - - -`,
    {up: 2},
  )
  choir.line(44, 'f#4+a4+d5! - - - - - . . . . . . . . . .', {up: 2})
  const trumpet = song.part(player('Trumpet', {tail: 0.1, waver: 14}), {
    loud: -5,
    duck: 0.15,
    pan: -0.15,
    hall: 0.18,
  })
  trumpet.line(9, '. . . . . . . . . . . . a4 c5 d5 f5')
  trumpet.line(36, climb, {up: 14})
  trumpet.line(
    42,
    `
    f5 - bb5 - bb5! - - a5 - - g5 - f5 - d5 - | e5! - - g5! - - a5! - - - /a5! - - - g5 - |
    a5! - - - - - . . . . . . . . . .`,
    {up: 2},
  )
  const brass = song.part(player('Brass Section', {tail: 0.08}), {
    loud: -7,
    duck: 0.25,
    pan: 'wide',
    hall: 0.15,
    from: 'a3',
  })
  brass.line(24, '. . . . . . . . . . . . . . *! . | *! . . *! . . . . . . . . . . . .', {bars: 6})
  brass.line(31, '*! . . . *! . . . . . *! - - - - -')
  brass
    .line(37, '*! . . *! . . *! . . . *! . *! . . .')
    .line(39, '*! . . *! . . *! . . . *! . *! . . .')
  brass.line(40, '. . . . *! . . *! . . . . *! . . *', {bars: 3})
  brass.line(43, '*! . . *! . . *! . . . *! - *! . *! . | *! - - - - - . . . . . . . . . .')

  const star = song.part(player('Soprano Sax', {tail: 0.08, waver: 16}), {
    loud: -3,
    pan: 0.1,
    hall: 0.14,
  })
  // Each solo is as long as the chords it is played over: four bars, four bars, eight bars. The
  // last one lands on step 10 of bar 31, together with the bass, the trombones, the brass and the
  // cheer.
  star.line(4, DRIBBLE).line(16, LONG_DRIBBLE).line(24, LAST_DRIBBLE)

  // The only fan of the away team.
  const recorder = song.part(player('Recorder', {tail: 0.06, waver: 12}), {
    loud: -4,
    pan: 0.35,
    hall: 0.1,
  })
  // These notes are from E flat major, a semitone above the band's D, hence the clash. The last
  // one ends with step 3 of bar 23, and the whistle cuts in on step 4.
  recorder.line(
    20,
    `
    . . . . . . . . bb5 - g5 - eb5 - g5 - | bb5 - - . bb5 - - . . . . . c6 - ab5 - |
    f5 - ab5 - c6 - c6 - d6 - bb5 - g5 - bb5 - | /eb6! - - - . . . . . . . . . . . .`,
  )
  // The second phrase of the title, now in the fans' key and in unison with the choir.
  recorder.line(34, 'bb5 - - a5 - - g5 - - - d5 - - - . .')
  // The recorder keeps still in bars 36 and 38, while the fans sing, and answers with the title's
  // rhythm in bars 37 and 39, which the chant leaves empty.
  recorder.line(
    36,
    `
    . . . . . . . . . . . . . . . . | d6 - - e6 - - f6 - - - a6 - - - . . |
    . . . . . . . . . . . . . . . . | g6 - - f6 - - d6 - - - bb5 - - - . . |
    e6 - - - g6 - e6 - d6 - c6 - . . . . | f6 - - - a6 - f6 - e6 - c6 - . . . . |
    d6 f6 d6 f6 g6 - - f6 - - d6 - c6 - bb5 - | a5! - - c#6! - - e6! - - - g6! - - - - -`,
    {up: 2},
  )
  recorder.line(44, '. . . . . . . . . . . . a5 - d6 -', {up: 2})

  const whistle = song.part(referee, {loud: -6, hall: 0.3})
  whistle.line(0, 'c6 - - . . . . . . . . . . . . .')
  whistle.line(23, '. . . . c6 - - - - . c6 . c6 . . .')
  whistle
    .line(37, 'c6 . . c6 . . c6 . . . c6 - - . . .')
    .line(39, 'c6 . . c6 . . c6 . . . c6 - - . . .')
  // Three blasts on steps 6, 8 and 10 end just before the recorder's last two notes, on 12 and 14.
  whistle.line(44, '. . . . . . c6 . c6 . c6 - . . . .')
  const gang = song.part(voice('o', 'o', 0.45), {loud: -1, pan: 'wide', hall: 0.3})
  // The fans cry "oh" at two shots: the first goes over the bar, the second goes in.
  gang.line(19, '. . . . . . . . e3 - - - - - - -').line(31, '. . . . . . . . . . a3 - - - - -')
  const hey = song.part(voice('e', 'i', 0.5), {loud: -4, pan: 'wide', hall: 0.3})
  hey.line(9, '. . . . . . . . . . a3 - - . . .').line(11, '. . . . . . . . . . g3 - - . . .')
  hey.line(35, '. . . . a3 - - . . . . . . . . .')
  // These are written as they sound, without an up: the a3 and g3 of bars 9 and 11 become b3 and
  // a3.
  hey.line(37, '. . . . . . . . . . b3 - - . . .').line(39, '. . . . . . . . . . a3 - - . . .')
  const goal = song.part(roar, {loud: -5, pan: 'wide'})
  // Ten rests, the x and five holds make 16 steps, and 16 more holds carry the cheer through bar
  // 32.
  goal.line(31, `. . . . . . . . . . x ${'- '.repeat(5)} | ${'- '.repeat(16)}`)
  goal.line(44, `x ${'- '.repeat(12)} . . .`)
  octaveAbove(song, bass)
  return song
}
