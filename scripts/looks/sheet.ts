/*
 * Draws pairs of pictures onto PNG sheets and frames the place where they differ. layOut cuts the
 * list into groups of up to six and writes a file for each, while drawSheet paints one group and
 * hands back its bytes. The folder must exist already, as writing a file does not create it.
 */
import {writeFileSync} from 'node:fs'
import {createCanvas} from '@napi-rs/canvas'
import type {Change} from './compare.ts'

const COLUMNS = 3
const ROWS = 2
/** The space for one moment, before and now side by side. */
const CELL = {width: 520, height: 640}
const GAP = 8
const LABEL = 24

/** Lays the changes out on as many sheets as they need, and returns their files. */
export function layOut(changes: Change[], folder: string) {
  const files: string[] = []
  // Seven changes give sheet-1 with six and sheet-2 with one; an empty list writes nothing.
  for (let first = 0; first < changes.length; first += COLUMNS * ROWS) {
    const file = `${folder}/sheet-${files.length + 1}.png`
    writeFileSync(file, drawSheet(changes.slice(first, first + COLUMNS * ROWS)))
    files.push(file)
  }
  return files
}

function drawSheet(changes: Change[]) {
  const rows = Math.ceil(changes.length / COLUMNS)
  const sheet = createCanvas(COLUMNS * CELL.width, rows * CELL.height)
  const context = sheet.getContext('2d')
  context.fillStyle = '#888'
  context.fillRect(0, 0, sheet.width, sheet.height)
  context.font = '15px sans-serif'
  context.lineWidth = 2
  context.strokeStyle = '#f0f'
  changes.forEach(({moment, before, now, place}, i) => {
    const x = (i % COLUMNS) * CELL.width + GAP
    const y = Math.floor(i / COLUMNS) * CELL.height
    context.fillStyle = '#fff'
    context.fillText(before ? moment : `${moment} (new)`, x, y + 17)
    // Both pictures share the scale of `now`, so `place` fits either. A picture of 400 by 800 may
    // take 252 by 608: the scales are 0.63 and 0.76, and the smaller one wins.
    const scale = Math.min(
      (CELL.width / 2 - GAP) / now.width,
      (CELL.height - LABEL - GAP) / now.height,
    )
    for (const [column, picture] of [before, now].entries()) {
      if (!picture) continue
      const left = x + column * (now.width * scale + GAP / 2)
      context.drawImage(picture, left, y + LABEL, picture.width * scale, picture.height * scale)
      // A new moment has nothing to differ from, so it gets no frame.
      if (before)
        context.strokeRect(
          left + place.left * scale - 3,
          y + LABEL + place.top * scale - 3,
          (place.right - place.left) * scale + 6,
          (place.bottom - place.top) * scale + 6,
        )
    }
  })
  return sheet.toBuffer('image/png')
}
