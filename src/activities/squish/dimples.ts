/** The dents that fingers leave. Those in the face are pits, and those at the rim notches. */
import type {Point} from '../../services/points.ts'
import type {SquishFinger} from './fingers.ts'
import type {SquishEngine} from './SquishEngine.ts'

/** Its place is seen from the blob's middle. */
export type Dimple = Point & {
  angle: number
  edge: boolean
  depth: number
  /** That it had when a finger came back to it. */
  depthBefore: number
  /** A finger is in it. */
  live: boolean
  fading: boolean
  /** It stays as long as the body holds its dents. */
  hold: boolean
  /** How long it needs to fade, in seconds. */
  fadeTime: number
}

type DimplePlace = Pick<Dimple, 'x' | 'y' | 'angle' | 'edge'>

const MOST_DIMPLES = 8
const MOST_CLEAR_DIMPLES = 6
/** In parts of the radius: a finger so near to an old dent presses that one again. */
const SAME_DENT = 0.18

/** In the face it may press an old dent again. */
export function dent(blob: SquishEngine, finger: SquishFinger, place: DimplePlace) {
  const isSame = ({live, fading, x, y}: Dimple) =>
    !live && !fading && Math.hypot(x - place.x, y - place.y) < SAME_DENT * blob.radius
  const old = !place.edge && blob.physics.keep > 0 ? blob.dimples.find(isSame) : undefined
  if (!old) return addDimple(blob, finger, place)
  old.live = true
  old.depthBefore = old.depth
  finger.dimple = old
}

export function addDimple(blob: SquishEngine, finger: SquishFinger, place: DimplePlace) {
  const dimple: Dimple = {
    ...place,
    depth: 0,
    depthBefore: 0,
    live: true,
    fading: false,
    hold: false,
    fadeTime: 0.15,
  }
  finger.dimple = dimple
  blob.dimples.push(dimple)
  const clear = blob.dimples.filter(({fading}) => !fading)
  const oldest = clear.find(({live}) => !live)
  if (clear.length > MOST_CLEAR_DIMPLES && oldest) fade(oldest)
  blob.dimples = blob.dimples.slice(-MOST_DIMPLES)
}

function fade(dimple: Dimple) {
  dimple.live = dimple.hold = false
  dimple.fading = true
  dimple.fadeTime = 0.18
}

export function dropDimple(finger: SquishFinger) {
  if (finger.dimple) fade(finger.dimple)
  finger.dimple = undefined
}

/** The finger has left it: some bodies keep their dents. */
export function leaveDimple({physics}: SquishEngine, dimple: Dimple) {
  dimple.live = false
  if (physics.keep > 0) {
    dimple.fadeTime = physics.recover
    dimple.hold = true
  } else dimple.fadeTime = physics.plastic > 0.4 ? 0.8 * physics.recover : 0.14
}
