import type {DrawContext} from '../../../services/drawing.ts'
import {type Dents, paintDents} from './paintDents.ts'
import type {Scars} from './Scars.ts'

/** Far enough for every room. */
const LEFT = -200
const WIDTH = 1200
const [TOP, HEIGHT] = [-100, 470]

/** The papered wall as it is now, for the pieces that fall out of it. It has to match the one behind the room's things. */
export function paintWall(context: DrawContext, dents: Dents, scars: Scars) {
  const paper = context.createLinearGradient(0, 0, 0, 360)
  paper.addColorStop(0, '#F7ECD9')
  paper.addColorStop(1, '#EFE3CA')
  context.fillStyle = paper
  context.fillRect(LEFT, TOP, WIDTH, HEIGHT)
  context.fillStyle = 'rgba(140, 110, 60, 0.045)'
  for (let x = -156; x < 676; x += 26) context.fillRect(x, TOP, 10, HEIGHT)
  context.fillStyle = 'rgba(33, 24, 15, 0.05)'
  context.beginPath()
  for (let x = -130; x <= 676; x += 52)
    for (let y = -78; y <= 338; y += 52) {
      context.moveTo(x + 1.6, y)
      context.arc(x, y, 1.6, 0, 2 * Math.PI)
    }
  context.fill()
  paintDents(context, dents)
  scars.paint(context)
}
