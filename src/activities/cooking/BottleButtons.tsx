import {useStore} from 'zustand'
import {useLang} from '../../copy/useCopy.ts'
import {Touchable} from '../../platform/views.tsx'
import type {Size} from '../../services/points.ts'
import type {Swipe} from '../toy/swipe.ts'
import type {KitchenEngine} from './KitchenEngine.ts'
import {seasonWay} from './nextWay.ts'
import {getKitchenSeasonCopy} from './seasonCopy.ts'
import {kitchenLayout} from './world.ts'

type BottleButtonsProps = {kitchen: KitchenEngine; size: Size; swipe: Swipe}

/** Buttons for the bottles, for players who can't carry them over the wok. Fingers reach the real ones below. */
export function BottleButtons({kitchen, size, swipe}: BottleButtonsProps) {
  const {labels} = getKitchenSeasonCopy(useLang())
  const seasons = useStore(kitchen.view, ({next}) => !['pull', 'burnt', 'next'].includes(next))
  const {K, ox, oy} = kitchenLayout(size.width, size.height)
  if (!seasons) return null
  return kitchen.meal.wok.season.rack.map(bottle => {
    const {id, w, h} = bottle.cfg
    const {x, y} = bottle.home
    return (
      <Touchable
        untouchable
        key={id}
        accessibilityLabel={labels[id]}
        onPress={() => swipe(kitchen, seasonWay(bottle))}
        style={{
          position: 'absolute',
          left: ox + K * (x - w / 2),
          top: oy + K * (y - h / 2),
          width: K * w,
          height: K * h,
        }}
      />
    )
  })
}
