import type {ActivityId} from '../src/ui/activities.ts'
import type {fingers} from './fingers.ts'
import {isShown, middleOf, type PhonePage, tap} from './phone.ts'
import {press} from './press.ts'

type Touch = Awaited<ReturnType<typeof fingers>>

const LOOSE_ENDS = [
  [0.2, 0.5],
  [0.74, 0.35],
  [0.1, 0.4],
  [0.9, 0.5],
  [0.5, 0.7],
] as const
const COUNTED = /^[1-9]\d*$/
const boardOf = async (phone: PhonePage) => (await phone.getByTestId('board').boundingBox())!

/** A first touch for each activity, and the text that shows that it was felt. */
export const FIRST_TOUCHES: Record<
  ActivityId,
  [answer: string | RegExp, play: (phone: PhonePage, touch: Touch) => Promise<unknown>]
> = {
  bubbles: [
    COUNTED,
    async phone => {
      const bubble = phone.getByRole('button', {name: 'NO', exact: true})
      await phone.touchscreen.tap(...(await middleOf(bubble)))
    },
  ],
  swat: [
    COUNTED,
    async (phone, touch) => {
      const {x, y, width, height} = await boardOf(phone)
      for (const part of [0.3, 0.45, 0.6])
        await touch.drag([x + 4, y + part * height], [x + width - 4, y + part * height])
    },
  ],
  smash: [
    'Smashed. No refunds.',
    async (phone, touch) => {
      await press(phone, 'That tone of voice')
      await press(phone, 'Smash this one')
      // The canvas tells the slab from a button of the form, which has the same name.
      const slab = phone
        .getByRole('button', {name: 'That tone of voice'})
        .filter({has: phone.locator('canvas')})
      await slab.waitFor()
      const [x, y] = await middleOf(slab)
      while (await slab.isVisible()) {
        await touch.down(1, x, y)
        await phone.pass(720)
        await touch.up(1)
        await phone.pass(300)
      }
    },
  ],
  woodfish: ['+1', phone => phone.getByRole('button', {name: 'TOCK'}).tap()],
  retreat: [
    COUNTED,
    async (phone, touch) => {
      const [x, y] = await middleOf(phone.getByTestId('thought'))
      await touch.drag([x, y], [x, y + 120])
    },
  ],
  channel: [
    '1/10',
    async phone => {
      const [x, y] = await middleOf(phone.getByText('or', {exact: true}))
      await phone.touchscreen.tap(x, y - 60)
    },
  ],
  comfort: [
    'stone 2 of 10',
    async (phone, touch) => {
      await press(phone, 'Whatever')
      const {x, y, width, height} = await boardOf(phone)
      await touch.drag([x + width / 2, y + 0.8 * height], [x + width / 2, y + 0.6 * height])
      await phone.pass(5500)
    },
  ],
  look: ['2/10', phone => tap(phone, 'Found it')],
  organize: [
    '1/8',
    async (phone, touch) => {
      const [, belowBins] = await middleOf(phone.getByText('That’s enough'))
      for (const bin of [60, 180, 300]) {
        const thing = phone.getByTestId('thing').first()
        await touch.drag(await middleOf(thing), [bin, belowBins - 100])
        await phone.pass(1000)
        if (!(await isShown(phone, '0/8'))) return
      }
    },
  ],
  squish: [
    COUNTED,
    async (phone, touch) => {
      const {x, y, width, height} = await boardOf(phone)
      await touch.down(1, x + width / 2, y + height / 2)
      await phone.pass(300)
      await touch.up(1)
    },
  ],
  tear: [
    'Ripping',
    async (phone, touch) => {
      const {x, y, width, height} = await boardOf(phone)
      // Not every round has a loose end in the same place.
      for (const [across, down] of LOOSE_ENDS) {
        const from = [x + across * width, y + down * height] as const
        await touch.drag(from, [x + width / 2, y + 0.3 * height])
        await phone.pass(500)
        if (await isShown(phone, 'Ripping')) return
      }
    },
  ],
}
