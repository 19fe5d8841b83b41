import {expect, test} from 'vitest'
import {fingers} from './fingers.ts'
import {openPhone} from './openPhone.ts'
import {middleOf, type PhonePage} from './phone.ts'

declare global {
  var framesAsked: number
}

/** How many frames the app asks for in `ms`. Those that the tests' own clock asks for, to play flights, don't count. */
async function countFrames(phone: PhonePage, ms: number) {
  await phone.evaluate(() => {
    globalThis.framesAsked = 0
    const ask = globalThis.requestAnimationFrame
    globalThis.requestAnimationFrame = run => {
      if (run.name !== 'step') globalThis.framesAsked++
      return ask(run)
    }
  })
  await phone.pass(ms)
  return phone.evaluate(() => globalThis.framesAsked)
}

test.each([
  ['squish', 'board', 0],
  ['tear', 'board', 0],
  ['woodfish', 'fish', 3], // its clock shows seconds
  ['retreat', 'thought', 3],
])(
  'an untouched %s asks for no frames, and moves in the first one after a touch',
  async (toy, place, most) => {
    const phone = await openPhone({path: `gallery.html?page=Toy&bare&toy=${toy}`, height: 640})
    await phone.pass(10_000)
    expect(await countFrames(phone, 3000)).toBeLessThanOrEqual(most)
    const look = () => phone.locator('#phone').innerHTML()
    const before = await look()
    const touch = await fingers(phone)
    const stage =
      place === 'fish' ? phone.getByRole('button', {name: 'TOCK'}) : phone.getByTestId(place)
    await touch.down(1, ...(await middleOf(stage)))
    await phone.pass(17)
    expect(await look()).not.toBe(before)
  },
)
