import {useRef} from 'react'
import {useFrames} from '../../platform/frames.ts'
import {getPixelRatio} from '../../platform/pixels.ts'

const SIDE = 360

/**
 * The load that every other scene is measured against: 10 ms of an ordinary desktop processor slowed four times.
 * Changing it changes every figure: leave it as it is.
 */
export function ReferenceScene() {
  const canvas = useRef<HTMLCanvasElement>(null)
  const ratio = getPixelRatio()
  useFrames(now => {
    const context = canvas.current?.getContext('2d')
    if (!context) return
    context.setTransform(ratio, 0, 0, ratio, 0, 0)
    context.clearRect(0, 0, SIDE, SIDE)
    for (let i = 0; i < 48; i++) {
      const turn = i + now / 500
      context.fillStyle = `hsl(${i * 6} 80% 60%)`
      context.beginPath()
      context.arc(180 + 120 * Math.cos(turn), 180 + 120 * Math.sin(turn), 24, 0, 7)
      context.fill()
      context.stroke()
    }
  })
  return (
    <canvas
      ref={canvas}
      width={SIDE * ratio}
      height={SIDE * ratio}
      style={{width: SIDE, height: SIDE}}
    />
  )
}
