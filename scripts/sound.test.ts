import {existsSync, readdirSync, readFileSync} from 'node:fs'
import {expect, test} from 'vitest'

test('every sound that the app names is there', () => {
  const missing = readdirSync('src', {recursive: true, encoding: 'utf8'})
    .filter(file => /\.tsx?$/.test(file) && !file.includes('.test.'))
    .flatMap(
      file => readFileSync(`src/${file}`, 'utf8').match(/\bassets\/[\w/-]+\.(wav|ogg)/g) ?? [],
    )
    .filter(path => !existsSync(path))
  expect(missing).toEqual([])
})
