import type {Point} from '../../services/points.ts'
import type {SlabCrack} from './cracks.ts'
import type {DebrisPiece} from './pieces.ts'
import type {Blow} from './Slab.ts'
import type {SlabPose} from './SlabMotion.ts'
import type {RoomSceneId} from './sceneArt.ts'

export type SmashCue =
  | {kind: 'begin'}
  /** The hammer has been held for another moment; `full` is the last of them. */
  | {kind: 'tick'; full: boolean}
  /** `stage` is where on the stage it landed. */
  | {kind: 'blow'; id: number; blow: Blow; stage: Point; cracks: readonly SlabCrack[]}
  /** With a pose, the slab itself has come apart: its pieces begin as it stood. */
  | {kind: 'pieces'; pieces: readonly DebrisPiece[]; pose?: SlabPose}
  | {kind: 'land'; volume: number}
  | {kind: 'fortune'}
  | {kind: 'enter'; scene: RoomSceneId}
