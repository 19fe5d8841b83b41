import {useEffect, useRef} from 'react'
import {phone} from '../../platform/phone.ts'
import {time} from '../../platform/time.ts'
import {useLater} from '../../platform/useLater.ts'
import {haptic} from '../../services/haptics.ts'
import {pick} from '../../services/lists.ts'
import {clamp} from '../../services/numbers.ts'
import {fireShot} from '../../services/sfx.ts'
import {useSfxSet} from '../../services/useSfx.ts'
import {useCues} from '../toy/Cues.ts'
import type {LabelKind} from './labels/labelKinds.ts'
import {RIP_SPREAD, TEAR_TICKS} from './ripping.ts'
import type {TearEngine} from './TearEngine.ts'
import type {TearSound} from './tearCues.ts'

const NAMES = [
  'rip-sticker',
  'rip-clear',
  'rip-strong',
  'rip-wrap',
  'rip-film',
  'rip-velcro',
  'pop',
  'pop-2',
  'pop-3',
  'pop-strong',
  'crumple',
  'pick',
  'squeak',
  'clean',
  'slap',
  'restick',
  'finale',
  'wind',
] as const
type Name = (typeof NAMES)[number]

/** How many gusts can sound at once: each rings out while the next ones begin. */
const GUSTS = 3
const fileOf = (name: Name) => `assets/sfx/tear/${name}.wav`
const FILES = [...NAMES, ...Array<Name>(GUSTS - 1).fill('wind')].map(fileOf)

/** The sound of paper torn in two: a quick stutter of small rips. */
const SHRED_GRAINS: readonly [delay: number, name: Name, volume: number][] = [
  [0, 'rip-sticker', 1],
  [42, 'rip-clear', 0.95],
  [86, 'rip-sticker', 0.82],
  [132, 'rip-clear', 0.66],
  [180, 'rip-sticker', 0.48],
  [230, 'rip-clear', 0.3],
]

type Shot = readonly [name: Name, volume: number]

const SOUNDS: Record<Exclude<TearSound, 'tick' | 'gust' | 'shred'>, Shot> = {
  pop: ['pop', 1],
  thud: ['rip-strong', 0.75],
  restick: ['restick', 1],
  bloop: ['pop', 0.5],
  land: ['pop', 0.22],
  crumple: ['crumple', 1],
  pick: ['pick', 0.8],
  lift: ['pick', 1],
  slip: ['pick', 0.3],
  squeak: ['squeak', 1],
  clean: ['clean', 1],
  whoosh: ['slap', 1],
  breathIn: ['finale', 1],
}
/** Sounds that differ for some kinds of labels. */
const ON_KIND: Partial<Record<TearSound, Partial<Record<LabelKind, Shot>>>> = {
  pop: {
    strong: ['pop-strong', 1],
    wrap: ['pop-strong', 0.8],
    velcro: ['pop-strong', 0.8],
    sticker: ['pop', 0.85],
    film: ['pop', 0.6],
  },
  thud: {wrap: ['rip-wrap', 0.6], velcro: ['rip-velcro', 0.7]},
}

/** Plays the sounds and haptics of the toy. */
export function useTearSounds(toy: TearEngine) {
  const players = useSfxSet(FILES)
  const ticked = useRef<Partial<Record<LabelKind, number>>>({})
  const gusts = useRef(0)
  const later = useLater()
  const endGrains = useRef<(() => void)[]>([])
  const fire = (name: Name, volume: number) => {
    const take = name === 'pop' ? pick(['pop', 'pop-2', 'pop-3'] as const) : name
    fireShot(players[NAMES.indexOf(take)]!, volume)
  }

  const tick = (of: LabelKind, speed: number) => {
    const {least, span, gap} = TEAR_TICKS[of]
    const now = time.now()
    if (now - (ticked.current[of] ?? -gap) < gap) return
    ticked.current[of] = now
    fire(`rip-${of}`, 0.3 + 0.7 * Math.sqrt(clamp((speed - least) / span, 0, 1)))
  }
  const gust = (strength: number) => {
    gusts.current = (gusts.current + 1) % GUSTS
    fireShot(players[NAMES.indexOf('wind') + gusts.current]!, 0.25 + 0.75 * strength)
  }
  const shred = () => {
    for (const end of endGrains.current) end()
    endGrains.current = SHRED_GRAINS.map(([delay, name, volume]) =>
      later(delay, () => fire(name, volume)),
    )
  }
  useCues(toy.cues, cue => {
    if (cue.kind === 'haptic') haptic(cue.style)
    if (cue.kind !== 'sound') return
    const {event, of, value = 0} = cue
    if (event === 'tick') return tick(of!, value)
    if (event === 'gust') return gust(value)
    if (event === 'shred') return shred()
    fire(...((of && ON_KIND[event]?.[of]) ?? SOUNDS[event]))
  })
  useEffect(() => {
    for (const [i, player] of players.entries())
      if (NAMES[i]?.startsWith('rip-')) player.pitchSpread = RIP_SPREAD
  }, [players])
  useEffect(
    () =>
      phone.on('state', () => {
        for (const end of endGrains.current) end()
      }),
    [],
  )
}
