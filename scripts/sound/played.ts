/** What is heard when the app plays sounds in quick succession: their sum, before the app softens what is too loud. */
import {lerp, RATE, type Sound, silence} from './kit/dsp.ts'

/** Times in seconds. */
export type Start = {
  sound: Sound
  at: number
  volume: number
  pitch: number
  /** When its player starts the next sound, and how long this one then takes to fade. Without `until` it isn't cut. */
  until?: number
  fade?: number
}

export function played(starts: Start[]): Sound {
  const end = ({sound, at, pitch}: Start) => at + sound.length / RATE / pitch
  const out = silence(Math.max(...starts.map(end)))
  for (const {sound, at, volume, pitch, until = Infinity, fade = 0.003} of starts) {
    const first = Math.round(at * RATE)
    const length = Math.min(sound.length / pitch, (until + 8 * fade - at) * RATE)
    for (let i = 0; i < length; i++) {
      const place = i * pitch
      const k = Math.floor(place)
      const left = Math.exp(-Math.max(0, at + i / RATE - until) / fade)
      out[first + i]! += lerp(sound[k]!, sound[k + 1] ?? 0, place - k) * volume * left
    }
  }
  return out
}
