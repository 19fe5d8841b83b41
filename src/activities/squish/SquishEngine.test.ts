import {beforeEach, expect, test} from 'vitest'
import {bodyPath} from './bodyPath.ts'
import {MAT_IDS, type MatId, SHELLS, type ShellKind, type SquishKnobs} from './materials.ts'
import {COS, SIN} from './ring.ts'
import {SquishEngine} from './SquishEngine.ts'
import {cutShell, makeShell} from './shellPieces.ts'
import {scatter, spreadEvenly} from './sphere.ts'
import type {SquishCue} from './squishCues.ts'

const FRAME = 1000 / 60
let blob: SquishEngine
let cues: SquishCue[]
let now: number

beforeEach(() => {
  now = 1000
  cues = []
  blob = new SquishEngine()
  blob.cues.on(cue => cues.push(cue))
  blob.setStage(390, 600)
})

function pass(ms: number) {
  for (const end = now + ms; now < end; now += FRAME) blob.frame(now)
}

/** A finger, `x` and `y` radii from the blob's middle. */
const at = (x: number, y: number, id = 1) => ({
  id,
  x: blob.body.middle.x + x * blob.body.radius,
  y: blob.body.middle.y + y * blob.body.radius,
  time: now,
})
const sounds = () => cues.flatMap(cue => (cue.kind === 'sound' ? cue.event : []))
const texts = () => cues.flatMap(cue => (cue.kind === 'toast' ? cue.text : []))

/** Puts a finger down, moves it, and lifts it again unless `lift` is false. */
function drag(from: [number, number], to: [number, number], ms: number, lift = true) {
  blob.down(at(...from))
  const steps = Math.round(ms / FRAME)
  for (let i = 1; i <= steps; i++) {
    pass(FRAME)
    const part = i / steps
    blob.move(at(from[0] + (to[0] - from[0]) * part, from[1] + (to[1] - from[1]) * part))
  }
  if (lift) blob.up({id: 1, time: now})
}

/** Two thumbs squeeze its waist, and let go. */
function pinch(wait = pass) {
  for (const side of [-1, 1]) blob.down(at(0.95 * side, 0, side))
  for (let far = 0.95; far > 0.35; far -= 0.02) {
    for (const side of [-1, 1]) blob.move(at(far * side, 0, side))
    wait(FRAME)
  }
  for (const side of [-1, 1]) blob.up({id: side, time: now})
}

/** Four fingers squeeze it from all sides; two let go first. */
function clutch(wait = pass) {
  const hands = [0, 1, 2, 3].map(id => ({id, x: [-1, 1, 0, 0][id]!, y: [0, 0, -1, 1][id]!}))
  const reach = (far: number) => hands.map(({id, x, y}) => at(far * x, far * y, id))
  for (const finger of reach(0.95)) blob.down(finger)
  for (let far = 0.95; far > 0.35; far -= 0.03) {
    for (const finger of reach(far)) blob.move(finger)
    wait(FRAME)
  }
  for (const id of [0, 1, 2, 3]) {
    blob.up({id, time: now})
    if (id % 2) wait(80)
  }
}

/** How far it sticks out of its stage. */
function beyondStage() {
  const {rho, middle} = blob.body
  const {width, height} = blob.place
  return Math.max(
    ...Array.from(rho, (out, i) => {
      const [x, y] = [middle.x + out * COS[i]!, middle.y + out * SIN[i]!]
      return Math.max(-x, x - width, -y, y - height)
    }),
  )
}

test('no flick cuts into the face', () => {
  blob.selectMat('clay')
  pass(500)
  drag([-0.6, 0.3], [0.9, -0.6], 130)
  const numbers = bodyPath(blob)
    .match(/-?[\d.]+/g)!
    .map(Number)
  const nearest = Math.min(
    ...numbers.flatMap((x, i) =>
      i % 2 ? [] : Math.hypot(x - blob.body.middle.x, numbers[i + 1]! - blob.body.middle.y),
    ),
  )
  expect(nearest / blob.body.radius).toBeGreaterThan(0.35)
})

