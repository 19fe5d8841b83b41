/*
 * Plays one road through the toy that starts as 'retreat': thoughts are pulled, dropped or thrown
 * until the bin is full, then its bag is drawn out. All touches made here use finger 1, and some
 * gestures stretch over two steps, so the order matters. 'under a finger' leaves the finger down
 * for 'into the bin' to lift, and 'bag half out' does the same for 'bag out'.
 */
import {THROW_COPY} from '../../../src/activities/throw/throwCopy.ts'
import {forLang} from '../../../src/copy/language.ts'
import {middleOf} from '../../../tests/phone.ts'
import {type Guest, PHONE_NAMES} from '../guest.ts'
import {playOn, toyAlone} from '../playing.ts'
import type {Road} from '../road.ts'

const wordsOf = ({lang}: Guest) => forLang(THROW_COPY, lang)
const thought = ({phone}: Guest) => phone.getByTestId('thought')

/**
 * Leaves the finger down, so a letGo must follow before the next touch. With `by` at 60 the finger
 * goes to 15, 30, 45 and 60 below the start, with a pass of 16 before each move.
 */
async function pullDown(guest: Guest, by: number) {
  const [x, y] = await middleOf(thought(guest))
  await guest.touch.down(1, x, y)
  for (let part = 0.25; part <= 1; part += 0.25) {
    await guest.pass(16)
    await guest.touch.move(1, x, y + by * part)
  }
}

async function letGo({touch, pass}: Guest, ms: number) {
  await touch.up(1)
  await pass(ms)
}

const throwAway = (guest: Guest, times: number) => playOn(guest, times, 1100, thought(guest))

export default {
  thoughts: {
    on: PHONE_NAMES,
    start: toyAlone('retreat'),
    steps: {
      rest: ({pass}) => pass(600),
      'under a finger': guest => pullDown(guest, 60),
      'into the bin': async guest => {
        // The middle is measured again, as the one pullDown began from dates from before the pull.
        await guest.touch.move(1, ...(await middleOf(thought(guest))))
        await letGo(guest, 160)
      },
      thrown: ({pass}) => pass(500),
      'left alone': ({pass}) => pass(7000),
      'too big': async guest => {
        await pullDown(guest, 140)
        await letGo(guest, 500)
      },
      crumpled: async guest => {
        await guest.touch.down(1, ...(await middleOf(thought(guest))))
        await guest.pass(60)
        await letGo(guest, 300)
      },
      'bin full': guest => throwAway(guest, 6),
      'bag half out': async ({phone, touch, pass}) => {
        const [x, y] = await middleOf(phone.getByTestId('bag'))
        await touch.down(1, x, y)
        // Six moves of 10 upwards, ending 60 above the middle of the bag.
        for (let up = 10; up <= 60; up += 10) {
          await touch.move(1, x, y - up)
          await pass(16)
        }
      },
      'bag out': guest => letGo(guest, 400),
      stuffed: guest => throwAway(guest, 5),
      'write sheet': guest => guest.press(wordsOf(guest).write),
      'time is up': async guest => {
        // The sheet opened by the step before has to go first, then the long wait starts.
        await guest.press(wordsOf(guest).sheet.cancel)
        await guest.pass(45_000)
      },
    },
  },
} satisfies Record<string, Road>
