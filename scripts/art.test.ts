import {existsSync} from 'node:fs'
import sharp from 'sharp'
import {expect, test} from 'vitest'
import {artFile, ROOM_ART} from '../src/activities/smash/room/roomArt.ts'
import {FAR_TOPS, MID_TOPS} from '../src/window/skyline.ts'
import sizes from './art/sizes.json' with {type: 'json'}

test('pictures have the sizes that the app counts on', async () => {
  const wrong = []
  for (const [path, size] of Object.entries(sizes)) {
    if (!existsSync(`assets/${path}`)) continue
    const {width, height} = await sharp(`assets/${path}`).metadata()
    if (`${width}x${height}` !== size) wrong.push(`${path} is ${width}x${height}, not ${size}`)
  }
  expect(wrong).toEqual([])
})

test('the pictures of a room have the proportions of the places they fill', async () => {
  const wrong = []
  for (const [id, [, , width, height]] of Object.entries(ROOM_ART)) {
    const picture = await sharp(artFile(id)).metadata()
    if (picture.width * height !== picture.height * width) wrong.push(id)
  }
  expect(wrong).toEqual([])
})

test('the hills outside the train window keep their landmarks', () => {
  const far = FAR_TOPS.plain
  const mid = MID_TOPS.summer
  const lake = mid.flatMap((top, i) => (top === null ? [i] : []))
  const between = (from: number, to: number) =>
    Array.from({length: to - from + 1}, (_, i) => from + i)
  expect(far).toHaveLength(320)
  expect([far[0], far[35], far[88], far[319]]).toEqual([238, 253, 231, 236.5])
  expect(mid).toHaveLength(480)
  expect([mid[0], mid[175], mid[252], mid[479]]).toEqual([280.5, 189, 304.5, 281])
  expect(lake).toEqual([...between(253, 305), ...between(354, 423)])
  expect(MID_TOPS.winter.filter((top, i) => top !== mid[i])).toEqual([188.5, 188.5])
})
