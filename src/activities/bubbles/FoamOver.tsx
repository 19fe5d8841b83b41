import {useDeferredValue} from 'react'
import {useStore} from 'zustand'
import {useSkin} from '../../theme/skin.ts'
import {colors} from '../../theme/theme.ts'
import {FoamLayer} from '../foam/FoamLayer.tsx'
import type {BubblePart} from './bubblePart.ts'

/** The foam that a beaten boss leaves behind. */
export function FoamOver({round, copy}: BubblePart) {
  const ink = useSkin()(colors.ink)
  const foam = useDeferredValue(useStore(round.store, state => state.foam))
  return (
    foam && (
      <FoamLayer
        key={foam.id}
        foam={foam}
        ink={ink}
        label={copy.wipeLabel}
        onCue={(cue, buzz) => round.wipe(cue, buzz)}
        onTouch={down => round.touchFoam(down)}
        onGone={() => round.dropFoam()}
      />
    )
  )
}
