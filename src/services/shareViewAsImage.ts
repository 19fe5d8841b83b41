import {captureView} from '../platform/capture.ts'
import {phone} from '../platform/phone.ts'
import {hantIfActive} from '../text/hant.ts'
import {findPosterCut} from '../text/posterCuts.ts'
import type {Size} from './points.ts'

/** Some apps read the picture only after the share sheet has closed. */
const KEPT_MS = 2000

/**
 * Opens the share sheet with a picture of a `Poster` on the page, or with `text` if no picture can be made. The picture
 * uses small fonts, which have only the letters that `scripts/posterLetters.ts` names. Settles when the user is back,
 * and fails only when the sheet does. Someone who has left the screen meanwhile sees no sheet.
 */
export async function shareViewAsImage(view: HTMLElement | null, text: string, size: Size) {
  const picture = await keepPicture(view, size).catch(() => undefined)
  if (view && !view.isConnected) {
    if (picture) phone.dropPicture(picture)
  } else if (picture === undefined) await phone.shareText(hantIfActive(text))
  else await sharePicture(picture)
}

async function sharePicture(picture: string) {
  const dropWhenBack = keepUntilBack(picture)
  try {
    await phone.sharePicture(picture)
  } finally {
    dropWhenBack()
  }
}

async function keepPicture(view: HTMLElement | null, size: Size) {
  if (!view) throw new Error('No view')
  return phone.keepPicture(await captureView(view, size, findPosterCut))
}

/** Returns a function to call once the sheet has closed. While the user is in another app, it may read the picture. */
function keepUntilBack(picture: string) {
  let timer: ReturnType<typeof setTimeout> | undefined
  let closed = false
  let active = true
  const endListening = phone.on('state', state => {
    active = state === 'active'
    wait()
  })
  function wait() {
    clearTimeout(timer)
    if (closed && active) timer = setTimeout(drop, KEPT_MS)
  }
  function drop() {
    endListening()
    phone.dropPicture(picture)
  }
  return () => {
    closed = true
    wait()
  }
}
