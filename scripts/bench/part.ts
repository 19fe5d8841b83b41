import type {Browser} from 'playwright-core'

/** Where the app and the gallery are served. */
export type Places = {browser: Browser; home: string; gallery: string}

/** What something costs a slow phone, in ms, and how many frames it draws in a second. */
export type Cost = {name: string; ms: number; frames?: number}

/** Measures one thing after the other. */
export type Part = (places: Places, isWanted: (name: string) => boolean) => AsyncGenerator<Cost>
