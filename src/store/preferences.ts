import {LANGS, type LanguagePref} from '../copy/language.ts'
import {SETTING_KEYS} from '../services/clearing.ts'
import {createRecord} from '../services/createRecord.ts'
import {isRecord} from '../services/json.ts'
import {storeRecord} from '../services/unsaved.ts'
import {type FieldTest, isFlag, isOneOf, isText} from './fieldTests.ts'

/** What the user can choose in the settings. */
export type Choices = {
  /** 'boy' chooses partner mode. */
  homeMode: 'girl' | 'boy'
  language: LanguagePref
  sound: boolean
  haptics: boolean
  /** Whether drafts wait in the cooldown box. Otherwise they become mood notes. */
  cooldownEnabled: boolean
  unlimitedPlay: boolean
}

export type Preferences = Choices & {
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
  language: isOneOf<LanguagePref>('system', 'zhHant', ...LANGS),
  sound: isFlag,
  haptics: isFlag,
  cooldownEnabled: isFlag,
  unlimitedPlay: isFlag,
  reviewAskedVersion: isText,
  whatsNewSeen: isText,
}

/** A field that is missing or holds nonsense takes its default, the others stay. */
function read(stored: unknown): Preferences {
  if (!isRecord(stored)) return defaultPreferences
  const valid = Object.entries(FIELD_TESTS).filter(([field, test]) => test(stored[field]))
  return {
    ...defaultPreferences,
    ...Object.fromEntries(valid.map(([field]) => [field, stored[field]])),
  }
}

const store = createRecord(SETTING_KEYS.preferences, read)
export const loadPreferences = store.load
export const clearPreferences = store.clear

/** Pass only what changed: the rest stays as stored, even if it couldn't be read at the start. */
export const updatePreferences = (patch: Partial<Preferences>) =>
  storeRecord(`preferences ${Object.keys(patch)}`, () =>
    store.change(preferences => ({...preferences, ...patch})),
  )

/** Returns the settings under the names that they have in the root state. */
export const toSettings = (preferences: Preferences) => ({
  langPreference: preferences.language,
  boyModeChosen: preferences.homeMode === 'boy',
  soundOn: preferences.sound,
  hapticsOn: preferences.haptics,
  cooldownEnabled: preferences.cooldownEnabled,
  unlimitedOn: preferences.unlimitedPlay,
  reviewAskedVersion: preferences.reviewAskedVersion,
})

export type Settings = ReturnType<typeof toSettings>
