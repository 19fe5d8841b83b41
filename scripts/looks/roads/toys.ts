/*
 * Builds the same four steps for each toy in a list of names. 'touched' leaves finger 1 down and
 * 'later' lifts it, so those two must stay in this order.
 */
import {BOTH, type Road} from '../road.ts'

const toy = (name: string): Road => ({
  on: BOTH,
  start: {path: `page=Toy&toy=${name}`},
  steps: {
    opened: ({pass}) => pass(300),
    rest: ({pass}) => pass(3000),
    touched: async ({touch, pass}) => {
      await touch.down(1, 180, 330)
      await pass(300)
      await touch.move(1, 220, 360)
      await pass(16)
    },
    later: async ({touch, pass}) => {
      await touch.up(1)
      await pass(5000)
    },
  },
})

/**
 * 'comfort&mode=dance' goes into the path whole, which adds a second parameter, while its road is
 * simply called 'dance'.
 */
export default {
  ...Object.fromEntries(
    'swat bubbles smash woodfish retreat channel comfort look organize squish tear comfort&mode=dance comfort&mode=palace comfort&mode=flick comfort&mode=skip comfort&mode=madness comfort&mode=window'
      .split(' ')
      .map(name => [name.replace('comfort&mode=', ''), toy(name)]),
  ),
} satisfies Record<string, Road>
