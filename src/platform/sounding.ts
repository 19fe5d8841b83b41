/** The players that pause when another app takes the sound, or when the headphones are pulled out. */
import {phone} from './phone.ts'
import {time} from './time.ts'

export const sounding = new Set<{pause(): void}>()

let ownUntil = 0

/**
 * Call when a song starts. The web view may then ask the phone for the sound by itself, which looks as if another app
 * took it: for a second, that is ignored. From then on, the web view itself pauses the song when the sound is taken.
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
