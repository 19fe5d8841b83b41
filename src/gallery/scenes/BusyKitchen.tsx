/*
 * Prepares a cooking game by playing it with simulated fingers and simulated time, then hands it
 * to real frames. The setup opens the kitchen, chops, and if asked empties the board into the wok,
 * all during the first render. After that `play` gets the same kitchen in each frame.
 */
import {useEffect, useState} from 'react'
import {fitVegText} from '../../activities/cooking/fitVegText.ts'
import {KitchenEngine} from '../../activities/cooking/KitchenEngine.ts'
import {KitchenStage} from '../../activities/cooking/KitchenStage.tsx'
import {BOARD, HANDLE} from '../../activities/cooking/world.ts'
import {runFrames} from '../../platform/frames.ts'
import {Box} from '../../platform/views.tsx'

const SIZE = {width: 376, height: 600}
const PAPER = ['#FFF', '#EEE'] as const
const FRAME = 1000 / 60

/** Makes a kitchen with vegetables chopped into as many pieces as there can be. With `poured`, they are in the wok. */
function makeKitchen(poured: boolean) {
  const kitchen = new KitchenEngine({
    takeLines: kinds => kinds.map(() => ({text: 'Sure. Fine.', mine: false})),
    fit: ({text}, kind) => fitVegText(text, kind),
  })
  // The simulated clock starts five minutes back, so that it is still behind the real one when the
  // setup ends. Chopping takes about 40 seconds of it, and each pour a little over 2 more.
  let now = performance.now() - 300_000
  const pass = (ms: number) => {
    // Advances in whole frames, so 60 ms becomes 4 frames, or about 67 ms.
    for (const end = now + ms; now < end; now += FRAME) kitchen.frame(now)
  }
  const drag = (x0: number, y0: number, x1: number, y1: number) => {
    kitchen.down({x: x0, y: y0, time: now})
    pass(60)
    kitchen.move({x: x1, y: y1, time: now})
    kitchen.up({x: x1, y: y1, time: now})
    pass(160)
  }
  kitchen.open(now)
  kitchen.goKitchen()
  pass(3000)
  // Odd turns cut across the whole board, even ones from top to bottom. The steps of 37 and 53,
  // wrapped at the board's size, spread the cuts.
  for (let i = 0; i < 160; i++) {
    const [x, y] = [BOARD.x + ((i * 37) % BOARD.w), BOARD.y + ((i * 53) % BOARD.h)]
    if (i % 2) drag(BOARD.x, y, BOARD.x + BOARD.w, y)
    else drag(x, BOARD.y, x, BOARD.y + BOARD.h)
  }
  // One pull at the handle need not empty the board, so it is repeated until no piece is left.
  while (poured && kitchen.meal.board.pieces.length) {
    drag(HANDLE.x + 30, HANDLE.y + 10, HANDLE.x + 30, HANDLE.y + 110)
    pass(2000)
  }
  return kitchen
}

/** A full kitchen, which `play` keeps busy. It is called in every frame. */
export function BusyKitchen({
  poured = false,
  play,
}: {
  poured?: boolean
  play: (kitchen: KitchenEngine, now: number) => void
}) {
  const [kitchen] = useState(() => makeKitchen(poured))
  // `play` should be a function that stays the same between renders, as a new one restarts the
  // loop.
  useEffect(() => runFrames(now => play(kitchen, now)), [kitchen, play])
  return (
    <Box style={{margin: 18, ...SIZE, overflow: 'hidden'}}>
      <KitchenStage kitchen={kitchen} size={SIZE} paper={PAPER} open />
    </Box>
  )
}

/** Tosses the wok whenever that is possible. */
export function tossOn({meal: {wok}}: KitchenEngine) {
  if (wok.canToss) wok.toss()
}
