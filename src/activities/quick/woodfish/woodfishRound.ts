import {createStore} from 'zustand'
import {type FloatingText, makeFloatingText} from './floatingText.ts'
import type {WoodfishCopy} from './woodfishCopy.ts'

export const ROUND_SECONDS = 45
/** The worries of this world, as temples count them. Gold comes only after that many knocks. */
const WORRIES = 108
const GOLD_CHANCE = 1 / 30
const MOST_FLOATS = 10

export const rollGold = (taps: number) => taps > WORRIES && Math.random() < GOLD_CHANCE

type WoodfishState = {
  secondsLeft: number
  merit: number
  /** Which of the language's lines is on show. */
  line: number
  floats: readonly FloatingText[]
  /** The fish is golden from then on. */
  goldFound: boolean
  /** The last knock was the golden one. */
  goldNow: boolean
}

export type WoodfishRound = ReturnType<typeof createWoodfishRound>

/** What a round of the wooden fish counts and shows. */
export function createWoodfishRound(copy: WoodfishCopy) {
  const round = createStore<WoodfishState>(() => ({
    secondsLeft: ROUND_SECONDS,
    merit: 0,
    line: 0,
    floats: [],
    goldFound: false,
    goldNow: false,
  }))
  return {
    ...round,
    /** Tells whether this knock has turned the fish golden. */
    knock() {
      const {merit, line, floats, goldFound} = round.getState()
      const goldNow = !goldFound && rollGold(merit + 1)
      round.setState({
        merit: merit + 1,
        line: otherThan(line, copy.lines.length),
        floats: [...floats, makeFloatingText(merit, copy, goldNow)].slice(-MOST_FLOATS),
        goldFound: goldFound || goldNow,
        goldNow,
      })
      return goldNow
    },
    dropFloat(id: number) {
      round.setState(({floats}) => ({floats: floats.filter(float => float.id !== id)}))
    },
    /** A second has passed. */
    tick() {
      round.setState(({secondsLeft}) => ({secondsLeft: Math.max(0, secondsLeft - 1)}))
    },
    close() {
      round.setState({secondsLeft: 0})
    },
  }
}

function otherThan(last: number, count: number) {
  const next = Math.floor(Math.random() * count)
  return next === last ? (next + 1) % count : next
}
