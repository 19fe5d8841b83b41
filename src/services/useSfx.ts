/** Sound players that live as long as the view that asks for them. */
import {useEffect, useState} from 'react'
import {
  closePlayer,
  createBank,
  createShot,
  createStroke,
  openPlayer,
  type SfxBank,
  SfxPlayer,
  type SfxShot,
  swapFile,
} from './sfx.ts'

/** Returns one player for each file. They keep the files of the first call. */
export function useSfxSet(files: readonly (string | undefined)[]): SfxPlayer[] {
  const [players] = useState(() => files.map(file => new SfxPlayer(file)))
  useEffect(() => {
    players.forEach(openPlayer)
    return () => players.forEach(closePlayer)
  }, [players])
  return players
}

/** Several players of one file, for shots that follow one another faster than they fade. */
export const useSfxPlayers = (file: string | undefined, count: number) =>
  useSfxSet(Array.from({length: count}, () => file))

export const useSfxPlayer = (file: string | undefined) => useSfxPlayers(file, 1)[0]!

/** The sound of a hand that rubs, see `createStroke`. Six players, as each stretch fades long after the next begins. */
export function useSfxStroke(file: string) {
  const players = useSfxPlayers(file, 6)
  const [stroke] = useState(() => createStroke(players))
  return stroke
}

/** Changes to each new file once the player is free. When `file` is missing, it keeps the one it has. */
function useSwappableSfxPlayer(file: string | undefined) {
  const player = useSfxPlayer(file)
  useEffect(() => {
    if (file && file !== player.file) return swapFile(player, file)
  }, [player, file])
  return player
}

export function useSfxShot(file: string | undefined): SfxShot {
  const player = useSwappableSfxPlayer(file)
  const [shot] = useState(() => createShot(player))
  return shot
}

export function useSfxBank(
  first: string | undefined,
  second: string | undefined,
  third: string | undefined,
): SfxBank {
  const a = useSwappableSfxPlayer(first)
  const b = useSwappableSfxPlayer(second)
  const c = useSwappableSfxPlayer(third)
  const [bank] = useState(() => createBank([a, b, c]))
  return bank
}
