import {type Ref, useImperativeHandle, useRef} from 'react'
import {type SurfaceHandle, SurfaceView} from '../../../services/SurfaceView.tsx'
import {WipeDrawContext} from './WipeDrawContext.ts'

export type WipeSurfaceHandle = {draw(paint: (context: WipeDrawContext) => void): void}

type WipeSurfaceProps = {width: number; height: number; ref: Ref<WipeSurfaceHandle>}

/** Shows what was drawn last; what the painter's groups keep is kept for as long as the view. */
export function WipeSurfaceView({width, height, ref}: WipeSurfaceProps) {
  const surface = useRef<SurfaceHandle>(null)
  useImperativeHandle(ref, () => {
    const context = new WipeDrawContext(width, height)
    return {
      draw(paint) {
        surface.current?.draw(canvas => {
          context.begin(canvas)
          paint(context)
        })
      },
    }
  }, [width, height])
  return <SurfaceView ref={surface} width={width} height={height} />
}
