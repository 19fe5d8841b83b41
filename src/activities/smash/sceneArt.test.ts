import {expect, test} from 'vitest'
import {forceNextRoom, pickRoomScene} from './sceneArt.ts'

test('a forced room comes only when it has pictures', () => {
  forceNextRoom('living')
  expect(pickRoomScene()).toBe('living')
  forceNextRoom('kitchen')
  expect(pickRoomScene()).not.toBe('kitchen')
})
