/**
 * For one of several that share a frame: when it fails, the others go on, and the failure is told as any crash is.
 * Returns whether it went well; what has failed is best dropped, or it fails again sixty times a second.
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
