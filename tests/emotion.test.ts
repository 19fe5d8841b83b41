import {expect, test} from 'vitest'
import {getCopy} from '../src/copy/language.ts'
import {emotionTypeSpec} from '../src/quiz/emotion/emotionSpec.ts'
import {openPhone} from './openPhone.ts'
import {isShown, PAUSE, readStored, restart} from './phone.ts'
import {button, press} from './press.ts'

const {quiz} = getCopy('zh')
const {questions} = emotionTypeSpec

test('a quiz of many questions goes on where it was left, and ends in a character', async () => {
  let phone = await openPhone({path: 'gallery.html?page=Emotion&bare', width: 360, height: 640})
  const answer = async (from: number, to: number) => {
    for (const {options} of questions.slice(from, to)) await press(phone, options[2]!.text)
    await phone.pass(PAUSE)
  }
  await press(phone, quiz.typeStart)
  await answer(0, 8)
  await expect
    .poll(() => readStored(phone, 'ombly:quiz:attempt'))
    .toMatchObject({currentQuestionIndex: 8})

  phone = await restart(phone)
  await button(phone, quiz.typeResume).waitFor()
  expect(await isShown(phone, quiz.typeResumeLine(8, 24))).toBe(true)
  await press(phone, quiz.typeResume)
  expect(await isShown(phone, '9 / 24')).toBe(true)
  if (process.env.SHOTS) await phone.screenshot({path: `${process.env.SHOTS}/e-q.png`})
  await answer(8, 24)
  expect(await isShown(phone, 'WALK')).toBe(true)
  expect(await phone.getByText('静音小火山').count()).toBe(1)
  if (process.env.SHOTS)
    await phone.screenshot({path: `${process.env.SHOTS}/e-r.png`, fullPage: true})
  expect(await readStored(phone, 'ombly:quiz:attempt')).toBeNull()
})
