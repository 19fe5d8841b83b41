import {MAT_CHIPS} from '../../../src/activities/squish/chips.ts'
import {SQUISH_COPY} from '../../../src/activities/squish/squishCopy.ts'
import {forLang} from '../../../src/copy/language.ts'
import {middleOf} from '../../../tests/phone.ts'
import {type Guest, PHONE_NAMES} from '../guest.ts'
import {hold, letGo, playOn, slide, toyAlone, until} from '../playing.ts'
import {BOTH, type Road} from '../road.ts'

const start = toyAlone('squish')
const wordsOf = ({lang}: Guest) => forLang(SQUISH_COPY, lang)
const squeeze = (guest: Guest, times = 1) => playOn(guest, times, 450)

const pick = (id: string) => (guest: Guest) => {
  const {mat, kind} = MAT_CHIPS.find(chip => chip.id === id)!
  const {mat: names, shell} = wordsOf(guest)
  return guest.press(kind === 'choc' ? names[mat] : shell[kind].chip)
}

/** Squeezes the toy with four fingers from all sides, and leaves them there. */
async function squeezeRound({phone, touch, pass}: Guest) {
  const [x, y] = await middleOf(phone.getByTestId('board'))
  const sides = [
    [-1, 0],
    [1, 0],
    [0, -1],
    [0, 1],
  ] as const
  for (const [i, [dx, dy]] of sides.entries()) await touch.down(i + 1, x + 85 * dx, y + 85 * dy)
  for (let far = 80; far >= 30; far -= 10) {
    await pass(32)
    for (const [i, [dx, dy]] of sides.entries()) await touch.move(i + 1, x + far * dx, y + far * dy)
  }
  await pass(100)
}

export default {
  squish: {
    on: BOTH,
    start,
    steps: {
      rest: ({pass}) => pass(600),
      squeezed: guest => hold(guest, [0, -0.05], 400),
      'let go': guest => letGo(guest, 60),
      mochi: pick('mochi'),
      'mochi stretched': async guest => {
        await slide(guest, [0.25, 0], [0.47, 0.1])
        await guest.pass(400)
      },
      'clay with a dent': async guest => {
        await letGo(guest)
        await pick('clay')(guest)
        await hold(guest, [-0.1, -0.05], 900)
        await letGo(guest, 300)
      },
      'clay flicked': async guest => {
        await slide(guest, [-0.2, 0.08], [0.1, -0.08])
        await letGo(guest, 100)
      },
      'cloud pressed at its side': async guest => {
        await guest.pass(2000) // until it has stopped spinning
        await pick('cloud')(guest)
        await slide(guest, [0.28, 0.05], [0.12, 0.03])
        await guest.pass(300)
      },
      'water under two fingers': async guest => {
        await letGo(guest)
        await pick('water')(guest)
        await hold(guest, [-0.15, -0.1])
        await guest.touch.down(2, 220, 300)
        await guest.pass(300)
      },
      'jelly spinning': async guest => {
        await guest.touch.up(2)
        await letGo(guest)
        await pick('jelly')(guest)
        await slide(guest, [-0.2, 0], [0.25, 0])
        await letGo(guest, 700)
      },
      'jelly dizzy': ({pass}) => pass(3000),
    },
  },
  'squish in four fingers': {
    on: BOTH,
    start,
    steps: {
      'clay squeezed': async guest => {
        await pick('clay')(guest)
        await squeezeRound(guest)
      },
      'two let go': async ({touch, pass}) => {
        await touch.up(1)
        await touch.up(2)
        await pass(100)
      },
      'all let go': async ({touch, pass}) => {
        await touch.up(3)
        await touch.up(4)
        await pass(100)
      },
    },
  },
  "squish's shells": {
    on: BOTH,
    start,
    steps: {
      chocolate: pick('crisp'),
      'chocolate cracked': guest => squeeze(guest, 6),
      caramel: pick('caramel'),
      'caramel under a finger': guest => hold(guest, [0, 0], 500),
      'caramel half off': async guest => {
        await letGo(guest)
        await squeeze(guest, 8)
      },
      'dented at its bare side': async guest => {
        for (const y of [-0.05, 0, 0.05]) {
          await hold(guest, [0.22, y], 500)
          await letGo(guest, 300)
        }
        await hold(guest, [0.26, 0], 900)
      },
      'all off': async guest => {
        await letGo(guest)
        const shell = guest.phone.locator('[data-part=shell]')
        for (let i = 0; await shell.count(); i++) {
          const far = 0.07 * (i % 5)
          await hold(guest, [far * Math.cos(i), far * Math.sin(i)], 120)
          await letGo(guest, 20)
        }
        await guest.pass(250)
      },
    },
  },
  "squish's words": {
    on: PHONE_NAMES,
    start,
    steps: {
      hint: ({pass}) => pass(6500),
      ...Object.fromEntries(MAT_CHIPS.map(({id}) => [`${id} picked`, pick(id)])),
      'feel panel': guest => guest.press(wordsOf(guest).tune),
      'own feel': async guest => {
        await guest.phone.getByRole('slider').first().tap()
        await guest.press(wordsOf(guest).sheetDone)
      },
      'ten squeezes': guest => squeeze(guest, 10),
      soft: guest => until(guest, wordsOf(guest).footerDone, () => squeeze(guest)),
    },
  },
} satisfies Record<string, Road>
