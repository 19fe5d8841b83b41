import type {StoreApi} from 'zustand'

/** What a part shows of itself. Everybody may read it; it alone changes it. */
export type Look<State> = Omit<StoreApi<State>, 'setState'>
