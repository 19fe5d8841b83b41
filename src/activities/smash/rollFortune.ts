import type {Lang} from '../../copy/language.ts'
import {countUp, pickOneFresh} from '../../services/recentContent.ts'

const RESTS = 6
const CHANCE = 1 / 15
const KEEP = 0.8

/** A fortune for a burst slab, or undefined: they are rare, and the first few slabs never bring one. */
export function rollFortune(lang: Lang, fortunes: readonly string[]) {
  if (countUp('smash-fortune', RESTS + 1) <= RESTS) return
  if (Math.random() >= CHANCE) return
  return pickOneFresh(`smash-fortune-${lang}`, fortunes, line => line, KEEP)
}
