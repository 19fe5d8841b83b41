import {type Ref, useImperativeHandle, useState} from 'react'
import {ease} from '../../platform/curves.ts'
import {from, go, keyed, tie, timing, Val} from '../../platform/values.ts'
import {useSkin} from '../../theme/skin.ts'
import {colors} from '../../theme/theme.ts'
import {FILL} from '../../ui/styles.ts'
import {bladePaths, keepRecent, type TrailPoint} from './bladePath.ts'

export type BladeHandle = {
  /** Adds a point to the trail of finger `id`. */
  draw(id: number, point: TrailPoint): void
  /** Draws a whole short stroke at once. */
  flash(id: number, points: readonly TrailPoint[]): void
  /** Ends a trail. It fades if the finger was `lifted`, and vanishes if the phone took the touch away. */
  end(id: number, lifted: boolean): void
}

const FADE_MS = 190
const opacityAt = keyed([0, 0.42, 0.72, 1], [1, 1, 0.65, 0])
/** How many fingers leave a trail: two thumbs, and some that touch the screen by accident. Any more cut without one. */
const BLADES = 4

type Blade = {
  finger?: number
  points: readonly TrailPoint[]
  group?: SVGGElement | null
  /** How much of its time is over, from 0 to 1. */
  faded: Val
}

/** The trail behind each finger. Each move is drawn in the frame in which it comes, without a render. */
export function BladeTrail({ref}: {ref: Ref<BladeHandle>}) {
  const sk = useSkin()
  const [blades] = useState(() =>
    Array.from({length: BLADES}, (): Blade => ({points: [], faded: new Val(1)})),
  )

  useImperativeHandle(ref, () => {
    const bladeOf = (id?: number) => blades.find(({finger}) => finger === id)
    const show = (id: number, path: (before: readonly TrailPoint[]) => readonly TrailPoint[]) => {
      const blade = bladeOf(id) ?? bladeOf()
      if (!blade?.group) return
      blade.finger = id
      blade.points = path(blade.points)
      const paths = bladePaths(blade.points)
      if (!paths) return
      const [glow, core] = blade.group.children
      glow!.setAttribute('d', paths.glow)
      core!.setAttribute('d', paths.core)
      blade.faded.set(0)
      go(timing(blade.faded, 1, FADE_MS, ease.linear))
    }
    return {
      draw: (id, point) => show(id, before => keepRecent(before, point)),
      flash: (id, points) => show(id, () => points),
      end(id, lifted) {
        const blade = bladeOf(id)
        if (!blade) return
        blade.finger = undefined
        blade.points = []
        if (!lifted) blade.faded.set(1)
      },
    }
  }, [blades])
  return (
    <svg aria-hidden style={{...FILL, width: '100%', height: '100%', pointerEvents: 'none'}}>
      {blades.map((blade, i) => (
        <g
          key={i}
          ref={group => {
            blade.group = group
            if (group) return tie(group, {opacity: from([blade.faded], opacityAt)})
          }}
        >
          <path fill={sk(colors.blue)} opacity={0.38} />
          <path fill={sk(colors.white)} />
        </g>
      ))}
    </svg>
  )
}
