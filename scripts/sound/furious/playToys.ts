/*
 * Plays toys in a real browser, each in a page of its own, and prints a line of measures for each,
 * with a warning in capitals where a goal is missed. Calls of `playToys` that run side by side
 * draw from one queue, which is filled when the module loads and only ever shrinks. For each toy,
 * `record` opens the page, plays and brings back the sound and the takes begun, and `describe`
 * turns these into text.
 */
import type {Browser} from 'playwright-core'
import {newPage, openApp} from '../../../tests/phone.ts'
import {makeGuest, startOn} from '../../looks/guest.ts'
import {hum, MOTOR} from '../beat.ts'
import {RATE, Sound} from '../kit/dsp.ts'
import {loudness, toDb} from '../kit/measure.ts'
import {FURY, type Fury} from './fury.ts'
import {recordSpeaker} from './recordSpeaker.ts'

/** No single take may make up more than this share of the sounds that are played. */
const AGAIN = 0.4

/**
 * The limits -17 and -28 are written out again in `describe`, so change both together; the two
 * percentages follow their constants.
 */
export const TOY_GOALS = `
Ten seconds of furious play, as the speaker gets them. Goals: a peak below 0 dB, or it is overloaded; -17 to -28 LUFS, so
that no toy is much louder than the others; a hum below ${100 * MOTOR} %, which is the share of all changes in loudness that
follow one quick beat; no sound that ends with a snap, cut off within 10 ms; and at most ${100 * AGAIN} % of the sounds from one take.
Loudness and takes don't count for rubbing and the train, as each is one long sound`

/** How many seconds are recorded: enough to open any toy, and to play it for ten. */
const TAPE = 40

/** Plays one toy after another, and prints the measures of what the speaker gets. */
export async function playToys(browser: Browser, url: string) {
  // `shift` runs with no `await` before it, so two browsers can't get the same toy.
  for (let toy = waiting.shift(); toy; toy = waiting.shift()) {
    const [name, fury] = toy
    console.log(describe(name, fury, await record(browser, url, fury)))
  }
}

const waiting = Object.entries(FURY)

async function record(browser: Browser, url: string, {open, play, ...wanted}: Fury) {
  const start = startOn('en', wanted)
  const page = await newPage(browser, start, error => console.error(error.message))
  page.setDefaultTimeout(15_000) // several browsers start at once
  // The recorder goes into the page as source text and is called there, so it can't use imports or
  // variables from its own module.
  const phone = await openApp(page, url, {...start, also: `(${recordSpeaker})(${TAPE}, ${RATE})`})
  const guest = await makeGuest(phone, 'en')
  const load = async () => {
    // Takes at least 40 steps even if nothing is loading yet, then goes on until no sound is.
    for (let i = 0; i < 40 || (await page.evaluate(() => loadingSounds)); i++) {
      await phone.pass(16)
      await page.waitForTimeout(5)
    }
  }
  await load()
  if (open) {
    await open(guest)
    await load()
  }
  // Read after opening, so that takes begun on the way to the toy don't count.
  const from = await page.evaluate(() => performance.now())
  await play(guest)
  const heard = await page.evaluate(from => hearAgain(from, performance.now()), from)
  const begun = await page.evaluate(from => takes.filter(({at}) => at >= from), from)
  await page.context().close()
  return {sound: new Sound(heard), begun}
}

function describe(name: string, {long}: Fury, {sound, begun}: Awaited<ReturnType<typeof record>>) {
  const [peak, loud, humming] = [toDb(sound.peak()), loudness([sound]), hum(sound)]
  const snaps = begun.filter(take => take.snaps).length
  // With takes a, a, b, a this gives 3, 3, 1, 3, so the most frequent take has a share of 3 / 4.
  const times = begun.map(({name}) => begun.filter(take => take.name === name).length)
  const again = long ? 0 : Math.max(...times) / begun.length
  return [
    name.padEnd(28),
    `peak ${peak.toFixed(1)} dB`,
    `${loud.toFixed(1)} LUFS`,
    `${Math.round(100 * humming)} % hum`.padStart(8),
    `${snaps} of ${begun.length} snap`.padStart(14),
    long ? '' : `${Math.round(100 * again)} % one take`,
    peak > 0 ? 'OVERLOADS THE SPEAKER' : '',
    !long && (loud > -17 || loud < -28) ? 'NOT AS LOUD AS THE OTHERS' : '',
    humming > MOTOR ? 'A MOTOR' : '',
    snaps ? 'ENDS WITH A SNAP' : '',
    again > AGAIN ? 'ALWAYS THE SAME' : '',
  ].join('  ')
}
