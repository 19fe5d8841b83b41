import {rnd} from '../../../services/numbers.ts'
import type {Point} from '../../../services/points.ts'
import type {Cues} from '../../toy/Cues.ts'
import type {Debris} from './Debris.ts'
import type {RoomClock} from './RoomClock.ts'
import type {RoomCue} from './roomCues.ts'
import type {BalloonState, RoomStore} from './roomView.ts'
import {chip} from './shards.ts'

export const BALLOONS = [
  {x: 420, y: 292, rx: 21, ry: 25, color: '#FF8FB1'},
  {x: 454, y: 262, rx: 22, ry: 26, color: '#FFD34D'},
  {x: 490, y: 296, rx: 20, ry: 24, color: '#A8D4F5'},
] as const

export const BALLOON_TIE: Point = {x: 466, y: 470}
/** How each balloon sways: ms from one end to the other, and degrees. */
export const SWAY = [
  [2300, 2.4],
  [2700, 1.8],
  [2500, 2.6],
] as const
export const AWAY_MS = 5000
/** How far balloons that slipped free have gone after `AWAY_MS`. */
export const AWAY: Point = {x: 46, y: -720}

/** How far the bunch has drifted. Undefined once it has left the room. */
function balloonDrift({goneAt}: BalloonState, now: number): Point | undefined {
  if (goneAt === undefined) return {x: 0, y: 0}
  const part = Math.max(0, now - goneAt) / AWAY_MS
  return part < 1 ? {x: AWAY.x * part ** 2, y: AWAY.y * part ** 2} : undefined
}

/** The number of the balloon at this point, or -1. Those that fly away are easier to hit. */
function balloonAt(balloons: BalloonState, {x, y}: Point, now: number) {
  const drift = balloonDrift(balloons, now)
  if (!drift) return -1
  const margin = balloons.goneAt === undefined ? 6 : 14
  const isHit = ({x: bx, y: by, rx, ry}: (typeof BALLOONS)[number]) =>
    Math.hypot((x - bx - drift.x) / (rx + margin), (y - by - drift.y) / (ry + margin)) <= 1
  // The last one is in front.
  return BALLOONS.map((balloon, i) => !balloons.popped[i] && isHit(balloon)).lastIndexOf(true)
}

/** Three balloons tied to the armchair. They pop when anything fast hits them, and fly away when the armchair moves. */
export class Balloons {
  constructor(
    private readonly clock: RoomClock,
    private readonly view: RoomStore,
    private readonly cues: Cues<RoomCue>,
    private readonly debris: Debris,
    /** Some rooms have none. */
    private readonly exist: boolean,
  ) {}

  /** Pops a balloon at this point. Returns whether there was one. */
  pop(at: Point) {
    if (!this.exist) return false
    const {balloons} = this.view.getState()
    const {now} = this.clock
    let hit = balloonAt(balloons, at, now)
    if (hit < 0 && balloons.goneAt !== undefined) hit = balloonAt(balloons, at, now - 200)
    const balloon = BALLOONS[hit]
    if (!balloon) return false
    const popped = balloons.popped.map((was, i) => was || i === hit) as [boolean, boolean, boolean]
    this.view.setState({balloons: {...balloons, popped}})
    this.cues.tell({kind: 'effect', name: 'pop', volume: 0.9})
    this.cues.tell({kind: 'haptic', style: 'rigid'})
    const {x, y} = balloonDrift(balloons, now) ?? AWAY
    const bit = () => ({x: balloon.x + x + rnd(-6, 6), y: balloon.y + y + rnd(-6, 6)})
    this.debris.add([1, 2, 3].map(() => chip(bit(), balloon.color, rnd(5, 8), {power: 1.3})))
    return true
  }

  /** Makes the balloons slip free and fly away. */
  free() {
    const {balloons} = this.view.getState()
    if (balloons.goneAt === undefined)
      this.view.setState({balloons: {...balloons, goneAt: this.clock.now}})
  }
}
