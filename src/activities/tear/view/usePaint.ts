/** How views follow the toy: they are drawn once, and then moved by hand in every frame. */
import {useLayoutEffect, useRef, useState} from 'react'
import {createStore, useStore} from 'zustand'
import {isSameList} from '../../../services/lists.ts'
import {useCues} from '../../toy/Cues.ts'
import type {TearEngine} from '../TearEngine.ts'
import type {TearRound} from '../TearRound.ts'

/**
 * Calls `paint` whenever the toy looks different, and before what has been rendered is seen. With `basis`, a list of all
 * that the picture depends on, only when that has changed: most of the toy rests while a label is peeled.
 */
export function usePaint(
  toy: TearEngine,
  paint: (round: TearRound, now: number) => void,
  basis?: (round: TearRound) => readonly unknown[],
) {
  const painted = useRef<readonly unknown[]>(undefined)
  const update = (now: number) => {
    const round = toy.round!
    const next = basis?.(round)
    if (next && isSame(next, painted.current)) return
    painted.current = next
    paint(round, now)
  }
  useCues(toy.drawn, update)
  useLayoutEffect(() => {
    if (toy.round) update(toy.now)
  })
}

/** The basis of what sticks to the toy and moves only with it. */
export const asTurned = ({body: {yaw, pitch, side}}: TearRound) => [yaw, pitch, side]

/** A value of the round that changes seldom. The view renders again in the frame in which it does. */
export function useToy<T>(toy: TearEngine, read: (round: TearRound, now: number) => T) {
  const [store] = useState(() => createStore(() => ({value: read(toy.round!, toy.now)})))
  useCues(toy.drawn, now => {
    const value = read(toy.round!, now)
    if (!isSame(value, store.getState().value)) store.setState({value})
  })
  return useStore(store).value
}

/** Lists are the same when they hold the same. */
const isSame = (a: unknown, b: unknown) =>
  Array.isArray(a) && Array.isArray(b) ? isSameList(a, b) : a === b
