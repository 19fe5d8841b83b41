/** The dialogs and sheets that may lie over any screen, the uppermost last. */
export function Sheets() {
  return null
}
