import {type Ref, useImperativeHandle, useState} from 'react'
import {useSkin} from '../../theme/skin.ts'
import {colors} from '../../theme/theme.ts'
import {FILL} from '../../ui/styles.ts'
import {bladePath, keepRecent, type TrailPoint} from './bladePath.ts'

export type BladeHandle = {
  /** Finger by finger: `id` tells them apart. */
  draw(id: number, point: TrailPoint): void
  /** A whole short stroke at once. */
  flash(id: number, points: readonly TrailPoint[]): void
  /** It fades when the finger was `lifted`, and is gone when the touch was taken away. */
  end(id: number, lifted: boolean): void
}

const FADE = {opacity: [1, 1, 0.65, 0], offset: [0, 0.42, 0.72, 1]}
const FADE_MS = 190
/** Two thumbs, and what else comes down with them. Further fingers cut unseen. */
const BLADES = 4

type Blade = {
  finger?: number
  points: readonly TrailPoint[]
  group?: SVGGElement | null
  fade?: Animation
}

/** The blade behind the finger. Each step is drawn in the finger's own frame, without a render. */
export function BladeTrail({ref}: {ref: Ref<BladeHandle>}) {
  const sk = useSkin()
  const [blades] = useState(() => Array.from({length: BLADES}, (): Blade => ({points: []})))

  useImperativeHandle(ref, () => {
    const bladeOf = (id?: number) => blades.find(({finger}) => finger === id)
    const show = (id: number, path: (before: readonly TrailPoint[]) => readonly TrailPoint[]) => {
      const blade = bladeOf(id) ?? bladeOf()
      if (!blade?.group) return
      blade.finger = id
      blade.points = path(blade.points)
      const glow = bladePath(blade.points, 3)
      if (!glow) return
      blade.group.children[0]!.setAttribute('d', glow)
      blade.group.children[1]!.setAttribute('d', bladePath(blade.points))
      // Begun anew: at each step of a finger another one would cost more than the ribbon.
      blade.fade ??= blade.group.animate(FADE, {duration: FADE_MS})
      blade.fade.currentTime = 0
      blade.fade.play()
    }
    return {
      draw: (id, point) => show(id, before => keepRecent(before, point)),
      flash: (id, points) => show(id, () => points),
      end(id, lifted) {
        const blade = bladeOf(id)
        if (!blade) return
        blade.finger = undefined
        blade.points = []
        if (!lifted) blade.fade?.cancel()
      },
    }
  }, [blades])
  return (
    <svg aria-hidden style={{...FILL, width: '100%', height: '100%', pointerEvents: 'none'}}>
      {blades.map((blade, i) => (
        <g
          key={i}
          opacity={0}
          ref={group => {
            blade.group = group
          }}
        >
          <path fill={sk(colors.blue)} opacity={0.38} />
          <path fill={sk(colors.white)} />
        </g>
      ))}
    </svg>
  )
}
