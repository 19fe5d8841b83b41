import type {Point} from '../../services/points.ts'
import type {SlabCrack} from './cracks.ts'
import type {DebrisPiece} from './pieces.ts'
import type {Blow} from './Slab.ts'
import type {SlabPose} from './SlabMotion.ts'
import type {RoomSceneId} from './sceneArt.ts'

export type SmashCue =
  | {kind: 'begin'}
  /** The hammer is charging. `full` is true in the last tick, at full charge. */
  | {kind: 'tick'; full: boolean}
  /** `blow` has the place on the slab, `onStage` the same place on the stage. */
  | {kind: 'blow'; id: number; blow: Blow; onStage: Point; cracks: readonly SlabCrack[]}
  /** With a pose, the slab itself has burst, and its pieces start from that pose. */
  | {kind: 'pieces'; pieces: readonly DebrisPiece[]; pose?: SlabPose}
  | {kind: 'land'; volume: number}
  | {kind: 'fortune'}
  | {kind: 'enter'; scene: RoomSceneId}
