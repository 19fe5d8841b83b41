import {expect, test} from 'vitest'
import {LANGS} from '../copy/language.ts'
import {getActivityRegistry, getRetiredActivityTitle} from './activityRegistry.ts'

test.each(LANGS)('activities can be told apart in %s', lang => {
  for (const key of ['title', 'card', 'description', 'icon'] as const) {
    const texts = getActivityRegistry(lang).map(entry => entry[key])
    expect(texts.filter((text, i) => texts.indexOf(text) < i)).toEqual([])
  }
})

test('without a time limit only the games lose their duration', () => {
  const limited = getActivityRegistry('zh')
  for (const [i, {id, duration}] of getActivityRegistry('zh', true).entries())
    expect(duration).toBe(id === 'comfort' ? limited[i]!.duration : '不限时')
})

test('retired activities still have a title, for old records', () => {
  expect(getRetiredActivityTitle('cards', 'en')).toBe('Absurd Verdict Cards')
  expect(getRetiredActivityTitle('toString', 'en')).toBeUndefined()
})
