import {expect, test} from 'vitest'
import type {ActivityId} from '../ui/activities.ts'
import {getAdaptiveActivity, getRecommendedDirection, getUniversalActivity} from './directions.ts'
import type {Mood} from './state.ts'

type Case = [level: number, mood: Mood, played: ActivityId[], next: ActivityId | undefined]

test.each<Case>([
  [95, 'angry', [], 'swat'],
  [90, 'angry', ['swat'], 'bubbles'],
  [95, 'angry', ['swat', 'bubbles', 'channel'], 'swat'],
  [89, 'angry', ['retreat'], 'channel'],
  [30, 'angry', [], 'smash'],
  [29, 'angry', [], undefined],
  [95, 'aggrieved', [], 'comfort'],
  [20, 'aggrieved', ['comfort', 'smash'], 'woodfish'],
  [50, 'aggrieved', ['look', 'comfort', 'smash', 'woodfish'], 'comfort'],
])('at %i, %s, after %j comes %s', (level, mood, played, next) => {
  expect(getAdaptiveActivity(level, mood, played)).toBe(next)
})

test.each([
  [70, 'angry', 'vent'],
  [69, 'angry', 'distract'],
  [100, 'aggrieved', 'comfort'],
] as const)('at %i, %s, recommends to %s', (level, mood, direction) => {
  expect(getRecommendedDirection(level, mood)).toBe(direction)
})

test('a random pick is one not played in this round, while there is any', () => {
  const most: ActivityId[] = ['swat', 'bubbles', 'channel', 'retreat', 'smash', 'woodfish']
  expect(getUniversalActivity(most)).toBe('look')
  expect([...most, 'look']).toContain(getUniversalActivity([...most, 'look']))
})
