import {beforeEach, expect, test, vi} from 'vitest'
import {phone} from '../platform/phone.ts'
import {putTestPhone, type TestPhone} from '../platform/testPhone.ts'
import {shareViewAsImage} from './shareViewAsImage.ts'

vi.mock('../platform/capture.ts', () => ({
  captureView: async (view: {broken?: boolean}) => {
    if (view.broken) throw new Error('No picture')
    return new Blob()
  },
}))

const SIZE = {width: 1080, height: 1440}
const view = {isConnected: true} as HTMLElement
let testPhone: TestPhone
const dropped = vi.fn()

beforeEach(() => {
  vi.useFakeTimers()
  testPhone = putTestPhone()
  phone.dropPicture = dropped
  dropped.mockClear()
  return () => vi.useRealTimers()
})

test('the picture stays until the user has been back for a while', async () => {
  await shareViewAsImage(view, 'text', SIZE)
  expect(testPhone.shared).toEqual(['picture'])
  await vi.advanceTimersByTimeAsync(1900)
  testPhone.tell('state', 'background')
  await vi.advanceTimersByTimeAsync(9000)
  testPhone.tell('state', 'active')
  await vi.advanceTimersByTimeAsync(1900)
  expect(dropped).not.toHaveBeenCalled()
  await vi.advanceTimersByTimeAsync(100)
  expect(dropped).toHaveBeenCalledExactlyOnceWith('picture')
})

test('a user who has left the screen meanwhile sees no share sheet', async () => {
  await shareViewAsImage({...view, isConnected: false}, 'text', SIZE)
  expect(testPhone.shared).toEqual([])
  expect(dropped).toHaveBeenCalledExactlyOnceWith('picture')
})

test('without a picture the text is shared', async () => {
  await shareViewAsImage({...view, broken: true} as unknown as HTMLElement, 'text', SIZE)
  await shareViewAsImage(null, 'text', SIZE)
  expect(testPhone.shared).toEqual(['text', 'text'])
})

test('a share sheet that fails is reported, and the picture is deleted all the same', async () => {
  testPhone.failServices = true
  await expect(shareViewAsImage(view, 'text', SIZE)).rejects.toThrow()
  await vi.advanceTimersByTimeAsync(2000)
  expect(dropped).toHaveBeenCalled()
})
