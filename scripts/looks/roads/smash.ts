import {getSmashCopy} from '../../../src/activities/smash/smashCopy.ts'
import {type Guest, PHONE_NAMES, type PhoneName} from '../guest.ts'
import {toyAlone} from '../playing.ts'
import {BOTH, type Road} from '../road.ts'

const wordsOf = ({lang}: Guest) => getSmashCopy(lang)
const wait =
  (ms: number) =>
  ({pass}: Guest) =>
    pass(ms)

/** A point, as fractions of the screen's width and height. */
type Spot = readonly [x: number, y: number]

async function swing({phone, touch, pass}: Guest, [x, y]: Spot, ms = 720) {
  const {width, height} = phone.viewportSize()!
  await touch.down(1, x * width, y * height)
  await pass(ms)
}

async function strike(guest: Guest, spots: Spot[], ms?: number) {
  for (const spot of spots) {
    await swing(guest, spot, ms)
    await guest.touch.up(1)
    await guest.pass(300)
  }
}

const lineOf = (guest: Guest) => wordsOf(guest).suggestions[1]!
const SLAB: Spot[] = [
  [0.4, 0.5],
  [0.6, 0.45],
  [0.3, 0.55],
]

async function hangUp({press, pass, lang}: Guest) {
  await press(getSmashCopy(lang).submitLabel)
  await pass(1500)
}

async function smashSlab(guest: Guest) {
  for (let i = 0; i < 20 && (await guest.button(lineOf(guest)).isVisible()); i++)
    await strike(guest, [SLAB[i % 3]!])
  await guest.pass(900)
}

async function pullDown({phone, touch, pass}: Guest) {
  const {width, height} = phone.viewportSize()!
  await touch.down(1, width / 2, height * 0.4)
  for (let y = 0.4; y < 0.8; y += 0.04) {
    await touch.move(1, width / 2, height * y)
    await pass(16)
  }
  await touch.up(1)
  await pass(1500)
}

/** Where to strike each room's wall to open it, in room units: along its foot, or between shelf and basin. */
const WEAK = {
  living: (blow: number): Spot => [150 + ((blow * 20) % 220), 300],
  bathroom: (blow: number): Spot => [184 + ((blow * 38) % 48), 164 + ((blow * 26) % 103)],
}

/** Strikes the wall with full force, this many times or until it is down. */
const strikeWall = (of: keyof typeof WEAK, blows: number) => async (guest: Guest) => {
  const {phone, touch, pass} = guest
  const wall = (await phone.locator('canvas').last().boundingBox())!
  const unit = wall.width / 854
  for (let blow = 0; blow < blows; blow++) {
    const [x, y] = WEAK[of](blow)
    await touch.down(1, wall.x + (x + 160) * unit, wall.y + (y + 80) * unit)
    await pass(720)
    await touch.up(1)
    await pass(100)
    if (await phone.getByText(wordsOf(guest).room.wallDown).isVisible()) return
  }
}

/** Wrecks one thing after another the way a screen reader does, by clicks alone. */
const wreck = (blows: number) => async (guest: Guest) => {
  const {hammer, wall} = wordsOf(guest).room.stuck
  const stage = guest.button(hammer).or(guest.button(wall))
  for (let i = 0; i < blows; i++) {
    if (await stage.isVisible()) await stage.dispatchEvent('click')
    for (let gone = 0; gone < 600; gone += 50) await guest.pass(50)
  }
}

const room = (name: string): Road => ({
  on: BOTH,
  start: {path: `page=Room&open${name}`},
  steps: {
    fresh: wait(800),
    hint: wait(7000),
    'under a finger': guest => swing(guest, [0.5, 0.4], 500),
    struck: async ({touch, pass}) => {
      await touch.up(1)
      await pass(120)
    },
    'half wrecked': wreck(8),
    wrecked: wreck(24),
  },
})

const fallingWall = (of: keyof typeof WEAK, on: PhoneName): Road => ({
  on: [on],
  start: {path: `page=Room&open&${of}`},
  steps: {
    dented: strikeWall(of, 2),
    open: strikeWall(of, 8),
    'without its wall': async guest => {
      await strikeWall(of, 60)(guest)
      await guest.pass(1500)
    },
  },
})

export default {
  smash: {
    on: PHONE_NAMES,
    start: toyAlone('smash'),
    steps: {
      'write form': wait(600),
      written: guest => guest.press(lineOf(guest)),
      'slab hung': hangUp,
      'slab, hint': wait(6500),
      'slab under the hammer': guest => swing(guest, SLAB[0]!),
      'slab struck': async ({touch, pass}) => {
        await touch.up(1)
        await pass(100)
      },
      'slab cracked': guest => strike(guest, SLAB, 60),
      smashed: smashSlab,
      'hint to pull': wait(6000),
      'pulled down': pullDown,
      'room, hint': wait(7000),
      'more to smash?': ({press, copy}) => press(copy.shell.footerEarly),
    },
  },
  "smash's pile": {
    on: BOTH,
    start: {...toyAlone('smash'), stored: {'ombly:smash-items': JSON.stringify(pile())}},
    steps: {top: wait(600), end: ({scroll}) => scroll(2000)},
  },
  'living room': room(''),
  bathroom: room('&bathroom'),
  "living room's wall": fallingWall('living', 'en'),
  "bathroom's wall": fallingWall('bathroom', 'zh'),
} satisfies Record<string, Road>

function pile() {
  const lines = [...getSmashCopy('en').suggestions, ...getSmashCopy('zh').suggestions]
  return lines.map((text, smashCount) => ({
    id: text,
    text,
    createdAt: '2026-05-01T09:00:00.000Z',
    smashCount,
  }))
}
