import {afterEach, beforeEach, expect, test, vi} from 'vitest'
import {putTestPhone, type TestPhone} from '../../platform/testPhone.ts'
import {clearRecentContent} from '../../services/recentContent.ts'
import {settle} from '../../testing.ts'
import {pullHint} from './room/geometry.ts'
import {SmashRound} from './SmashRound.ts'
import type {SmashCue} from './smashCues.ts'
import {type SmashMaterial, smashMaterials} from './smashMaterials.ts'

const line = (text: string, smashCount = 0) => ({
  id: text,
  text,
  createdAt: '2026-01-01',
  smashCount,
})

let phone: TestPhone
let round: SmashRound
let cues: SmashCue[]
let now: number

function open(stored: Record<string, unknown> = {}) {
  phone = putTestPhone(stored)
  round = new SmashRound({lang: 'en', lines: ['Good things come.']})
  cues = []
  now = 0
  round.cues.on(cue => void cues.push(cue))
  round.resize(376, 640)
  pass(500)
}

function pass(ms: number) {
  for (const end = now + ms; now < end; now += 10) round.frame(now)
}

const blows = () => cues.filter(cue => cue.kind === 'blow').length
const phase = () => round.now.phase
const shown = () => round.now.current?.text

function hit(held = 700, x = 100, y = 80) {
  round.startCharge(x, y)
  pass(held)
  round.endCharge(true)
  pass(60)
}

function smash() {
  while (phase() === 'smash') hit()
  pass(1000)
}

function next() {
  round.toEnd()
  pass(500)
  round.endTap(() => round.playAgain())
  pass(500)
}

/** Hangs up a slab of that material with this text. */
function hang(material: SmashMaterial, text = 'That tone') {
  round.changeMaterial(material)
  round.startFrom([line(text)])
  pass(500)
  return round.now.slab
}

beforeEach(() => open())
// Counts that are still being stored must not end up on the next test's phone.
afterEach(() => settle())

test.each([
  ['glass', 1, 1],
  ['stone', 0.3, 3],
] as const)('%s bursts only once it is all cracked', (id, part, least) => {
  const slab = hang(smashMaterials[id])
  const stages = [0]
  while (phase() === 'smash') {
    hit(700 * part)
    stages.push(slab.stage)
  }
  expect(stages.at(-2)).toBe(3)
  expect(stages.length).toBeGreaterThan(2 + least)
  expect(slab.view.getState().notches.length).toBeLessThanOrEqual(14)
})

test('a cancelled touch hits nothing, and a tap does a little damage', () => {
  const slab = hang(smashMaterials.glass)
  round.startCharge(50, 50)
  pass(600)
  round.endCharge(false)
  pass(500)
  expect([blows(), slab.damage]).toEqual([0, 0])
  hit(0)
  expect(slab.damage).toBeGreaterThan(0)
  expect(slab.damage).toBeLessThan(0.16)
})

test('quick fingers lose no blow, and no hammer is left over a burst slab', () => {
  hang(smashMaterials.glass)
  round.startCharge(50, 50)
  pass(300)
  round.startCharge(200, 90) // the other thumb
  expect(blows()).toBe(1)
  round.endCharge(true)
  round.startCharge(60, 60) // before the hammer is down
  expect(blows()).toBe(2)
  round.endCharge(true)
  pass(60)
  while (phase() === 'smash') {
    round.startCharge(50, 50)
    round.endCharge(true)
    round.startCharge(50, 50)
  }
  expect(phase()).toBe('shattering')
  expect(round.hammer.view.getState().chargePoint).toBeUndefined()
  pass(3000)
  expect(phase()).toBe('done')
  expect(round.hammer.show.get()).toBe(0)
})

test('when two thumbs drum, the hammer comes down where each blow lands', () => {
  hang(smashMaterials.stone)
  const {lift, view} = round.hammer
  const x = (i: number) => (i % 2 ? 60 : 200)
  for (let i = 0; i < 6; i++) {
    const before = blows()
    round.startCharge(x(i), 60) // the other thumb is still down
    if (i) {
      expect([blows() - before, lift.get()]).toEqual([1, 0])
      expect(view.getState().hammer!.x - round.now.layout!.board.left).toBe(x(i - 1))
    }
    pass(100)
    expect(lift.get()).toBeGreaterThan(70)
  }
})

test('a burst slab shows until its pieces are painted, but not for long', () => {
  hang(smashMaterials.glass)
  while (phase() === 'smash') hit()
  expect(round.now.slabShown).toBe(true)
  round.frame(now + 300) // the phone is busy
  expect(round.now.slabShown).toBe(false)
})

test('jelly gets dents, and everything else cracks', () => {
  const jelly = hang(smashMaterials.jelly)
  for (let i = 0; i < 14 && phase() === 'smash'; i++) hit(0)
  expect(jelly.cracks).toEqual([])
  expect(jelly.view.getState().dents.length).toBeGreaterThan(3)
  const ice = hang(smashMaterials.ice)
  hit()
  expect(ice.cracks.length).toBeGreaterThan(15)
})

