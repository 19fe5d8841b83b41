import {expect, test} from 'vitest'
import {hammerPose, hammerSideFor} from './hammerPose.ts'

test.each([
  [100, 400, {side: 1, x: 231.62, y: 381.97, maxLift: 95}],
  [200, 300, {side: -1, x: 68.38, y: 281.97, maxLift: 83}],
  [200, 150, {side: -1, maxLift: 24}],
])('a press at %i, %i raises a hammer that stays on the stage', (x, y, pose) => {
  const found = hammerPose({x, y, side: hammerSideFor(x, 367)}, 367)
  for (const [name, value] of Object.entries(pose))
    expect(found[name as keyof typeof found]).toBeCloseTo(value, 1)
})
