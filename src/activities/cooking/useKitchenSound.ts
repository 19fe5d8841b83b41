import {useEffect, useState} from 'react'
import {AudioPlayer} from '../../platform/audio.ts'
import {ease} from '../../platform/curves.ts'
import {time} from '../../platform/time.ts'
import {go, timing, Val} from '../../platform/values.ts'
import {isSoundEnabled} from '../../services/audioSession.ts'
import {isSameBlow} from '../../services/blows.ts'
import {hapticImpact, hapticNotice, hapticSelect} from '../../services/haptics.ts'
import {
  fireSpan,
  keepSpanPlayersWarm,
  markSpriteSource,
  type SfxBank,
  type SfxPlayer,
  takeOf,
} from '../../services/sfx.ts'
import {useSfxPlayers} from '../../services/useSfx.ts'
import {useCues} from '../toy/Cues.ts'
import type {KitchenEngine} from './KitchenEngine.ts'
import {
  KITCHEN_SIZZLE_SRC,
  KITCHEN_SPRITE,
  KITCHEN_SPRITE_SRC,
  type KitchenSound,
} from './kitchenSounds.ts'

markSpriteSource(KITCHEN_SPRITE_SRC)

/** Sounds that often come in bursts, and the least time between two of them, in ms. */
const GAPS: Partial<Record<KitchenSound, number>> = {
  land: 70,
  sizzle: 90,
  glug: 90,
  rattle: 60,
  blub: 150,
}
/** Sounds longer than this, in seconds, aren't cut short by the next one. */
const LONG = 0.3

/** Returns a function that plays a sound. The players take turns. */
function makeKitchenSound(players: readonly SfxPlayer[]) {
  const heardAt = new Map<KitchenSound, number>()
  const keptUntil = players.map(() => 0)
  let last = 0
  return (sound: KitchenSound, volume = 1) => {
    const now = time.now()
    const before = heardAt.get(sound) ?? Number.NEGATIVE_INFINITY
    if (isSameBlow(before) || now - before < (GAPS[sound] ?? 0)) return
    heardAt.set(sound, now)
    const turns = players.map((_, i) => (last + 1 + i) % players.length)
    last = turns.find(turn => keptUntil[turn]! <= now) ?? turns[0]!
    const [start, length] = takeOf(KITCHEN_SPRITE, sound, last)
    keptUntil[last] = length > LONG ? now + length * 1000 : 0
    fireSpan(players[last]!, start, length, volume, KITCHEN_SPRITE_SRC)
  }
}

const FADE_MS = 300

/** Plays the sizzling of the fat while there is food in the wok. */
function useSizzle({cues}: KitchenEngine) {
  useEffect(() => {
    const level = new Val()
    const player = new AudioPlayer(KITCHEN_SIZZLE_SRC)
    player.loop = true
    player.volume = 0
    level.on(() => {
      player.volume = level.get()
    })
    const endListening = cues.on(cue => {
      if (cue.kind !== 'wok') return
      const on = cue.on && isSoundEnabled()
      if (on) player.play()
      go(timing(level, on ? 1 : 0, FADE_MS, ease.linear), () => on || player.pause())
    })
    return () => {
      endListening()
      level.stop()
      player.pause()
    }
  }, [cues])
}

/** Plays the sounds and vibrations of the kitchen. `cut` plays the blade, with the sounds of the slicing toy. */
export function useKitchenSound(kitchen: KitchenEngine, cut: SfxBank) {
  const players = useSfxPlayers(KITCHEN_SPRITE_SRC, 3)
  const [play] = useState(() => makeKitchenSound(players))
  useSizzle(kitchen)
  useEffect(() => {
    const timer = setTimeout(() => isSoundEnabled() && keepSpanPlayersWarm(players, true), 1000)
    return () => {
      clearTimeout(timer)
      keepSpanPlayersWarm(players, false)
    }
  }, [players])

  useCues(kitchen.cues, cue => {
    switch (cue.kind) {
      case 'cut':
        cut(0.55 + 0.45 * cue.strength)
        return hapticImpact(cue.strength > 0.45 ? 'medium' : 'light')
      case 'nudge':
        return cut(0.25)
      case 'chop':
        play(cue.hit ? 'chop' : 'chopMiss', 0.8) // not at full volume: three blades may sound at once
        return hapticImpact(cue.hit ? 'medium' : 'light')
      case 'smack':
        play('smack')
        return hapticImpact('heavy')
      case 'toss':
        play('toss')
        play('flame')
        return hapticImpact('medium')
      case 'served':
        return hapticNotice('success')
      case 'burnt':
        play('flame', 0.7)
        return hapticNotice('warning')
      case 'shrink':
        play('land', 0.7)
        return hapticImpact('light')
      case 'dump':
        play('toss')
        play('land', 0.6)
        return hapticImpact('heavy')
      case 'lift':
        play('lift')
        return hapticSelect()
      case 'rattle':
        play('rattle')
        return hapticImpact('light')
      case 'whoosh':
        play('whoosh')
        return hapticImpact('medium')
      case 'roar':
        return play('roar', 0.4 + 0.6 * cue.level)
      case 'cough':
        play('cough')
        return hapticNotice('warning')
      case 'land':
      case 'sizzle':
      case 'clink':
      case 'set':
      case 'glug':
      case 'hiss':
      case 'blub':
        return play(cue.kind)
    }
  })
}
