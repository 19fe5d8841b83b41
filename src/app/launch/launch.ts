/**
 * The launch sequence. It plays while the app loads, so its markup and styles are in index.html, and this file must not
 * import anything large.
 */
import {playMoves} from '../../platform/flights.ts'
import {phone} from '../../platform/phone.ts'
import {calmLaunchMoves, launchMoves} from './launchMoves.ts'

/** After this many ms the launch counts as over, even if something has kept the logo from moving. */
const LONGEST_MS = 6000

let launch: Promise<void> | undefined
let ends: (() => void)[] = []

const getPage = () => document.getElementById('launch')!

/**
 * The logo leaves its place on the splash picture and drops onto the app's name. Resolves when everything has come to
 * rest.
 */
export function playLaunch() {
  launch ??= new Promise(done => {
    const page = getPage()
    const logo = page.querySelector<HTMLImageElement>('.logo')!
    page.hidden = false
    setTimeout(done, LONGEST_MS)
    const begin = () => {
      move(page, logo, done)
      phone.hideSplash()
    }
    if (logo.complete) begin()
    else logo.onload = logo.onerror = begin
  })
  return launch
}

function move(page: HTMLElement, logo: HTMLElement, done: () => void) {
  const u = Math.min(page.offsetWidth, page.offsetHeight) / 100
  page.style.setProperty('--u', `${u}px`)
  const makeMoves = phone.reducedMotion() ? calmLaunchMoves : launchMoves
  const moves = makeMoves(u, middleOf(page) - middleOf(logo), done)
  ends = Object.entries(moves).map(([part, its]) => playMoves(page.querySelector(`.${part}`)!, its))
  page.classList.add('playing')
}

function middleOf(element: HTMLElement) {
  const {top, height} = element.getBoundingClientRect()
  return top + height / 2
}

/** Ends the launch sequence and uncovers the screen that was built behind it. */
export function closeLaunch() {
  phone.hideSplash() // the app may have broken before the logo could move
  getPage().hidden = true
  for (const end of ends) end()
  launch = undefined
}
