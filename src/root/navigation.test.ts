import {beforeEach, expect, test, vi} from 'vitest'
import {addBack} from '../platform/back.ts'
import {putTestPhone} from '../platform/testPhone.ts'
import {loadRescueSessions} from '../store/rescueSessions.ts'
import {pressBack} from './navigation.ts'
import {endDutyStamp, setAfterLevel, stampThenFinish, startActivityRound} from './round.ts'
import {resetRoot, root, type ScreenName} from './state.ts'

beforeEach(() => {
  putTestPhone()
  resetRoot()
})

const show = (screen: ScreenName) => root.setState({screen})

test.each(['calendar', 'mine', 'calmChoose', 'boyVented'] as const)('back from %s', screen => {
  show(screen)
  expect(pressBack()).toBe(true)
  expect(root.getState().screen).toBe('home')
  expect(pressBack()).toBe(false) // leaves the app
})

test.each(['quizResult', 'typeResult'] as const)('back from %s', screen => {
  show(screen)
  expect(pressBack()).toBe(true)
  expect(root.getState().screen).toBe('quizHub')
})

test('back waits for the stamp, then ends the round and keeps it', async () => {
  const quit = vi.fn()
  const end = addBack(() => ({onBack: quit}))
  startActivityRound('smash')
  stampThenFinish()
  pressBack()
  expect(quit).not.toHaveBeenCalled()
  endDutyStamp()
  end()
  setAfterLevel(40)
  pressBack()
  await vi.waitFor(() => expect(root.getState().screen).toBe('home'))
  expect(await loadRescueSessions()).toMatchObject([{finalAngerScore: 40}])
})
