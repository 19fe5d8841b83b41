import {createStore} from 'zustand'
import {clamp, eitherSide, rnd, rndWhole} from '../../services/numbers.ts'
import type {Point, Size} from '../../services/points.ts'
import {type CrackField, directionOf, growCrack, pushSeg, type SlabCrack} from './cracks.ts'
import {isSpaced, makeNotchShards, notchCentre, notchSpots, type SlabNotch} from './notches.ts'
import type {StandingLine} from './slabLine.ts'
import type {SmashMaterial} from './smashMaterials.ts'

export type SlabHit = Point & {power: number}
export type SlabDent = Point & {id: number; r: number}

/** What a blow has done. */
export type Blow = SlabHit & {
  /** How broken the slab is afterwards: from 0 to 4, when it bursts. */
  stage: number
  /** Whether it took the slab to a higher stage. */
  rose: boolean
}

/** From this damage on, the slab hangs askew, notches can open anywhere, and the material's `lateBite` applies. */
const LATE = 0.75
const BASE_DAMAGE = 0.115
const POWER_FACTOR = 1.9
export const HEAVY = 0.55
export const BURST = 4

const MOST_CRACKS = 200
const MOST_DENTS = 10
const MOST_NOTCHES = 14
const MOST_HITS = 8

const stageOf = (damage: number) => Math.min(BURST, Math.floor(damage * 4))

type SlabView = {
  /** The line on it, once its letters have their places. */
  line?: StandingLine
  stage: number
  hits: readonly SlabHit[]
  dents: readonly SlabDent[]
  notches: readonly SlabNotch[]
}

type NotchOptions = {
  count: number
  /** The notches open around this point or, if it is missing, where the slab is weak. */
  at?: Point
  scale?: number
}

/** One slab and all that happens to it. Places are measured from its upper left corner. */
export class Slab {
  /** From 0 to 1. At 1 the slab bursts. */
  damage = 0
  cracks: readonly SlabCrack[] = []
  readonly view = createStore<SlabView>(() => ({stage: 0, hits: [], dents: [], notches: []}))
  private ids = 0
  private readonly heavySide = eitherSide()

  constructor(
    readonly material: SmashMaterial,
    public width = 0,
    public height = 0,
  ) {}

  /** Moves cracks, dents and notches, so that they keep their places on the slab. */
  resize({width, height}: Size) {
    const across = this.width ? width / this.width : 1
    const down = this.height ? height / this.height : 1
    this.width = width
    this.height = height
    if (across === 1 && down === 1) return
    const move = <P extends Point>(at: P, half = 0): P => ({
      ...at,
      x: (at.x + half) * across - half,
      y: (at.y + half) * down - half,
    })
    this.cracks = this.cracks.map(({x0, y0, ex, ey, ...crack}) => ({
      ...crack,
      x0: x0 * across,
      y0: y0 * down,
      ex: ex * across,
      ey: ey * down,
    }))
    this.view.setState(({hits, dents, notches}) => ({
      hits: hits.map(hit => move(hit)),
      dents: dents.map(dent => move(dent)),
      notches: notches.map(notch => move(notch, notch.size / 2)),
    }))
  }

  letter(line: StandingLine) {
    this.view.setState({line})
  }

  get stage() {
    return stageOf(this.damage)
  }

  /** Adds the damage of a blow. However hard that is, a slab reaches stage 3 before it bursts. */
  strike({x, y, power}: SlabHit): Blow {
    const {bite, lateBite} = this.material
    const before = this.stage
    const late = this.damage >= LATE ? lateBite : 1
    const force = BASE_DAMAGE * bite * late * rnd(0.85, 1.15) * (1 + POWER_FACTOR * power)
    const next = Math.min(1, this.damage + force)
    this.damage = next === 1 && before < BURST - 1 ? 0.99 : next
    const {stage} = this
    const hits = [...this.view.getState().hits, {x, y, power}].slice(-MOST_HITS)
    this.view.setState({stage, hits})
    return {x, y, power, stage, rose: stage > before}
  }

