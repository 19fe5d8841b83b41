// Paper and print: seamless tiles, mostly transparent, that the app lays over pages and fills.
import {tile} from '../kit/index.ts'

/** The colour of a mark, by how strongly it shows. */
type Tint = (alpha: number) => string

const tint =
  (rgb: string): Tint =>
  alpha =>
    `rgba(${rgb},${alpha.toFixed(3)})`

/** Fibres and tooth, shown 128 units wide. */
const paperGrain = (ink: Tint) =>
  tile(384, 1, 3600, (context, rnd) => {
    context.rotate(rnd() * 7)
    context.fillStyle = context.strokeStyle = ink(0.06 + rnd() ** 3 * 0.2)
    if (rnd() < 0.75) {
      context.fillRect(0, 0, 0.8 + rnd() * 1.2, 0.8 + rnd())
      return
    }
    context.lineWidth = 0.4 + rnd() * 0.6
    context.beginPath()
    context.moveTo(0, 0)
    context.quadraticCurveTo(3 + rnd() * 3, rnd() * 6 - 3, 5 + rnd() * 8, rnd() * 4 - 2)
    context.stroke()
  })

/** Specks where the print took too much ink or none, shown 128 units wide. */
const printGrain = (ink: Tint, paper: Tint) =>
  tile(384, 2, 900, (context, rnd) => {
    context.fillStyle = rnd() < 0.5 ? ink(0.12 + rnd() * 0.25) : paper(0.15 + rnd() * 0.45)
    context.beginPath()
    context.ellipse(0, 0, 0.45 + rnd() ** 3 * 0.6, 0.35 + rnd() ** 3 * 0.5, rnd() * 3, 0, 7)
    context.fill()
  })

/** Large pale clouds in the paper, shown 512 units wide. */
const mottle = (ink: Tint) => {
  const strength = 10
  const canvas = tile(512, 3, 90, (context, rnd) => {
    const r = 40 + rnd() * 90
    const soft = context.createRadialGradient(0, 0, 0, 0, 0, r)
    soft.addColorStop(0, ink(strength * (0.012 + rnd() * 0.016)))
    soft.addColorStop(1, ink(0))
    context.rotate(rnd() * 3)
    context.scale(1, 0.5 + rnd() * 0.5)
    context.fillStyle = soft
    context.fillRect(-r, -r, 2 * r, 2 * r)
  })
  // Gradients come with a fine noise, which would make up nine tenths of the file. So they are drawn
  // too strong, and what is left of the noise after thinning them is rounded away.
  const context = canvas.getContext('2d')
  const image = context.getImageData(0, 0, canvas.width, canvas.height)
  const [red, green, blue] = ink(1).match(/\d+/g)!.map(Number)
  for (let i = 0; i < image.data.length; i += 4)
    image.data.set([red, green, blue, Math.round(image.data[i + 3] / strength)], i)
  context.putImageData(image, 0, 0)
  return canvas
}

const brown = tint('110,70,30')
const cream = tint('255,250,236')
const slate = tint('40,60,110')
const frost = tint('247,250,255')

export const pictures = {
  'ink/paper-grain-girl.png': () => paperGrain(brown),
  'ink/paper-grain-boy.png': () => paperGrain(slate),
  'ink/print-grain-girl.png': () => printGrain(brown, cream),
  'ink/print-grain-boy.png': () => printGrain(slate, frost),
  'ink/paper-mottle-girl.png': () => mottle(brown),
  'ink/paper-mottle-boy.png': () => mottle(slate),
}
