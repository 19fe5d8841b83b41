import type {ActivityId} from '../../ui/activities.ts'

export type TagId = 'VOICE' | 'ASK' | 'LOOP' | 'CREW' | 'SPACE' | 'SWITCH' | 'FILE' | 'BURST'

export type EmotionTag = {id: TagId; label: string; observation: string}
export type EmotionOption = {id: string; text: string; tag: TagId}
export type EmotionQuestion = {id: string; prompt: string; options: EmotionOption[]}

export type EmotionType = {
  code: string
  name: string
  /** `core` is what this type does most, `aux` what it also does, `reverse` what it hardly ever does. */
  core: [TagId, TagId]
  aux: TagId
  reverse: [TagId, TagId]
  recommend: [ActivityId, ActivityId]
  tagline: string
  summary: string
  signs: [string, string, string]
  wants: string
  misread: string
  punchline: string
}
