/**
 * Clouds Drifting Past. It is played over the sound of a train, so it has no drums: a piano with its pedal down, in a
 * slow three-four time. A long note sinks a little, again and again, as clouds change. Strings join for the middle
 * part; a celesta is the sun on the lake. It ends in silence, so that it can start again.
 */
import {player} from '../kit/players.ts'
import {clock, Song} from '../kit/song.ts'

const BARS = 41
/** How long a beat lasts, in seconds. */
const BEAT = 0.86
/**
 * By what factor the beats of each bar in a phrase are longer: it sets off slowly, flows, and slows down at its end.
 */
const BREATH = [1.03, 1, 0.98, 0.98, 0.98, 1, 1.04, 1.12]

function breathing() {
  let seconds = 0.3
  return Array.from({length: BARS + 1}, (_, bar): [number, number] => {
    const point: [number, number] = [seconds, 3 * bar]
    seconds += 3 * BEAT * BREATH[(bar + 4) % BREATH.length]!
    return point
  })
}

const INTRO = 'Dmaj9 Gmaj9 Dmaj9 A7sus4'
const FIRST = 'Dmaj9 F#m7 Gmaj9 Dadd9 Em9 Gmaj7 A7sus4 A7'
const SECOND = 'Dmaj9 Bm7 Gmaj9 F#m7 Em9 A7sus4 Dadd9 D7'
/** The sky opens, but one cloud is dark: the minor chord. */
const MIDDLE = 'Gmaj9 Gm6 F#m7 Bm9 Em9 A13 Cmaj9 A7sus4'
const LAST = 'Dmaj9 F#m7 Gmaj9 Gm6 Dadd9 Bm9 Em9 A7sus4'
const END = 'Gmaj9 A7sus4 Dadd9 Dadd9 Dadd9'

