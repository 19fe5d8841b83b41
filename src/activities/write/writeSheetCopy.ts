/** What the write sheet says: each game that opens it has its own words. */
export type WriteSheetCopy = {
  title: string
  /** Below the title, as long as there is room for more lines. */
  sub: string
  /** Shown instead of `sub` once there is none. */
  full: string
  placeholder: string
  /** Above the saved lines. */
  bank: string
  cancel: string
  /** Sends one line. */
  go: string
  /** Sends several lines. */
  goMany: string
  add: string
  remove: string
}
