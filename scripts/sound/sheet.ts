// Draws sounds on a sheet: for each its waveform and, below that, its frequencies over time.
import {createCanvas, type SKRSContext2D} from '@napi-rs/canvas'
import {clamp, RATE, type Sound} from './kit/dsp.ts'
import {save} from './kit/files.ts'
import {spectrum} from './kit/measure.ts'

const FILE = 'node_modules/.cache/sound-sheet.png'
const COLUMNS = 4
const WIDTH = 600
const WAVE = 90
const TONES = 270
const LABEL = 30
const GAP = 20
const LOWEST = 50
const HIGHEST = 20000

/** Returns the path of the sheet. */
export function sheetOf(sounds: {path: string; sound: Sound}[]) {
  const height = WAVE + TONES + LABEL + GAP
  const canvas = createCanvas(
    Math.min(COLUMNS, sounds.length) * (WIDTH + GAP) + GAP,
    Math.ceil(sounds.length / COLUMNS) * height + GAP,
  )
  const context = canvas.getContext('2d')
  context.fillStyle = '#222'
  context.fillRect(0, 0, canvas.width, canvas.height)
  context.font = '15px sans-serif'
  for (const [i, {path, sound}] of sounds.entries()) {
    context.save()
    context.translate(GAP + (i % COLUMNS) * (WIDTH + GAP), GAP + Math.floor(i / COLUMNS) * height)
    drawWave(context, sound)
    context.translate(0, WAVE)
    drawTones(context, sound)
    drawScale(context, sound.length / RATE)
    context.fillStyle = 'white'
    context.fillText(`${path}  ${(sound.length / RATE).toFixed(2)} s`, 0, TONES + 20)
    context.restore()
  }
  save(FILE, canvas.toBuffer('image/png'))
  return FILE
}

function drawWave(context: SKRSContext2D, sound: Sound) {
  context.fillStyle = '#7fd1c0'
  for (let x = 0; x < WIDTH; x++) {
    const part = sound.subarray((x * sound.length) / WIDTH, ((x + 1) * sound.length) / WIDTH + 1)
    const top = ((1 - Math.max(...part)) * WAVE) / 2
    context.fillRect(x, top, 1, Math.max(1, ((1 - Math.min(...part)) * WAVE) / 2 - top))
  }
}

function drawTones(context: SKRSContext2D, sound: Sound) {
  const size = sound.length < 1.5 * RATE ? 1024 : 4096
  const columns = Array.from({length: WIDTH}, (_, x) =>
    spectrum(sound, Math.round((x * sound.length) / WIDTH - size / 2), size),
  )
  const strongest = Math.max(...columns.map(tones => Math.max(...tones)))
  const image = context.createImageData(WIDTH, TONES)
  for (const [x, tones] of columns.entries())
    for (let y = 0; y < TONES; y++) {
      const hz = LOWEST * (HIGHEST / LOWEST) ** (1 - y / TONES)
      const strength = tones[Math.round((hz * size) / RATE)] / strongest
      const light = clamp(1 + Math.log10(strength + 1e-9) / 3.6, 0, 1)
      image.data.set([255 * light, 230 * light ** 1.5, 140 * light ** 3, 255], (y * WIDTH + x) * 4)
    }
  // putImageData ignores the context's translation, so the pixels go to a canvas of their own first.
  const layer = createCanvas(WIDTH, TONES)
  layer.getContext('2d').putImageData(image, 0, 0)
  context.drawImage(layer, 0, 0)
}

/** Draws a line every 50 ms, in songs every 10 s, and lines at 125, 500, 2,000 and 8,000 Hz. */
function drawScale(context: SKRSContext2D, seconds: number) {
  context.fillStyle = '#ffffff40'
  const apart = seconds < 20 ? 0.05 : 10
  for (let t = apart; t < seconds; t += apart) context.fillRect((t / seconds) * WIDTH, 0, 1, TONES)
  for (const hz of [125, 500, 2000, 8000])
    context.fillRect(0, TONES * (1 - Math.log(hz / LOWEST) / Math.log(HIGHEST / LOWEST)), WIDTH, 1)
}
