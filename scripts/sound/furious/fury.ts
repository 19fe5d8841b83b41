/** How toys are played by someone furious: ten seconds each, with one to three fingers. */
import {getKitchenCopy} from '../../../src/activities/cooking/kitchenCopy.ts'
import {getSmashCopy} from '../../../src/activities/smash/smashCopy.ts'
import type {Wanted} from '../../../tests/phone.ts'
import type {Guest} from '../../looks/guest.ts'
import {toyAlone} from '../../looks/playing.ts'
import {Dice} from '../kit/dsp.ts'

const SECONDS = 10
/** How long a finger stays, in ms. */
const TOUCH = 40

type Play = (guest: Guest) => Promise<unknown>
export type Fury = Wanted & {
  /** Opens the toy, if the page doesn't show it at once. */
  open?: Play
  play: Play
  /** The toy makes one long sound, which may be softer than blows and made of a single take. */
  long?: true
}

/** The board of a toy, or the whole screen. */
async function stageOf({phone}: Guest) {
  const board = phone.getByTestId('board')
  if (await board.count()) return (await board.boundingBox())!
  return {x: 0, y: 0, ...phone.viewportSize()!}
}

async function forSeconds({phone}: Guest, run: (turn: number) => Promise<unknown>) {
  const now = () => phone.evaluate(() => performance.now())
  const end = (await now()) + 1000 * SECONDS
  for (let turn = 0; (await now()) < end; turn++) await run(turn)
}

/** Hits twelve times a second, with all fingers almost at once or one after another. They stay near the middle. */
const drum =
  (fingers: number, {together = false, reach = 0.75} = {}): Play =>
  async guest => {
    const {touch, pass} = guest
    const {x, y, width, height} = await stageOf(guest)
    const dice = new Dice(1)
    const along = (from: number, length: number) =>
      from + length * (0.5 + reach * dice.between(-0.5, 0.5))
    const put = (finger: number) => touch.down(finger, along(x, width), along(y, height))
    const hand = Array.from({length: fingers}, (_, i) => i + 1)
    await forSeconds(guest, async turn => {
      const hitting = together ? hand : [hand[turn % fingers]]
      for (const finger of hitting) {
        await put(finger)
        await pass(together ? dice.between(0, 12) : 0)
      }
      await pass(TOUCH)
      for (const finger of hitting) await touch.up(finger)
      await pass((hitting.length * 1000) / 12 - TOUCH + dice.between(-12, 12))
    })
  }

/** Slashes to and fro across the whole board. */
const slash =
  (aSecond: number): Play =>
  async guest => {
    const {touch, pass} = guest
    const {x, y, width, height} = await stageOf(guest)
    const dice = new Dice(1)
    await forSeconds(guest, async turn => {
      const [from, to] = [0, 1].map(() => y + height * dice.between(0.15, 0.85))
      const at = (part: number) =>
        [x + width * (turn % 2 ? 1 - part : part), from + (to - from) * part] as const
      await touch.down(1, ...at(0.04))
      for (const part of [0.2, 0.4, 0.6, 0.8, 0.96]) {
        await pass(16)
        await touch.move(1, ...at(part))
      }
      await touch.up(1)
      await pass(1000 / aSecond - 80)
    })
  }

/** Rubs round and round in the middle, without lifting the finger. */
const rub: Play = async guest => {
  const {touch, pass} = guest
  const {x, y, width, height} = await stageOf(guest)
  const at = (turn: number) =>
    [x + width * (0.5 + 0.15 * Math.cos(turn)), y + height * (0.5 + 0.1 * Math.sin(turn))] as const
  await touch.down(1, ...at(0))
  await forSeconds(guest, async turn => {
    await touch.move(1, ...at(turn / 2.9))
    await pass(16)
  })
  await touch.up(1)
}

/** Leaves the train window every three seconds, and comes back. */
const comeAndGo: Play = guest =>
  forSeconds(guest, async () => {
    await guest.pass(3000)
    await guest.goBack()
  })

async function openKitchen({press, pass, lang}: Guest) {
  await press(getKitchenCopy(lang).skip)
  await pass(2000)
}

async function hangUp({press, pass, lang}: Guest) {
  const {suggestions, submitLabel} = getSmashCopy(lang)
  await press(suggestions[1]!)
  await press(submitLabel)
  await pass(1500)
}

const THREE = {together: true}

export const FURY: Record<string, Fury> = {
  'slicing, 8 slashes a second': {...toyAlone('swat'), play: slash(8)},
  'slicing sand': {...toyAlone('swat', 3), play: slash(8)},
  'kitchen, two fingers': {...toyAlone('swat'), open: openKitchen, play: drum(2)},
  'kitchen, three at once': {...toyAlone('swat'), open: openKitchen, play: drum(3, THREE)},
  'living room, two fingers': {path: 'page=Room&open', play: drum(2)},
  'living room, three at once': {path: 'page=Room&open', play: drum(3, THREE)},
  'bathroom, two fingers': {path: 'page=Room&open&bathroom', play: drum(2)},
  'bathroom, three at once': {path: 'page=Room&open&bathroom', play: drum(3, THREE)},
  'slab, two fingers': {...toyAlone('smash', 4), open: hangUp, play: drum(2)},
  'bubbles, two fingers': {...toyAlone('bubbles'), play: drum(2)},
  'squish, three at once': {...toyAlone('squish'), play: drum(3, {...THREE, reach: 0.45})},
  'squish, rubbed': {...toyAlone('squish'), play: rub, long: true},
  'labels, two fingers': {...toyAlone('tear', 9), play: drum(2)},
  'wooden fish, two at once': {...toyAlone('woodfish'), play: drum(2, {...THREE, reach: 0.15})},
  'train window, left': {...toyAlone('comfort&mode=quiet'), play: comeAndGo, long: true},
  'discs, 4 shots a second': {...toyAlone('comfort&mode=notWorth'), play: slash(4)},
}
