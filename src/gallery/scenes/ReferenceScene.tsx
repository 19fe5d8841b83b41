import {useRef} from 'react'
import {useFrames} from '../../platform/frames.ts'
import {getPixelRatio} from '../../platform/screen.ts'

const SIDE = 360

/**
 * The load that every other scene is measured against: 10 ms of an ordinary desktop processor slowed four times.
 * Changing it changes every figure: leave it as it is.
 */
export function ReferenceScene() {
  const canvas = useRef<HTMLCanvasElement>(null)
  const ratio = getPixelRatio()
  useFrames(now => {
    const ink = canvas.current?.getContext('2d')
    if (!ink) return
    ink.setTransform(ratio, 0, 0, ratio, 0, 0)
    ink.clearRect(0, 0, SIDE, SIDE)
    for (let i = 0; i < 48; i++) {
      const turn = i + now / 500
      ink.fillStyle = `hsl(${i * 6} 80% 60%)`
      ink.beginPath()
      ink.arc(180 + 120 * Math.cos(turn), 180 + 120 * Math.sin(turn), 24, 0, 7)
      ink.fill()
      ink.stroke()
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
