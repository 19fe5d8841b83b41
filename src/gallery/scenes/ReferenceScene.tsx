import {useRef} from 'react'
import {useFrames} from '../../platform/frames.ts'
import {getPixelRatio} from '../../platform/pixels.ts'

const SIDE = 360
const BOXES = Array.from({length: 48}, (_, i) => i)

/**
 * The load that everything else is measured against: as in any toy, words and boxes move and change, and something is
 * drawn. A frame of it counts as 10 ms. Leave it as it is: any change would change all other figures.
 */
export function ReferenceScene() {
  const canvas = useRef<HTMLCanvasElement>(null)
  const page = useRef<HTMLDivElement>(null)
  const ratio = getPixelRatio()
  useFrames(now => {
    for (const [i, box] of [...page.current!.children].entries()) {
      const turn = i + now / 500
      const {style} = box as HTMLElement
      style.transform = `translate(${150 + 150 * Math.cos(turn)}px, ${150 + 150 * Math.sin(turn)}px)`
      if (i % 4) continue
      style.width = `${50 + 10 * Math.sin(turn)}px`
      box.textContent = `${Math.round(now / 10 + i)}`
    }
    const context = canvas.current?.getContext('2d')
    if (!context) return
    context.setTransform(ratio, 0, 0, ratio, 0, 0)
    context.clearRect(0, 0, SIDE, SIDE)
    for (let i = 0; i < 20; i++) {
      const turn = i + now / 500
      context.fillStyle = `hsl(${i * 18} 80% 60%)`
      context.beginPath()
      context.arc(180 + 120 * Math.cos(turn), 180 + 120 * Math.sin(turn), 24, 0, 7)
      context.fill()
      context.stroke()
    }
  })
  return (
    <>
      <canvas
        ref={canvas}
        width={SIDE * ratio}
        height={SIDE * ratio}
        style={{width: SIDE, height: SIDE}}
      />
      <div ref={page} style={{position: 'absolute', inset: 0}}>
        {BOXES.map(i => (
          <div
            key={i}
            style={{
              position: 'absolute',
              width: 50,
              border: '2px solid',
              borderRadius: 8,
              backgroundColor: 'gold',
              willChange: i % 2 ? 'transform' : undefined,
            }}
          >
            {i}
          </div>
        ))}
      </div>
    </>
  )
}
