import type {Point} from '../../../services/points.ts'
import {CraterField} from './CraterField.ts'
import type {Crater, Level, WallState} from './craters.ts'
import {WallCracks} from './WallCracks.ts'

type WallHitResult = {
  crater: Crater
  /** Whether two dents have joined. */
  merge: boolean
  /** How much was knocked out. */
  bite: number
}

/** Plaster on a wall: blows make dents in it or deepen them, and cracks run from those. */
export class Plaster {
  private ids = 0
  private readonly nextId = () => ++this.ids
  private readonly cracks = new WallCracks(this.nextId)
  private readonly field = new CraterField(this.nextId, this.cracks.handOver)

  get state(): WallState {
    const {craters, bridges} = this.field
    const {pieces, blows} = this.cracks
    return {craters, bridges, cracks: pieces, blows}
  }

  wallHit(at: Point, level: Level): WallHitResult {
    const {field, cracks} = this
    const {crater, isNew, bite} = field.strike(at, level)
    cracks.runFrom(crater, field.craters, level, isNew)
    const merge = field.bridge(crater)
    field.hideCovered()
    cracks.tidy(crater, field.craters)
    return {crater, merge, bite}
  }
}