  /** Adds cracks around a blow and returns them. Jelly gets a dent instead. */
  crackAt({x, y, power}: SlabHit): readonly SlabCrack[] {
    const {material, stage} = this
    if (material.kind === 'goo') {
      const dent = {id: ++this.ids, x, y, r: (22 + 20 * power) * (1 + 0.12 * stage)}
      this.view.setState(({dents}) => ({dents: [...dents, dent].slice(-MOST_DENTS)}))
      return []
    }
    const field: CrackField = {material, power, old: this.cracks, list: []}
    const wide = stage >= 2
    const count = rndWhole(...material.branches) + Number(power > HEAVY) + Number(wide)
    const first = material.kind === 'grain' ? rnd(-0.15, 0.15) : rnd(0, 2 * Math.PI)
    for (let i = 0; i < count; i++)
      growCrack(
        field,
        {x, y},
        {
          dir: first + (2 * Math.PI * i) / count + rnd(-0.3, 0.3),
          steps: 6 + Math.round(6 * power) + (wide ? 2 : 0) + rndWhole(0, 2),
          thick: Math.min(4.6, (3.4 + 1.8 * power) * material.thickness),
          depth: 0,
          fork: 0.24,
          delay: 0,
        },
      )
    this.lengthen(field, x, y)
    const mark = Math.min(5.4, (2.6 + 1.8 * power) * material.thickness * 1.4)
    pushSeg(field.list, x - 0.3 * mark, y, x + 0.3 * mark, y, mark, 0)
    this.cracks = [...this.cracks, ...field.list].slice(-MOST_CRACKS)
    return field.list
  }

  /** Lengthens one of the older cracks nearby. */
  private lengthen(field: CrackField, x: number, y: number) {
    const {material, power, old} = field
    const reach = (60 + 46 * power) * material.reach
    const near = old.filter(({ex, ey}) => Math.hypot(ex - x, ey - y) < reach)
    const chosen = near[Math.floor(Math.random() * near.length)]
    if (!chosen) return
    growCrack(
      field,
      {x: chosen.ex, y: chosen.ey},
      {
        dir: directionOf(chosen) + rnd(-0.3, 0.3),
        steps: rndWhole(2, 4),
        thick: Math.max(0.6, 0.95 * chosen.thick),
        depth: 1,
        fork: 0.2,
        delay: 40,
      },
    )
  }

  /** Returns the new notches. There may be fewer than `count`, as a slab can have only `MOST_NOTCHES`. */
  addNotches({count, at, scale = 1}: NotchOptions): readonly SlabNotch[] {
    const {damage, material, width, height} = this
    const {notches} = this.view.getState()
    const room = MOST_NOTCHES - notches.length
    if (room <= 0) return []
    const growth = (0.85 + 0.3 * material.shardSize) * scale * (0.88 + 0.5 * damage)
    const size = 35 * growth
    const spots = at
      ? this.spotsAround(at, count, size)
      : notchSpots(Math.min(count, room), size, this, this.cracks, notches, damage >= LATE)
    const inset = 0.34 + 0.2 * damage
    const fresh = spots.slice(0, room).map((spot): SlabNotch => {
      const side = rnd(26, 44) * growth
      const within = (middle: number, length: number) =>
        clamp(middle - side / 2, -side * inset, length - side * (1 - inset))
      return {
        id: ++this.ids,
        x: within(spot.x, width),
        y: within(spot.y, height),
        size: side,
        angle: turnOf(material),
        shards: makeNotchShards(side, material.kind),
      }
    })
    if (fresh.length) this.view.setState({notches: [...notches, ...fresh]})
    return fresh
  }

  private spotsAround(at: Point, count: number, size: number) {
    const taken = this.view.getState().notches.map(notchCentre)
    const spots = Array.from({length: count}, (_, i) => {
      if (i === 0) return at
      const angle = rnd(0, 2 * Math.PI)
      const far = size * rnd(1.3, 1.8)
      return {x: at.x + Math.cos(angle) * far, y: at.y + Math.sin(angle) * far}
    })
    return spots.filter(spot => isSpaced(spot, size, taken))
  }

  /** How far the slab hangs askew, in degrees: only once it is badly cracked, then further with every notch. */
  getSlant() {
    if (this.damage < LATE) return 0
    return this.heavySide * Math.min(3.4, 1.3 + 0.22 * this.view.getState().notches.length)
  }
}

function turnOf({kind}: SmashMaterial) {
  if (kind === 'goo') return 0
  return kind === 'grain' ? rnd(-5, 5) : rnd(-30, 30)
}
