import type {DrawContext} from '../../../services/drawing.ts'
import {withAlpha} from '../../../theme/theme.ts'
import type {TileLook} from '../room/scene.ts'
import {tileCell, tileOf} from '../room/tiles.ts'
import {type Dents, paintDents} from './paintDents.ts'
import type {Scars} from './Scars.ts'

/** Large enough for every room. */
const LEFT = -200
const WIDTH = 1200
const [TOP, HEIGHT] = [-100, 470]

/** Paints the wall as it is now, for the pieces that fall out of it. It has to match the one behind the things. */
export function paintWall(context: DrawContext, surface: Dents | TiledWall, scars: Scars) {
  if ('look' in surface) paintTiles(context, surface)
  else {
    paintPaper(context)
    paintDents(context, surface)
  }
  scars.paint(context)
}

function paintPaper(context: DrawContext) {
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
}

export type TiledWall = {look: TileLook; gone: ReadonlySet<string>}

function paintTiles(context: DrawContext, {look, gone}: TiledWall) {
  const {tile, x0, wall, grout, groutOp, glaze} = look
  const ground = context.createLinearGradient(0, 0, 0, 360)
  ground.addColorStop(0, wall[0])
  ground.addColorStop(1, wall[1])
  context.fillStyle = ground
  context.fillRect(LEFT, TOP, WIDTH, HEIGHT)
  const first = x0 - tile * Math.ceil((x0 - LEFT) / tile)
  const rows = Math.ceil((360 - TOP) / tile)
  context.strokeStyle = withAlpha('#FFFFFF', glaze)
  context.lineWidth = 2
  context.lineCap = 'round'
  context.beginPath()
  for (let row = 1; row <= rows; row++)
    for (let x = first; x < LEFT + WIDTH; x += tile) {
      const y = 360 - row * tile
      context.moveTo(x + 6, y + tile - 9)
      context.lineTo(x + 6, y + 9)
      context.quadraticCurveTo(x + 6, y + 7, x + 8, y + 7)
      context.lineTo(x + tile - 9, y + 7)
    }
  context.stroke()
  context.fillStyle = withAlpha(grout, groutOp)
  for (let row = 1; row <= rows; row++) context.fillRect(LEFT, 360 - row * tile - 0.9, WIDTH, 1.8)
  for (let x = first; x < LEFT + WIDTH; x += tile) context.fillRect(x - 0.9, TOP, 1.8, HEIGHT)
  for (const key of gone) {
    const [left, top, , bottom] = tileCell(look, tileOf(key))
    context.fillStyle = '#D9CFBF'
    context.fillRect(left, top, tile, tile)
    context.fillStyle = '#CEC2AD'
    for (let y = Math.ceil(top / 10) * 10; y < bottom; y += 10) context.fillRect(left, y, tile, 1.5)
    context.fillStyle = '#8C7A62'
    for (const [x, y, w, h] of [
      [left, top, tile, 1.2],
      [left, bottom - 1.2, tile, 1.2],
      [left, top, 1.2, tile],
      [left + tile - 1.2, top, 1.2, tile],
    ] as const)
      context.fillRect(x, y, w, h)
  }
}
