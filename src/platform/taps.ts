/**
 * Furious people drum, with both thumbs, and see what they have done only when they pause. So none of a row of taps
 * counts on what has come, moved or turned into something else since the row began.
 */
import {time} from './time.ts'

/** Taps of whatever fingers that follow each other so soon are one row. */
const PAUSE_MS = 600
/** What is younger nobody has seen yet, even if it came by itself. */
const UNSEEN_MS = 500
/** Who plays has all in sight that has been there for so long. */
const IN_SIGHT_MS = 5000
/** How far beside a button it is still hit. */
const REACH = 12

type Standing = {place: DOMRect; meaning: string | null; pressed?: boolean}

const cameAt = new WeakMap<Element, number>()
let changedAt = 0
/** The buttons as they were when the row began. */
let standing = new Map<Element, Standing>()
let rowEnds: number | undefined
let scrolled = false

/** What an untouched app begins with can't be taken for anything else. */
export function noteNew(button: Element) {
  if (rowEnds === undefined) return
  changedAt = time.now()
  cameAt.set(button, changedAt)
}

let uncoveredAt = -UNSEEN_MS

/** Call when what lay over the screen has gone. */
export function noteUncovered() {
  uncoveredAt = time.now()
}

const isNew = (button: Element) =>
  time.now() - Math.max(cameAt.get(button) ?? -UNSEEN_MS, uncoveredAt) < UNSEEN_MS

/** Call as a finger lands and as it lifts, before anything answers. */
export function noteTouch(findButtons: () => Element[]) {
  const now = time.now()
  if (now > (rowEnds ?? 0)) {
    const inReach = findButtons().filter(button => !button.closest('[inert]'))
    standing = new Map(inReach.map(button => [button, look(button)]))
  } else if (scrolled)
    for (const [button, was] of standing) was.place = button.getBoundingClientRect()
  scrolled = false
  rowEnds = now + PAUSE_MS
}

/** A finger moves the page, and sees where its buttons go. */
export function noteScroll() {
  scrolled = true
}

/** Drumming on a toy must not hold up the buttons beside it for ever. */
export function notePlay() {
  if (time.now() - changedAt > IN_SIGHT_MS) rowEnds = 0
}

type Kind = {drummed?: boolean; once?: boolean}

/** Whether a finger that lands there means this button. */
export function isMeant(button: Element, {clientX: x, clientY: y}: MouseEvent, kind: Kind = {}) {
  if (isNew(button)) return false
  if (kind.drummed) return true
  const was = standing.get(button)
  if (!was || was.meaning !== look(button).meaning || (kind.once && was.pressed)) return false
  was.pressed = true
  const {left, right, top, bottom} = was.place
  return x > left - REACH && x < right + REACH && y > top - REACH && y < bottom + REACH
}

const look = (button: Element): Standing => ({
  place: button.getBoundingClientRect(),
  meaning: button.getAttribute('aria-label') ?? button.textContent,
})
