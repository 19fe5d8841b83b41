import {afterEach, expect, test, vi} from 'vitest'
import {phone} from '../platform/phone.ts'
import {configureAudioSession, enterMusicSession, enterWindowSession} from './audioSession.ts'

afterEach(() => void vi.restoreAllMocks())

test('modes take effect in the order they were asked for, even after one that fails', async () => {
  const asked: boolean[] = []
  vi.spyOn(phone, 'playAlone').mockImplementation(alone => {
    asked.push(alone)
    if (alone) throw new Error('A call is on')
  })
  await Promise.all([enterWindowSession(), enterMusicSession(), configureAudioSession()])
  expect(asked).toEqual([false, true, false])
})
