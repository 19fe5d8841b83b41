/** Saves that the user waits for. */
import {root, type ScreenName} from './state.ts'

const busy = new Set<ScreenName>()

/** Whether a save that was begun on this screen is running. Saves from other screens don't count. */
export const isSaving = () => busy.has(root.getState().screen)

/** Runs one save at a time, so that a second, hurried tap does nothing. */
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
