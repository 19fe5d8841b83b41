import type {Wanted} from '../../tests/phone.ts'
import type {Guest, PhoneName} from './guest.ts'

/** A way through the app. Each step leads on from the one before, and a picture is taken after it. */
export type Road = {
  on: PhoneName[]
  start?: Wanted
  steps: Record<string, (guest: Guest) => Promise<unknown>>
}

/** English on a small phone, Chinese on a large one. */
export const BOTH: PhoneName[] = ['en', 'zh']

/** For what exists only in Chinese: Simplified on a large phone, Traditional on a small one. */
export const CHINESE: PhoneName[] = ['zh', 'zhHant']
