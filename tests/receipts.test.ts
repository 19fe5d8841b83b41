import type {Request} from 'playwright-core'
import {expect, test} from 'vitest'
import {openHome, openPhone} from './openPhone.ts'
import {PAUSE, type PhonePage, readStored, restart, tap, waitForHome, waitForText} from './phone.ts'
import {playToAfter, rate} from './playRound.ts'
import {goBack} from './press.ts'

test('a round is put on record with three reasons and a line, and the calendar shows them', async () => {
  const phone = await openHome()
  await playToAfter(phone)
  await rate(phone, 21)
  await phone.pass(1400) // the landing moment plays
  await tap(phone, '🧾 Receipt?')
  await phone.pass(PAUSE)
  for (const reason of ['Left me on read', 'Dry replies', 'Silent treatment', 'Petty stuff'])
    for (let half = 0; half < 2; half++)
      await phone.getByText(reason, {exact: true}).tap({force: true}) // a furious double tap
  await phone.getByRole('textbox').fill('all I got  back was k')
  await phone.getByRole('textbox').press('Enter')
  expect(await phone.evaluate(() => document.activeElement?.tagName)).toBe('BODY')
  await tap(phone, 'Save receipt')
  await phone.getByText('🧾 Edit receipt').waitFor()

  await tap(phone, 'I’m good now')
  await phone.getByText('That passed.').waitFor()
  await phone.pass(3000)
  await phone.getByRole('tab').nth(1).tap()
  await phone.pass(1200)
  const row = phone.getByText(/Left\sme\son\sread,\sDry\sreplies,\sSilent\streatment/).first()
  await row.waitFor()
  await phone.getByText('“all I got back was k”').first().waitFor()
  expect(await phone.getByText('Petty stuff').count()).toBe(0)
})

const receipts = [9, 14, 20].map((hour, i) => {
  const completedAt = `2026-05-0${i + 2}T${`${hour}`.padStart(2, '0')}:00:00.000Z`
  const round = {completedAt, initialAngerScore: 87, finalAngerScore: 21, activitiesPlayed: []}
  return {id: `${i}`, savedAt: completedAt, reasons: ['ghosted'], round}
})
const stored = {'ombly:rage-receipts': JSON.stringify(receipts)}

test('a receipt that is half-written when the app ends is there when it starts again', async () => {
  const {id, round} = receipts[0]!
  const rescue = {...round, id, wasAggrieved: false}
  const rescues = {'ombly:rescue-sessions': JSON.stringify([rescue])}
  let phone = await openHome({stored: {...stored, ...rescues}, at: '2026-05-02T22:00+08:00'})
  await phone.getByRole('tab').nth(1).tap()
  await phone.pass(1200)
  await phone.getByText('Left me on read').last().tap()
  await phone.getByRole('textbox').fill('all I got')
  await phone.pass(500)
  await expect.poll(() => readStored(phone, 'ombly:receipt-in-progress')).not.toBeNull()
  phone = await restart(phone, '2026-05-02T22:20+08:00')
  await waitForHome(phone)
  expect(await phone.getByRole('textbox').inputValue()).toBe('all I got')
  await tap(phone, 'Save receipt')
  await phone.getByRole('textbox').waitFor({state: 'detached'})
  expect(await readStored(phone, 'ombly:rage-receipts')).toMatchObject([
    {note: 'all I got'},
    {},
    {},
  ])
})

test('the what’s-new sheet waits until the receipt that was left half-written is closed', async () => {
  const phone = await openPhone({
    at: '2026-05-04T20:05Z',
    stored: {
      'ombly:privacy-consent': '2026-05-01',
      'ombly:receipt-in-progress': JSON.stringify([receipts[2]]),
    },
  })
  await waitForHome(phone)
  await phone.pass(2000)
  expect(await phone.getByRole('dialog').count()).toBe(1)
  await tap(phone, 'Never mind')
  await waitForText(phone, 'Later')
})

/** Makes the page's title the size of the picture that was shared last. */
const watchPictures = (phone: PhonePage) =>
  phone.evaluate(() => {
    const make = URL.createObjectURL
    URL.createObjectURL = (file: Blob) => {
      if (file.type === 'image/png')
        void createImageBitmap(file).then(({width, height}) => {
          document.title = `${width} x ${height}`
        })
      return make(file)
    }
    window.open = () => null
  })

test('the month is shared as a picture, or as a text if no picture can be made', async () => {
  const phone = await openHome({stored})
  await phone.getByRole('tab').nth(1).tap()
  await phone.pass(1200)
  await tap(phone, '🧾 May rage receipt →')
  await phone.getByText('How you came back down').first().waitFor()
  await phone.pass(PAUSE)
  await watchPictures(phone)
  await tap(phone, 'Save as image')
  await expect.poll(() => phone.title()).toBe('1080 x 1440')
  await phone.pass(PAUSE)

  await phone.evaluate(() => {
    HTMLImageElement.prototype.decode = () => Promise.reject(new Error('No picture'))
  })
  await tap(phone, 'Save as image')
  await phone.getByText(/My May rage receipt: 3 receipts/).waitFor()
})

// With a whole Chinese font, a picture would take a second.
test.each(['zh-CN', 'zh-TW', 'ja-JP', 'ko-KR'])(
  'posters for %s only load small fonts',
  async locale => {
    const round = {...receipts[0]!.round, completedAt: '2026-04-02T09:00:00.000Z'}
    const rescue = {...round, id: 'april', activitiesPlayed: ['smash'], wasAggrieved: false}
    const phone = await openHome({
      locale,
      stored: {...stored, 'ombly:rescue-sessions': JSON.stringify([rescue])},
    })
    await watchPictures(phone)
    await phone.getByRole('tab').nth(1).tap()
    await phone.pass(1200)
    for (const entry of [/›$/, /→$/]) {
      await phone.getByRole('button').filter({hasText: entry}).first().tap()
      await phone.pass(PAUSE)
      await phone.evaluate(() => document.fonts.ready)
      const fonts: string[] = []
      const note = (request: Request) => {
        if (request.url().endsWith('.woff2')) fonts.push(request.url())
      }
      phone.on('request', note)
      await phone.getByRole('button').last().tap()
      await expect.poll(() => phone.title()).toBe('1080 x 1440')
      phone.off('request', note)
      expect(fonts.filter(font => !/(poster-[\w-]+|till-[\w-]+)\.woff2$/.test(font))).toEqual([])
      await phone.evaluate(() => {
        document.title = ''
      })
      await goBack(phone)
    }
  },
)
