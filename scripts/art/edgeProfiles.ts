// Measures where the ink runs in each edge of an outline, so that the app can cut the edge and join it without a step.
import {createCanvas, loadImage} from '@napi-rs/canvas'
import {PX} from './kit/index.ts'
import {writeCode} from './writeCode.ts'

const FILE = 'src/ui/inkEdgeProfiles.ts'
const KINDS = ['hero', 'card', 'label', 'frame']
const EDGES = ['l', 'r', 't', 'b']

export const hasProfile = (path: string) =>
  KINDS.some(kind => path.startsWith(`ink/${kind}-line-`)) && /-[lrtb]\.png$/.test(path)

export async function writeEdgeProfiles() {
  let tables = ''
  for (const kind of KINDS) {
    tables += `const ${kind} = {\n`
    for (const edge of EDGES) {
      const girl = await measure(`assets/ink/${kind}-line-${edge}.png`)
      const boy = await measure(`assets/ink/${kind}-line-boy-${edge}.png`)
      if (`${girl}` !== `${boy}`)
        throw Error(`${kind}-line-boy-${edge} doesn't follow the girl's line`)
      tables += `  ${edge}: [${girl}],\n`
    }
    tables += '}\n'
  }
  writeCode(
    FILE,
    `// Written by \`npm run art\`, which measures the outlines in assets/ink/.

${tables}
/**
 * Where the ink line runs inside each edge piece: an entry per unit along the edge, in tenths of a
 * unit from the piece's left or top side. Both tones are drawn along the same lines.
 */
export const INK_EDGE_PROFILES = {
${KINDS.map(kind => `  ${kind}: {girl: ${kind}, boy: ${kind}},\n`).join('')}}
`,
  )
}

/** The centre of the ink in each unit of an edge, horizontal (t, b) or vertical (l, r). */
async function measure(file: string) {
  const image = await loadImage(file)
  const stands = /-[lr]\.png$/.test(file)
  const [length, breadth] = stands ? [image.height, image.width] : [image.width, image.height]
  const context = createCanvas(image.width, image.height).getContext('2d')
  context.drawImage(image, 0, 0)
  const {data} = context.getImageData(0, 0, image.width, image.height)
  return Array.from({length: length / PX}, (_, unit) => {
    let ink = 0
    let moment = 0
    for (let along = unit * PX; along < (unit + 1) * PX; along++)
      for (let across = 0; across < breadth; across++) {
        const [x, y] = stands ? [across, along] : [along, across]
        const alpha = data[(y * image.width + x) * 4 + 3]
        ink += alpha
        moment += alpha * (across + 0.5)
      }
    return Math.round((10 * moment) / ink / PX)
  })
}
