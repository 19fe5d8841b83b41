/** Korean particles, whose form depends on the sound at the end of the word before them. */

/** The form after a consonant, then the form after a vowel. */
export const PARTICLES = [
  '을/를',
  '이/가',
  '은/는',
  '과/와',
  '이랑/랑',
  '아/야',
  '이에요/예요',
  '이야/야',
  '이라/라',
  '이나/나',
  '으로/로',
] as const

type ParticlePair = (typeof PARTICLES)[number]

type FinalSound = 'none' | 'ㄹ' | 'other'

const SILENT = /[\s.,!?…~)\]}”’"'」』》>:;·\u2060-]+$/u

function finalSoundOf(word: string): FinalSound {
  const last = [...word.replace(SILENT, '')].at(-1) ?? ''
  if (/[가-힣]/.test(last)) {
    const final = (last.charCodeAt(0) - 0xac00) % 28
    return final === 0 ? 'none' : final === 8 ? 'ㄹ' : 'other'
  }
  if (/[178l]/i.test(last)) return 'ㄹ'
  return /[036mn]/i.test(last) ? 'other' : 'none'
}

export function pick(word: string, pair: ParticlePair) {
  const [closed = '', open = ''] = pair.split('/')
  const sound = finalSoundOf(word)
  return sound === 'none' || (sound === 'ㄹ' && pair === '으로/로') ? open : closed
}

/** Returns the word with the form of the particle that fits it. */
export const josa = (word: string, pair: ParticlePair) => word + pick(word, pair)
