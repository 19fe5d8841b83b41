import {expect, test} from 'vitest'
import {VEG_ART} from './kitchenArt.ts'

// A blade may cut a vegetable anywhere, and splitting and `insideDepth` only work for convex outlines.
test.each(Object.entries(VEG_ART))('%s has a convex outline within its picture', (_, veg) => {
  const way = veg.poly.filter((at, i) => `${at}` !== `${veg.poly.at(i - 1)}`)
  for (const [i, [x, y]] of way.entries()) {
    const [ax, ay] = way.at(i - 1)!
    const [bx, by] = way[(i + 1) % way.length]!
    expect((x - ax) * (by - y) - (y - ay) * (bx - x)).toBeGreaterThan(0)
    expect(Math.abs(x - veg.x - veg.w / 2)).toBeLessThan(veg.w / 2)
    expect(Math.abs(y - veg.y - veg.h / 2)).toBeLessThan(veg.h / 2)
  }
})
