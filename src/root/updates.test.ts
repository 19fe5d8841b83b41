import {readFileSync} from 'node:fs'
import {afterAll, beforeAll, expect, test, vi} from 'vitest'
import type {TestPhone} from '../platform/testPhone.ts'

/** The version code of the installed app. */
const INSTALLED = Number(
  readFileSync('android/AndroidManifest.xml', 'utf8').match(/versionCode="(\d+)"/)?.[1],
)
const newer = {versionCode: INSTALLED + 1, version: '1.5.0'}
const file = (androidSite: unknown, android?: unknown) => JSON.stringify({androidSite, android})

let phone: TestPhone
let checkForUpdate: () => Promise<string | null>

beforeAll(async () => {
  vi.stubEnv('VITE_SITE_HOST', 'site.example')
  vi.resetModules() // the site's name is read once
  phone = (await import('../platform/testPhone.ts')).putTestPhone()
  checkForUpdate = (await import('./updates.ts')).checkForUpdate
})
afterAll(() => {
  vi.unstubAllEnvs()
  vi.resetModules()
})

test.each([
  ['a newer version', {status: 200, body: file(newer)}, '1.5.0'],
  ['a newer version without a name', {status: 200, body: file({...newer, version: null})}, ''],
  ['a name that is no text', {status: 200, body: file({...newer, version: {}})}, ''],
  ['the installed version', {status: 200, body: file({...newer, versionCode: INSTALLED})}, null],
  ['a code that is no number', {status: 200, body: file({...newer, versionCode: '99'})}, null],
  ['a newer version in the store alone', {status: 200, body: file(undefined, newer)}, null],
  ['a missing page', {status: 404, body: file(newer)}, null],
  ['a page that is no JSON', {status: 200, body: '<html>'}, null],
  ['no network', undefined, null],
])('the site answers with %s', async (_, answer, version) => {
  phone.answer = answer && (() => answer)
  expect(await checkForUpdate()).toBe(version)
})
