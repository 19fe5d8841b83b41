import {useEffect, useRef} from 'react'
import type {StoreApi} from 'zustand'
import {useSkin} from '../../../ui/skin.ts'
import {colors} from '../../../ui/theme.ts'
import {type PaintedHandle, PaintedView} from '../PaintedView.tsx'
import type {Burst} from './makeBurst.ts'

type BurstStore = Pick<StoreApi<{bursts: readonly Burst[]}>, 'getState' | 'subscribe'>

/** What is left of popped bubbles, all over the play area. Nothing renders for it. */
export function Bursts({store}: {store: BurstStore}) {
  const ink = useSkin()(colors.ink)
  const view = useRef<PaintedHandle<'bursts'>>(null)
  useEffect(() => {
    let known: readonly Burst[] = []
    const tell = ({bursts}: {bursts: readonly Burst[]}) => {
      if (bursts === known) return
      const born = bursts.filter(burst => !known.includes(burst))
      known = bursts
      view.current?.tell({ink, born, ids: bursts.map(({id}) => id)})
    }
    tell(store.getState())
    return store.subscribe(tell)
  }, [store, ink])
  return <PaintedView subject="bursts" ref={view} />
}
