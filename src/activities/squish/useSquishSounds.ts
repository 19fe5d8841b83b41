import {useState} from 'react'
import {haptic} from '../../services/haptics.ts'
import {createShot, createStroke} from '../../services/sfx.ts'
import {useSfxSet} from '../../services/useSfx.ts'
import {useCues} from '../toy/Cues.ts'
import type {SquishEngine} from './SquishEngine.ts'
import type {SquishSound} from './squishCues.ts'

/** Every material has its own voice. */
const VOICES = {
  jelly: ['press', 'sink', 'full', 'release', 'wob', 'tap', 'rub', 'slip'],
  mochi: ['press', 'sink', 'full', 'release', 'wob', 'tap', 'rub', 'stretch', 'snap'],
  clay: ['press', 'sink', 'full', 'release', 'tap', 'rub', 'slip'],
  water: ['press', 'sink', 'full', 'release', 'wob', 'tap', 'rub', 'slip'],
  crisp: ['press', 'sink', 'full', 'release', 'rub', 'crumble'],
  cloud: ['press', 'sink', 'full', 'release', 'wob', 'tap', 'rub', 'slip'],
  gel: ['press', 'sink', 'full', 'release', 'tap', 'rub', 'slip'],
  caramel: ['press', 'sink', 'full', 'release', 'rub', 'crumble'],
  shared: ['puff', 'win', 'spin'],
} as const satisfies Record<string, readonly SquishSound[]>

type Family = keyof typeof VOICES
const FAMILIES = Object.keys(VOICES) as Family[]

/** In decibels, as the files are mastered. */
const LEVELS: Record<SquishSound, number> = {
  press: -14,
  sink: -22,
  full: -12,
  release: -16,
  wob: -20,
  tap: -16,
  rub: -24,
  slip: -18,
  stretch: -22,
  snap: -11,
  puff: -19,
  win: -15,
  spin: -21,
  crumble: -11,
  land: -27,
}
const OWN_LEVELS: Partial<Record<Family, Partial<Record<SquishSound, number>>>> = {
  clay: {release: -10, press: -2, full: -1},
  crisp: {press: 1, sink: 1, release: -7},
  caramel: {press: 1, sink: 1, release: -7},
}

/** How much louder a file is than its level says, in decibels. The bubble game plays this one, too, and louder. */
const FILES_LOUDER: Record<string, number> = {'water-rub': 4}

const levelOf = (family: Family, event: SquishSound) =>
  LEVELS[event] + (OWN_LEVELS[family]?.[event] ?? 0)

const has = (family: Family, event: SquishSound) =>
  (VOICES[family] as readonly SquishSound[]).includes(event)

/** The sounds that a shell plays in place of those it hasn't got. */
const ON_SHELL: Partial<Record<SquishSound, SquishSound>> = {
  land: 'sink',
  slip: 'rub',
  snap: 'full',
}

/** Finds the file to play for a sound, and how much louder than the sound it is, in decibels. */
export function voiceFor(family: Family, event: SquishSound) {
  const shell = family === 'crisp' || family === 'caramel'
  const near = shell && !has(family, event) ? ON_SHELL[event] : undefined
  const heard = near ?? event
  const owner = [family, 'mochi' as const, 'jelly' as const].find(each => has(each, heard))
  if (!owner) return
  const name = `${owner}-${heard}`
  const fileLevel = levelOf(owner, heard) + (FILES_LOUDER[name] ?? 0)
  return {name, louder: fileLevel - levelOf(family, event)}
}

const NAMES = FAMILIES.flatMap(family => VOICES[family].map(event => `${family}-${event}`))
const fileOf = (name: string) => `assets/sfx/squish/${name}.wav`
/** Rubbing has six players for each sound, so that each stretch rings out while the next ones begin. */
const FILES = NAMES.flatMap(name => Array(name.endsWith('-rub') ? 6 : 1).fill(fileOf(name)))

/**
 * Plays the sounds and haptics of the blob. All voices are loaded from the start, so that a new material sounds right
 * from the first press.
 */
export function useSquishSounds(blob: SquishEngine) {
  const players = useSfxSet(FILES)
  const [sounds] = useState(() =>
    Object.fromEntries(
      NAMES.map(name => {
        const own = players.filter(({file}) => file === fileOf(name))
        if (own.length === 1) return [name, createShot(own[0]!)]
        const stroke = createStroke(own)
        // Half as loud, because a quick hand more than doubles the volume.
        return [name, (volume: number) => stroke(volume / 2)]
      }),
    ),
  )
  useCues(blob.cues, cue => {
    if (cue.kind === 'haptic') haptic(cue.style)
    if (cue.kind !== 'sound') return
    const family =
      cue.family === 'crisp' && blob.material.crispKind === 'caramel' ? 'caramel' : cue.family
    const voice = voiceFor(family, cue.event)
    if (voice) sounds[voice.name]!(cue.gain * 10 ** (-voice.louder / 20))
  })
}
