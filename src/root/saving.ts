/** Saves that the user waits for. */
import {root, type ScreenName} from './state.ts'

/** A screen, or the sheet over it. */
type Place = ScreenName | 'receipt'

const busy = new Set<Place>()
const getScreen = () => root.getState().screen

/** What this place shows is being saved. What was begun on another one holds nobody up here. */
export const isSaving = (place: Place = getScreen()) => busy.has(place)

/** One at a time: the second tap of a hurried finger does nothing. */
export async function saveAlone(task: () => Promise<void>, place: Place = getScreen()) {
  if (isSaving(place)) return
  busy.add(place)
  try {
    await task()
  } finally {
    busy.delete(place)
  }
}
