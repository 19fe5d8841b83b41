/** What `npm run bench` is to show, in ms at a processor slowed four times. */
export const GOALS: Record<string, number> = {
  // In a frame
  Atlas: 2.5,
  Bathroom: 4,
  Bubbles: 6,
  Calendar: 6,
  Chilli: 4,
  Chop: 3.5,
  Cut: 4.5,
  OpenWall: 1,
  Peel: 5,
  Smash: 4,
  Stones: 4,
  Storm: 5,
  Tape: 6,
  Thought: 2,
  Tidy: 1.5,
  Wall: 4,
  Wok: 3.5,

  // Until it shows
  start: 105,
  'first press': 76,
  meter: 45,
  poster: 500,
}

/** How long home may block the page once it is built. */
export const HOME_GOAL = 50

/** How long an activity may block the page when it opens. */
export const OPENING_GOAL = 80

/** How long the page may work in a second where nothing moves, unslowed. */
export const REST_GOAL = 2
