import {existsSync} from 'node:fs'
import {expect, test} from 'vitest'
import {TOY_FILES} from './toyFiles.ts'

test('every extra sound is among the assets', () => {
  expect(Object.values(TOY_FILES).filter(file => !existsSync(file))).toEqual([])
})
