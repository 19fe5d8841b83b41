/*
 * Paints a still landscape on a surface, from back to front: sky with a glowing sun, two clouds,
 * then hills. The cloud is baked once as a picture and stamped twice. All of it is painted again
 * when the chosen width changes.
 */
import {useLayoutEffect, useRef} from 'react'
import {bakePicture, type DrawContext, dropPicture, makePath} from '../services/drawing.ts'
import {type SurfaceHandle, SurfaceView} from '../services/SurfaceView.tsx'
import {colors} from '../theme/theme.ts'
import {useChoice} from './choice.ts'

const HEIGHT = 240

/** A small scene with everything that painters can do: gradients, paths, baked pictures, clips, erasing and blur. */
export function SurfacePage() {
  const {width} = useChoice()
  const surface = useRef<SurfaceHandle>(null)
  useLayoutEffect(() => {
    const cloud = bakePicture(-10, -10, 90, 50, 3, paintCloud)
    surface.current?.draw(context => {
      paintSky(context, width)
      // Without a baked cloud the list is empty and the rest is still painted. At width 360 the
      // clouds land at (24, 13) and (250, 41.25).
      for (const x of cloud ? [24, width - 110] : [])
        context.drawImage(cloud!, 0, 0, cloud!.width, cloud!.height, x, x / 8 + 10, 90, 50)
      paintHills(context, width)
    })
    // The draw above uses the picture, so it can be dropped only afterwards.
    if (cloud) dropPicture(cloud)
  }, [width])
  return (
    <div style={{position: 'relative', width, height: HEIGHT}}>
      <SurfaceView ref={surface} width={width} height={HEIGHT} />
    </div>
  )
}

function paintSky(context: DrawContext, width: number) {
  const sky = context.createLinearGradient(0, 0, 0, HEIGHT)
  sky.addColorStop(0, '#7CC4F2')
  sky.addColorStop(1, '#FFF4DD')
  context.fillStyle = sky
  context.fillRect(0, 0, width, HEIGHT)

  // The gradient is a unit circle at the origin. Moving and scaling turn the 2 by 2 square into
  // one of 120 by 120 around (width / 2, 70). Restoring also ends the screen blending, which would
  // otherwise lighten the clouds and hills.
  const glow = context.createRadialGradient(0, 0, 0, 0, 0, 1)
  glow.addColorStop(0, 'rgba(255, 224, 93, 1)')
  glow.addColorStop(0.4, 'rgba(255, 224, 93, 0.9)')
  glow.addColorStop(1, 'rgba(255, 224, 93, 0)')
  context.save()
  context.translate(width / 2, 70)
  context.scale(60, 60)
  context.globalCompositeOperation = 'screen'
  context.fillStyle = glow
  context.fillRect(-1, -1, 2, 2)
  context.restore()
}

/** Paints three discs, and erases their lower part for a flat cloud. */
function paintCloud(context: DrawContext) {
  context.fillStyle = '#FFFCF4'
  for (const [x, y, r] of [
    [16, 24, 14],
    [36, 16, 18],
    [56, 24, 14],
  ] as const) {
    context.beginPath()
    // An angle of 7 is more than a full turn of about 6.28, so the disc closes.
    context.arc(x, y, r, 0, 7)
    context.fill()
  }
  // From here on painting erases, so this has to come after the discs. They reach down to y = 38
  // and the cut starts at 30, with a soft edge from the blur.
  context.globalCompositeOperation = 'destination-out'
  context.filter = 'blur(2px)'
  context.fillRect(-10, 30, 90, 20)
}

function paintHills(context: DrawContext, width: number) {
  context.lineJoin = 'round'
  for (const [left, right, color] of [
    [130, 160, '#8FCB6B'],
    [200, 120, '#5FA845'],
  ] as const) {
    // The path runs 5 past both sides and down to 260, below the height of 240, so that only the
    // ridge of its outline shows.
    const hill = makePath(
      `M-5 ${left}C${width / 3} ${left - 60} ${width / 2} ${right + 80} ${width + 5} ${right}V260H-5Z`,
    )
    if (!hill) return
    context.save()
    context.fillStyle = color
    context.fill(hill)
    // The clip keeps the stripes inside the hill. Restoring lifts it together with the low alpha,
    // so the outline is drawn at full strength and on both sides of the edge.
    context.clip(hill)
    context.globalAlpha = 0.2
    context.fillStyle = colors.ink
    for (let x = 6; x < width; x += 14) context.fillRect(x, 0, 3, HEIGHT)
    context.restore()
    context.lineWidth = 3
    context.strokeStyle = colors.ink
    context.stroke(hill)
  }
}
