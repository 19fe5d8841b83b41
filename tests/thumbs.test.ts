import {test} from 'vitest'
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

/** Four fingers hold whatever lies there as a fifth one leaves the toy; then they move on, and lift. */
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

test.each(ACTIVITY_IDS)('a finger left on it stops nothing that is played next: %s', async toy => {
  const phone = await openPhone({path: `gallery.html?page=Toy&bare&toy=${toy}`})
  const touch = await fingers(phone)
  await phone.pass(2000)
  await leaveHeld(phone, touch)
  await playFirst(phone, touch, toy)
})

test.each(COMFORTS)('a finger left on it stops no stone after it: %s', async comfort => {
  const phone = await openPhone({path: 'gallery.html?page=Toy&bare&toy=comfort'})
  const touch = await fingers(phone)
  await press(phone, comfort)
  await phone.pass(1500)
  await leaveHeld(phone, touch)
  await playFirst(phone, touch, 'comfort')
})

const STAGES = ['swat', 'retreat', 'organize', 'squish', 'tear'] as const

test.each(STAGES)('a thumb that rests on its stage leaves it to the others: %s', async toy => {
  const phone = await openPhone({path: `gallery.html?page=Toy&bare&toy=${toy}`})
  const touch = await fingers(phone)
  await phone.pass(1500)
  const [x, y] = toy === 'retreat' ? await middleOf(phone.getByTestId('thought')) : [180, 400]
  await touch.down(2, x, y)
  await phone.pass(600)
  await playFirst(phone, touch, toy)
})
