// What the rooms need besides inked drawings: shadows and water without ink, and openings.
import {type Canvas, createCanvas, Path2D, type SKRSContext2D} from '@napi-rs/canvas'
import {type Art, type Path, type Pt, PX} from '../kit/index.ts'

export const areaOf = ({pts}: Path) => {
  const area = new Path2D()
  for (const [x, y] of pts) area.lineTo(x, y)
  area.closePath()
  return area
}

export const moved = (path: Path, x: number, y: number): Path => ({
  ...path,
  pts: path.pts.map(([u, v]): Pt => [u + x, v + y]),
})

export const plain = (w: number, h: number, draw: (context: SKRSContext2D) => void) => {
  const canvas = createCanvas(w * PX, h * PX)
  const context = canvas.getContext('2d')
  context.scale(PX, PX)
  draw(context)
  return canvas
}

/** The picture with openings, through which what is behind it shows. */
export const punched = (a: Art, ...holes: Path[]): Canvas => {
  const canvas = a.print()
  const context = canvas.getContext('2d')
  context.scale(PX, PX)
  context.globalCompositeOperation = 'destination-out'
  for (const hole of holes) context.fill(areaOf(hole))
  return canvas
}

/** The shadow on the floor under a thing that stands there. */
export const floorShadow = (w: number, h: number) => () =>
  plain(w, h, context => {
    context.scale(w / 2, h / 2)
    const fade = context.createRadialGradient(1, 1, 0.25, 1, 1, 1)
    fade.addColorStop(0, 'rgba(150, 105, 65, 0.26)')
    fade.addColorStop(1, 'rgba(150, 105, 65, 0)')
    context.fillStyle = fade
    context.fillRect(0, 0, 2, 2)
  })

/** The shadow on the wall behind a thing that hangs or stands in front of it. */
export const wallShadow =
  (w: number, h: number, ...forms: Path[]) =>
  () =>
    plain(w, h, context => {
      context.filter = `blur(${PX * 0.9}px)`
      context.fillStyle = 'rgba(150, 105, 65, 0.3)'
      const area = new Path2D()
      for (const form of forms) area.addPath(areaOf(form))
      context.fill(area)
    })
