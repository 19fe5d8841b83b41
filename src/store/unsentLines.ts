/** Lines that were written for a game, but not yet sent into it when the app was put away. */
import {createRecord} from '../services/createRecord.ts'
import {readList} from '../services/describeRecord.ts'
import {isText} from './fieldTests.ts'

const store = createRecord('ombly:lines-in-progress', readList(isText))
export const loadUnsentLines = store.load

/** Replaces the `known` lines by `lines`. Other stored lines stay. */
export const saveUnsentLines = (lines: readonly string[], known: readonly string[]) =>
  store.change(stored => {
    const unseen = stored.filter(line => !known.includes(line) && !lines.includes(line))
    return lines.length || unseen.length < stored.length ? [...unseen, ...lines] : stored
  })
