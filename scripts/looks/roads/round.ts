import {PHONE_NAMES} from '../guest.ts'
import type {Road} from '../road.ts'

export default {
  home: {
    on: PHONE_NAMES,
    steps: {
      home: async () => {},
      meter: ({press, copy}) => press(copy.home.primary),
    },
  },
} satisfies Record<string, Road>
