/** The app's sound switch, and how its sound gets on with that of other apps. */
import type {MusicPlayer} from '../platform/MusicPlayer.ts'
import {type AudioMode, setAudioMode} from '../platform/soundOutput.ts'

let enabled = true
export const isSoundEnabled = () => enabled
/** While it is off, no new sound begins. Sounds that are already playing go on. */
export const setSoundEnabled = (on: boolean) => {
  enabled = on
}

/** The last change asked for. The next one waits for it, so that the screen that opens has the last word. */
let changes = Promise.resolve()
const queue = (mode: AudioMode) => {
  changes = changes.then(() => setAudioMode(mode)).catch(() => {})
  return changes
}

// The phone's silent mode is for its ringer: on Android, what an app plays follows the media volume alone.
export const configureAudioSession = () => queue({alone: false, background: false})
export const enterMusicSession = () => queue({alone: true, background: true})
export const enterWindowSession = () => queue({alone: false, background: true})

/** This edition shows no controls on the lock screen. */
export function showOnLockScreen(_player: MusicPlayer, _title: string, _lang: string) {}
export function hideFromLockScreen(_player: MusicPlayer) {}
