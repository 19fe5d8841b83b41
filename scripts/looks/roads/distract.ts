import {CHANNEL_COPY} from '../../../src/activities/channel/channelCopy.ts'
import {LOOK_COPY} from '../../../src/activities/look/lookCopy.ts'
import {forLang} from '../../../src/copy/language.ts'
import {middleOf} from '../../../tests/phone.ts'
import type {Guest} from '../guest.ts'
import {letGo, playOn, toyAlone, until} from '../playing.ts'
import {BOTH, type Road} from '../road.ts'

const hint = ({pass}: Guest) => pass(6500)

const questions = ({lang}: Guest) => forLang(CHANNEL_COPY, lang)
const search = ({lang}: Guest) => forLang(LOOK_COPY, lang)

/** The first button after the one that leaves the toy: the wooden fish, or the upper one of two cards. */
const toy = ({phone}: Guest) => phone.getByRole('button').nth(1)
const answer = (guest: Guest, times = 1) => playOn(guest, times, 400, toy(guest))

const thing = ({phone}: Guest) => phone.getByTestId('thing').first()

/** Drags a thing over one of the three bins. */
async function carryOver(guest: Guest, bin: number) {
  const {width} = guest.phone.viewportSize()!
  const [, below] = await middleOf(guest.button(guest.copy.shell.footerEarly))
  await guest.touch.move(1, (width * (2 * bin + 1)) / 6, below - 100)
  await guest.pass(300)
}

async function tidy(guest: Guest, things: number) {
  await playOn(guest, things, 400, thing(guest))
  await guest.pass(600)
}

const place = (seed: number): Road => ({
  on: BOTH,
  start: toyAlone('organize', seed),
  steps: {rest: ({pass}) => pass(600), tidy: guest => tidy(guest, 8)},
})

// The seed decides which questions come, and which place is to be tidied.
export default {
  woodfish: {
    on: BOTH,
    start: toyAlone('woodfish'),
    steps: {
      hint,
      'under a finger': async guest => {
        await guest.touch.down(1, ...(await middleOf(toy(guest))))
        await guest.pass(50)
      },
      drummed: async guest => {
        await letGo(guest)
        await playOn(guest, 8, 100, toy(guest))
      },
      over: ({pass}) => pass(45_000),
      golden: guest => playOn(guest, 140, 20, toy(guest)),
    },
  },
  channel: {
    on: BOTH,
    start: toyAlone('channel', 5),
    steps: {
      hint,
      'under a finger': async guest => {
        await guest.touch.down(1, ...(await middleOf(toy(guest))))
        await guest.pass(100)
      },
      'next question': guest => letGo(guest, 300),
      'odd question': guest => answer(guest, 2),
      end: guest => until(guest, questions(guest).footerDone, () => answer(guest)),
    },
  },
  'look around': {
    on: BOTH,
    start: toyAlone('look'),
    steps: {
      hint,
      'next thing': guest => guest.press(search(guest).found),
      end: guest => until(guest, search(guest).footerDone, () => guest.press(search(guest).found)),
    },
  },
  tidying: {
    on: BOTH,
    start: toyAlone('organize', 3),
    steps: {
      hint,
      'over a bin': async guest => {
        await guest.touch.down(1, ...(await middleOf(thing(guest))))
        await carryOver(guest, 0)
      },
      'over another bin': guest => carryOver(guest, 2),
      'half tidy': async guest => {
        await letGo(guest, 600)
        await tidy(guest, 4)
      },
      end: guest => tidy(guest, 4),
    },
  },
  'tidying, closet': place(1),
  'tidying, vanity': place(2),
  'tidying, fridge': place(5),
  'tidying, snacks': place(6),
} satisfies Record<string, Road>
