import type {KitchenEngine} from '../../activities/cooking/KitchenEngine.ts'
import {WOK} from '../../activities/cooking/world.ts'
import {BusyKitchen, tossOn} from './BusyKitchen.tsx'

/** Chilli is poured over a full wok while it is tossed. */
function pour(kitchen: KitchenEngine, now: number) {
  const {season} = kitchen.meal.wok
  const chilli = season.rack.find(({cfg}) => cfg.id === 'spicy')!
  if (!season.grab) season.startGrab(chilli, {x: WOK.x - 40, y: WOK.y - 60, time: now})
  tossOn(kitchen)
}

export const ChilliScene = () => <BusyKitchen poured play={pour} />
