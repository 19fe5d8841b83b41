import {execFileSync, spawnSync} from 'node:child_process'
import {mkdtempSync, rmSync} from 'node:fs'
import {tmpdir} from 'node:os'
import {join} from 'node:path'
import {afterAll, expect, test} from 'vitest'

const folder = mkdtempSync(join(tmpdir(), 'keys-'))
const store = join(folder, 'two.keystore')
for (const name of ['old', 'new']) {
  const options = `-alias ${name} -storepass secret -dname CN=Us -keyalg EC`.split(' ')
  execFileSync('keytool', ['-genkeypair', '-keystore', store, ...options], {stdio: 'ignore'})
}
afterAll(() => rmSync(folder, {recursive: true}))

test.each([
  ['nowhere.keystore', 'secret', 'not exist'],
  [store, 'wrong', 'password was incorrect'],
  [store, 'secret', 'must hold one key, not [old, new]'],
  ['android/debug.keystore', 'debug-only', 'signs no release'],
])('a release with %s and %s stops before it builds', (KEYSTORE, KEYSTORE_PASSWORD, why) => {
  const env = {...process.env, KEYSTORE, KEYSTORE_PASSWORD, VITE_SITE_HOST: 'ombly.invalid'}
  const {status, stdout, stderr} = spawnSync('node', ['scripts/apk.mjs'], {env, encoding: 'utf8'})
  expect({status, stdout}).toEqual({status: 1, stdout: ''})
  expect(stderr).toContain(why)
  expect(stderr.trim()).not.toContain('\n')
})
