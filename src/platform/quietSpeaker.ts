import {type Clip, speaker, wrap} from './speaker.ts'
import {time} from './time.ts'

/**
 * For tests: a speaker that only records what it is told. `files` has the length of each existing file, in seconds.
 * Returns a function that returns what can be heard right now, as 'file@second*volume'.
 */
export function installQuietSpeaker(files: Record<string, number>) {
  const names = new Map<Clip, string>()
  const voices = new Set<() => string | undefined>()

  speaker.load = async file => {
    const duration = files[file]
    if (!duration) throw new Error(`There is no ${file}`)
    const clip = {duration}
    names.set(clip, file)
    return clip
  }

  speaker.start = (clip, {from, until, volume: first, pitch, loop, rise = 0}, onEnd) => {
    const begun = time.now()
    const heard = () => (pitch * (time.now() - begun)) / 1000
    let volume = first
    const tell = () => {
      const at = from + heard()
      if (volume === 0 || at >= until) return
      const risen = heard() < rise ? heard() / rise : 1
      return `${names.get(clip)}@${(loop ? wrap(at, loop) : at).toFixed(2)}*${volume * risen}`
    }
    voices.add(tell)
    const end = loop ? undefined : setTimeout(onEnd, ((clip.duration - from) / pitch) * 1000)
    return {
      heard,
      setVolume(to) {
        volume = to
      },
      stop() {
        clearTimeout(end)
        voices.delete(tell)
      },
    }
  }

  return () => [...voices].map(tell => tell()).filter(Boolean)
}
