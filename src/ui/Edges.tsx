import {Box} from '../platform/views.tsx'
import {toneOf, useSkin} from '../theme/skin.ts'
import {edgeFade, PAPER_WASH} from './styles.ts'

const STRIP = {position: 'absolute', left: 0, right: 0} as const

/** Fades out what scrolls past the edges of a page. `wash` has the colours behind the page, if it isn't plain paper. */
export function Edges({wash}: {wash?: readonly string[]}) {
  const paper = PAPER_WASH[toneOf(useSkin())]
  const colors = wash ?? paper
  return (
    <>
      <Box
        hidden
        untouchable
        style={{...STRIP, top: 0, height: 14, ...edgeFade(colors[0]!, 'down')}}
      />
      <Box
        hidden
        untouchable
        style={{...STRIP, bottom: 0, height: 18, ...edgeFade(colors.at(-1)!, 'up')}}
      />
    </>
  )
}
