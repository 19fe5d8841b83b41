import type {LanguagePref} from '../copy/language.ts'
import {phone} from '../platform/phone.ts'
import {serialQueue} from '../services/serialQueue.ts'
import {isRecord, readJson, writeJson} from '../services/storedJson.ts'
import {type FieldTest, isFlag, isOneOf, isText} from './fieldTests.ts'

export type Preferences = {
  /** 'boy' chooses partner mode. */
  homeMode: 'girl' | 'boy'
  language: LanguagePref
  sound: boolean
  haptics: boolean
  /** Drafts cool down in the box; without it they become mood notes. */
  cooldownEnabled: boolean
  unlimitedPlay: boolean
  /** The app version for which we last asked for a review. */
  reviewAskedVersion?: string
  /** Id of the last what's-new sheet shown. */
  whatsNewSeen?: string
}

export const defaultPreferences: Preferences = {
  homeMode: 'girl',
  language: 'system',
  sound: true,
  haptics: true,
  cooldownEnabled: false,
  unlimitedPlay: false,
}

const FIELD_TESTS: {[Field in keyof Preferences]-?: FieldTest} = {
  homeMode: isOneOf('girl', 'boy'),
  language: isOneOf<LanguagePref>('system', 'zh', 'zhHant', 'en', 'ja', 'ko'),
  sound: isFlag,
  haptics: isFlag,
  cooldownEnabled: isFlag,
  unlimitedPlay: isFlag,
  reviewAskedVersion: isText,
  whatsNewSeen: isText,
}

const KEY = 'ombly:preferences'
const inTurn = serialQueue()

/** A field that is missing or holds nonsense takes its default, the others stay. */
export async function loadPreferences(): Promise<Preferences> {
  const stored = await readJson(KEY)
  if (!isRecord(stored)) return defaultPreferences
  const valid = Object.entries(FIELD_TESTS).filter(([field, test]) => test(stored[field]))
  return {
    ...defaultPreferences,
    ...Object.fromEntries(valid.map(([field]) => [field, stored[field]])),
  }
}

/** Pass only what changed: the rest stays as stored, also when it couldn't be read at the start. */
export const updatePreferences = (patch: Partial<Preferences>) =>
  inTurn(async () => {
    const preferences = {...(await loadPreferences()), ...patch}
    await writeJson(KEY, preferences)
    return preferences
  })

export const clearPreferences = () => inTurn(() => phone.store.remove(KEY))
