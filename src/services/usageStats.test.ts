import {createServer} from 'node:http'
import type {AddressInfo} from 'node:net'
import {afterEach, beforeEach, expect, onTestFinished, test, vi} from 'vitest'
import {putTestPhone, type TestPhone} from '../platform/testPhone.ts'
import {installBucket, type StatsContext, UsageStats} from './usageStats.ts'

const KEY = 'ombly:usage-stats'
const CONTEXT: StatsContext = {
  v: '1.4.1',
  lang: 'en',
  mode: 'girl',
  settings: {sound: true, haptics: true, cooldown: false, unlimited: false},
}
const bundle = (day: string) => ({day, ...CONTEXT, installed: 'before', n: {'os.android': 1}})

let phone: TestPhone

const storedRecord = () => JSON.parse(phone.stored.get(KEY) ?? '{}')
const storedDays = () => storedRecord().days.map(({day}: {day: string}) => day)
const setDay = (day: number, hour = 9) => vi.setSystemTime(new Date(2026, 2, day, hour))
const passSecond = () => vi.advanceTimersByTimeAsync(1000)

/** Opens the app anew on the phone as the last run left it. */
async function open({endpoint = '', ...faults}: {endpoint?: string} & Partial<TestPhone> = {}) {
  phone = Object.assign(putTestPhone(Object.fromEntries(phone.stored)), faults)
  const stats = new UsageStats(endpoint)
  stats.start()
  stats.setContext(CONTEXT)
  await passSecond()
  return stats
}

beforeEach(() => {
  vi.useFakeTimers({toFake: ['Date', 'setTimeout', 'clearTimeout']})
  setDay(10)
  phone = putTestPhone()
})
afterEach(() => void vi.useRealTimers())

test('each past day is sent until the server takes it or refuses it for good, with one try a day', async () => {
  const log: string[] = []
  let answers: (number | 'cut')[] = []
  const server = createServer(async (request, response) => {
    let body = ''
    for await (const part of request) body += part
    const answer = answers.shift() ?? 200
    log.push(`${JSON.parse(body).day.slice(-2)} ${answer}`)
    if (answer === 'cut') return request.socket.destroy()
    response.writeHead(answer).end()
  })
  await new Promise<void>(done => server.listen(0, '127.0.0.1', done))
  onTestFinished(() => void server.close())
  const endpoint = `http://127.0.0.1:${(server.address() as AddressInfo).port}/api/stats`

  /** Opens the app, finishes a round, and returns what the server received and answered. */
  const play = async (faults: Partial<TestPhone> = {}) => {
    log.length = 0
    const send: TestPhone['answer'] = async ({url, method, headers, body}) => {
      const {status} = await fetch(url, {method, headers, body})
      return {status}
    }
    const stats = await open({endpoint, answer: send, ...faults})
    stats.count('swat.done')
    await stats.sendAfterRound()
    await passSecond()
    return [...log]
  }

  phone.stored.set(KEY, JSON.stringify({days: [7, 8, 9].map(day => bundle(`2026-03-0${day}`))}))
  answers = [200, 500]
  expect(await play()).toEqual(['07 200', '08 500'])
  expect(await play()).toEqual([])

  setDay(11)
  expect(await play({failReads: true})).toEqual([])
  expect(await play({failWrites: true})).toEqual([])
  answers = [413, 'cut']
  expect(await play()).toEqual(['08 413', '09 cut'])
  expect(await play()).toEqual([])

  setDay(12)
  answers = [400, 204, 503]
  expect(await play()).toEqual(['09 400', '10 204', '11 503'])

  setDay(13)
  expect(await play()).toEqual(['11 200', '12 200'])
  expect(await play()).toEqual([])
  expect(storedDays()).toEqual(['2026-03-13'])
})

test('a day that the server has taken is not sent again, even if the phone can’t store that at once', async () => {
  phone.stored.set(KEY, JSON.stringify({days: [bundle('2026-03-09')]}))
  const stats = await open({
    endpoint: 'https://site/api/stats',
    answer: () => {
      phone.failWrites = true
      return {status: 200}
    },
  })
  stats.count('hold.note')
  await stats.sendAfterRound()
  phone.failWrites = false
  phone.tell('state', 'background')
  await passSecond()
  expect(storedDays()).toEqual(['2026-03-10'])
})

