import {getKitchenCopy} from '../../../src/activities/cooking/kitchenCopy.ts'
import {HANDLE, KH, KW, kitchenLayout, WOK} from '../../../src/activities/cooking/world.ts'
import {CUT_COPY} from '../../../src/activities/cut/cutCopy.ts'
import {getSmashCopy} from '../../../src/activities/smash/smashCopy.ts'
import {forLang} from '../../../src/copy/language.ts'
import {type Guest, PHONE_NAMES} from '../guest.ts'
import {letGo, type Place, playOn, slide, toyAlone} from '../playing.ts'
import type {Road} from '../road.ts'

const wordsOf = ({lang}: Guest) => forLang(CUT_COPY, lang)

async function slash(guest: Guest, times: number) {
  for (let i = 0; i < times; i++) {
    const y = 0.15 * (i % 4) - 0.25
    await slide(guest, [-0.48, y], [0, y], [0.48, y])
    await letGo(guest, 120)
  }
}

/** Slides a finger over these places, which are in the kitchen's own units. */
async function cook(guest: Guest, ...places: (readonly [x: number, y: number])[]) {
  const {width, height} = (await guest.phone.getByTestId('board').boundingBox())!
  const unit = kitchenLayout(width, height).K / width
  const way = places.map(([x, y]): Place => [(x - KW / 2) * unit, (y - KH / 2) * unit])
  await slide(guest, ...way)
}

async function openKitchen(guest: Guest) {
  await guest.press(getKitchenCopy(guest.lang).skip)
  await guest.pass(2000)
}

async function pour(guest: Guest) {
  await cook(guest, [HANDLE.x + 30, HANDLE.y + 10], [HANDLE.x + 30, HANDLE.y + 120])
  await letGo(guest, 500)
}

const shaken = Array.from({length: 12}, (_, i) => [i % 2 ? 130 : 100, 390] as const)

async function toss(guest: Guest) {
  await cook(guest, [WOK.x, WOK.y], [WOK.x, WOK.y - 80])
  await letGo(guest, 1100)
}

export default {
  swat: {
    on: PHONE_NAMES,
    start: toyAlone('swat'),
    steps: {
      rest: ({pass}) => pass(1500),
      hint: ({pass}) => pass(5000),
      'write sheet': guest => guest.press(wordsOf(guest).write),
      written: guest => guest.write(getSmashCopy(guest.lang).suggestions[1]!),
      'own line': async guest => {
        await guest.press(wordsOf(guest).sheet.go)
        await guest.pass(300)
      },
      'under a finger': guest => slide(guest, [-0.48, 0], [0.2, -0.1]),
      'in a row': async guest => {
        await letGo(guest)
        await slash(guest, 3)
      },
      fever: guest => slash(guest, 8),
      'time is up': ({pass}) => pass(18_000),
      over: ({pass}) => pass(7000),
    },
  },
  kitchen: {
    on: PHONE_NAMES,
    start: toyAlone('swat'),
    steps: {
      opened: openKitchen,
      hint: ({pass}) => pass(6000),
      'under a finger': async guest => {
        await cook(guest, [100, 200])
        await guest.pass(900)
      },
      smacked: guest => letGo(guest, 250),
      cut: guest => playOn(guest, 6, 500),
      'hint to pour': ({pass}) => pass(5000),
      poured: async guest => {
        await pour(guest)
        await guest.pass(2000)
      },
      'hint to toss': ({pass}) => pass(5000),
      salted: async guest => {
        await cook(guest, [330, 65], [100, 120], ...shaken)
        await letGo(guest, 50)
      },
      'cooked, with a hint': async guest => {
        for (let i = 0; i < 3; i++) await toss(guest)
      },
      served: async guest => {
        await toss(guest)
        await guest.pass(700)
      },
      'hint to go on': ({pass}) => pass(6500),
    },
  },
  'kitchen, burnt': {
    on: PHONE_NAMES,
    start: toyAlone('swat', 2),
    steps: {
      'on fire': async guest => {
        await openKitchen(guest)
        await pour(guest)
        await guest.pass(2000)
        for (let i = 0; i < 3; i++) await toss(guest)
        await guest.pass(3000)
      },
      burnt: ({pass}) => pass(3000),
      'hint to tip it out': ({pass}) => pass(6000),
    },
  },
} satisfies Record<string, Road>
