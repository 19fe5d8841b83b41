import {BusyToy, type Play, touch} from './BusyToy.tsx'

/** A finger keeps up a storm over a full heap. Nothing rips in it. */
const blow: Play = (toy, G, now) => {
  const {heap} = G
  if (!G.wind) {
    for (const L of G.sides.flatMap(({labels}) => labels)) {
      L.detached = true
      if (L.kind === 'wrap' || heap.full()) continue
      const x = 60 + 246 * Math.random()
      heap.toss(L, {x, y: 300, a: 0, flip: 0, vx: 0, vy: 0, va: 0}, now / 1000)
    }
    heap.start()
    G.wind = heap
  }
  heap.ripAt = now / 1000
  const turn = now / 110
  touch(toy, 1, {x: 183 + 70 * Math.cos(turn), y: 460 + 40 * Math.sin(turn)}, now)
}

export const StormScene = () => <BusyToy play={blow} />
