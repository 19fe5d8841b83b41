/** The back button: the uppermost open sheet takes it first, then the app. */
import {phone} from './phone.ts'

const sheets: (() => void)[] = []
let app = () => false
let appLeaves = false
phone.onBack(() => {
  const close = sheets.at(-1)
  if (!close) return app()
  close()
  return true
})

/** False leaves the app. */
export const onBack = (handler: () => boolean) => {
  app = handler
}

/** Whether the app would leave now, were it asked. */
export function setBackLeaves(leaves: boolean) {
  appLeaves = leaves
  tellPhone()
}

/** Returns the call that takes it away again. */
export function addSheet(close: () => void) {
  sheets.push(close)
  tellPhone()
  return () => {
    sheets.splice(sheets.indexOf(close), 1)
    tellPhone()
  }
}

const tellPhone = () => phone.backLeaves(appLeaves && !sheets.length)
