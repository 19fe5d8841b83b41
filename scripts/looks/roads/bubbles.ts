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

/** Wipes to and fro over one half of the stage. */
async function wipeHalf(guest: Guest, half: 'upper' | 'lower') {
  const {width, height} = (await guest.phone.locator('canvas').last().boundingBox())!
  const [first, last] = half === 'upper' ? [-0.48, 0] : [0, 0.55]
  const way = Array.from({length: 20}, (_, i): Place => {
    return [i % 4 < 2 ? -0.49 : 0.49, ((first + ((last - first) * i) / 19) * height) / width]
  })
  await slide(guest, ...way)
}

/** Lets time pass. If there is a boss, beats it and wipes its foam first, as the round's clock waits for that. */
async function playFor(guest: Guest, ms: number) {
  const boss = guest.button(wordsOf(guest).bossTapLabel)
  if (await boss.isVisible()) {
    while (await boss.isVisible()) await jab(guest, 1)
    await guest.pass(900)
    await wipeHalf(guest, 'upper')
    await letGo(guest)
    await wipeHalf(guest, 'lower')
    await letGo(guest)
  }
  await guest.pass(ms)
}

const calm = (seed: number): Road => ({
  on: BOTH,
  start: toyAlone('bubbles', seed),
  steps: {
    rest: ({pass}) => pass(1500),
    'under a finger': touchBubble,
    popped: guest => letGo(guest, 60),
  },
})

// The seed decides what the bubbles are made of.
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
      'foam half wiped': guest => wipeHalf(guest, 'upper'),
      'foam wiped': async guest => {
        await letGo(guest)
        await wipeHalf(guest, 'lower')
        await letGo(guest, 600)
      },
      end: guest => until(guest, wordsOf(guest).footerDone, () => playFor(guest, 1000)),
    },
  },
} satisfies Record<string, Road>
