import type {Lang} from '../../copy/language.ts'
import {countUp, pickOneFresh} from '../../services/recentContent.ts'

const RESTS = 6
const CHANCE = 1 / 15
const KEEP = 0.8

/** What a burst slab says of the day. Rare, and never among the first few. */
export function rollFortune(lang: Lang, fortunes: readonly string[]) {
  if (countUp('smash-fortune', RESTS + 1) <= RESTS) return
  if (Math.random() >= CHANCE) return
  return pickOneFresh(`smash-fortune-${lang}`, fortunes, line => line, KEEP)
}
