/** The outlines of a burst bubble's bits at the end of their flight, around its middle. */
import type {Burst} from './makeBurst.ts'

const {cos, sin, PI} = Math

const at = (x: number, y: number) => `${x.toFixed(1)} ${y.toFixed(1)}`
const onCircle = (radius: number, angle: number) => at(radius * cos(angle), radius * sin(angle))

/** The bubble's line, torn where the splashes fly through. */
export const lineOf = ({size, dots}: Burst, growth: number) => {
  const radius = (size / 2) * growth
  const half = (0.4 * PI) / dots.length
  const arc = `A${at(radius, radius)} 0 0 1 `
  const pieces = dots.map(({angle}, i) => {
    const next = dots[i + 1]?.angle ?? dots[0]!.angle + 2 * PI
    const middle = (angle + next) / 2
    return `M${onCircle(radius, middle - half)}${arc}${onCircle(radius, middle + half)}`
  })
  return pieces.join('')
}

/** Splashes of colour, round in front and pointed behind. */
export const splashesOf = ({dots}: Burst, swell: number) =>
  dots
    .map(({angle, distance, size: full}) => {
      const size = swell * full
      const round = 0.325 * size
      const head = distance + size / 2 - round
      const [x, y] = [head * cos(angle), head * sin(angle)]
      const side = (turn: number) =>
        at(x + round * cos(angle + turn), y + round * sin(angle + turn))
      const arc = `A${at(round, round)} 0 1 1 `
      return `M${onCircle(distance - size / 2, angle)}L${side(-2)}${arc}${side(2)}z`
    })
    .join('')

export function circle(x: number, y: number, r: number) {
  const half = `a${at(r, r)} 0 0 1 `
  return `M${at(x - r, y)}${half}${at(2 * r, 0)}${half}${at(-2 * r, 0)}z`
}

export const dropsOf = ({dots}: Burst) =>
  dots
    .map(({angle, distance, size}) =>
      circle(distance * cos(angle), distance * sin(angle), size / 2 - 1),
    )
    .join('')
