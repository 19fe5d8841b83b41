/** On any phone, records stay until they are deleted, and then stay deleted. */
import {beforeEach, expect, test} from 'vitest'
import {hash} from '../services/numbers.ts'
import {storeRecord} from '../services/unsaved.ts'
import {loadPreferences} from '../store/preferences.ts'
import {addSmashItem, loadSmashItems} from '../store/smashItems.ts'
import {sampleNote, sampleRound} from '../testing.ts'
import {getRootCopy} from './derived.ts'
import {saveMessageHoldHistoryRecord, saveRescueSession} from './records.ts'
import {toggleSound} from './settings.ts'
import {FIELDS, root, STORES} from './state.ts'
import {pass, resetTime, start, takeClock} from './testWalk.ts'
import {wipeAllRecords} from './wipe.ts'

beforeEach(takeClock)

const OLD: [string, string][] = [
  ['ombly:privacy-consent', '2026-05-01'],
  ['ombly:rescue-sessions', JSON.stringify([sampleRound({id: 'the old.'})])],
]
const PHONES = [{}, {firstReads: 6500}, {sick: true}]

/** Saves and deletes at random. Returns what is wrong in the end, with the steps that led to it. */
async function wander(way: number) {
  let draws = 0
  const pick = <T>(from: readonly T[]) =>
    from[Math.floor(hash(1000 * way + draws++) * from.length)]!
  resetTime()
  let phone = await start(OLD, pick(PHONES))
  const done: string[] = []
  const fates = new Map<string, 'kept' | 'deleted' | 'unsure'>([['the old.', 'kept']])
  const add = () => {
    const id = `new ${draws}.`
    fates.set(id, 'kept')
    return id
  }

  async function wipe(scope: 'records' | 'all') {
    const all = [...fates.keys()]
    const here = phone
    root.setState({screen: 'mine'})
    await wipeAllRecords(scope)
    await Promise.resolve() // the outcome is told now
    const hasFailed = root.getState().mineNote === getRootCopy().errors.wipeFailed
    done.push(hasFailed ? '(not deleted)' : '(deleted)')
    if (!hasFailed && !here.gone) for (const id of all) fates.set(id, 'deleted')
  }

  async function kill() {
    await phone.kill(pick([true, false]))
    const there = JSON.stringify([...phone.stored])
    for (const [id, fate] of fates)
      if (fate === 'kept' && !there.includes(id)) fates.set(id, 'unsure')
    phone = await start(phone.stored)
  }

  async function leave() {
    phone.test.tell('state', 'background')
    await pass(500)
    phone.test.tell('state', 'active')
  }

  const well = {slow: 0, failing: false, sick: false}
  const steps: Record<string, () => unknown> = {
    'save a round': () => void saveRescueSession(sampleRound({id: add()})),
    'save a note': () => void saveMessageHoldHistoryRecord(sampleNote({id: add()})),
    'write a line': () => {
      const line = add()
      storeRecord(`line ${line}`, () => addSmashItem(line)).catch(() => {})
    },
    'switch the sound': toggleSound,
    'delete the records': () => void wipe('records'),
    'erase everything': () => void wipe('all'),
    'leave and come back': leave,
    '(killed)': kill,
    '(it writes slowly)': () => Object.assign(phone, {slow: pick([2000, 8000])}),
    '(it can’t write)': () => Object.assign(phone, {failing: true}),
    '(it fails once)': () => Object.assign(phone, {stumbles: pick([1, 2, 3])}),
    '(it can’t read)': () => Object.assign(phone, {sick: true}),
    '(it is well)': () => Object.assign(phone, well),
  }
  for (let i = 0; i < 16; i++) {
    const name = pick(Object.keys(steps))
    done.push(name)
    await steps[name]!()
    await pass(pick([0, 0, 10, 600, 3000, 9000]))
  }
  Object.assign(phone, well, {stumbles: 0, firstReads: 0})
  await pass(60_000)
  await leave()
  await pass(60_000)

  const state = root.getState()
  const wrong = state.notSaved ? ['something isn’t saved'] : []
  for (const field of FIELDS)
    if (JSON.stringify(await STORES[field].load()) !== JSON.stringify(state[field]))
      wrong.push(`${field} differ from what is stored`)
  if ((await loadPreferences()).sound !== state.soundOn) wrong.push('the sound comes or goes')
  const there = JSON.stringify([state, await loadSmashItems()])
  for (const [id, fate] of fates) {
    if (fate === 'kept' && !there.includes(id)) wrong.push(`${id} is lost`)
    if (fate === 'deleted' && there.includes(id)) wrong.push(`${id} has come back`)
  }
  await phone.kill()
  return wrong.length ? [`${way}: ${wrong}: ${done.join(' → ')}`] : []
}

test('nothing is lost, and nothing comes back', async () => {
  const faults: string[] = []
  for (let way = 0; way < Number(process.env.WAYS ?? 1000); way++)
    faults.push(...(await wander(way)))
  expect(faults).toEqual([])
}, 3_600_000)
