import {beforeEach, expect, test, vi} from 'vitest'
import {putTestPhone} from '../platform/testPhone.ts'
import {loadVentSessions} from '../store/ventSessions.ts'
import {launchBoyVent} from './partner.ts'
import {quitActivity, stampThenFinish} from './round.ts'
import {resetRoot, root} from './state.ts'

beforeEach(() => {
  putTestPhone()
  resetRoot()
})

test('a vent in partner mode is stored once, and starts no round', async () => {
  launchBoyVent('bubbles')
  stampThenFinish()
  stampThenFinish()
  await vi.waitFor(() => expect(root.getState().screen).toBe('boyVented'))
  expect(await loadVentSessions()).toMatchObject([{activitiesPlayed: ['bubbles']}])
  expect(root.getState()).toMatchObject({playedActivities: [], rescueSessions: []})
})

test('leaving a vent leads back to where it was launched', () => {
  root.setState({screen: 'home'})
  launchBoyVent('swat')
  quitActivity()
  expect(root.getState().screen).toBe('home')
})
