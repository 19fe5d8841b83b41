/** The output as a whole. While it runs it wakes the phone hundreds of times a second, also in silence. */
import {useEffect} from 'react'
import {phone} from './phone.ts'
import {sounding} from './sounding.ts'
import {speaker} from './speaker.ts'

/** After so long a silence it rests, in ms. */
const SILENCE_MS = 5000

export type AudioMode = {
  /** Other apps fall silent; otherwise they are heard beside ours. */
  alone: boolean
  /** Goes on when the app is not on the screen. */
  background: boolean
}

let background = false
let hidden = false
let silent = false
/** Views in which a touch may sound at any time. */
let ready = 0
let timer: ReturnType<typeof setTimeout> | undefined

/** Nobody is to hear the app now. */
export const isAway = () => hidden && !background

const rest = () => speaker.rest(silent || isAway())

/** The phone needs several frames for it: call it while no script moves anything. Otherwise the first sound waits. */
export function openSound() {
  speaker.open()
  addEventListener('pointerdown', wakeSound, {capture: true})
  wakeSound()
}

/** Call when something sounds, or may soon: it takes a moment until it is heard again. */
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

/** For as long as a view is there, while `on`: its touches sound at once, however long it was silent. */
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
