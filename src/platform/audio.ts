import {sounding} from './sounding.ts'
import {wakeSound} from './soundOutput.ts'
import {type Clip, RING_OUT, type Stretch, speaker, type Voice, wrap} from './speaker.ts'
import {time} from './time.ts'

/**
 * Plays one sound file; times are in seconds. It never fails: without a readable file it plays silence.
 * Once started, it counts as playing until it is paused, even past its end: a `seek` is then heard without a `play`.
 */
export class AudioPlayer {
  private on = false
  private clip: Clip | undefined
  private voice: Voice | undefined
  /** The position where the voice began or, without a voice, where the player is. */
  private from = 0
  private until = Number.POSITIVE_INFINITY
  private level = 1
  private endless = false
  /** The part that a loop repeats once it has reached it; by default the whole file. Set it before the loop begins. */
  refrain: Stretch | undefined
  /** 1 is as recorded; 1.06 is a semitone higher, and 6 % faster. This and the next two apply to the next sound. */
  pitch = 1
  /** How long the sound waits before it starts. */
  delay = 0
  /** How long the sound rises from silence to its volume. */
  rise = 0
  /** How slowly a sound fades when it is paused, or when the next one takes its place, in seconds: see `Voice.stop`. */
  fade = RING_OUT
  /** In ms. A sound whose file takes longer to load is never heard: it would no longer match what is on the screen. */
  patience = Number.POSITIVE_INFINITY
  private askedAt = 0

  constructor(private source?: string) {
    void this.load()
  }

  play() {
    if (this.on) return
    this.on = true
    this.askedAt = time.now()
    this.sound()
  }

  pause() {
    if (!this.on) return
    this.from = this.position
    this.on = false
    this.hush()
  }

  /** Jumps to `position`. Past the end of the file, or past `until`, there is silence. */
  seek(position: number, until = Number.POSITIVE_INFINITY) {
    this.hush()
    this.from = position
    this.until = until
    this.askedAt = time.now()
    this.sound()
  }

  /** Switches to the start of another file. */
  replace(file: string) {
    this.source = file
    this.clip = undefined
    void this.load()
    this.seek(0)
  }

  get file() {
    return this.source
  }

  get playing() {
    return this.on
  }

  get position() {
    const position = this.from + (this.voice?.heard() ?? 0)
    if (!this.clip) return position
    const {duration} = this.clip
    return this.endless
      ? wrap(position, this.refrain ?? [0, duration])
      : Math.min(position, duration)
  }

  get volume() {
    return this.level
  }

  set volume(volume) {
    this.level = volume
    this.voice?.setVolume(volume)
  }

  get loop() {
    return this.endless
  }

  set loop(loop) {
    if (loop === this.endless) return
    const {position} = this
    this.endless = loop
    if (this.voice) this.seek(position, this.until)
  }

  private async load() {
    const file = this.source
    if (!file) return
    const clip = await speaker.load(file).catch(() => undefined)
    // After a switch to another file and back, this one is loaded twice.
    if (file !== this.source || this.clip) return
    this.clip = clip
    const isLate = time.now() - this.askedAt > this.patience
    if (clip && isLate) this.from = clip.duration
    this.sound()
  }

  private sound() {
    const {clip, from, level: volume, pitch, delay, rise} = this
    if (!this.on || !clip || from >= clip.duration) return
    // A part that reaches the end of its file must not go on at the start, though the player loops.
    const until = Number.isFinite(this.until) ? Math.min(this.until, clip.duration) : this.until
    const loop: Stretch | undefined = this.endless
      ? (this.refrain ?? [0, clip.duration])
      : undefined
    wakeSound()
    this.voice = speaker.start(clip, {from, until, volume, pitch, loop, delay, rise}, () => {
      this.from = clip.duration
      this.hush()
    })
    sounding.add(this)
  }

  /** Ends the voice. One that was just turned down to 0 stops at once: a slow fade would still be heard. */
  private hush() {
    this.voice?.stop(this.level ? this.fade : undefined)
    this.voice = undefined
    sounding.delete(this)
  }
}
