import {existsSync} from 'node:fs'
import sharp from 'sharp'
import {expect, test} from 'vitest'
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
