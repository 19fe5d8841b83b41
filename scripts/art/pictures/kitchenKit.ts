// What the kitchen's pictures share: their boxes are those that the game lays them out with.
import {KITCHEN_ART, type KitchenArtId} from '../../../src/activities/cooking/kitchenArt.ts'
import {Art, type Options} from '../kit/index.ts'

/** Drawn about the point that the game sets the picture down at. */
export const anchored = (id: KitchenArtId, draw: (a: Art) => void, o: Options = {}) => {
  const {x, y, w, h} = KITCHEN_ART[id]
  const a = new Art(w, h, {off: 1.2, ...o})
  return a.at({x: -x, y: -y}, () => draw(a))
}

/** Drawn from its own top left corner. */
export const framed = (id: KitchenArtId, draw: (a: Art) => void, o: Options = {}) => {
  const {w, h} = KITCHEN_ART[id]
  const a = new Art(w, h, {off: 1.4, ...o})
  draw(a)
  return a
}
