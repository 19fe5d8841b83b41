import {clamp} from '../../../services/numbers.ts'
import {disk, line, oval, patch} from '../brush.ts'
import {kidFig, type Play, SCARF} from './kidFig.ts'

const {sin, cos} = Math

/** One child flies a kite, two others chase each other. */
export function kite(play: Play) {
  kiteKid(play)
  runners(play)
}

const X = 188

function kiteKid({context, palette, t, season}: Play) {
  const {shirt, legs, head, str, sh, shA, shx, shw} = palette
  const [dx, dy] = [3.5 * sin(0.55 * t) + 1.2 * sin(1.7 * t), 2.6 * sin(0.8 * t + 1)]
  const [x, y] = [224 + dx, 323.9 + dy]
  const tug = 0.3 * sin(1.3 * t)
  oval(context, [X + shx, 424.1], [shw, 1.5], `rgba(${sh},${shA})`)
  context.strokeStyle = `rgba(${str},.7)`
  context.lineWidth = 0.42
  context.beginPath()
  context.moveTo(190.2, 413.4 + tug)
  context.bezierCurveTo(200 + 0.2 * dx, 383.9, 212 + 0.6 * dx, 351.9 + 0.5 * dy, x, y + 3.5)
  context.stroke()
  context.fillStyle = legs
  context.fillRect(186.4, 419.7, 1.3, 4.2)
  context.fillRect(188.3, 419.7, 1.3, 4.2)
  patch(context, shirt, [185.6, 419.9], [186, 415.3], [190, 415.3], [190.4, 419.9])
  line(context, 1.1, shirt, [189.5, 415.9], [190.4, 413.3 + tug])
  if (season === 'winter') {
    context.fillStyle = SCARF
    context.fillRect(185.8, 414.8, 4.4, 1.2)
  }
  disk(context, [X, 413.7], 1.75, head)
  paintKite({context, palette, t}, x, y)
}

function paintKite(
  {context, palette, t}: Pick<Play, 'context' | 'palette' | 't'>,
  x: number,
  y: number,
) {
  context.save()
  context.translate(x, y)
  context.rotate(0.12 * sin(0.9 * t))
  const tail = Array.from({length: 17}, (_, i) => {
    const u = i / 16
    return [10 * u + 1.8 * u * sin(7 * u - 4.2 * t), 4 + 24 * u] as const
  })
  patch(context, palette.kite, [0, -5.5], [3.6, -0.5], [0, 4], [-3.2, -0.8])
  patch(context, palette.kiteD, [0, -5.5], [3.6, -0.5], [0, 4])
  line(context, 0.6, palette.tail, ...tail)
  context.restore()
}

/** The flat ring on the meadow that they run around. */
const TRACK = {x: 140, y: 417, rx: 30, ry: 5}

function runners(play: Play) {
  const {palette, t} = play
  const ahead = 0.78 * t + 0.35 * sin(0.9 * t)
  const gap = 0.95 + 0.6 * sin(0.42 * t)
  const close = clamp(1 - (gap - 0.35) / 0.32, 0, 1)
  const pair = [
    {angle: ahead, shirt: palette.shirt2, leap: 3.4 * close ** 2, reaches: false},
    {angle: ahead - gap, shirt: palette.shirt, leap: 0, reaches: close > 0.4},
  ].sort((a, b) => sin(a.angle) - sin(b.angle)) // the farther one first
  for (const {angle, shirt, leap, reaches} of pair) {
    const stride = (TRACK.rx * angle) / 2.1
    const swing = 0.9 * sin(stride)
    kidFig(play, {
      x: TRACK.x + TRACK.rx * cos(angle),
      gy: TRACK.y + TRACK.ry * sin(angle),
      d: sin(angle) <= 0 ? 1 : -1,
      hop: leap + 0.5 * Math.abs(cos(stride)),
      sw: sin(stride) * (leap > 0.5 ? 0.35 : 0.75),
      lean: 0.9,
      sh: shirt,
      arms: reaches ? [2 + 0.3 * close, -swing] : [-swing, swing],
    })
  }
}
