import {createStore} from 'zustand'
import {rndWhole} from '../../services/numbers.ts'
import {secondsOf} from '../../ui/activities.ts'
import {Cues} from '../toy/Cues.ts'
import {RoundClock, type TimedRound} from '../toy/RoundClock.ts'

/** The worries of this world, as temples count them. The fish can turn golden only after that many knocks. */
const WORRIES = 108
const GOLD_CHANCE = 1 / 30

const rollGold = (taps: number) => taps > WORRIES && Math.random() < GOLD_CHANCE

/** Knocks have ids from 0. The one that turns the fish golden is `gold`. */
export type WoodfishCue = {kind: 'knock'; id: number; gold: boolean} | {kind: 'end'}

/** A round of the wooden fish, which counts the knocks. They still count after its end. */
export class WoodfishRound implements TimedRound {
  readonly clock = new RoundClock(secondsOf('woodfish'))
  readonly cues = new Cues<WoodfishCue>()
  readonly store = createStore(() => ({
    merit: 0,
    /** Which of the language's lines is on show. */
    line: 0,
    /** The fish has turned golden, and stays so. */
    goldFound: false,
    /** The last knock was the golden one. */
    goldNow: false,
  }))

  constructor(private readonly lineCount: number) {}

  knock() {
    const {merit, line, goldFound} = this.store.getState()
    const gold = !goldFound && rollGold(merit + 1)
    this.store.setState({
      merit: merit + 1,
      line: otherThan(line, this.lineCount),
      goldFound: goldFound || gold,
      goldNow: gold,
    })
    this.cues.tell({kind: 'knock', id: merit, gold})
  }

  frame(now: number) {
    if (this.clock.frame(now)) this.cues.tell({kind: 'end'})
    return this.clock.nextSecond
  }

  wrapUp() {
    this.clock.finish()
    this.cues.tell({kind: 'end'})
  }
}

function otherThan(last: number, count: number) {
  const next = rndWhole(0, count - 1)
  return next === last ? (next + 1) % count : next
}
