import {type BlobFace, EXPRESSIONS, SLOTS} from './BlobFace.ts'
import {angerFill, deepen, mix} from './blobColors.ts'
import type {PitView} from './Dimples.ts'
import {flavorColor, type MatId, materialOf, SHELLS} from './materials.ts'
import {type BlobShape, COS, NODES, SIN} from './ring.ts'
import type {Touched} from './SquishFinger.ts'
import type {Temper} from './Temper.ts'

type Seen = Touched & Readonly<{temper: Temper; face: BlobFace}>

/** What the blob looks like at this moment, and whether that has changed. */
export class BlobLook {
  fam: MatId = 'jelly'
  /** The colour of its flavour, reddened by its anger, and the colour that the body is painted in. */
  shown = '#FFFFFF'
  fill = '#FFFFFF'
  ground = {x: 0, y: 0, w: 0, h: 0}
  pits: readonly PitView[] = []
  /** All of it in whole numbers, to see whether anything has changed. */
  private seen: readonly number[] = []

  constructor(private readonly blob: Seen) {}

  frame() {
    const {material, body, face, shell} = this.blob
    this.fam = material.lookFam
    this.ground = groundOf(body)
    this.pits = shell.on ? [] : body.dimples.draw(body, face.fit)
    this.mixColors()
  }

  private mixColors() {
    const {fam} = this
    const {material, temper} = this.blob
    const color = flavorColor(material.view.getState().flavor)
    this.shown = fam === 'cloud' || fam === 'gel' ? color : angerFill(temper.anger, color)
    if (fam === 'crisp') this.fill = SHELLS[material.crispKind].base
    else if (materialOf(material.family).glossy)
      this.fill = mix(deepen(this.shown), this.shown, 0.22)
    else this.fill = this.shown
  }

  /** Compares places in quarters of a unit: smaller changes can't be seen. */
  hasChanged() {
    const {pits, fill} = this
    const {shell, face, place, body} = this.blob
    const {middle, radius, shake} = place
    const {rho, spin, slosh} = body
    const seen = [
      EXPRESSIONS.indexOf(face.expr),
      Number.parseInt(fill.slice(1), 16),
      ...[middle.x, middle.y, radius, shake.x, shake.y].map(value => Math.round(4 * value)),
      Math.round(200 * spin.angle),
      Math.round(300 * slosh.angle),
      shell.version,
      shell.flakes.all.length,
    ]
    for (let i = 0; i < NODES; i++) seen.push(Math.round(4 * rho[i]!))
    for (const {x, y, a, op} of pits)
      seen.push(Math.round(4 * x), Math.round(4 * y), Math.round(4 * a), Math.round(100 * op))
    for (const slot of SLOTS) {
      const {tx, ty, rot, sx, sy} = face.feat[slot]
      seen.push(Math.round(4 * tx), Math.round(4 * ty))
      seen.push(Math.round(300 * rot), Math.round(300 * sx), Math.round(300 * sy))
    }
    const before = this.seen
    this.seen = seen
    return (
      shell.flakes.all.length > 0 ||
      seen.length !== before.length ||
      seen.some((value, i) => value !== before[i])
    )
  }
}

/** The place of the shadow under the blob. */
function groundOf({rho, middle, radius}: BlobShape) {
  let [left, right, bottom] = [0, 0, 0]
  for (let i = 0; i < NODES; i++) {
    const [x, y] = [rho[i]! * COS[i]!, rho[i]! * SIN[i]!]
    bottom = Math.max(bottom, y)
    if (y <= -0.2 * radius) continue
    left = Math.min(left, x)
    right = Math.max(right, x)
  }
  const w = 0.9 * (right - left)
  const h = Math.max(10, 0.24 * radius)
  return {x: middle.x + (right + left) / 2 - w / 2, y: middle.y + bottom - 0.48 * h, w, h}
}
