/** The loudspeaker. Files are decoded whole, so that a touch sounds at once and a loop has no seam. */

export type Clip = {readonly duration: number}

/** From when to when, in seconds. */
export type Stretch = readonly [from: number, to: number]

/** Returns the position in a loop, which goes back to `from` each time it reaches `to`. */
export const wrap = (at: number, [from, to]: Stretch) =>
  at < to ? at : from + ((at - from) % (to - from))

/** Times in seconds. */
export type Start = {
  from: number
  /** From this position on it plays in silence. Infinite if it never should. */
  until: number
  volume: number
  /** 1 is as recorded; 1.06 is a semitone higher, and 6 % faster. */
  pitch: number
  /** The part to repeat, if any. */
  loop?: Stretch
  /** How long it waits before it starts, on the speaker's own clock. */
  delay?: number
  /** How long it rises from silence to its volume. This works while the screen is off, too. */
  rise?: number
}

/** One sound that is playing. */
export type Voice = {
  /** How many seconds of the file have been heard. */
  heard(): number
  setVolume(volume: number): void
  /** Fades out, by 9 dB every `fade` seconds, while the next sound may already be heard. */
  stop(fade?: number): void
}

/** Tests replace its functions. */
export const speaker = {
  /** Fails when the file is missing or holds no sound. */
  async load(file: string): Promise<Clip> {
    const clip = clips.get(file)?.deref()
    if (clip) return clip
    const decoding = decodings.get(file) ?? decode(file).finally(() => decodings.delete(file))
    decodings.set(file, decoding)
    return decoding
  },

  start(
    clip: Clip,
    {from, until, volume, pitch, loop, delay = 0, rise = 0}: Start,
    onEnd: () => void,
  ): Voice {
    const {context, mix} = openOutput()
    const begun = context.currentTime + delay
    const source = new AudioBufferSourceNode(context, {
      buffer: clip as AudioBuffer,
      playbackRate: pitch,
      loop: loop !== undefined,
      loopStart: loop?.[0],
      loopEnd: loop?.[1],
    })
    const output = new GainNode(context, {gain: volume})
    source.connect(output).connect(rise ? openSlowly(mix, begun, rise) : mix)
    source.onended = onEnd
    source.start(delay && begun, from)
    const glide = (to: number, at = context.currentTime, fade = FADE) =>
      output.gain.setTargetAtTime(to, at, fade)
    if (until < Number.POSITIVE_INFINITY) glide(0, begun + Math.max(0, until - from) / pitch)
    return {
      heard() {
        // Older web views don't report the delay of the loudspeaker.
        const latency = 'outputLatency' in context ? Number(context.outputLatency) : 0
        return pitch * Math.max(0, context.currentTime - begun - latency)
      },
      setVolume: to => glide(to),
      stop(fade = FADE) {
        source.onended = null
        glide(0, context.currentTime, fade)
        source.stop(context.currentTime + 8 * fade)
      },
    }
  },

  /** Opens the output, which blocks the page for several frames. Without this call, the first sound does it. */
  open() {
    openOutput()
  },

  /** Pauses the whole output, or lets it go on from there. */
  rest(resting: boolean) {
    const context = output?.context
    void (resting ? context?.suspend() : context?.resume())
  },
}

/** Returns a node in front of `mix` that is silent until `from`, then rises to full volume in this many seconds. */
function openSlowly(mix: AudioNode, from: number, seconds: number) {
  const gate = new GainNode(mix.context, {gain: 0})
  gate.gain.setValueAtTime(0, from).linearRampToValueAtTime(1, from + seconds)
  gate.connect(mix)
  return gate
}

/** Time constant of every change of volume: too short to be heard as one, long enough not to click. */
const FADE = 0.003
/** The time constant for a sound that another one replaces: the two blend into one, and neither ends with a snap. */
export const RING_OUT = 0.012

/** Players of one file share its clip. Only they keep it alive: a song's memory is freed when its screen has closed. */
const clips = new Map<string, WeakRef<Clip>>()
const decodings = new Map<string, Promise<Clip>>()

let turn = Promise.resolve()

/** A toy has dozens of sound files. Loaded all at once, they would delay its first frame. */
const takeTurn = () => {
  turn = turn.then(() => new Promise(done => setTimeout(done)))
  return turn
}

async function decode(file: string) {
  await takeTurn()
  const answer = await fetch(file)
  const clip = await openOutput().context.decodeAudioData(await answer.arrayBuffer())
  clips.set(file, new WeakRef(clip))
  return clip
}

let output: {context: AudioContext; mix: AudioNode} | undefined

function openOutput() {
  if (output) return output
  const context = new AudioContext()
  const mix = new GainNode(context, {gain: 1 / HEADROOM})
  mix.connect(new WaveShaperNode(context, {curve: softCeiling()})).connect(context.destination)
  // Browsers keep a page silent until it has been touched.
  addEventListener('pointerup', () => void context.resume(), {once: true, capture: true})
  output = {context, mix}
  return output
}

/** How many times louder than full level many sounds together may become. */
const HEADROOM = 4

/** Leaves single sounds as they are and rounds off the peaks of many, which would crackle. */
function softCeiling() {
  const knee = 0.85
  const soften = (level: number) =>
    level < knee ? level : knee + (1 - knee) * Math.tanh((level - knee) / (1 - knee))
  return Float32Array.from({length: 4097}, (_, i) => {
    const level = (i / 2048 - 1) * HEADROOM
    return Math.sign(level) * soften(Math.abs(level))
  })
}