test('nothing more is sent once the user withdraws the consent', async () => {
  phone.stored.set(KEY, JSON.stringify({days: [7, 8, 9].map(day => bundle(`2026-03-0${day}`))}))
  const stats = await open({endpoint: 'https://site/api/stats', answer: () => ({status: 200})})
  stats.count('hold.note')
  await stats.sendAfterRound(() => phone.requests.length === 0)
  expect(phone.requests).toHaveLength(1)
  expect(storedDays()).toEqual(['2026-03-08', '2026-03-09', '2026-03-10'])
})

test('events are counted even before the settings are known, and the day gets the latest settings', async () => {
  setDay(10, 23)
  const stats = new UsageStats('')
  stats.start()
  stats.count('home.rage')
  await passSecond()
  stats.setContext(CONTEXT)
  stats.count('home.rage')
  stats.setContext({...CONTEXT, lang: 'ja'})
  await passSecond()
  expect(storedRecord()).toEqual({
    installedOn: '2026-03-10',
    days: [
      {
        ...bundle('2026-03-10'),
        lang: 'ja',
        installed: 'day0',
        n: {'os.android': 1, open: 1, 'open.late': 1, 'home.rage': 2},
      },
    ],
  })
})

test('a record that can’t be read at first is added to later, not written over', async () => {
  phone.stored.set(KEY, JSON.stringify({installedOn: '2026-03-01', days: [bundle('2026-03-09')]}))
  const stats = await open({failReads: true})
  stats.count('home.rage')
  phone.tell('state', 'background')
  await passSecond()
  expect(storedDays()).toEqual(['2026-03-09'])

  phone.failReads = false
  phone.tell('state', 'active')
  await passSecond()
  expect(storedDays()).toEqual(['2026-03-09', '2026-03-10'])
  expect(storedRecord().days[1]).toMatchObject({installed: '8-30d', n: {open: 2, 'home.rage': 1}})
})

test('an update from a version that never counted is no new install', async () => {
  phone.stored.set('ombly:preferences', '{}')
  await open()
  expect(storedRecord().installedOn).toBeUndefined()
  expect(storedRecord().days[0].installed).toBe('before')
})

test.each([
  ['2026-03-10', 'day0'],
  ['2026-03-03', '1-7d'],
  ['2026-03-02', '8-30d'],
  ['2026-02-08', '8-30d'],
  ['2026-02-07', '30d+'],
  [undefined, 'before'],
])('installed on %s: %s', (day, bucket) => {
  expect(installBucket(day, '2026-03-10')).toBe(bucket)
})

test('days are dropped after two weeks, nonsense at once', async () => {
  const days = [bundle('2026-02-23'), bundle('2026-02-24'), bundle('soon'), {day: 5}, null]
  phone.stored.set(KEY, JSON.stringify({days}))
  await open()
  expect(storedDays()).toEqual(['2026-02-24', '2026-03-10'])
})

test('a return from the background counts as an open, one from a glance at the notifications does not', async () => {
  await open()
  for (const state of ['inactive', 'active', 'inactive', 'background', 'active'] as const)
    phone.tell('state', state)
  await passSecond()
  expect(storedRecord().days[0].n.open).toBe(2)
})

test('clearing removes the days and keeps the install day; it fails when the phone does', async () => {
  phone.stored.set(KEY, JSON.stringify({installedOn: '2026-03-01', days: [bundle('2026-03-09')]}))
  const stats = await open()
  phone.failWrites = true
  await expect(stats.clear()).rejects.toThrow()
  phone.failWrites = false
  await stats.clear()
  expect(storedRecord()).toEqual({installedOn: '2026-03-01', days: []})

  const unread = await open({failReads: true})
  await expect(unread.clear()).rejects.toThrow()
})

test("one link excludes a developer's phone from the counts, another includes it again", async () => {
  const stats = await open({firstLink: 'co.ombly.app://dev-phone'})
  stats.count('home.rage')
  await passSecond()
  expect(storedRecord()).toMatchObject({devPhone: true, days: []})

  for (const link of ['co.ombly.app://dev-phone-off/x', 'co.ombly.app://dev-phone-off?x', 'x://y'])
    phone.tell('link', link)
  await passSecond()
  expect(storedRecord().devPhone).toBe(true)

  phone.tell('link', 'co.ombly.app://dev-phone-off/')
  await passSecond()
  stats.count('home.rage')
  await passSecond()
  expect(storedRecord().devPhone).toBeUndefined()
  expect(storedRecord().days[0].n).toEqual({'os.android': 1, 'home.rage': 1})
  expect(phone.haptics).toEqual(['success', 'warning'])
})
