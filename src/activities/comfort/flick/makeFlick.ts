import {Toy} from '../toys/Toy.ts'
import {dealWords} from '../toys/toyWords.ts'
import {COUNT, FlickEngine, type FlickEvent} from './FlickEngine.ts'

export type FlickToy = ReturnType<typeof makeFlick>

export const makeFlick = (words: readonly string[]) =>
  new Toy(
    (tell: (cue: FlickEvent) => void) => {
      const engine = new FlickEngine(tell)
      engine.reset(dealWords(COUNT, words))
      return engine
    },
    ({rack, left, shots, phase, aim, pops, tray}) => ({
      rack,
      left,
      pops,
      tray,
      /** Whether nothing has been tried yet. */
      idle: shots === 0 && phase === 'ready' && !aim,
    }),
  )
