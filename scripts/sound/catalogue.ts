// Which sounds there are, and which of them were made by the code as it stands.
import {existsSync} from 'node:fs'
import {basename, join} from 'node:path'
import {fingerprint, openNotes} from '../notes.ts'
import type {Sound} from './kit/dsp.ts'
import type {Song} from './kit/song.ts'

/** From the lowest to the highest value that such a sound is known to have. */
export type Range = [low: number, high: number]

export type Effect = {
  make: () => Sound
  /** Loudness of its strongest tenth of a second, in LUFS. */
  level: number
  /** Milliseconds from its peak until it has faded by 20 dB. */
  fade: Range
  /** The middle of its energy, in Hz. */
  centre: Range
  /** Milliseconds until its peak, at most; 5 for all that doesn't swell or play a tune. */
  attack?: number
}

/** A sound without an end: its last sample leads into its first. */
export type Loop = Pick<Effect, 'make' | 'level' | 'centre'> & {
  loop: true
  /** For a file that begins before the loop does and ends after it, so that it can fade: all in seconds. */
  within?: {from: number; file: number}
}

/** Many sounds in one file, each at its place in seconds. It ends with as much silence as it begins with. */
export type Sprite = {spans: {name: string; start: number; seconds: number; effect: Effect}[]}

/** What a file in effects/ exports, by path under assets/. */
export type Effects = Record<string, Effect | Loop | Sprite>

const notes = openNotes('sound')
export const markMade = notes.add

const madeBy = (codes: Record<string, string>, path: string, code: string) =>
  codes[path] === code && existsSync(`assets/${path}`)

const families = import.meta.glob<{effects: Effects}>('./effects/*.ts', {eager: true})

export function getEffects() {
  const codes = notes.read()
  const finishing = fingerprint('scripts/sound/kit/files.ts')
  return Object.entries(families).flatMap(([family, {effects}]) => {
    const code = finishing + fingerprint(join('scripts/sound', family))
    return Object.entries(effects).map(([path, effect]) => ({
      path,
      effect,
      code,
      made: madeBy(codes, path, code),
    }))
  })
}

/** Read when they are made: their players take a second to come. */
const scores = import.meta.glob<{play: () => Song}>('./songs/*.ts')

export type SongFile = ReturnType<typeof getSongs>[number]

/** Each file in songs/ writes the music of its own name. */
export function getSongs() {
  const codes = notes.read()
  const playing = ['mix', 'files'].map(name => fingerprint(`scripts/sound/kit/${name}.ts`)).join('')
  return Object.entries(scores).map(([score, read]) => {
    const path = `music/${basename(score, '.ts')}.ogg`
    const code = playing + fingerprint(join('scripts/sound', score))
    return {path, code, made: madeBy(codes, path, code), play: async () => (await read()).play()}
  })
}
