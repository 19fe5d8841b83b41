import {beforeEach, expect, test, vi} from 'vitest'
import {putTestPhone, type TestPhone} from '../platform/testPhone.ts'
import {writeUnsaved} from '../services/unsaved.ts'
import {loadMessageHold, type MessageHold} from '../store/messageHold.ts'
import {loadVentSessions} from '../store/ventSessions.ts'
import {attachVentToHold} from './hold.ts'
import {launchBoyVent, leaveBoyCool, openBoyCool, openBoyGuide} from './partner.ts'
import {quitActivity, stampThenFinish} from './round.ts'
import {resetRoot, root} from './state.ts'

let phone: TestPhone

beforeEach(() => {
  phone = putTestPhone()
  resetRoot()
})

test('a vent in partner mode is stored once, and starts no round', async () => {
  launchBoyVent('bubbles')
  stampThenFinish()
  stampThenFinish()
  expect(root.getState().screen).toBe('boyVented')
  await vi.waitFor(async () =>
    expect(await loadVentSessions()).toMatchObject([{activitiesPlayed: ['bubbles']}]),
  )
  expect(root.getState()).toMatchObject({playedActivities: [], rescueSessions: []})
})

test('a phone that hardly answers keeps nobody in a vent', async () => {
  vi.useFakeTimers()
  phone.writeTimes = [60_000]
  for (const id of ['swat', 'woodfish'] as const) {
    launchBoyVent(id)
    stampThenFinish()
    await vi.advanceTimersByTimeAsync(2000)
    expect(root.getState().screen).toBe('boyVented')
  }
  await vi.advanceTimersByTimeAsync(60_000)
  expect(root.getState().ventSessions).toHaveLength(2)
  vi.useRealTimers()
})

test('a vent that could not be stored is kept for later', async () => {
  phone.failWrites = true
  launchBoyVent('swat')
  stampThenFinish()
  await vi.waitFor(() =>
    expect(root.getState()).toMatchObject({screen: 'boyVented', notSaved: true}),
  )
  phone.failWrites = false
  await writeUnsaved()
  expect(root.getState()).toMatchObject({
    ventSessions: [{activitiesPlayed: ['swat']}],
    notSaved: false,
  })
})

test('leaving a vent leads back to where it was launched', () => {
  root.setState({screen: 'home'})
  launchBoyVent('swat')
  quitActivity()
  expect(root.getState().screen).toBe('home')
})

const inBox = (minutesLeft: number): MessageHold => ({
  id: 'hold',
  text: 'x',
  status: 'cooldown',
  cooldownMinutes: 5,
  createdAt: new Date().toISOString(),
  updatedAt: new Date().toISOString(),
  cooldownEndsAt: new Date(Date.now() + minutesLeft * 60_000).toISOString(),
})

test.each([
  ['boyVented', undefined, 'boyVented'],
  ['boyWronged', undefined, 'boyWronged'],
  ['holdCooldown', inBox(5), 'holdCooldown'],
  ['holdCooldown', inBox(-1), 'holdRevisit'],
  ['holdCooldown', undefined, 'home'],
] as const)('from %s to a vent and back', (from, messageHold, back) => {
  root.setState({screen: from, messageHold})
  openBoyCool()
  launchBoyVent('swat')
  quitActivity()
  expect(root.getState().screen).toBe('boyCool')
  leaveBoyCool()
  expect(root.getState().screen).toBe(back)
})

test('each activity is stored with the text in the box, however slow the phone is', async () => {
  const messageHold = inBox(5)
  phone = putTestPhone({'ombly:message-hold': messageHold})
  phone.writeTimes = [50, 50, 50, 50]
  root.setState({screen: 'holdCooldown', messageHold, roundFromHold: true})
  for (const activity of ['swat', 'bubbles', 'swat']) void attachVentToHold(activity)
  await vi.waitFor(async () =>
    expect(await loadMessageHold()).toMatchObject({
      activitiesPlayedDuringCooldown: ['swat', 'bubbles'],
    }),
  )
})

test('the guide leads back to the user’s own page only when it was opened there', () => {
  openBoyGuide('mine')
  expect(root.getState().boyGuideBack).toBe('mine')
  openBoyGuide()
  expect(root.getState().boyGuideBack).toBe('boyNudge')
})
