// What the kitchen's pictures share: their sizes come from the game, which places them.
import {KITCHEN_ART, type KitchenArtId} from '../../../src/activities/cooking/kitchenArt.ts'
import {Art, type Options} from '../kit/index.ts'

/** A picture drawn around the point by which the game places it. */
export const anchored = (id: KitchenArtId, draw: (a: Art) => void, o: Options = {}) => {
  const {x, y, w, h} = KITCHEN_ART[id]
  const a = new Art(w, h, {off: 1.2, ...o})
  return a.at({x: -x, y: -y}, () => draw(a))
}

/** A picture drawn from its top left corner. */
export const framed = (id: KitchenArtId, draw: (a: Art) => void, o: Options = {}) => {
  const {w, h} = KITCHEN_ART[id]
  const a = new Art(w, h, {off: 1.4, ...o})
  draw(a)
  return a
}
