/** Unit tests share the app's modules. What one of them couldn't store must not reach the phone of the next. */
import {beforeEach} from 'vitest'
import {forgetUnsaved} from './services/unsaved.ts'

beforeEach(forgetUnsaved)
