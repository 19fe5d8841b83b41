/** Sound players that live as long as the view that asks for them. */
import {useEffect, useState} from 'react'
import {
  closePlayer,
  createBank,
  createShot,
  openPlayer,
  type SfxBank,
  SfxPlayer,
  type SfxShot,
  swapFile,
} from './sfx.ts'

/** Keeps the file it is first given. */
export function useSfxPlayer(file: string | undefined): SfxPlayer {
  const [player] = useState(() => new SfxPlayer(file))
  useEffect(() => {
    openPlayer(player)
    return () => closePlayer(player)
  }, [player])
  return player
}

/** Takes each new file when it is free for it; without one it keeps what it has. */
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