export function play() {
  const map = breathing()
  const song = new Song(map.at(-1)![0] + 1.5, clock(map), {beats: 3, steps: 2})
  song.loud = -22
  song.chords(0, [INTRO, FIRST, SECOND, MIDDLE, LAST, END].join(' '))

  const left = song.part(player('Grand Piano', {tail: 1.2}), {
    loud: -8,
    from: 'a1',
    pedal: true,
    hall: 0.22,
  })
  left.line(0, '1 5 9 10 - - | 1 5 10 - 9 - | 1 5 9 10 - 12 | 1 5 8 - 11 -', {force: 0.42})
  left.line(
    4,
    `
    1 5 9 10 - - | 1 5 10 - - 7 | 1 5 9 10 - 5 | 1 5 8 10 9 - |
    1 5 10 - 9 - | 1 5 9 - 10 - | 1 5 8 11 - - | 1 - 5 10 - -`,
    {force: 0.45},
  )
  left.line(
    12,
    `
    1 5 9 10 12 - | 1 5 10 - 8 - | 1 5 9 - 10 5 | 1 5 8 10 - - |
    1 5 9 10 - 12 | 1 5 8 - 11 12 | 1 5 9 - 8 - | 1 5 10 - 7 -`,
    {force: 0.48},
  )
  left.line(
    20,
    `
    1 5 9 10 12 14 | 1 5 10 13 - 10 | 1 5 7 10 12 - | 1 5 9 10 - 7 |
    1 5 9 10 12 10 | 1 7 10 13 - - | 1 5 9 10 14 - | 1 5 8 11 - -`,
    {force: 0.55},
  )
  left.line(
    28,
    `
    1 5 9 - 10 - | 1 5 10 - 7 10 | 1 5 9 10 - - | 1 5 10 - - 6 |
    1 5 9 10 8 - | 1 5 10 9 - - | 1 5 9 - - 7 | 1 5 8 - - -`,
    {force: 0.46},
  )
  left.line(36, '1 5 9 - 10 - | 1 5 8 - 11 - | 1 5 9 10 - - | 1 - 5 - 9 - | 1 - - - - -', {
    force: 0.36,
  })

  const tune = song.part(player('Grand Piano', {tail: 1.6}), {loud: -3, pedal: true, hall: 0.28})
  tune.line(1, '. . . . a4? b4? | f#5 - - e5 - a4 | . . . . . a4', {force: 0.5})
  tune.line(
    4,
    `
    f#5 - - e5 - a4 | c#5 - - - . a4 | b4 - f#5 - - e5 | d5 - - - . . |
    . . b4 - d5 - | f#5+b4 - - g5 - f#5 | e5 - - - d5 - | . . c#5 - e5 -`,
    {force: 0.55},
  )
  tune.line(
    12,
    `
    a5+f#5 - - f#5 - e5 | d5 - - - f#5 - | a5 - - g5 - d5 | e5 - - - . c#5 |
    b4 - d5 - g5 - | f#5+d5 - - e5 - - | e5 - d5 - - - | . . . . a4 c5`,
    {force: 0.6},
  )
  tune.line(
    20,
    `
    b4 - d5 - a5 - | bb5+g5 - - a5 - e5 | a5+e5 - - - e5 c#5 | d5 - - f#5 - a5 |
    b5+g5 - - a5 - g5 | f#5+c#5 - - - - e5 | d5 - - g5 - b5 | a5+e5 - - - d5 e5`,
    {force: 0.68},
  )
  tune.line(
    28,
    `
    f#5 - - e5 - a4 | c#5 - - e5 - - | d5 - b4 - f#5 - | e5+bb4 - - - d5 - |
    a4 - - - d5 e5 | f#5+d5 - - c#5 - - | d5 - - b4 - g4 | a4 - - - - -`,
    {force: 0.55},
  )
  tune.line(36, '. . b4 - d5 - | e5 - - - - a4 | f#5 - - e5 - - | d5? - - - - - | . . . . . .', {
    force: 0.42,
  })

  const strings = song.part(player('Strings Slow', {tail: 1.5}), {
    loud: -13,
    pan: 'wide',
    above: 180,
    hall: 0.4,
  })
  strings.fade(16, 0, -14).fade(16, 6, -2).fade(22, 4, 1).fade(28, 6, -7).fade(34, 4, -18)
  strings.line(
    16,
    `
    b4 - - - - - | a4 - - - - - | a4 - - - - - | f#4 - - - - - |
    b4 - - - - - | g4 - - - - - | a4 - - - c#5 - | d5 - - - - - |
    b4 - - - - - | c#5 - - - b4 - | b4 - - - - - | a4 - - - - - |
    a4 - - - - - | a4 - - - - - | b4 - - - - - | bb4 - - - - - |
    a4 - - - - - | f#4 - - - - - | b4 - - - - - | e4 - - - - -`,
    {force: 0.4},
  )
  const low = song.part(player('Celli Slow', {tail: 1.5}), {loud: -14, pan: -0.2, hall: 0.35})
  low.fade(20, 0, -12).fade(20, 5, 0).fade(29, 6, -16)
  low.line(
    20,
    `
    d3 - - - - - | d3 - - - - - | c#3 - - - - - | f#3 - - - - - |
    b2 - - - - - | a2 - - - - - | e3 - - - - - | d3 - - - - - |
    d3 - - - - - | e3 - - - - - | d3 - - - - - | d3 - - - - - |
    f#3 - - - - - | b2 - - - - -`,
    {force: 0.4},
  )

  const glints = song.part(player('Celesta', {tail: 2}), {
    loud: -15,
    pan: 0.35,
    pedal: true,
    hall: 0.5,
  })
  glints.line(7, '. . . a5 d6 e6', {force: 0.4}).line(11, '. . . . . a6', {force: 0.35})
  glints.line(15, '. . . . e6 a6', {force: 0.4}).line(19, '. . . d6 - a5', {force: 0.4})
  glints.line(23, '. . d6 f#6 a6 -', {force: 0.45}).line(27, '. . . e6 a6 b6', {force: 0.45})
  glints.line(31, '. . . . . g6', {force: 0.35}).line(35, '. . . e6 d6 -', {force: 0.35})
  glints.line(38, '. . . . a6 -', {force: 0.3})
  return song
}
