declare global {
  /** What the app has played from one moment to another, in ms, as loud as it was before the speaker rounded it off. */
  var hearAgain: (from: number, to: number) => Promise<Float32Array>
  /** How many sound files are on their way. */
  var loadingSounds: number
}

/** Runs in the page after the still clock's: what the app plays is written down on the page's clock, and heard later. */
export function recordSpeaker(seconds: number, rate: number) {
  const studio = new OfflineAudioContext(1, seconds * rate, rate)
  const now = () => performance.now() / 1000
  const decode = studio.decodeAudioData.bind(studio)
  window.loadingSounds = 0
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
    // The ceiling would hide what is too loud: all leaves it as quiet sounds do.
    WaveShaperNode: class extends GainNode {
      constructor(context: BaseAudioContext, {curve}: {curve: Float32Array}) {
        const middle = curve.length >> 1
        super(context, {gain: curve[middle + 1] * middle})
      }
    },
    AudioBufferSourceNode: class extends AudioBufferSourceNode {
      override start(at = 0, from = 0) {
        super.start(at || now(), from)
        const left = (this.buffer!.duration - from) / this.playbackRate.value
        if (!this.loop) setTimeout(() => this.onended?.(new Event('ended')), 1000 * left)
      }
    },
  })

  window.hearAgain = async (from, to) => {
    const heard = (await studio.startRendering()).getChannelData(0)
    return heard.slice((from / 1000) * rate, (to / 1000) * rate)
  }
}
