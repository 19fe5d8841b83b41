/**
 * Furious people drum, with both thumbs, and see what they have done only when they pause. So none of a row of taps
 * counts on what has come, moved or turned into something else since the row began.
 */
import {time} from './time.ts'

/** Taps of whatever fingers that begin so soon after each other are one row. */
const ROW_MS = 600
/** What has come, or lost its last finger, so lately nobody has seen yet. */
const UNSEEN_MS = 500
/** What comes so soon after a touch is its answer, and looked for since then. */
const ANSWER_MS = 200
/** Who plays has all in sight that has been there for so long. */
const IN_SIGHT_MS = 5000
/** How far beside a button it is still hit. */
const REACH = 12

type Look = {place: DOMRect; meaning: string | null}
type Button = {
  cameAt: number
  /** How it looked when the row began, if it could be seen then. */
  was?: Look
  /** One of the row has pressed it. */
  pressed?: boolean
}

/** All that a tap may hit without meaning it. */
const buttons = new Map<Element, Button>()
let changedAt = 0
let uncoveredAt = Number.NEGATIVE_INFINITY
let touchedAt = Number.NEGATIVE_INFINITY
let rowEnds = Number.NEGATIVE_INFINITY
/** The browser has taken the last finger, to scroll with it. */
let scrolled = false

/** Since when the user looks at what comes now. */
function seenSince() {
  const now = time.now()
  return now - touchedAt < ANSWER_MS ? touchedAt : now
}

/** Call for each button, slider and field as it comes. Returns the call that takes it away. */
export function addButton(element: Element) {
  // What an untouched app begins with can't be taken for anything else.
  changedAt = touchedAt < 0 ? touchedAt : seenSince()
  buttons.set(element, {cameAt: changedAt})
  return () => void buttons.delete(element)
}

/** Call when what lay over the screen has gone. */
export function noteUncovered() {
  changedAt = seenSince()
  uncoveredAt = changedAt
}

/** Call once, before anything else listens, with an element that is never removed. */
export function watchRows(root: HTMLElement) {
  for (const type of ['pointerdown', 'pointerup', 'pointercancel'])
    root.addEventListener(type, ({timeStamp}) => {
      if (timeStamp > rowEnds) beginRow()
      else if (scrolled) findAgain()
      scrolled = type === 'pointercancel'
      touchedAt = timeStamp
      rowEnds = Math.max(rowEnds, timeStamp + (type === 'pointerdown' ? ROW_MS : UNSEEN_MS))
    })
}

function beginRow() {
  for (const [element, button] of buttons) {
    button.was = element.closest('[inert]') ? undefined : look(element)
    button.pressed = false
  }
}

/** Only what has a role is called by its words: the number on a meter changes with each touch. */
const look = (element: Element): Look => ({
  place: element.getBoundingClientRect(),
  meaning:
    element.getAttribute('aria-label') ??
    (element.hasAttribute('role') ? element.textContent : null),
})

/** Who moves a page sees where its buttons go. */
function findAgain() {
  for (const [element, {was}] of buttons) if (was) was.place = element.getBoundingClientRect()
}

/** Drumming on a toy must not hold up the buttons beside it for ever. */
export function notePlay() {
  if (time.now() - changedAt > IN_SIGHT_MS) rowEnds = Number.NEGATIVE_INFINITY
}

type Kind = {drummed?: boolean; once?: boolean}

/** Whether the finger that lands there means this button. */
export function isMeant(element: Element, landing: MouseEvent, {drummed, once}: Kind = {}) {
  const button = buttons.get(element)
  if (!button || landing.timeStamp - Math.max(button.cameAt, uncoveredAt) < UNSEEN_MS) return false
  if (drummed) return true
  const {was, pressed} = button
  if (!was || was.meaning !== look(element).meaning || (once && pressed)) return false
  const {left, right, top, bottom} = was.place
  const {clientX: x, clientY: y} = landing
  if (x < left - REACH || x > right + REACH || y < top - REACH || y > bottom + REACH) return false
  button.pressed = true
  return true
}

/** Where the focus has gone by itself, and until when nobody has seen that. */
let led: {to: Element; unseenUntil: number} | undefined

export function noteLed(to: Element) {
  led = {to, unseenUntil: time.now() + UNSEEN_MS}
}

/** Whether a key is still drummed on when what it pressed has gone, and the focus with it. */
export function isDrummedOn(element: Element, {type, timeStamp}: Event) {
  if (type !== 'keydown' || led?.to !== element || timeStamp > led.unseenUntil) return false
  led.unseenUntil = timeStamp + ROW_MS
  return true
}

/** Some screen readers touch first, and click then. */
export const isAfterTouch = (click: Event) => click.timeStamp - touchedAt < 50
