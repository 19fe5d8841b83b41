import {beforeEach, expect, test} from 'vitest'
import {copyEn} from '../../copy/copyEn.ts'
import {putTestPhone} from '../../platform/testPhone.ts'
import {spoken} from '../../platform/views.tsx'
import {isBoyMode} from '../../root/derived.ts'
import {type RootState, resetRoot, root} from '../../root/state.ts'
import type {MessageHold} from '../../store/messageHold.ts'
import {getHeldLine, getHomeRows} from './homeRows.ts'

const NOW = Date.parse('2026-03-10T09:00:00Z')
const copy = copyEn

beforeEach(() => {
  putTestPhone()
  resetRoot()
})

const held = (status: MessageHold['status'], secondsLeft = 0): Partial<RootState> => ({
  clockNow: NOW,
  messageHold: {
    id: 'hold-1',
    text: 'And another thing!',
    createdAt: new Date(NOW).toISOString(),
    updatedAt: new Date(NOW).toISOString(),
    cooldownEndsAt: new Date(NOW + secondsLeft * 1000).toISOString(),
    cooldownMinutes: 30,
    status,
  },
})

const rowsNow = () => {
  const state = root.getState()
  const {cooldownEnabled: boxOn} = state
  return getHomeRows({copy, boyMode: isBoyMode(state), boxOn, heldLine: getHeldLine(state, copy)})
}

const PARTNER = {langPreference: 'zh', boyModeChosen: true} as const

test.each<[string, Partial<RootState>, Record<string, string>]>([
  ['an empty box', {}, {hold: 'holdDraft', random: 'activity', quiz: 'quizHub'}],
  [
    'a text in the box',
    {...held('cooldown', 90), cooldownEnabled: true},
    {hold: 'holdCooldown', random: 'activity', quiz: 'quizHub'},
  ],
  [
    'a text in the box that has just thawed',
    {...held('cooldown'), cooldownEnabled: true},
    {hold: 'holdRevisit', random: 'activity', quiz: 'quizHub'},
  ],
  [
    'a text left from when the box was on',
    held('returned'),
    {hold: 'holdDraft', waiting: 'holdReturn', random: 'activity', quiz: 'quizHub'},
  ],
  [
    'a text thrown away',
    held('discarded'),
    {hold: 'holdDraft', random: 'activity', quiz: 'quizHub'},
  ],
  ['partner mode', PARTNER, {hold: 'holdDraft', random: 'activity'}],
])('with %s, each row opens its screen', (_, situation, expected) => {
  root.setState(situation)
  const keys = rowsNow().map(({key}) => key)
  const screens = keys.map(key => {
    root.setState({screen: 'home'})
    rowsNow()
      .find(row => row.key === key)!
      .onPress()
    return [key, root.getState().screen]
  })
  expect(Object.fromEntries(screens)).toEqual(expected)
})

test.each([
  [held('cooldown', 1), copy.home.holdSubCooling(1)],
  [held('cooldown', 61), copy.home.holdSubCooling(2)],
  [held('cooldown', 0), copy.home.holdSubReady],
  [held('ready', 600), copy.home.holdSubReady],
])('the row of the box says how long its text still has to cool', (situation, line) => {
  root.setState({...situation, cooldownEnabled: true})
  expect(rowsNow()[0]?.sub).toBe(line)
})

test('titles lose their emoji, as the row has an icon', () => {
  root.setState(held('ready'))
  expect(rowsNow().map(({title}) => spoken(title))).toEqual([
    'Write it down',
    'A note’s still in the cool-down box',
    'Just pick one for me',
    copy.quiz.homeEntry.replace(/ \S$/u, ''),
  ])
})
