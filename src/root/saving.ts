/** Saves that the user waits for. */
import {root, type ScreenName} from './state.ts'

const busy = new Set<ScreenName>()

/** What this screen shows is being saved. What was begun on another one holds nobody up here. */
export const isSaving = () => busy.has(root.getState().screen)

/** One at a time: the second tap of a hurried finger does nothing. */
export async function saveAlone(task: () => Promise<void>) {
  const {screen} = root.getState()
  if (isSaving()) return
  busy.add(screen)
  try {
    await task()
  } finally {
    busy.delete(screen)
  }
}
