import {use} from 'react'

export type Toys = typeof import('./activityComponents.tsx')['ACTIVITY_COMPONENTS']

let toys: Toys | undefined
let loading: Promise<Toys> | undefined

/** They are half of the app's code. Home doesn't wait for it. */
export function loadToys() {
  loading ??= import('./activityComponents.tsx').then(({ACTIVITY_COMPONENTS}) => {
    toys = ACTIVITY_COMPONENTS
    return toys
  })
  return loading
}

/** Suspends who is quicker than the loading. */
export const useToys = () => toys ?? use(loadToys())
