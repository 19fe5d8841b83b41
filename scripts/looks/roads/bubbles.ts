import {getBubbleCopy} from '../../../src/activities/bubbles/bubbleCopy.ts'
import {middleOf} from '../../../tests/phone.ts'
import {type Guest, PHONE_NAMES} from '../guest.ts'
import {letGo, type Place, slide, toyAlone, until} from '../playing.ts'
import {BOTH, type Road} from '../road.ts'

const wordsOf = ({lang}: Guest) => getBubbleCopy(lang)

async function touchThe(guest: Guest, label: string) {
  await guest.touch.down(1, ...(await middleOf(guest.button(label))))
  await guest.pass(300)
}
const touchBubble = (guest: Guest) => touchThe(guest, wordsOf(guest).bubbleWords[0]!)

async function jab(guest: Guest, times: number) {
  for (let i = 0; i < times; i++) {
    await touchThe(guest, wordsOf(guest).bossTapLabel)
    await letGo(guest)
  }
}

/** To and fro, from there to there. */
const wipe = (guest: Guest, from: number, to: number) =>
  slide(
    guest,
    ...Array.from({length: 20}, (_, i): Place => {
      return [i % 4 < 2 ? -0.49 : 0.49, from + ((to - from) * i) / 19]
    }),
  )

const calm = (seed: number): Road => ({
  on: BOTH,
  start: toyAlone('bubbles', seed),
  steps: {
    rest: ({pass}) => pass(1500),
    'under a finger': touchBubble,
    popped: guest => letGo(guest, 60),
  },
})

// What the bubbles are made of follows from the seed.
export default {
  'bubbles, candy': calm(1),
  'bubbles, puffers': calm(3),
  'bubbles, soap': calm(4),
  bubbles: {
    on: PHONE_NAMES,
    start: toyAlone('bubbles'),
    steps: {
      hint: ({pass}) => pass(6500),
      boss: guest => until(guest, wordsOf(guest).bossTapLabel, () => guest.pass(500)),
      "boss's hint": ({pass}) => pass(7000),
      'boss jabbed': guest => jab(guest, 1),
      foam: async guest => {
        await jab(guest, 5)
        await guest.pass(900)
      },
      "foam's hint": ({pass}) => pass(6500),
      'foam half wiped': guest => wipe(guest, -0.56, 0),
      'foam wiped': async guest => {
        await letGo(guest)
        await wipe(guest, 0, 0.56)
        await letGo(guest, 600)
      },
      end: guest => until(guest, wordsOf(guest).footerDone, () => guest.pass(1000)),
    },
  },
} satisfies Record<string, Road>
