/**
 * For one of several that share a frame, or a word from the phone: when it fails, the others go on, and the failure is
 * told as any crash is. Returns whether it went well. What fails in a frame is to be dropped, or it fails in each.
 */
export function runAlone(run: () => void) {
  try {
    run()
    return true
  } catch (error) {
    queueMicrotask(() => {
      throw error
    })
    return false
  }
}
