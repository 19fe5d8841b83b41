// npm run check: everything that can be checked without running the app. All checks run, even if one finds faults.
import {spawn} from 'node:child_process'

const CHECKS = [
  'tsc',
  'tsc -p scripts',
  'node scripts/imports.mjs',
  'node scripts/run.mjs scripts/entries.ts',
  'node scripts/run.mjs scripts/assets.ts',
  'biome check --error-on-warnings',
]

/** @param {string} command */
const run = command =>
  new Promise(resolve => {
    const check = spawn(command, {shell: true})
    let said = ''
    for (const stream of [check.stdout, check.stderr])
      stream.setEncoding('utf8').on('data', text => (said += text))
    check.on('close', code => resolve({code, said}))
  })

const told = new Set()
/** Both type checks cover `src/`, so an error there would be printed twice. @param {string} line */
const isNews = line => !line.includes('error TS') || (!told.has(line) && told.add(line))

for (const {code, said} of await Promise.all(CHECKS.map(run))) {
  if (!code) continue
  console.error(said.split('\n').filter(isNews).join('\n'))
  process.exitCode = 1
}
if (!process.exitCode) console.log('All is well.')
