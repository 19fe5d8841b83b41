import {expect, test} from 'vitest'
import {putTestPhone} from '../platform/testPhone.ts'
import {defaultPreferences, loadPreferences, updatePreferences} from './preferences.ts'

const KEY = 'ombly:preferences'

test.each([
  ['nothing', {}, {}],
  ['no JSON', {[KEY]: '{'}, {}],
  ['a number', {[KEY]: '5'}, {}],
  [
    'some nonsense',
    {[KEY]: {homeMode: 'boy', sound: 'off', language: 'fr', whatsNewSeen: 7, theme: 'dark'}},
    {homeMode: 'boy'},
  ],
])('reads %s', async (_, stored, fields) => {
  putTestPhone(stored)
  expect(await loadPreferences()).toEqual({...defaultPreferences, ...fields})
})

test('a change after a failed load leaves the other settings as they were stored', async () => {
  const stored = {...defaultPreferences, language: 'ja', sound: false, reviewAskedVersion: '1.4.0'}
  const phone = putTestPhone({[KEY]: stored})
  phone.failReads = true
  await expect(loadPreferences()).rejects.toThrow()
  await expect(updatePreferences({haptics: false})).rejects.toThrow()
  phone.failReads = false
  await Promise.all([updatePreferences({haptics: false}), updatePreferences({whatsNewSeen: 'x'})])
  expect(await loadPreferences()).toEqual({...stored, haptics: false, whatsNewSeen: 'x'})
})
