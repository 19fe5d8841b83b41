import {browserPhone} from './browser.ts'
import type {Phone} from './PhoneApi.ts'
import {shellPhone} from './shell.ts'

export const phone: Phone = 'PhoneStore' in globalThis ? shellPhone() : browserPhone()
