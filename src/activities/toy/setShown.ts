import type {StoreApi} from 'zustand'

/** For what is worked out in every frame: views hear of it only when a value is another. */
export function setShown<View extends object>(store: StoreApi<View>, now: View) {
  const shown = store.getState()
  const names = Object.keys(now) as (keyof View)[]
  if (names.some(name => shown[name] !== now[name])) store.setState(now)
}
