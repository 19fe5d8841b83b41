import {ease} from '../../../platform/curves.ts'
import {AT_REST, type DoodleAnim, type DoodleArt, type JointPose} from './doodleArt.ts'

/** Which pose a move is in, `half` half beats after its start. */
export const poseAt = ({spec: {seq}}: DoodleArt, half: number) =>
  seq.length === 16 ? seq[half % 16]! : seq[Math.floor(half / 2) % 8]!

type Way = {from: number; to: number; t0: number; ms: number}
type Field = keyof JointPose
const FIELDS: Field[] = ['r', 'x', 'y', 'sx', 'sy']

/** In ms, except `far`, which is in units of the drawing. */
const FLASH = {in: 50, until: 294, out: 126}
const JOLT = {down: 56, up: 104, far: 3}
const BOIL = 140
const TREMBLE = 45
const ANIM_MS = {pop: 420, drop: 420, popin: 300}

const EASE = {out: ease.out(ease.cubic), inout: ease.inOut(ease.cubic)}
const outQuad = ease.out(ease.quad)
const overshoot = ease.bezier(0.2, 1.6, 0.4, 1)

const along = ({from, to, t0, ms}: Way, now: number, curve: (t: number) => number) =>
  now >= t0 + ms ? to : from + (to - from) * curve((now - t0) / ms)

/** Where all parts of a doodle are at any time. Times are in ms. */
export class DoodleMotion {
  private readonly poses: Map<string, JointPose>[]
  private readonly ways = new Map<string, Record<Field, Way>>()
  private pose: number
  /** How many beats ago the pose began. */
  private held = 0
  /** Which pose the drawings show. They change as it begins, or halfway through if the figure turns round. */
  private shown: {pose: number; next: number; at: number}
  private flipped: {at: number; ms: number} | undefined
  private readonly flashed = new Map<number, number>()
  private readonly moved = new Map<number, number>()
  private joltedAt = -Infinity
  private tremble = {angle: 0, at: -Infinity}
  private movesUntil = -Infinity

  constructor(
    private readonly art: DoodleArt,
    /** For players who have asked for less motion: nothing shimmers, trembles or jolts. */
    private readonly still: boolean,
    half: number,
    private readonly begun: number,
  ) {
    const names = [...new Set(art.parts.map(({name}) => name))]
    this.poses = art.spec.poses.map(
      ({p}) =>
        new Map(
          names.map(name => {
            const value = p[name]
            return [name, {...AT_REST, ...(typeof value === 'number' ? {r: value} : value)}]
          }),
        ),
    )
    this.pose = poseAt(art, half)
    this.shown = {pose: this.pose, next: this.pose, at: begun}
    for (const [name, joint] of this.poses[this.pose]!) {
      const stand = (to: number): Way => ({from: to, to, t0: begun, ms: 0})
      this.ways.set(name, {
        r: stand(joint.r),
        x: stand(joint.x),
        y: stand(joint.y),
        sx: stand(joint.sx),
        sy: stand(joint.sy),
      })
    }
  }

  /** Call when `half` half beats have gone by. */
  beat(half: number, now: number) {
    const {spec, shake, layers} = this.art
    if (!half || (spec.seq.length !== 16 && half % 2)) return
    const next = poseAt(this.art, half)
    if (next === this.pose) {
      this.held++
      return
    }
    const {dur = spec.dur ?? 200, durs, snap} = spec.poses[next]!
    for (const [name, target] of this.poses[next]!) {
      const ways = this.ways.get(name)!
      const ms = snap?.includes(name) ? 0 : (durs?.[name] ?? dur)
      for (const field of FIELDS) {
        const way = ways[field]
        if (way.to === target[field]) continue
        ways[field] = {from: along(way, now, EASE[spec.ease]), to: target[field], t0: now, ms}
      }
      this.movesUntil = Math.max(this.movesUntil, now + ms)
    }
    this.pose = next
    this.held = 0
    // A change of drawings that is still due happens now, however late the last beat came.
    this.shown = {pose: this.shown.next, next, at: now + (spec.flip ? dur / 2 : 0)}
    if (spec.flip) this.flipped = {at: now, ms: dur}
    for (const {fx, anim} of layers) {
      if (!(fx ?? anim)?.on?.includes(next)) continue
      if (fx) this.flashed.set(fx.id, now)
      if (anim) this.moved.set(anim.id, now)
      this.movesUntil = Math.max(this.movesUntil, now + FLASH.until + FLASH.out)
    }
    if (shake.includes(next) && !this.still) {
      this.joltedAt = now
      this.movesUntil = Math.max(this.movesUntil, now + JOLT.down + JOLT.up)
    }
  }

