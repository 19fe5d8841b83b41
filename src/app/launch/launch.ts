/** The first thing that moves. Its markup and looks are part of index.html, and this file needs nothing large. */
import {playMoves} from '../../platform/flights.ts'
import {phone} from '../../platform/phone.ts'
import {calmLaunchMoves, launchMoves} from './launchMoves.ts'

/** A logo that can't move, whatever holds it up, keeps nobody from home. */
const LONGEST_MS = 6000

let launch: Promise<void> | undefined
let ends: (() => void)[] = []

const getPage = () => document.getElementById('launch')!

/** The logo leaves its place on the splash picture and drops onto the app's name. Settles when all stands still. */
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

/** Uncovers what was built behind it. */
export function closeLaunch() {
  phone.hideSplash() // the app may have broken before the logo could move
  getPage().hidden = true
  for (const end of ends) end()
  launch = undefined
}
