/** The back button: the uppermost open sheet takes it first, then the app. */
import {phone} from './phone.ts'

const sheets: (() => void)[] = []
let app = () => false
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

/** Returns the call that takes it away again. */
export function addSheet(close: () => void) {
  sheets.push(close)
  return () => void sheets.splice(sheets.indexOf(close), 1)
}