  joint(name: string, now: number): JointPose {
    const {jitter, flip, ease: kind} = this.art.spec
    const {r, x, y, sx, sy} = this.ways.get(name)!
    const curve = EASE[kind]
    return {
      r: along(r, now, curve) + (jitter?.part === name ? this.trembling(now) : 0),
      x: along(x, now, curve),
      y: along(y, now, curve),
      sx: along(sx, now, curve) * (flip === name ? this.turning(now) : 1),
      sy: along(sy, now, curve),
    }
  }

  private trembling(now: number) {
    const {jitter} = this.art.spec
    if (!jitter || this.still || this.pose !== jitter.pose) return 0
    if (now - this.tremble.at >= TREMBLE) {
      const most = jitter.amp + jitter.grow * this.held
      this.tremble = {angle: most * (2 * Math.random() - 1), at: now}
    }
    return this.tremble.angle
  }

  /** How wide a figure looks as it turns round. It is like cardboard: thin halfway through. */
  private turning(now: number) {
    if (!this.flipped) return 1
    const part = (now - this.flipped.at) / this.flipped.ms
    if (part >= 1) return 1
    const thin = part < 0.5 ? ease.sin(2 * part) : 1 - ease.out(ease.sin)(2 * part - 1)
    return 1 - 0.98 * thin
  }

  shownPose(now: number) {
    return now >= this.shown.at ? this.shown.next : this.shown.pose
  }

  /** Opacity of a flash. */
  flash(id: number, now: number) {
    const since = now - (this.flashed.get(id) ?? -Infinity)
    if (since < FLASH.in) return since / FLASH.in
    return since < FLASH.until ? 1 : 1 - outQuad(Math.min(1, (since - FLASH.until) / FLASH.out))
  }

  /** How far a drawing has moved, and its scale about its own centre. */
  flight({id, kind, fly = 1}: DoodleAnim, now: number) {
    const part = Math.min(1, (now - (this.moved.get(id) ?? -Infinity)) / ANIM_MS[kind])
    if (kind !== 'drop') return {x: 0, y: 0, scale: 0.4 + 0.6 * overshoot(part)}
    const gone = outQuad(part)
    return {x: fly * (22 * gone - 10), y: 4 - 8 * gone, scale: 0.5 + 0.5 * gone}
  }

  /** How far down a jolt moves the figure. */
  jolt(now: number) {
    const since = now - this.joltedAt
    if (since < JOLT.down) return JOLT.far * outQuad(since / JOLT.down)
    return JOLT.far * (1 - outQuad(Math.min(1, (since - JOLT.down) / JOLT.up)))
  }

  /** Which of its three drawings each layer shows. */
  boil(now: number) {
    return this.still ? 0 : Math.floor((now - this.begun) / BOIL) % 3
  }

  /** In how many ms the doodle will look different; true while it moves, false if it stays as it is. */
  next(now: number) {
    if (now < this.movesUntil) return true
    if (this.still) return false
    const {jitter} = this.art.spec
    if (jitter?.pose === this.pose) return TREMBLE
    // Never sleeps longer than half a step: otherwise the thread would lose count of the time.
    return Math.min(BOIL / 2, BOIL - ((now - this.begun) % BOIL))
  }
}
