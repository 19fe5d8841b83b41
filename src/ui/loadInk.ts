import type {Tone} from '../theme/theme.ts'
import {INK_KINDS, type InkKind} from './inkKinds.ts'
import {inkSlices} from './inkSlices.ts'

/** Kept here so that the browser doesn't drop them. */
const pictures = new Map<Tone, HTMLImageElement[]>()

/** The paths of all pieces of all boxes. */
export const inkPictures = (tone: Tone) =>
  (Object.keys(INK_KINDS) as InkKind[])
    .flatMap(kind => {
      const {w, h, fill} = INK_KINDS[kind]
      const size = {width: w, height: h}
      return [
        ...inkSlices(kind, tone, 'line', size),
        ...(fill ? inkSlices(kind, tone, 'fill', size) : []),
      ]
    })
    .map(slice => slice.href)

/**
 * Fetches all pictures of a tone, once, so that boxes don't appear piece by piece. All together they would block the
 * page for several frames, so each waits for a moment when the page is idle.
 */
export function loadInk(tone: Tone) {
  if (pictures.has(tone)) return
  const paths = inkPictures(tone)
  const fetched: HTMLImageElement[] = []
  pictures.set(tone, fetched)
  const fetchNext = () => {
    const src = paths.shift()
    if (!src) return
    fetched.push(Object.assign(new Image(), {fetchPriority: 'low', src}))
    requestIdleCallback(fetchNext)
  }
  requestIdleCallback(fetchNext)
}
