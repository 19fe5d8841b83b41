/** The clock and the frames that everything animated runs on. Tests put their own in. */
export const time = {
  now: (): number => performance.now(),
  frame: (run: () => void): void => {
    requestAnimationFrame(run)
  },
}

export const getTimeZone = () => Intl.DateTimeFormat().resolvedOptions().timeZone