test('every tap counts, and calms the blob until it is soft', () => {
  for (let i = 0; i < 50; i++) {
    blob.down(at(0.3, 0))
    pass(50)
    blob.up({id: 1, time: now})
    pass(400)
  }
  expect(blob.temper.view.getState()).toMatchObject({count: 50, anger: 0})
  expect(texts()).toEqual([{mile: 10}, {mile: 25}, {mile: 50}])
  expect(sounds().filter(event => event === 'win')).toHaveLength(1)
  pass(3000)
  expect(blob.face.expr).toBe('smile')
})

test('the squeeze that calms the blob also lets air out, beside the word', () => {
  for (let i = 0; i < 40 && blob.temper.anger; i++) {
    cues = []
    pinch()
    pass(400)
  }
  expect(cues).toContainEqual(expect.objectContaining({kind: 'float', text: 'soft'}))
  expect(cues).toContainEqual(expect.objectContaining({kind: 'puffs', aside: true}))
})

test('two thumbs that land together squeeze once', () => {
  blob.down(at(0.5, 0))
  blob.down(at(-0.5, 0, 2))
  pass(400)
  expect(blob.face.expr).toBe('pout')
  blob.up({id: 1, time: now})
  blob.up({id: 2, time: now})
  expect(blob.temper.view.getState().count).toBe(1)
})

test.each<[MatId, string, boolean]>([
  ['jelly', 'slip', false],
  ['mochi', 'snap', true],
])('%s that is pulled too far ends with a %s', (mat, end, bursts) => {
  blob.selectMat(mat)
  pass(500)
  drag([0.7, 0], [3, 0], 1500)
  expect(sounds()).toContain(end)
  expect(cues.some(({kind}) => kind === 'boom')).toBe(bursts)
})

test('clay keeps its dent for a while, jelly doesn’t', () => {
  const dentAfter = (mat: MatId) => {
    blob.selectMat(mat)
    pass(1500)
    drag([0.9, 0], [0.4, 0], 500)
    pass(1200)
    return Math.min(...blob.body.offsets) / blob.body.radius
  }
  expect(dentAfter('jelly')).toBeGreaterThan(-0.05)
  expect(dentAfter('clay')).toBeLessThan(-0.15)
})

test.each(MAT_IDS)('%s that has come to rest stays as it is until it is touched', mat => {
  blob.selectMat(mat)
  const outline = () => [...blob.body.rho, blob.body.middle.x, blob.body.middle.y]
  for (const touch of [
    () => drag([0.2, 0.1], [0.25, 0.1], 900),
    () => drag([0.9, 0], [1.5, 0.2], 400),
    pinch,
    () => drag([-0.6, 0.3], [0.9, 0.2], 130),
  ]) {
    touch()
    const start = now
    for (let still = 0; still < 500; still += FRAME) {
      if (blob.frame(now) || !blob.rests) still = 0
      now += FRAME
    }
    expect(now - start).toBeLessThan(25_000)
    const before = outline()
    pass(10_000)
    const moved = outline().map((place, i) => Math.abs(place - before[i]!))
    expect(Math.max(...moved)).toBeLessThan(0.6)
  }
})

test('a hard flick spins it dizzy, and it faces the front again', () => {
  drag([-0.7, 0], [0.8, 0], 100)
  expect(blob.body.spin.on).toBe(true)
  pass(8000)
  expect(blob.body.spin).toMatchObject({on: false, angle: 0})
  expect(cues).toContainEqual(expect.objectContaining({kind: 'float', text: 'dizzy'}))
})

test('whatever is done to it, it stays in one piece and on its stage', () => {
  for (const mat of MAT_IDS) {
    blob.selectMat(mat)
    for (let i = 0; i < 60; i++) {
      blob.down(at(((i * 7) % 20) / 10 - 1, ((i * 11) % 20) / 10 - 1, i % 3))
      pass(i % 5 ? 170 : 400)
      blob.up({id: i % 3, time: now})
      pass(160)
    }
    expect(Math.abs(blob.body.squash)).toBeLessThanOrEqual(0.2)
    for (const out of blob.body.rho) expect(out > 0 && out < 300).toBe(true)
  }
})

const ENDS = [0, 1]
const FEELS = ENDS.flatMap(soft =>
  ENDS.flatMap(speed =>
    ENDS.flatMap(wobble => ENDS.map((stick): SquishKnobs => ({soft, speed, wobble, stick}))),
  ),
)

