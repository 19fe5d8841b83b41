/*
 * Keeps a flick table in motion by giving its bodies new speed whenever they have all become slow.
 * The engine's bodies are changed directly, and the toy is woken in every frame to go on from
 * there.
 */
import {useEffect, useState} from 'react'
import {FlickTable} from '../../activities/comfort/flick/FlickTable.tsx'
import {layoutFor} from '../../activities/comfort/flick/layoutFor.ts'
import {makeFlick} from '../../activities/comfort/flick/makeFlick.ts'
import {Pieces} from '../../activities/comfort/flick/Pieces.tsx'
import {useFrames} from '../../platform/frames.ts'
import {Box} from '../../platform/views.tsx'

const [WIDTH, HEIGHT] = [376, 640]
const layout = layoutFor(WIDTH, HEIGHT)

/** Discs that never come to rest. */
export function RackScene() {
  const [toy] = useState(() => makeFlick(['nope', 'not my job', 'who cares', 'next', 'boring']))
  useFrames(() => {
    const {engine} = toy
    const bodies = [...engine.discs, engine.striker]
    // One body at 150 or faster is enough to wait.
    if (bodies.every(({vx, vy}) => Math.hypot(vx, vy) < 150))
      for (const body of bodies) {
        // Each body gets its own random direction, but the same speed of 700.
        const angle = Math.random() * 2 * Math.PI
        Object.assign(body, {vx: 700 * Math.cos(angle), vy: 700 * Math.sin(angle), out: undefined})
      }
    // Set in every frame, so the engine cannot stay in another phase.
    engine.phase = 'roll'
    toy.wake()
  })
  useEffect(() => () => toy.rest(), [toy])
  return (
    <Box style={{margin: 18, width: WIDTH, height: HEIGHT}}>
      <FlickTable {...layout} />
      <Pieces toy={toy} layout={layout} />
    </Box>
  )
}