test('pieces come to rest on the stage and never cover the hint to pull', () => {
  const {x, y0, y1} = pullHint(376, 640)
  for (const material of Object.values(smashMaterials)) {
    hang(material, 'A line that is quite long, as some are')
    round.now.slab.letter({
      type: {fontSize: 26, lineHeight: 33},
      letters: Array.from({length: 40}, (_, i) => ({
        char: 'x',
        x: 30 + (i % 20) * 12,
        y: 40 + 33 * Math.floor(i / 20),
        width: 12,
        height: 33,
      })),
    })
    smash()
    const {pieces} = cues.filter(cue => cue.kind === 'pieces').at(-1)!
    expect(pieces.length).toBe(material.shards + 40)
    for (const piece of pieces) {
      const left = piece.x + piece.drift
      const middle = {x: left + piece.size / 2, y: piece.y + piece.floor + piece.size / 2}
      const reach = 0.75 * piece.size
      expect(left).toBeGreaterThanOrEqual(2)
      expect(left + piece.size).toBeLessThanOrEqual(375)
      const covers =
        Math.abs(middle.x - x) < 20 + reach && middle.y + reach > y0 - 19 && middle.y - reach < y1
      expect(covers).toBe(false)
    }
  }
})

test('play starts with the given line and goes round the pile; each burst is counted', async () => {
  open({'ombly:smash-items': [line('a'), line('b', 2), line('c')], 'ombly:smash-items-gone': ['z']})
  await round.open('b')
  const played = []
  const materials = new Set<string>()
  for (let i = 0; i < 4; i++) {
    played.push(shown())
    materials.add(round.now.slab.material.id)
    smash()
    next()
  }
  expect(played).toEqual(['b', 'c', 'a', 'b'])
  expect(materials.size).toBeGreaterThan(2)
  await settle()
  const counts = JSON.parse(phone.stored.get('ombly:smash-items')!) as {smashCount: number}[]
  expect(counts.map(item => item.smashCount)).toEqual([1, 4, 1])
  // The list hasn't been shown yet, so it must still be able to report what has left it.
  expect(phone.stored.get('ombly:smash-items-gone')).toBe('["z"]')
})

test('a written line is stored once, however often it is sent, and smashed even if it can’t be stored', async () => {
  open({'ombly:smash-items': [line('old')]})
  await round.open()
  round.pile.write('  Their tone ')
  await Promise.all([round.submitLine(), round.submitLine()])
  expect([shown(), cues.filter(cue => cue.kind === 'begin').length]).toEqual(['Their tone', 1])
  smash()
  next()
  expect(shown()).toBe('old')

  open()
  phone.failWrites = true
  await round.open()
  round.pile.write('Nobody asked')
  await round.submitLine()
  expect(shown()).toBe('Nobody asked')
  smash()
  next()
  expect([phase(), shown()]).toEqual(['smash', 'Nobody asked'])
})

test('a deleted line disappears at once, however slow the phone, and comes back if deleting fails', async () => {
  open({'ombly:smash-items': [line('a'), line('b'), line('c')]})
  await round.open()
  const texts = () => round.pile.items.map(({text}) => text).join('')
  phone.writeTimes = [10, 10]
  const deleted = ['a', 'b'].map(id => round.pile.deleteLine(id))
  expect(texts()).toBe('c')
  await Promise.all(deleted)
  expect(texts()).toBe('c')
  phone.failWrites = true
  await round.pile.deleteLine('c')
  expect(texts()).toBe('c')
})

test('a phone that hangs holds nobody up, and the pile appears once it is read', async () => {
  vi.useFakeTimers({toFake: ['setTimeout', 'clearTimeout']})
  open({'ombly:smash-items': [line('old')]})
  phone.firstReads = 6500
  void round.open()
  await vi.advanceTimersByTimeAsync(2000)
  const pile = () => round.pile.view.getState()
  expect(pile()).toMatchObject({loaded: true, writing: true, items: []})
  round.pile.write('Nobody asked')
  phone.writeTimes = [30_000]
  void round.submitLine()
  round.pile.write('And another thing')
  await vi.advanceTimersByTimeAsync(2000)
  expect([phase(), shown()]).toEqual(['smash', 'Nobody asked'])
  expect(pile().draft).toBe('And another thing')
  await vi.advanceTimersByTimeAsync(30_000)
  expect(pile().items).toMatchObject([{text: 'Nobody asked'}, {text: 'old'}])
  vi.useRealTimers()
})

test('a nervous second tap doesn’t end what has just begun', () => {
  const done = vi.fn()
  round.startFrom([line('a')])
  pass(200)
  round.endTap(done)
  expect(done).not.toHaveBeenCalled()
  pass(300)
  round.endTap(done)
  expect(done).toHaveBeenCalledOnce()
})

test('fortunes come only now and then, and from the seventh slab on', async () => {
  await clearRecentContent()
  vi.spyOn(Math, 'random').mockReturnValue(0.01)
  const fortunes = []
  for (let i = 0; i < 8; i++) {
    hang(smashMaterials.bubble)
    smash()
    fortunes.push(round.now.fortune)
  }
  vi.restoreAllMocks()
  expect(fortunes).toEqual([...Array(6).fill(''), 'Good things come.', 'Good things come.'])
})
