/** Lets the sound output rest when it isn't needed: while it runs, it wakes the phone hundreds of times a second. */
import {useEffect} from 'react'
import {phone} from './phone.ts'
import {sounding} from './sounding.ts'
import {speaker} from './speaker.ts'

/** In ms. After this much silence the output rests. */
const SILENCE_MS = 5000

export type AudioMode = {
  /** Other apps fall silent; otherwise they are heard beside ours. */
  alone: boolean
  /** The sound goes on while the app is not on the screen. */
  background: boolean
}

let background = false
let hidden = false
let silent = false
/** How many views there are in which a touch may sound at any time. */
let ready = 0
let timer: ReturnType<typeof setTimeout> | undefined

/** Whether the app must be silent, because it has been put away. */
export const isAway = () => hidden && !background

const rest = () => speaker.rest(silent || isAway())

/** Blocks the page for several frames, so call it while no script moves anything. Without it, the first sound waits. */
export function openSound() {
  speaker.open()
  addEventListener('pointerdown', wakeSound, {capture: true})
  wakeSound()
}

/** Call when something sounds, or may soon: an output that rests needs a moment to start again. */
export function wakeSound() {
  clearTimeout(timer)
  timer = setTimeout(fallSilent, SILENCE_MS)
  if (!silent) return
  silent = false
  rest()
}

function fallSilent() {
  if (ready) return
  if (sounding.size) return wakeSound()
  silent = true
  rest()
}

/** Makes sure that touches on a view are heard at once while it is `on`, however long it has been silent. */
export function useSoundReady(on: boolean) {
  useEffect(() => {
    if (!on) return
    ready++
    wakeSound()
    return () => {
      ready--
      wakeSound()
    }
  }, [on])
}

export function setAudioMode(mode: AudioMode) {
  phone.playAlone(mode.alone)
  background = mode.background
  rest()
}

phone.on('state', state => {
  hidden = state === 'background'
  rest()
})
