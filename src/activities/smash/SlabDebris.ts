import {rnd} from '../../services/numbers.ts'
import type {Point} from '../../services/points.ts'
import type {Cues} from '../toy/Cues.ts'
import {landingsOf, makePieces, type Stage, type ThrowOptions} from './pieces.ts'
import type {SlabPose} from './SlabMotion.ts'
import type {SmashCue} from './smashCues.ts'

/** What flies off the slab, and is heard as it lands. */
export class SlabDebris {
  constructor(
    private readonly cues: Cues<SmashCue>,
    /** Does something later, if the slab hasn't been followed by another one by then. */
    private readonly later: (ms: number, run: () => void) => void,
  ) {}

  /** Places are those on the slab. At most `heard` pieces are heard as they land. */
  spawnPieces(options: ThrowOptions, stage: Stage | undefined, heard: number, pose?: SlabPose) {
    if (!stage?.height || !options.origins.length) return
    const {left, top} = stage.board
    const onStage = <P extends Point>(point: P): P => ({
      ...point,
      x: left + point.x,
      y: top + point.y,
    })
    const origins = options.origins.map(onStage)
    const pieces = makePieces({...options, origins, from: onStage(options.from)}, stage)
    this.cues.tell({kind: 'pieces', pieces, pose})
    for (const at of landingsOf(pieces, heard))
      this.later(at, () =>
        this.cues.tell({
          kind: 'land',
          volume: options.settle ? rnd(0.28, 0.5) : 0.14 + 0.22 * options.power,
        }),
      )
  }
}
