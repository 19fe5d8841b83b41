import {INK_KINDS, type InkKind} from './inkKinds.ts'
import {inkSlices} from './inkSlices.ts'
import type {Tone} from './theme.ts'

/** Held on to, so that the browser doesn't drop them. */
const pictures = new Map<Tone, HTMLImageElement[]>()

/** Fetches all pictures of a tone, once: no box shall put itself together before one's eyes. */
export function loadInk(tone: Tone) {
  if (pictures.has(tone)) return
  const kinds = Object.keys(INK_KINDS) as InkKind[]
  const paths = kinds.flatMap(kind => {
    const {w, h, fill} = INK_KINDS[kind]
    const size = {width: w, height: h}
    return [
      ...inkSlices(kind, tone, 'line', size),
      ...(fill ? inkSlices(kind, tone, 'fill', size) : []),
    ].map(slice => slice.href)
  })
  pictures.set(
    tone,
    paths.map(src => Object.assign(new Image(), {fetchPriority: 'low', src})),
  )
}
