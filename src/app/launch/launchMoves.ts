import {cssEase, type Move} from '../../platform/flights.ts'

/** Width of the logo on the phone's splash picture, in px. It begins at that size. */
const SPLASH_LOGO = 140
/** In hundredths of the window's shorter side, like all lengths of the launch sequence. */
const LOGO_WIDTH = 21

type LaunchMoves = Record<'column' | 'logo' | 'name' | 'small' | 'line', Move[]>

/**
 * `u` is a hundredth of the window's shorter side, `fall` how far below its final place the logo begins, both in px.
 */
export function launchMoves(u: number, fall: number, done: () => void): LaunchMoves {
  const first = SPLASH_LOGO / (LOGO_WIDTH * u)
  const grown = first * 1.049
  const at = (offset: number, y: number, scale: string, easing?: string): Keyframe => ({
    offset,
    transform: `translateY(${y}px) scale(${scale})`,
    ...(easing && {easing}),
  })
  return {
    // Gives way a little when the logo lands.
    column: [
      {
        frames: [
          {transform: 'translateY(0)', easing: cssEase.outQuad},
          {transform: `translateY(${1.3 * u}px)`, offset: 0.45, easing: cssEase.inOutQuad},
          {transform: 'translateY(0)'},
        ],
        delay: 281,
        duration: 160,
      },
    ],
    logo: [
      {
        frames: [
          at(0, fall, `${first}`, cssEase.outQuad),
          at(0.22, fall + 1.5 * u, `${grown}`, 'cubic-bezier(0.7, 0, 0.9, 0.4)'),
          at(0.36, 0, '1.1, 0.84', cssEase.outQuad),
          at(0.5, -0.6 * u, '0.95, 1.09', cssEase.inOutQuad),
          at(0.66, 0, '1.02, 0.98', cssEase.outQuad),
          at(0.8, 0, '1'),
          at(1, 0, '1'),
        ],
        duration: 780,
        done,
      },
    ],
    name: [
      {
        frames: [
          {opacity: 0, transform: `translateY(${9 * u}px)`},
          {opacity: 1, transform: `translateY(${0.55 * 9 * u}px)`, offset: 0.45},
          {opacity: 1, transform: 'translateY(0)'},
        ],
        delay: 281,
        duration: 200,
        easing: 'cubic-bezier(0.2, 1.6, 0.4, 1)',
      },
    ],
    small: [{frames: {opacity: [0, 1]}, delay: 420, duration: 220, easing: cssEase.outQuad}],
    line: [
      {
        frames: {transform: ['scaleX(0)', 'scaleX(1)']},
        delay: 460,
        duration: 220,
        easing: 'cubic-bezier(0.25, 0.85, 0.3, 1)',
      },
    ],
  }
}

/** For those who want less motion: the logo goes to its place, the rest fades in. */
export function calmLaunchMoves(u: number, fall: number, done: () => void): LaunchMoves {
  const fadeIn = (delay: number): Move => ({frames: {opacity: [0, 1]}, delay, duration: 260})
  return {
    column: [],
    logo: [
      {
        frames: {
          transform: [
            `translateY(${fall}px) scale(${SPLASH_LOGO / (LOGO_WIDTH * u)})`,
            'translateY(0) scale(1)',
          ],
        },
        duration: 320,
        easing: cssEase.outQuad,
      },
    ],
    name: [{frames: {opacity: [0, 1, 1], offset: [0, 0.45, 1]}, delay: 160, duration: 260}],
    small: [fadeIn(220)],
    line: [{...fadeIn(260), done}],
  }
}
