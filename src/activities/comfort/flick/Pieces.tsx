import {useLayoutEffect, useRef, useState} from 'react'
import {Box} from '../../../platform/views.tsx'
import {colors, withAlpha} from '../../../theme/theme.ts'
import {FILL} from '../../../ui/styles.ts'
import {DiscFace} from './DiscFace.tsx'
import {FALL_DURATION, type FlickBody, RIM, SR} from './FlickEngine.ts'
import type {FlickLayout} from './layoutFor.ts'
import type {FlickToy} from './makeFlick.ts'

/** How far a full pull moves the striker back. */
const GIVES = 14
/** In the line that shows where the shot will go. */
const DOT_SPACING = 9

/** Everything that moves on the board. Places are written straight to the elements, in the engine's own frame. */
export function Pieces({toy, layout}: {toy: FlickToy; layout: FlickLayout}) {
  const {engine} = toy
  const {k, left, top} = layout
  const [bodies] = useState(() => [...engine.discs, engine.striker])
  const elements = useRef(new Map<number, HTMLElement>())
  const way = useRef<SVGLineElement>(null)
  const string = useRef<SVGLineElement>(null)

  useLayoutEffect(() => {
    const xOf = (x: number) => left + (RIM + x) * k
    const yOf = (y: number) => top + (RIM + y) * k
    const put = (body: FlickBody, x = body.x, y = body.y, scale = 1) => {
      const {style} = elements.current.get(body.id)!
      const half = body.r * k
      style.transform = `translate(${xOf(x) - half}px,${yOf(y) - half}px) scale(${scale})`
      style.visibility = scale ? 'visible' : 'hidden'
    }
    const line = (element: SVGLineElement | null, shown: boolean, ends: number[]) => {
      if (!element) return
      element.style.visibility = shown ? 'visible' : 'hidden'
      if (!shown) return
      ;['x1', 'y1', 'x2', 'y2'].forEach((name, i) => {
        element.setAttribute(name, String(i % 2 ? yOf(ends[i]!) : xOf(ends[i]!)))
      })
    }
    toy.paint = now => {
      const {striker, aim} = engine
      const {ux, uy, power} = engine.aimVec()
      for (const disc of engine.discs) if (!disc.out) put(disc)
      if (!striker.out) put(striker, striker.x - ux * power * GIVES, striker.y - uy * power * GIVES)
      for (const body of bodies) {
        const fall = engine.falls.find(({disc}) => disc.id === body.id)
        if (fall) {
          const part = Math.min(1, (now - fall.at) / FALL_DURATION)
          const {x, y} = fall.disc
          put(body, x + (fall.px - x) * part, y + (fall.py - y) * part, 1 - 0.7 * part)
        } else if (body.striker ? striker.out : body.out) put(body, 0, 0, 0)
      }
      const ahead = (far: number) => [striker.x + ux * far, striker.y + uy * far]
      line(way.current, power > 0, [...ahead(SR + 6), ...ahead(SR + 40 + 170 * power)])
      way.current!.style.opacity = String(0.4 + 0.6 * power)
      const finger = aim && Math.hypot(aim.x - striker.x, aim.y - striker.y) * k > 4
      line(string.current, Boolean(finger), aim ? [striker.x, striker.y, aim.x, aim.y] : [])
    }
    toy.draw()
  }, [toy, engine, bodies, k, left, top])

  const common = {strokeLinecap: 'round', visibility: 'hidden'} as const
  return (
    <Box hidden untouchable style={FILL}>
      <svg width="100%" height="100%" style={{position: 'absolute'}}>
        <line ref={string} {...common} stroke={withAlpha(colors.ink, 0.35)} strokeWidth={2} />
        <line
          ref={way}
          {...common}
          stroke={colors.red}
          strokeWidth={Math.max(2.5, 3 * k)}
          strokeDasharray={`0 ${DOT_SPACING * k}`}
        />
      </svg>
      {bodies.map(body => (
        <Box
          key={body.id}
          testId={body.striker ? 'striker' : 'disc'}
          ref={element => {
            if (element) elements.current.set(body.id, element)
          }}
          style={{position: 'absolute', left: 0, top: 0, willChange: 'transform'}}
        >
          <DiscFace disc={body} size={2 * body.r * k} />
        </Box>
      ))}
    </Box>
  )
}
