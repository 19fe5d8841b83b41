import {useStore} from 'zustand'
import type {Size} from '../../services/points.ts'
import {PullCue} from '../toy/PullCue.tsx'
import type {KitchenEngine} from './KitchenEngine.ts'
import {kitchenLayout, WOK} from './world.ts'

/** Shows where to pull: first over the board, later over the wok. */
export function PullCues({kitchen, size: {width, height}}: {kitchen: KitchenEngine; size: Size}) {
  const hint = useStore(kitchen.view, view => view.hint)
  const {K, ox, oy} = kitchenLayout(width, height)
  if (hint === 'pull') return <PullCue at={{x: width / 2, y0: 0.44 * height, y1: 0.62 * height}} />
  if (hint !== 'next') return
  const [y0, y1] = [WOK.y - WOK.ry + 16, WOK.y + WOK.ry - 10]
  return <PullCue at={{x: ox + WOK.x * K, y0: oy + y0 * K, y1: oy + y1 * K}} trail="#FFFCF4" />
}
