import {expect, test} from 'vitest'
import {distance, dot, minus, type Point} from '../../../services/points.ts'
import {TURN} from '../body/ball.ts'
import {TearEngine} from '../TearEngine.ts'
import {tailPaths} from './ringPaths.ts'

const strokesOf = (path: string): Point[][] =>
  path
    .split('M')
    .slice(1)
    .map(stroke =>
      stroke.split('L').map(point => {
        const [x, y] = point.split(' ').map(Number)
        return {x: x!, y: y!}
      }),
    )

test('the stripes of a tape’s loose end run side by side and never double back, wherever it is pulled', () => {
  const words = Array.from({length: 11}, (_, i) => `Word ${i}`)
  const pools = {sticker: words, clear: words, strong: words, wrap: words, film: words}
  const toy = new TearEngine({...pools, velcro: words})
  toy.setStage(366, 520)
  let tails = 0
  for (let round = 0; round < 60; round++) {
    toy.newRound()
    const {topRing, body} = toy.round!
    for (let angle = 0; topRing && angle < TURN; angle += 0.3) {
      const pull = {x: 190 * Math.cos(angle), y: 190 * Math.sin(angle)}
      const tail = tailPaths(topRing, body, pull, 1, true)
      if (!tail?.marks) continue
      tails++
      const [band] = strokesOf(tail.band)
      const way = minus(band![1]!, band![0]!)
      for (const stripe of strokesOf(tail.marks)) {
        expect(distance(stripe[0]!, band![0]!)).toBeGreaterThan(5)
        if (stripe.length === 3)
          expect(dot(minus(stripe[1]!, stripe[0]!), way)).toBeGreaterThanOrEqual(0)
      }
    }
  }
  expect(tails).toBeGreaterThan(50)
})
