import {useMemo} from 'react'
import {useStore} from 'zustand'
import {useSfxBank, useSfxShot} from '../../services/useSfx.ts'
import {TOY_FILES} from '../toy/toyFiles.ts'
import {ROOM_SPRITE_SRC} from './room/roomSounds.ts'
import type {SmashRound} from './SmashRound.ts'

type Take = 1 | 2 | 3
type SmashSound = `${'hit' | 'crack' | 'debris'}-${Take}` | 'crack-big' | 'smash'

/** The slab and the room behind it share their players. These change files as the user goes from one to the other. */
export function useSmashSounds({view}: SmashRound) {
  const material = useStore(view, state => state.material.id)
  const roomSound = useStore(view, state => state.roomSound)
  const fileOf = (sound: SmashSound) => {
    const path = `sfx/smash/${material}/${sound}.wav`
    return roomSound ? ROOM_SPRITE_SRC : (TOY_FILES[path] ?? `assets/${path}`)
  }
  const hit = useSfxBank(fileOf('hit-1'), fileOf('hit-2'), fileOf('hit-3'))
  const crack = useSfxBank(fileOf('crack-1'), fileOf('crack-2'), fileOf('crack-3'))
  const debris = useSfxBank(fileOf('debris-1'), fileOf('debris-2'), fileOf('debris-3'))
  const big = useSfxShot(fileOf('crack-big'))
  const smash = useSfxShot(fileOf('smash'))
  return useMemo(() => {
    const players = [hit, crack, debris].flatMap(bank => bank.players)
    return {hit, crack, debris, big, smash, players: [...players, big.player, smash.player]}
  }, [hit, crack, debris, big, smash])
}

export type SmashSounds = ReturnType<typeof useSmashSounds>