test.each<[string, () => void]>([
  ...MAT_IDS.map((mat): [string, () => void] => [mat, () => blob.selectMat(mat)]),
  ...FEELS.map((knobs): [string, () => void] => [
    JSON.stringify(knobs),
    () => blob.restore('custom', knobs, 'soda'),
  ]),
])('it keeps its volume and stays on its stage, whatever it is made of: %s', (_, make) => {
  make()
  const volumes: number[] = []
  let beyond = 0
  const watch = (ms: number) => {
    for (const end = now + ms; now < end; ) {
      pass(FRAME)
      const {rho, radius} = blob.body
      volumes.push([...rho].reduce((sum, out) => sum + (out / radius) ** 2, 0) / rho.length)
      beyond = Math.max(beyond, beyondStage())
    }
  }
  for (let tap = 0; tap < 30; tap++) {
    blob.down(at(tap % 2 ? 0.3 : -0.2, 0.1, tap % 2))
    watch(60)
    blob.up({id: tap % 2, time: now})
    watch(60)
  }
  pinch(watch)
  watch(100)
  blob.down(at(0, -0.95))
  for (let far = 1; far < 1.6; far += 0.03) {
    blob.move(at(0, -far))
    watch(FRAME)
  }
  blob.up({id: 1, time: now})
  watch(500)
  clutch(watch)
  watch(500)
  expect(Math.min(...volumes)).toBeGreaterThan(0.9)
  expect(Math.max(...volumes)).toBeLessThan(1.1)
  expect(beyond).toBe(0)
})

test('clay isn’t flung out of shape when two of four fingers let go', () => {
  blob.selectMat('clay')
  pass(500)
  let widest = 0
  clutch(ms => {
    pass(ms)
    widest = Math.max(widest, ...blob.body.rho)
  })
  expect(widest / blob.body.radius).toBeLessThan(1.45)
})

test('it fits on its stage as soon as that shrinks, also in mid-pull', () => {
  blob.selectMat('mochi')
  pass(500)
  drag([0.8, 0], [1.4, 0], 300, false)
  blob.setStage(390, 250)
  pass(FRAME)
  expect(beyondStage()).toBeLessThanOrEqual(0)
})

test.each<MatId>(['mochi', 'clay'])('a pull at squeezed %s leaves its waist alone', mat => {
  blob.selectMat(mat)
  pass(500)
  pinch()
  pass(200)
  const waist = () => (blob.body.rho[6]! + blob.body.rho[18]!) / blob.body.radius
  const before = waist()
  blob.down(at(0, -1))
  pass(100)
  expect(waist() - before).toBeLessThan(0.1)
})

test('a shell comes off under the thumbs, down to its soft inside', () => {
  blob.selectMat('crisp', 'caramel')
  for (let i = 0; i < 200 && !blob.shell.gone; i++) {
    const [angle, far] = [i * 4.74, Math.sqrt((i * 0.57) % 1)] // evenly all over it
    blob.down(at(far * Math.cos(angle), far * Math.sin(angle)))
    pass(500)
    blob.up({id: 1, time: now})
    pass(100)
  }
  expect(blob.shell.gone).toBe(true)
  expect(texts()).toContain('peeled')
  expect(blob.material.lookFam).toBe('mochi')
  pass(4000)
  expect(blob.shell.flakes.all).toEqual([])
  blob.material.setKnob('soft', 1)
  expect(blob.material.isPeeled).toBe(false)
})

test('a shell is always cut into pieces without gaps', () => {
  for (const kind of Object.keys(SHELLS) as ShellKind[]) {
    const [least, most] = SHELLS[kind].pieces
    for (let count = least; count <= most; count++)
      expect(cutShell(kind, spreadEvenly(count))?.pieces).toHaveLength(count)
    const {pieces, edges} = makeShell(kind)
    expect(pieces.some(({front}) => front)).toBe(true)
    // Every corner joins three pieces, so Euler's formula gives the number of borders.
    expect(edges).toHaveLength(3 * pieces.length - 6)
  }
  const cut = Array.from({length: 100}, () => cutShell('choc', scatter(19)))
  expect(cut.filter(Boolean).length).toBeGreaterThan(80)
})
