import {phone} from '../platform/phone.ts'

const KEY = 'ombly:privacy-consent'

/** The day on which the user agreed to the privacy terms. Nothing, or an empty text, is no consent. */
export const loadPrivacyConsent = async () => (await phone.store.get(KEY)) ?? undefined
export const savePrivacyConsent = (dateKey: string) => phone.store.set(KEY, dateKey)
export const clearPrivacyConsent = () => phone.store.remove(KEY)
