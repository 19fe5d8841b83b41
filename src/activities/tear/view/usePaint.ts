/** How views follow the toy: they are rendered once, and then their elements are changed directly in every frame. */
import {useLayoutEffect, useRef, useState} from 'react'
import {createStore, useStore} from 'zustand'
import {isSameList} from '../../../services/lists.ts'
import {useCues} from '../../toy/Cues.ts'
import type {TearEngine} from '../TearEngine.ts'
import type {TearRound} from '../TearRound.ts'

/**
 * Calls `paint` whenever the toy looks different, and after each render, before the screen shows it. With `basis`,
 * which lists all that the picture depends on, it does so only when that list has changed: most of the toy rests while
 * a label is peeled.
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

/** The `basis` of things that stick to the toy and move only with it. */
export const asTurned = ({body: {yaw, pitch, side}}: TearRound) => [yaw, pitch, side]

/** A value of the round that seldom changes. When it does, the view renders again in the same frame. */
export function useToy<T>(toy: TearEngine, read: (round: TearRound, now: number) => T) {
  const [store] = useState(() => createStore(() => ({value: read(toy.round!, toy.now)})))
  useCues(toy.drawn, now => {
    const value = read(toy.round!, now)
    if (!isSame(value, store.getState().value)) store.setState({value})
  })
  return useStore(store).value
}

/** Lists count as the same when their items are. */
const isSame = (a: unknown, b: unknown) =>
  Array.isArray(a) && Array.isArray(b) ? isSameList(a, b) : a === b
