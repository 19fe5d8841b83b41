import {type ComponentProps, useLayoutEffect, useRef} from 'react'
import {type Move, play} from './flights.ts'
import {Box, useRefs} from './views.tsx'

/** A box that makes its moves once, as soon as it is shown and has some. It waits as they begin and stays as they end. */
export function Playing({moves, ref, ...props}: ComponentProps<typeof Box> & {moves?: Move[]}) {
  const element = useRef<HTMLDivElement>(null)
  // biome-ignore lint/correctness/useExhaustiveDependencies: what has begun is played as it was
  useLayoutEffect(() => {
    const ends = moves?.map(({frames, done, ...options}) =>
      play(element.current!, frames, {fill: 'both', ...options}, done),
    )
    return () => ends?.forEach(end => void end())
  }, [moves !== undefined])
  return <Box {...props} ref={useRefs(ref, element)} />
}
