import {useState} from 'react'
import {time} from '../../../platform/time.ts'
import {useLater} from '../../../platform/useLater.ts'
import {isSameBlow} from '../../../services/blows.ts'
import {fireSpan, markSpriteSource, type SfxPlayer, spanIdleFor} from '../../../services/sfx.ts'
import {useCues} from '../../toy/Cues.ts'
import type {Room} from './Room.ts'
import {
  EFFECTS,
  type EffectName,
  ROOM_SPRITE,
  ROOM_SPRITE_SRC,
  type SoundPart,
  type SpanName,
  spanOf,
  TURNS,
} from './roomSounds.ts'

markSpriteSource(ROOM_SPRITE_SRC)

const isTurn = (name: EffectName): name is keyof typeof TURNS => name in TURNS

/**
 * Plays the room's sounds. None cuts another one off while a player is free, and a blow that causes the same sound
 * several times plays it once.
 */
export function useRoomSound(room: Room, players: readonly SfxPlayer[]) {
  const later = useLater()
  const [state] = useState({
    last: 0,
    turns: {toss: 0, tile: 0, crumble: 0},
    heardAt: new Map<SpanName, number>(),
  })

  function play(name: SpanName, volume: number) {
    const count = players.length
    if (!count || isSameBlow(state.heardAt.get(name))) return
    state.heardAt.set(name, time.now())
    const inTurn = Array.from({length: count}, (_, i) => (state.last + 1 + i) % count)
    const idle = (i: number) => spanIdleFor(players[i]!)
    const free = inTurn.filter(i => idle(i) >= 0)
    const chosen = free.length ? free.reduce((a, b) => (idle(b) < idle(a) ? b : a)) : inTurn[0]!
    state.last = chosen
    const [start, length] = ROOM_SPRITE[name]
    fireSpan(players[chosen]!, start, length, volume, ROOM_SPRITE_SRC)
  }

  function playEffect(name: EffectName, volume: number) {
    if (isTurn(name)) return play(TURNS[name][state.turns[name]++ % TURNS[name].length]!, volume)
    const parts: readonly SoundPart[] = EFFECTS[name]
    for (const {span, volume: own = volume, after} of parts) {
      const sound = typeof span === 'string' ? span : spanOf(...span)
      if (!sound) continue
      if (after) later(after, () => play(sound, own))
      else play(sound, own)
    }
  }

  useCues(room.cues, cue => {
    if (cue.kind === 'effect') playEffect(cue.name, cue.volume)
    if (cue.kind !== 'sound') return
    const span = spanOf(cue.material, cue.what)
    if (span) play(span, cue.volume)
  })
}
