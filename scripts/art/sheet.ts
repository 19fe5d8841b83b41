// Contact sheets: pictures side by side on cream paper, at full size and as small as the app shows them. The pieces of
// a box are joined.
import {type Canvas, createCanvas, type Image, loadImage} from '@napi-rs/canvas'
import {CREAM, INK, PX, save} from './kit/index.ts'

const WIDTH = 2400
const GAP = 40
const LABEL = 30

type Item = {label: string; picture: Image | Canvas}

/** Returns the sheet's file, named after the words that chose its pictures. */
export async function sheetOf(words: string[], paths: string[]) {
  const labels = [...new Set(paths.map(path => path.replace(PIECE, '')))]
  const items = labels.map(async (label): Promise<Item> => {
    const parts = paths.filter(path => path.replace(PIECE, '') === label)
    const images = await Promise.all(parts.map(path => loadImage(`assets/${path}`)))
    const names = parts.map(path => path.match(PIECE)?.[1] ?? '')
    return {label, picture: images.length > 1 ? join(names, images) : images[0]}
  })
  const file = `node_modules/.cache/art-${words.join('-').replaceAll('/', '-') || 'all'}.png`
  await save(layOut(await Promise.all(items)), file)
  return file
}

const PIECE = /(?<=-(?:line|fill)(?:-(?:girl|boy|all))?)-([tb][lr]|[tlcrbm])\.png$/

/** Puts the pieces of a box together, by their names: tl, t, tr, l, … */
function join(names: string[], images: Image[]): Canvas {
  const column = (name: string) => (name.includes('l') ? 0 : name.includes('r') ? 2 : 1)
  const row = (name: string) => (name.includes('t') ? 0 : name.includes('b') ? 2 : 1)
  const widths = [0, 0, 0]
  const heights = [0, 0, 0]
  names.forEach((name, i) => {
    widths[column(name)] = images[i].width
    heights[row(name)] = images[i].height
  })
  const upTo = (lengths: number[], end: number) =>
    lengths.slice(0, end).reduce((sum, length) => sum + length, 0)
  const box = createCanvas(upTo(widths, 3), upTo(heights, 3))
  const context = box.getContext('2d')
  names.forEach((name, i) => {
    context.drawImage(images[i], upTo(widths, column(name)), upTo(heights, row(name)))
  })
  return box
}

function layOut(items: Item[]): Canvas {
  const ruler = createCanvas(1, 1).getContext('2d')
  ruler.font = '17px sans-serif'
  const cells = items.map(({label, picture}) => {
    const zoom = Math.min(1, (WIDTH - 3 * GAP) / (picture.width * (1 + 1 / PX)))
    const width = picture.width * zoom
    const small = width / PX
    return {
      label,
      picture,
      width,
      small,
      room: Math.max(width + GAP / 2 + small, ruler.measureText(label).width),
      height: picture.height * zoom,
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
  const context = sheet.getContext('2d')
  context.fillStyle = CREAM
  context.fillRect(0, 0, sheet.width, sheet.height)
  context.font = ruler.font
  context.fillStyle = INK
  let y = GAP
  for (const row of rows) {
    let x = GAP
    const floor = y + row.height
    for (const {label, picture, width, height, small, room} of row.cells) {
      context.drawImage(picture, x, floor - height, width, height)
      context.drawImage(picture, x + width + GAP / 2, floor - height / PX, small, height / PX)
      context.fillText(label, x, floor + 24)
      x += room + GAP
    }
    y = floor + LABEL + GAP
  }
  return sheet
}
