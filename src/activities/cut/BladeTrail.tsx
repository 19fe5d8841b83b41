import {type Ref, useImperativeHandle, useRef} from 'react'
import {useSkin} from '../../ui/skin.ts'
import {FILL} from '../../ui/styles.ts'
import {colors} from '../../ui/theme.ts'
import {bladePath, keepRecent, type TrailPoint} from './bladePath.ts'

export type BladeHandle = {
  /** Finger by finger: `id` tells them apart. */
  draw(id: number, point: TrailPoint): void
  /** A whole short stroke at once. */
  flash(id: number, points: readonly TrailPoint[]): void
  end(id: number): void
}

const FADE = {opacity: [1, 1, 0.65, 0], offset: [0, 0.42, 0.72, 1]}
const FADE_MS = 190
/** More fingers share the second one. */
const BLADES = 2

type Blade = {points: readonly TrailPoint[]; fade?: Animation}

/** The blade behind the finger. Each step is drawn in the finger's own frame, without a render. */
export function BladeTrail({ref}: {ref: Ref<BladeHandle>}) {
  const sk = useSkin()
  const groups = useRef<(SVGGElement | null)[]>([])
  const blades = useRef<Blade[]>(Array.from({length: BLADES}, () => ({points: []})))
  const fingers = useRef<number[]>([])

  useImperativeHandle(ref, () => {
    const bladeOf = (id: number) => {
      if (!fingers.current.includes(id)) fingers.current.push(id)
      return Math.min(BLADES - 1, fingers.current.indexOf(id))
    }
    const show = (index: number, points: readonly TrailPoint[]) => {
      const blade = blades.current[index]!
      const group = groups.current[index]
      blade.points = points
      const glow = bladePath(points, 3)
      if (!group || !glow) return
      group.children[0]!.setAttribute('d', glow)
      group.children[1]!.setAttribute('d', bladePath(points))
      blade.fade?.cancel()
      blade.fade = group.animate(FADE, {duration: FADE_MS})
    }
    return {
      draw(id, point) {
        const index = bladeOf(id)
        show(index, keepRecent(blades.current[index]!.points, point))
      },
      flash: (id, points) => show(bladeOf(id), points),
      end(id) {
        const index = bladeOf(id)
        blades.current[index]!.points = []
        fingers.current = fingers.current.filter(finger => finger !== id)
      },
    }
  }, [])
  return (
    <svg aria-hidden style={{...FILL, width: '100%', height: '100%', pointerEvents: 'none'}}>
      {blades.current.map((_, i) => (
        <g
          // biome-ignore lint/suspicious/noArrayIndexKey: they are always the same
          key={i}
          opacity={0}
          ref={group => {
            groups.current[i] = group
          }}
        >
          <path fill={sk(colors.blue)} opacity={0.38} />
          <path fill={sk(colors.white)} />
        </g>
      ))}
    </svg>
  )
}
