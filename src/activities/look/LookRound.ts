import {createStore} from 'zustand'
import {forLang, type Lang} from '../../copy/language.ts'
import {pickFresh} from '../../services/recentContent.ts'
import {lookPool} from '../packs/packs.ts'
import {LOOK_PROMPTS} from './lookPrompts.ts'

const PROMPTS = 10

const getRandomLookAroundPrompts = (lang: Lang) =>
  pickFresh(
    `look-${lang}`,
    lookPool(lang, forLang(LOOK_PROMPTS, lang)),
    prompt => prompt,
    PROMPTS,
    0.75,
  )

type LookState = ReturnType<LookRound['store']['getState']>

export class LookRound {
  readonly store

  constructor(private readonly lang: Lang) {
    this.store = createStore(() => ({
      prompts: getRandomLookAroundPrompts(lang),
      /** Which prompt shows, from 0. */
      index: 0,
      done: false,
      restarts: 0,
    }))
  }

  /** Goes on to the next prompt. Returns false if everything has been found. */
  next() {
    const {index, prompts} = this.store.getState()
    const done = index === prompts.length - 1
    this.store.setState(done ? {done} : {index: index + 1})
    return !done
  }

  restart() {
    this.store.setState(({restarts}) => ({
      prompts: getRandomLookAroundPrompts(this.lang),
      index: 0,
      done: false,
      restarts: restarts + 1,
    }))
  }
}

/** About how long the player has looked around. */
export const lookSeconds = ({prompts, restarts}: LookState) => 6 * prompts.length + 2 * restarts
