import {plus} from '../../services/points.ts'
import {BusyToy, type Play} from './BusyToy.tsx'

/** Two stickers go to and fro, and never come off. */
const peel: Play = (G, now, touch) => {
  for (const L of G.labels) if (L.kind === 'wrap') L.tearOff()
  const stickers = G.labels.filter(({kind}) => kind === 'sticker')
  for (const [id, L] of stickers.slice(0, 2).entries()) {
    const {C, n} = L.peel!
    const far = 40 + 30 * Math.sin(now / 300 + id)
    touch(id, G.placeOf(L, plus(C, n, far)))
  }
}

export const PeelScene = () => <BusyToy play={peel} />
