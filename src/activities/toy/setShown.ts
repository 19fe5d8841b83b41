import type {StoreApi} from 'zustand'

/**
 * For values that are worked out in every frame: it changes the store, and so renders views, only when one of them is
 * different.
 */
export function setShown<View extends object>(store: StoreApi<View>, now: View) {
  const shown = store.getState()
  const names = Object.keys(now) as (keyof View)[]
  if (names.some(name => shown[name] !== now[name])) store.setState(now)
}
