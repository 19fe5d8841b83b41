import type {StoreApi} from 'zustand'
import type {Source, Val} from '../../platform/values.ts'

/** A store as those have it who only show what is in it. */
export type Look<State> = Omit<StoreApi<State>, 'setState'>

/** A part as all others have it: they read it, listen to it and call it, but only its own methods change it. */
export type Seen<Part> = {
  readonly [Name in keyof Part]: Part[Name] extends Val
    ? Source
    : Part[Name] extends StoreApi<infer State>
      ? Look<State>
      : Part[Name]
}
