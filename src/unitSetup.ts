/** Unit tests share the app's modules. What one of them has told the app must not reach the phone of the next. */
import {beforeEach} from 'vitest'
import {applySettings} from './root/settings.ts'
import {resetRoot} from './root/state.ts'
import {forgetUnsaved} from './services/unsaved.ts'

beforeEach(() => {
  forgetUnsaved()
  resetRoot()
  applySettings({})
})
