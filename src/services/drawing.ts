/** The means to paint a scene, on a canvas or into a picture that is drawn again and again. */
import {getPixelRatio} from '../platform/pixels.ts'

/** The part of a canvas context that painters use. Each sets all values it needs: another may have changed them. */
export type DrawContext = Pick<
  CanvasRenderingContext2D,
  | 'fillStyle'
  | 'strokeStyle'
  | 'lineWidth'
  | 'lineCap'
  | 'lineJoin'
  | 'globalAlpha'
  | 'globalCompositeOperation'
  | 'filter'
  | 'save'
  | 'restore'
  | 'translate'
  | 'rotate'
  | 'scale'
  | 'beginPath'
  | 'moveTo'
  | 'lineTo'
  | 'quadraticCurveTo'
  | 'bezierCurveTo'
  | 'arc'
  | 'ellipse'
  | 'rect'
  | 'closePath'
  | 'fill'
  | 'stroke'
  | 'clip'
  | 'fillRect'
  | 'clearRect'
  | 'drawImage'
  | 'createLinearGradient'
  | 'createRadialGradient'
>
export type Paint = (context: DrawContext) => void

/** Takes up memory until it is dropped. */
export type Picture = ImageBitmap
type ShapePath = Path2D

/** Pixels per unit. More would cost time that cheap phones don't have, and nobody sees them in a moving scene. */
export const getPaintScale = () => Math.min(2, getPixelRatio())

/**
 * Paints an area once, so that frames need only draw the picture back into it. `scale` is in pixels per unit.
 * Returns nothing when the picture is too large for the phone.
 */
export function bakePicture(
  x: number,
  y: number,
  width: number,
  height: number,
  scale: number,
  paint: Paint,
): Picture | undefined {
  const pixels = (length: number) => Math.max(1, Math.ceil(length * scale))
  const canvas = new OffscreenCanvas(pixels(width), pixels(height))
  const context = canvas.getContext('2d')
  if (!context) return
  context.scale(scale, scale)
  context.translate(-x, -y)
  paint(context as DrawContext)
  try {
    return canvas.transferToImageBitmap()
  } catch {
    return undefined
  }
}

/**
 * Takes a path that begins with `assets/`, and the width in pixels to scale the picture to. Returns nothing when the
 * file is no image; fails when it can't be read.
 */
export async function loadPicture(asset: string, width?: number): Promise<Picture | undefined> {
  const answer = await fetch(asset)
  if (!answer.ok) throw new Error(`${asset}: ${answer.status}`)
  const size = width ? {resizeWidth: width, resizeQuality: 'high' as const} : {}
  return createImageBitmap(await answer.blob(), size).catch(() => undefined)
}

export const dropPicture = (picture: Picture) => picture.close()

/** Returns nothing for a faulty path, of which the canvas would draw the part before the fault. */
export const makePath = (data: string): ShapePath | undefined =>
  CSS.supports('clip-path', `path("${data.replace(/\s+/g, ' ')}")`) ? new Path2D(data) : undefined
