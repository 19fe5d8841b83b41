// Contact sheets: pictures side by side on cream paper, at full size and as small as the app shows
// them.
import {type Canvas, createCanvas, type Image, loadImage} from '@napi-rs/canvas'
import {CREAM, INK, PX, save} from './kit/index.ts'

const FILE = 'node_modules/.cache/art-sheet.png'
const WIDTH = 2400
const GAP = 40
const LABEL = 30

/** Returns the path of the sheet. */
export async function sheetOf(paths: string[]) {
  const pictures = await Promise.all(
    paths.map(async path => ({path, image: await loadImage(`assets/${path}`)})),
  )
  await save(layOut(pictures), FILE)
  return FILE
}

function layOut(pictures: {path: string; image: Image}[]): Canvas {
  const ruler = createCanvas(1, 1).getContext('2d')
  ruler.font = '17px sans-serif'
  const cells = pictures.map(({path, image}) => {
    const zoom = Math.min(1, (WIDTH - 3 * GAP) / (image.width * (1 + 1 / PX)))
    const width = image.width * zoom
    const small = width / PX
    return {
      path,
      image,
      width,
      small,
      room: Math.max(width + GAP / 2 + small, ruler.measureText(path).width),
      height: image.height * zoom,
    }
  })

  const rows: {cells: typeof cells; width: number; height: number}[] = []
  for (const cell of cells) {
    let row = rows.at(-1)
    if (!row || row.width + cell.room + GAP > WIDTH) {
      row = {cells: [], width: GAP, height: 0}
      rows.push(row)
    }
    row.cells.push(cell)
    row.width += cell.room + GAP
    row.height = Math.max(row.height, cell.height)
  }

  const total = rows.reduce((sum, row) => sum + row.height + LABEL + GAP, GAP)
  const sheet = createCanvas(WIDTH, Math.ceil(total))
  const g = sheet.getContext('2d')
  g.fillStyle = CREAM
  g.fillRect(0, 0, sheet.width, sheet.height)
  g.font = ruler.font
  g.fillStyle = INK
  let y = GAP
  for (const row of rows) {
    let x = GAP
    const floor = y + row.height
    for (const {path, image, width, height, small, room} of row.cells) {
      g.drawImage(image, x, floor - height, width, height)
      g.drawImage(image, x + width + GAP / 2, floor - height / PX, small, height / PX)
      g.fillText(path, x, floor + 24)
      x += room + GAP
    }
    y = floor + LABEL + GAP
  }
  return sheet
}
