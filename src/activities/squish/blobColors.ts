/** Colours of the blob: paler, deeper, and the redder the angrier it is. */
import {mod} from '../../services/numbers.ts'
import {blendHex, colors} from '../../theme/theme.ts'

/** `part` of the way from one colour to the other. */
export const mix = (from: string, to: string, part: number) => blendHex(to, from, part)
export const pale = (color: string, part: number) => mix(color, colors.white, part)

const HEAT = [
  {anger: 100, color: pale(colors.red, 0.22)},
  {anger: 70, color: pale(colors.orange, 0.3)},
  {anger: 40, color: pale(colors.yellow, 0.25)},
]

/** The angrier, the redder. */
export function angerFill(anger: number, calm: string) {
  if (anger <= 10) return calm
  const stops = [...HEAT, {anger: 10, color: calm}]
  const lower = stops.findIndex(stop => anger >= stop.anger)
  const [low, high] = [stops[lower]!, stops[lower - 1]]
  return high
    ? mix(low.color, high.color, (anger - low.anger) / (high.anger - low.anger))
    : low.color
}

const deeper = new Map<string, string>()

/** A deeper and stronger shade of a colour. */
export function deepen(color: string) {
  if (!deeper.has(color)) deeper.set(color, deepenOnce(color))
  return deeper.get(color)!
}

function deepenOnce(color: string) {
  const rgb = [1, 3, 5].map(at => Number.parseInt(color.slice(at, at + 2), 16) / 255)
  const [r, g, b] = rgb as [number, number, number]
  const [most, least] = [Math.max(...rgb), Math.min(...rgb)]
  const [l, d] = [(most + least) / 2, most - least]
  const s = d ? d / (1 - Math.abs(2 * l - 1)) : 0
  const turn = !d ? 0 : most === r ? (g - b) / d : most === g ? 2 + (b - r) / d : 4 + (r - g) / d
  const [sat, light] = [Math.min(1, 1.1 * s + 0.08), Math.max(0.32, l - 0.11)]
  const q = light < 0.5 ? light * (1 + sat) : light + sat - light * sat
  const p = 2 * light - q
  const channel = (offset: number) => {
    const t = mod(turn / 6 + offset, 1)
    if (t < 1 / 6) return p + (q - p) * 6 * t
    if (t < 1 / 2) return q
    return t < 2 / 3 ? p + (q - p) * 6 * (2 / 3 - t) : p
  }
  const hex = (value: number) =>
    Math.round(value * 255)
      .toString(16)
      .padStart(2, '0')
  return `#${[1 / 3, 0, -1 / 3].map(offset => hex(channel(offset))).join('')}`
}
