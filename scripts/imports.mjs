// Part of `npm run check`: which folders of src/ may import which.
import {readFileSync} from 'node:fs'
import {join} from 'node:path/posix'
import {filesIn} from './filesIn.mjs'

/** Each folder may import those after it, and whatever is in FREE. */
const ORDER = [
  'main',
  'gallery',
  'painterThread',
  'app',
  'quiz',
  'calendar',
  'root',
  'activities',
  'window',
  'ui',
  'store',
  'services',
  'copy',
  'text',
  'theme',
  'platform',
]

/** What any folder may import: the app's version, and the painting thread, a separate program that a view starts. */
const FREE = ['package.json', 'src/painterThread.ts']

/** @param {string} path */
const folderOf = path => path.split('/')[1]?.replace(/\.tsx?$/, '')
const faults = []
for (const file of filesIn('src')) {
  if (!/\.tsx?$/.test(file) || file.includes('.test.')) continue
  for (const [, wanted] of readFileSync(file, 'utf8').matchAll(/\bfrom '(\.[^'?]+)/g)) {
    const target = join(file, '..', wanted)
    if (FREE.includes(target)) continue
    if (file.endsWith('.ts') && target.endsWith('.tsx'))
      faults.push(`${file} runs without views, so it can't import ${target}`)
    if (ORDER.indexOf(folderOf(target)) < ORDER.indexOf(folderOf(file)))
      faults.push(
        `${file} can't import ${target}: imports only go down this list: ${ORDER.join(', ')}`,
      )
  }
}
if (faults.length) {
  console.error(faults.join('\n'))
  process.exit(1)
}
