/** How views follow the toy: they are drawn once, and then moved by hand in every frame. */
import {useLayoutEffect, useState} from 'react'
import {createStore, useStore} from 'zustand'
import {useCues} from '../toy/Cues.ts'
import type {TearRound} from './round.ts'
import type {TearEngine} from './TearEngine.ts'

/** Calls `paint` whenever the toy looks different, and before what has been rendered is seen. */
export function usePaint(toy: TearEngine, paint: (G: TearRound, now: number) => void) {
  useCues(toy.drawn, now => paint(toy.G!, now))
  useLayoutEffect(() => {
    if (toy.G) paint(toy.G, toy.now)
  })
}

/** A value of the round that changes seldom. The view renders again in the frame in which it does. */
export function useToy<T>(toy: TearEngine, read: (G: TearRound, now: number) => T) {
  const [store] = useState(() => createStore(() => ({value: read(toy.G!, toy.now)})))
  useCues(toy.drawn, now => {
    const value = read(toy.G!, now)
    if (!isSame(value, store.getState().value)) store.setState({value})
  })
  return useStore(store).value
}

/** Lists are the same when they hold the same. */
const isSame = (a: unknown, b: unknown) =>
  Array.isArray(a) && Array.isArray(b)
    ? a.length === b.length && a.every((item, i) => item === b[i])
    : a === b
