declare global {
  /** Returns what the app played between two moments, in ms, before it softened what is too loud. */
  var hearAgain: (from: number, to: number) => Promise<Float32Array>
  /** How many sound files are still loading. */
  var loadingSounds: number
  /** Every sound that has started: when, in ms, which take it was, and whether it ended with a snap. */
  var takes: {at: number; name: string; snaps: boolean}[]
}

/** Runs in the page after the still clock's script: notes what the app plays, and when, to render it all later. */
export function recordSpeaker(seconds: number, rate: number) {
  const studio = new OfflineAudioContext(1, seconds * rate, rate)
  const now = () => performance.now() / 1000
  const decode = studio.decodeAudioData.bind(studio)
  const buffers: AudioBuffer[] = []
  window.loadingSounds = 0
  window.takes = []
  Object.defineProperty(studio, 'currentTime', {get: now})
  Object.assign(studio, {
    resume: async () => {},
    suspend: async () => {},
    decodeAudioData: (data: ArrayBuffer) => decode(data).finally(() => window.loadingSounds--),
  })
  const {fetch} = window
  window.fetch = (file, ...more) => {
    if (/\.(wav|ogg)$/.test(String(file))) window.loadingSounds++
    return fetch(file, ...more)
  }

  Object.assign(window, {
    AudioContext: function openStudio() {
      return studio
    },
    // The app's ceiling would hide what is too loud. This treats everything as the ceiling treats quiet sounds.
    WaveShaperNode: class extends GainNode {
      constructor(context: BaseAudioContext, {curve}: {curve: Float32Array}) {
        const middle = curve.length >> 1
        super(context, {gain: curve[middle + 1] * middle})
      }
    },
    AudioBufferSourceNode: class extends AudioBufferSourceNode {
      private begun = 0
      private from = 0
      private end = 0
      private take = {at: 0, name: '', snaps: false}

      override start(at = 0, from = 0) {
        const {buffer, playbackRate, loop} = this
        if (!buffers.includes(buffer!)) buffers.push(buffer!)
        const left = (buffer!.duration - from) / playbackRate.value
        this.begun = at || now()
        this.from = from
        this.take = {
          at: 1000 * this.begun,
          name: `${buffers.indexOf(buffer!)} ${from}`,
          snaps: false,
        }
        takes.push(this.take)
        this.end = Number.POSITIVE_INFINITY
        if (!loop) this.endAt(this.begun + left)
        super.start(this.begun, from)
        if (!loop) setTimeout(() => this.onended?.(new Event('ended')), 1000 * left)
      }

      override connect(output: never) {
        const {gain} = output as GainNode
        const glide = gain.setTargetAtTime.bind(gain)
        gain.setTargetAtTime = (to, at, fade) => {
          if (!to && gain.value) this.endAt(at, fade)
          return glide(to, at, fade)
        }
        return super.connect(output)
      }

      /** A sound ends with a snap if it was less than 18 dB below its peak just before, and is gone 10 ms later. */
      private endAt(at: number, fade = 0) {
        if (at >= this.end) return
        this.end = at
        this.take.snaps = fade < 0.01 && this.peak(at - 0.01, at) > this.peak(this.begun, at) / 8
      }

      private peak(from: number, to: number) {
        const [first, end] = [from, to].map(
          at => (this.from + (at - this.begun) * this.playbackRate.value) * rate,
        )
        const part = this.buffer!.getChannelData(0).subarray(Math.max(0, first!), end)
        return part.reduce((top, v) => Math.max(top, Math.abs(v)), 0)
      }
    },
  })

  window.hearAgain = async (from, to) => {
    const heard = (await studio.startRendering()).getChannelData(0)
    return heard.slice((from / 1000) * rate, (to / 1000) * rate)
  }
}
