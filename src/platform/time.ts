/** The clock and the frames that all animation runs on. Tests replace them. */
export const time = {
  now: (): number => performance.now(),
  frame: (run: () => void): void => {
    requestAnimationFrame(run)
  },
}

export const getTimeZone = () => Intl.DateTimeFormat().resolvedOptions().timeZone
