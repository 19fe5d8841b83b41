import {expect, test} from 'vitest'
import {ACTIVITY_IDS} from '../src/ui/activities.ts'
import {fingers} from './fingers.ts'
import {FIRST_TOUCHES} from './firstTouches.ts'
import {openPhone} from './openPhone.ts'
import {middleOf, type PhonePage} from './phone.ts'
import {button, press} from './press.ts'

const COMFORTS = [
  'Dance It Off',
  'Your Majesty',
  'Not Worth It',
  'Whatever',
  'Unhinged Mode',
  'I don’t want to hear from anyone',
]

type Touch = Awaited<ReturnType<typeof fingers>>

/** Leaves the toy with one finger while four others hold whatever is below them. Then they move on, and lift. */
async function leaveHeld(phone: PhonePage, touch: Touch) {
  const resting = [240, 340, 440, 540].map((y, i) => [i + 2, i % 2 ? 130 : 220, y] as const)
  for (const finger of resting) await touch.down(...finger)
  await phone.pass(100)
  await touch.down(1, ...(await middleOf(button(phone, 'Leave this activity'))))
  await touch.up(1)
  await phone.pass(100)
  for (const [id, x, y] of resting) {
    await touch.move(id, x, y - 90)
    await phone.pass(16)
    await touch.up(id)
    await phone.pass(50)
  }
  await phone.pass(600)
}

async function playFirst(phone: PhonePage, touch: Touch, toy: keyof typeof FIRST_TOUCHES) {
  const [answer, play] = FIRST_TOUCHES[toy]
  await play(phone, touch)
  await phone.pass(600)
  await phone.locator('#phone').getByText(answer).filter({visible: true}).first().waitFor()
}

test.each(ACTIVITY_IDS)('a finger left on a toy doesn’t disturb the next round: %s', async toy => {
  const phone = await openPhone({path: `gallery.html?page=Toy&bare&toy=${toy}`})
  const touch = await fingers(phone)
  await phone.pass(2000)
  await leaveHeld(phone, touch)
  await playFirst(phone, touch, toy)
})

test.each(COMFORTS)(
  'a finger left on a comfort mode doesn’t disturb the next one: %s',
  async comfort => {
    const phone = await openPhone({path: 'gallery.html?page=Toy&bare&toy=comfort'})
    const touch = await fingers(phone)
    await press(phone, comfort)
    await phone.pass(1500)
    await leaveHeld(phone, touch)
    await playFirst(phone, touch, 'comfort')
  },
)

const STAGES = ['swat', 'retreat', 'organize', 'squish', 'tear'] as const

test.each(STAGES)(
  'a thumb that rests on the stage doesn’t keep other fingers from playing: %s',
  async toy => {
    const phone = await openPhone({path: `gallery.html?page=Toy&bare&toy=${toy}`})
    const touch = await fingers(phone)
    await phone.pass(1500)
    const [x, y] = toy === 'retreat' ? await middleOf(phone.getByTestId('thought')) : [180, 400]
    await touch.down(2, x, y)
    await phone.pass(600)
    await playFirst(phone, touch, toy)
  },
)

test.each([
  {toy: 'woodfish', words: /^(Merit|Rage) .1$/, y: 380, hold: 45},
  {toy: 'woodfish', words: /^(Merit|Rage) .1$/, y: 230, hold: 45, height: 385, x: 210},
  {toy: 'squish', material: 'Crispy', words: /^crack$/, y: 260, hold: 260},
])(
  'words raised by two thumbs don’t cover each other: $toy, $height',
  async ({toy, height = 640, x = 160, ...its}) => {
    const phone = await openPhone({path: `gallery.html?page=Toy&bare&toy=${toy}`, height})
    await phone.pass(700)
    if (its.material) await press(phone, its.material)
    const touch = await fingers(phone)
    let most = 0
    for (let i = 0; i < 10; i++) {
      const thumb = 1 + (i % 2)
      await touch.down(thumb, x + 40 * (i % 2), its.y)
      await phone.pass(its.hold)
      await touch.up(thumb)
      await phone.pass(38)
      const words = await phone.getByText(its.words).evaluateAll(all =>
        all.map(word => {
          const {x, y, width, height} = word.getBoundingClientRect()
          return [x + width / 2, y + height / 2] as const
        }),
      )
      most = Math.max(most, words.length)
      for (const [n, [x, y]] of words.entries())
        for (const [otherX, otherY] of words.slice(n + 1))
          expect(Math.abs(x - otherX) > 50 || Math.abs(y - otherY) > 10).toBe(true)
    }
    expect(most).toBeGreaterThan(0)
  },
)
