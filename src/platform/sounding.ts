/** What falls silent when another app takes the sound, or the headphones are gone. */
import {phone} from './phone.ts'
import {time} from './time.ts'

export const sounding = new Set<{pause(): void}>()

let ownUntil = 0

/**
 * When a song starts, the web view may ask the phone for the sound by itself, as if it were another app. From then on
 * it pauses the song itself when the sound is taken.
 */
export const expectOwnRequest = () => {
  ownUntil = time.now() + 1000
}

export function takeSound() {
  if (time.now() >= ownUntil) pauseAll()
}

function pauseAll() {
  for (const player of sounding) player.pause()
}

phone.on('soundTaken', takeSound)
phone.on('unplugged', pauseAll)
