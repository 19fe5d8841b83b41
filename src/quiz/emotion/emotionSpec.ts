/** The quiz about which of sixteen characters you are in small everyday quarrels. It speaks Chinese only. */
import type {EmotionTag} from './emotionShapes.ts'
import {EMOTION_QUESTIONS} from './questions.ts'
import {EMOTION_TYPES} from './types.ts'

export const EMOTION_TYPE_VERSION = 'ombly-type-3.6.0-zh'

const TAGS: EmotionTag[] = [
  {id: 'VOICE', label: '直接说', observation: '把不舒服、底线或需要直接告诉对方。'},
  {id: 'ASK', label: '问清楚', observation: '问对方什么意思、为什么，或者关键的事实。'},
  {id: 'LOOP', label: '反复想', observation: '把那句话、那个场面在脑子里一遍遍重放。'},
  {id: 'CREW', label: '找朋友', observation: '讲给信得过又知情的朋友，听听看法。'},
  {id: 'SPACE', label: '先静静', observation: '先停下来，想自己一个人待一会儿。'},
  {id: 'SWITCH', label: '换件事', observation: '先去做点别的，让情绪自己降下来。'},
  {id: 'FILE', label: '记一笔', observation: '想起以前类似的事，把这次也记在心里。'},
  {id: 'BURST', label: '当场炸', observation: '语气、脸色或者一句话，当场就带出火气。'},
]

export const emotionTypeSpec = {
  schemaVersion: 3,
  quizId: 'ombly-emotion-type',
  version: EMOTION_TYPE_VERSION,
  tags: TAGS,
  questions: EMOTION_QUESTIONS,
  types: EMOTION_TYPES,
}
export type EmotionTypeSpec = typeof emotionTypeSpec

export const findEmotionType = (code: string | undefined) =>
  EMOTION_TYPES.find(type => type.code === code)
