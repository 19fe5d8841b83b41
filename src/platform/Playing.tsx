import {type ComponentProps, useLayoutEffect, useRef} from 'react'
import {type Move, playMoves} from './flights.ts'
import {Box, useRefs} from './views.tsx'

/** A box that plays its `moves` once, as soon as it is shown and has some. */
export function Playing({moves, ref, ...props}: ComponentProps<typeof Box> & {moves?: Move[]}) {
  const element = useRef<HTMLDivElement>(null)
  // biome-ignore lint/correctness/useExhaustiveDependencies: moves that have begun don't change any more
  useLayoutEffect(() => {
    if (moves) return playMoves(element.current!, moves)
  }, [moves !== undefined])
  return <Box {...props} ref={useRefs(ref, element)} />
}
