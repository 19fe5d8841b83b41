import {existsSync, readdirSync, readFileSync} from 'node:fs'
import sharp from 'sharp'
import {expect, test} from 'vitest'
import {ACTIVITY_ART, COMFORT_ART, DIRECTION_ART} from '../src/ui/theme.ts'
import sizes from './art/sizes.json' with {type: 'json'}

const filesIn = (folder: string) =>
  readdirSync(folder, {recursive: true, encoding: 'utf8'}).map(name => `${folder}/${name}`)

/** Paths in source code; what a template fills in may be anything. */
const PICTURE = /assets\/(?:\$\{[^}]*\}|[\w./-])+\.(?:png|webp)/g

test('every picture that the app names is there', () => {
  const assets = filesIn('assets')
  const code = filesIn('src').filter(file => /\.tsx?$/.test(file) && !file.includes('.test.'))
  const named = code.flatMap(file =>
    [...readFileSync(file, 'utf8').matchAll(PICTURE)].map(([path]) => path),
  )
  const tables = [ACTIVITY_ART, COMFORT_ART, DIRECTION_ART].flatMap(table => Object.values(table))
  const missing = [...named, ...tables].filter(path => {
    const pattern = path.replace(/[.]/g, '\\.').replace(/\$\{[^}]*\}/g, '.*')
    return !assets.some(asset => new RegExp(`^${pattern}$`).test(asset))
  })
  expect(missing).toEqual([])
})

test('pictures have the sizes that the app counts on', async () => {
  const wrong = []
  for (const [path, size] of Object.entries(sizes)) {
    if (!existsSync(`assets/${path}`)) continue
    const {width, height} = await sharp(`assets/${path}`).metadata()
    if (`${width}x${height}` !== size) wrong.push(`${path} is ${width}x${height}, not ${size}`)
  }
  expect(wrong).toEqual([])
})
