import {useState} from 'react'
import {createStore, useStore} from 'zustand'

/**
 * Things that show for a moment, the newest `most` of them: the list, and the calls that add one and take one away.
 * What is added shows in the same frame, as a store's changes do. `alone` makes the others go.
 */
export function useFleeting<T extends {id: number}>(most: number) {
  const [{store, add, drop}] = useState(() => {
    const store = createStore<readonly T[]>(() => [])
    return {
      store,
      add: (item: T, alone = false) =>
        store.setState(all => [...(alone ? [] : all), item].slice(-most), true),
      drop: (id: number) => store.setState(all => all.filter(item => item.id !== id), true),
    }
  })
  return [useStore(store), add, drop] as const
}
