import {fromLabel} from '../../activities/tear/labels.ts'
import {plus} from '../../services/points.ts'
import {BusyToy, type Play, touch} from './BusyToy.tsx'

/** Two stickers go to and fro, and never come off. */
const peel: Play = (toy, G, now) => {
  for (const L of G.labels) L.detached ||= L.kind === 'wrap'
  const stickers = G.labels.filter(({kind}) => kind === 'sticker')
  for (const [id, L] of stickers.slice(0, 2).entries()) {
    const {C, n} = L.peel!
    const far = 40 + 30 * Math.sin(now / 300 + id)
    touch(toy, id, plus(toy.middle, fromLabel(L, plus(C, n, far))), now)
  }
}

export const PeelScene = () => <BusyToy play={peel} />
