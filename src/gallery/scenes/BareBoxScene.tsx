import {useRef} from 'react'
import {useFrames} from '../../platform/frames.ts'

/** A box that moves on an empty page, to see what a frame costs the browser itself. */
export function BareBoxScene() {
  const box = useRef<HTMLDivElement>(null)
  useFrames(now => {
    box.current!.style.transform = `translate(${100 + 100 * Math.sin(now / 250)}px,100px)`
  })
  return (
    <div
      ref={box}
      style={{width: 80, height: 80, backgroundColor: 'teal', willChange: 'transform'}}
    />
  )
}
