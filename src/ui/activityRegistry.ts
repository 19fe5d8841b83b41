/** The activities as the menus show them, in the user's language. */
import {forLang, getCopy, type Lang, type LangTable} from '../copy/language.ts'
import {ACTIVITIES, ACTIVITY_IDS, type ActivityId} from './activities.ts'

export type ActivityEntry = {
  id: ActivityId
  /** A label such as `45s`. */
  duration: string
  /** A theme colour: pass it through the skin. */
  color: string
  picture: string
  title: string
  /** What the menu says below the title. Comfort is in no menu. */
  card?: string
  description: string
  icon: string
}

export function getActivityEntry(id: ActivityId, lang: Lang, unlimited = false): ActivityEntry {
  const {duration, color, picture, keepsDuration, texts} = ACTIVITIES[id]
  return {
    id,
    duration: unlimited && !keepsDuration ? getCopy(lang).shell.unlimited : duration,
    color,
    picture,
    ...(texts[lang] ?? texts.en),
  }
}

export const getActivityRegistry = (lang: Lang, unlimited = false) =>
  ACTIVITY_IDS.map(id => getActivityEntry(id, lang, unlimited))

/** No longer offered, but still named in old records. */
const RETIRED: Record<string, LangTable<string>> = {
  cards: {
    zh: '荒谬消气卡',
    en: 'Absurd Verdict Cards',
    ja: '理不尽お裁きカード',
    ko: '황당 판결 카드',
  },
}

export function getRetiredActivityTitle(id: string, lang: Lang) {
  const titles = RETIRED[id]
  return titles && forLang(titles, lang)
}
