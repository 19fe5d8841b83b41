import {expectOwnRequest, sounding} from './sounding.ts'

/** Songs are mastered louder than the sounds of the toys. */
export const SONG_VOLUME = 0.6

/**
 * Plays one long file. It starts at once, as it is decoded while it plays. For touches and loops take `AudioPlayer`.
 * Times are in seconds and match what is heard: the browser allows for the delay of the loudspeaker.
 */
export class MusicPlayer {
  private readonly element = new Audio()

  constructor(file: string) {
    this.element.preload = 'auto'
    this.element.src = file
    this.element.volume = SONG_VOLUME
  }

  /** Fails when there is nothing to play. */
  async play() {
    sounding.add(this)
    expectOwnRequest()
    try {
      await this.element.play()
      expectOwnRequest()
    } catch (error) {
      if ((error as Error).name !== 'AbortError') throw error // an AbortError only means that it was paused before it began
    }
  }

  pause() {
    this.element.pause()
    sounding.delete(this)
  }

  seek(position: number) {
    this.element.currentTime = position
  }

  /** Pauses, and frees the file. */
  close() {
    this.pause()
    this.element.removeAttribute('src')
    this.element.load()
  }

  /** Calls `listener` when the song starts, pauses or ends, and when its length becomes known. */
  onChange(listener: () => void) {
    for (const event of ['playing', 'pause', 'ended', 'durationchange'])
      this.element.addEventListener(event, listener)
  }

  /** 0 until the file has begun to load. */
  get duration() {
    return this.element.duration || 0
  }

  get position() {
    return this.element.currentTime
  }

  /** False while it is paused, by us or by the phone, and at its end. */
  get playing() {
    return !this.element.paused && !this.element.ended
  }

  /** Whether it should play but isn't heard yet, as it waits for its file, or for the phone to open its loudspeaker. */
  get buffering() {
    const {currentTime, seeking, readyState} = this.element
    return this.playing && (currentTime === 0 || seeking || readyState < 3)
  }

  get ended() {
    return this.element.ended
  }
}
