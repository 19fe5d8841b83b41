// Measures how high the land is outside the train window, so that the app knows when it hides the sun and the moon.
import {createCanvas, loadImage} from '@napi-rs/canvas'
import {writeCode} from './writeCode.ts'

const FILE = 'src/window/skyline.ts'
/** Pixels per unit, and units per entry. */
const PX = 2
const STEP = 2

export const hasSkyline = (path: string) => /^window\/strip_(far|mid)/.test(path)

export async function writeSkyline() {
  const far = await measure('far_day', 230)
  if (`${far}` !== `${await measure('farw_day', 230)}`)
    throw Error('The far hills have another outline in snow')
  const mid = await measure('mid_summer_day', 187)
  const snowy = await measure('mid_winter_day', 187)
  const raised = snowy.flatMap((top, i) => (top === mid[i] ? [] : [[i, top]]))
  writeCode(
    FILE,
    `// Written by \`npm run art\`, which measures the hills in assets/window/.

/** Width of a column, in units. */
export const HORIZON_STEP = ${STEP}

type Tops = readonly (number | null)[]

const noLand = (columns: number) => Array<null>(columns).fill(null)

const far: Tops = ${written(far)}

const mid: Tops = ${written(mid)}

const snowyMid = mid.slice()
${raised.map(([i, top]) => `snowyMid[${i}] = ${top}\n`).join('')}
/** The y at which the far hills begin, column by column; null where there is no land. */
export const FAR_TOPS = {plain: far, winter: far}

/** The y at which the mountain and its headlands begin, column by column. */
export const MID_TOPS = {spring: mid, summer: mid, autumn: mid, winter: snowyMid}
`,
  )
}

/** For each column, the y of the uppermost row that is more land than air. */
async function measure(strip: string, top: number) {
  const image = await loadImage(`assets/window/strip_${strip}.webp`)
  const context = createCanvas(image.width, image.height).getContext('2d')
  context.drawImage(image, 0, 0)
  const {data} = context.getImageData(0, 0, image.width, image.height)
  return Array.from({length: image.width / PX / STEP}, (_, column) => {
    for (let y = 0; y < image.height; y++)
      for (let x = column * PX * STEP; x < (column + 1) * PX * STEP; x++)
        if (data[(y * image.width + x) * 4 + 3] >= 128) return top + y / PX
    return null
  })
}

const written = (tops: (number | null)[]) => {
  const runs: (number | null)[][] = []
  for (const top of tops) {
    const run = runs.at(-1)
    if (run && (run[0] === null) === (top === null)) run.push(top)
    else runs.push([top])
  }
  if (runs.length === 1) return `[${runs[0]}]`
  return `[${runs.map(run => (run[0] === null ? `noLand(${run.length})` : `[${run}]`))}].flat()`
}
