import {useState} from 'react'

/** Things that show for a moment, the newest `most` of them: the list, and the calls that add one and take one away. */
export function useFleeting<T extends {id: number}>(most: number) {
  const [items, setItems] = useState<readonly T[]>([])
  const [add] = useState(() => (item: T) => setItems(all => [...all, item].slice(-most)))
  const [drop] = useState(() => (id: number) => setItems(all => all.filter(item => item.id !== id)))
  return [items, add, drop] as const
}
