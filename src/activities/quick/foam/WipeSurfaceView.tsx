import {type Ref, useEffect, useImperativeHandle, useRef} from 'react'
import {useLatest} from '../../../platform/latest.ts'
import {getPaintScale} from '../../../services/drawing.ts'
import {WipeDrawContext} from './WipeDrawContext.ts'

export type WipeSurfaceHandle = {draw(paint: (context: WipeDrawContext) => void): void}

type WipeSurfaceProps = {
  width: number
  height: number
  /** The phone has taken the picture from an app out of sight: another view must begin anew. */
  onLost: () => void
  ref: Ref<WipeSurfaceHandle>
}

/** Keeps what was drawn, so that each draw only adds to it. */
export function WipeSurfaceView({width, height, onLost, ref}: WipeSurfaceProps) {
  const canvas = useRef<HTMLCanvasElement>(null)
  const lost = useLatest(onLost)
  const scale = getPaintScale()
  useImperativeHandle(ref, () => {
    const plain = canvas.current!.getContext('2d')!
    plain.reset()
    plain.scale(scale, scale)
    const context = new WipeDrawContext(plain)
    return {draw: paint => paint(context)}
  }, [scale])
  useEffect(() => {
    const element = canvas.current!
    const restored = () => lost.current()
    element.addEventListener('contextrestored', restored)
    return () => element.removeEventListener('contextrestored', restored)
  }, [lost])
  return (
    <canvas
      ref={canvas}
      width={Math.ceil(width * scale)}
      height={Math.ceil(height * scale)}
      style={{position: 'absolute', top: 0, left: 0, width, height}}
    />
  )
}
