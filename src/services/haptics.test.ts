import {afterEach, expect, test} from 'vitest'
import {putTestPhone} from '../platform/testPhone.ts'
import {copyText} from './clipboard.ts'
import {hapticImpact, hapticNotice, hapticSelect, setHapticsEnabled} from './haptics.ts'

afterEach(() => setHapticsEnabled(true))

test('haptics follow the switch and never fail, nor does the clipboard', () => {
  const phone = putTestPhone()
  hapticImpact('rigid')
  hapticNotice('warning')
  hapticSelect()
  setHapticsEnabled(false)
  hapticImpact('heavy')
  expect(phone.haptics).toEqual(['rigid', 'warning', 'selection'])
  expect(copyText('Not sent')).toBe(true)

  setHapticsEnabled(true)
  phone.failServices = true
  hapticSelect()
  expect(copyText('Not sent')).toBe(false)
})
