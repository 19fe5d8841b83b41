import {type ComfortModeId, getComfortCopy} from '../../../src/activities/comfort/comfortCopy.ts'
import {getDanceCopy} from '../../../src/activities/comfort/dance/danceCopy.ts'
import {getComfortToyCopy} from '../../../src/activities/comfort/toys/toyCopy.ts'
import {type Guest, PHONE_NAMES} from '../guest.ts'
import {hold, letGo, playOn, slide, toyAlone, until} from '../playing.ts'
import {BOTH, type Road} from '../road.ts'

const alone = (mode: ComfortModeId) => toyAlone(`comfort&mode=${mode}`)
const wait =
  (ms: number) =>
  ({pass}: Guest) =>
    pass(ms)

/** Starts at home, where the stored settings are read: they turn the sound off. */
async function openMenu({press, copy}: Guest) {
  await press(copy.home.primary)
  await press(copy.directions.comfort.title)
}

const oneMore = ({press, lang}: Guest) => press(getComfortCopy(lang).againLabel)
const nextMove = ({press, lang}: Guest) => press(getComfortCopy(lang).madnessMore)

/** Pulls the curtain half down by its cord, which hangs near the right edge. */
async function pullCurtain({phone, touch, pass}: Guest) {
  const {x, y, width, height} = (await phone.locator('canvas').boundingBox())!
  const cord = x + (width * 254) / 320
  await touch.down(1, cord, y + 20)
  for (let part = 0.1; part <= 0.5; part += 0.1) {
    await pass(30)
    await touch.move(1, cord, y + part * height)
  }
  await pass(30)
}

async function fillScreen({phone, pass}: Guest) {
  for (let taps = 0; taps < 2; taps++) {
    await phone.touchscreen.tap(180, 400)
    await pass(80)
  }
  await pass(800)
}

const landAt = (at: string): Road => ({
  on: BOTH,
  start: {...alone('quiet'), at},
  steps: {land: wait(3000), 'full screen': fillScreen},
})

export default {
  'comfort menu': {
    on: PHONE_NAMES,
    steps: {top: openMenu, 'further down': ({scroll}) => scroll(400)},
  },
  'comfort dance': {
    on: PHONE_NAMES,
    steps: {
      ready: async guest => {
        await openMenu(guest)
        await guest.press(getComfortCopy(guest.lang).modes.dance.title)
      },
      'first light': ({press, lang}) => press(getDanceCopy(lang).danceStart),
      'second light': wait(600),
      'another word': wait(5000),
      paused: ({press, lang}) => press(getDanceCopy(lang).dancePause),
      end: async ({press, lang, pass}) => {
        await press(getDanceCopy(lang).danceResume)
        await pass(30_000)
      },
    },
  },
  'comfort dance, with sound': {
    on: PHONE_NAMES,
    start: alone('dance'),
    steps: {
      offered: wait(600),
      'song list': async ({phone, pass}) => {
        await phone.getByText('›').tap()
        await pass(600)
      },
      'song list, end': ({scroll}) => scroll(5000),
    },
  },
  'comfort palace': {
    on: PHONE_NAMES,
    start: alone('palace'),
    steps: {line: wait(600), 'one more': oneMore, 'still one more': oneMore},
  },
  'comfort flick': {
    on: PHONE_NAMES,
    start: alone('notWorth'),
    steps: {
      opened: wait(300),
      hint: wait(8000),
      aimed: guest => slide(guest, [0, 0.12], [0.05, 0.3]),
      shot: guest => letGo(guest, 500),
      'one gone': guest => playOn(guest, 1, 1200),
      cleared: async guest => {
        await until(guest, getComfortToyCopy(guest.lang).flick.again, () => playOn(guest, 1, 2600))
        await guest.pass(1000)
      },
    },
  },
  'comfort skip': {
    on: PHONE_NAMES,
    start: alone('whatever'),
    steps: {
      opened: wait(300),
      hint: wait(8000),
      held: guest => hold(guest, [0, 0.36]),
      skipping: async guest => {
        await guest.touch.up(1)
        await playOn(guest, 1, 1200)
      },
      sunk: wait(2500),
      'all sunk': async guest => {
        await until(guest, getComfortToyCopy(guest.lang).skip.again, () => playOn(guest, 1, 5500))
        await guest.pass(1000)
      },
    },
  },
  'comfort workout': {
    on: PHONE_NAMES,
    start: alone('madness'),
    steps: {
      'warm-up': wait(900),
      ...Object.fromEntries([1, 2, 3, 4, 5, 6].map(move => [`move ${move}`, nextMove])),
      'cool-down': nextMove,
      end: wait(10_000),
    },
  },
  'comfort window': {
    on: BOTH,
    start: alone('quiet'),
    steps: {
      morning: wait(3000),
      'curtain half down': pullCurtain,
      'curtain closed': async guest => {
        await letGo(guest, 16)
        await guest.pass(2000)
      },
      day: async ({phone, pass}) => {
        await phone.touchscreen.tap(180, 400)
        await pass(3000)
      },
      'full screen': fillScreen,
    },
  },
  'comfort window, winter': landAt('2026-01-15T13:00+08:00'),
  'comfort window, night': landAt('2026-07-15T23:00+08:00'),
} satisfies Record<string, Road>
