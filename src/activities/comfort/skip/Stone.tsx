import {useLayoutEffect, useRef} from 'react'
import {useStore} from 'zustand'
import {Box} from '../../../platform/views.tsx'
import {lerp} from '../../../services/numbers.ts'
import type {SkipToy} from './makeSkip.ts'
import {STONE, StoneLook} from './StoneLook.tsx'

const LIFT = 10
const HELD_TILT = -0.1
/** A thrown stone takes this long, in ms, to shrink from its size in the hand to its size on the lake. */
const LEAVES_MS = 130
/** The smallest readable size of the word. Smaller than that, it is hidden. */
const LEAST_WORD = 6

/** The stone, in the hand and in flight. It moves in the same frame as in the engine. */
export function Stone({toy}: {toy: SkipToy}) {
  const {engine} = toy
  const word = useStore(toy.view, view => view.word)
  const stone = useRef<HTMLDivElement>(null)
  const shadow = useRef<HTMLDivElement>(null)
  const letters = useRef<HTMLDivElement>(null)
  useLayoutEffect(() => {
    const put = (x: number, y: number, turn: number, across: number, down: number) => {
      stone.current!.style.transform = `translate(${x - STONE.width / 2}px,${y - STONE.height / 2 - LIFT}px) rotate(${turn}rad) scale(${across},${down})`
    }
    toy.paint = now => {
      const {phase, held, stone: flying} = engine
      const isHeld = phase === 'ready' || phase === 'aim'
      stone.current!.style.visibility = isHeld || phase === 'fly' ? 'visible' : 'hidden'
      shadow.current!.style.visibility = phase === 'fly' ? 'visible' : 'hidden'
      if (isHeld) {
        letters.current!.style.visibility = 'inherit'
        put(held.x, held.y, HELD_TILT, 1, 1)
      }
      if (phase !== 'fly' || !flying) return
      const {x, y, z, spin} = flying
      const {sx, sy, s} = engine.proj(x, y, z)
      const ground = engine.proj(x, 0, z)
      const scale = (0.34 * s) / STONE.width
      const out = Math.min(1, (now - flying.at) / LEAVES_MS)
      letters.current!.style.visibility = 22 * scale < LEAST_WORD ? 'hidden' : 'inherit'
      put(
        lerp(held.x, sx, out),
        lerp(held.y, sy, out),
        lerp(HELD_TILT, Math.sin(spin) * 0.08, out),
        lerp(1, scale, out),
        lerp(1, 0.8 * scale, out),
      )
      shadow.current!.style.transform = `translate(${ground.sx - 50}px,${ground.sy - 10}px) scale(${0.0032 * s},${0.003 * s})`
    }
    toy.draw()
  }, [toy, engine])
  const moving = {position: 'absolute', left: 0, top: 0, willChange: 'transform'} as const
  return (
    <>
      <Box
        hidden
        untouchable
        ref={shadow}
        style={{
          ...moving,
          width: 100,
          height: 20,
          borderRadius: '50%',
          backgroundColor: 'rgba(30, 60, 80, 0.18)',
        }}
      />
      <Box testId="stone" untouchable ref={stone} style={moving}>
        <StoneLook word={word} wordRef={letters} />
      </Box>
    </>
  )
}
