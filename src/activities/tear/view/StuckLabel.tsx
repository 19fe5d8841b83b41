import {memo, type Ref, useRef} from 'react'
import {Box} from '../../../platform/views.tsx'
import {across, dot, type Point, plus, rot} from '../../../services/points.ts'
import {FILL, gradient} from '../../../ui/styles.ts'
import {Soon} from '../../toy/Soon.tsx'
import {KIND} from '../labels/labelKinds.ts'
import {FS, type PeelState} from '../labels/PeelState.ts'
import type {TearLabel} from '../labels/TearLabel.ts'
import type {TearEngine} from '../TearEngine.ts'
import {centred} from './centred.ts'
import {decal, sideTurn} from './decal.ts'
import {GlueDots} from './GlueView.tsx'
import {LabelFace} from './LabelFace.tsx'
import {asTurned, usePaint, useToy} from './usePaint.ts'

/** A label on the toy, with its lifted part, in coordinates from the toy's middle. */
export const StuckLabel = memo(
  ({toy, label, side}: {toy: TearEngine; label: TearLabel; side: number}) => {
    const box = useRef<HTMLDivElement>(null)
    const lifted = useToy(toy, () => label.peel !== undefined)
    usePaint(
      toy,
      ({body}) => {
        const place = decal(body, label, sideTurn(side, body.side))
        const {style} = box.current!
        style.display = place ? '' : 'none'
        if (!place) return
        const {x, y, sx, sy, opacity} = place
        style.transform = `translate(${x}px,${y}px) scale(${sx},${sy}) rotate(${label.a}rad)`
        style.opacity = `${opacity}`
      },
      asTurned,
    )
    return (
      <Box ref={box} style={{...centred(label), willChange: 'transform'}}>
        {lifted ? <Peeling toy={toy} label={label} /> : <Whole toy={toy} label={label} />}
      </Box>
    )
  },
)

/** A label that isn't lifted anywhere. Clear tape is scratched white where the player has picked at it. */
function Whole({toy, label}: {toy: TearEngine; label: TearLabel}) {
  const {w, h, pickEnd, pickY} = label
  const pick = useToy(toy, () => label.pick)
  const r = 4 + 3 * pick
  return (
    <>
      <LabelFace label={label} />
      {pick > 0 && (
        <Box
          style={{
            position: 'absolute',
            left: (pickEnd > 0 ? w : 0) - r,
            top: (pickY < 0 ? 0 : h) - r,
            width: 2 * r,
            height: 2 * r,
            borderRadius: r,
            backgroundColor: `rgba(255, 255, 255, ${0.35 + 0.18 * pick})`,
          }}
        />
      )}
    </>
  )
}

/** A label that is being peeled, cut along the fold: one part still sticks, the other is folded back over it. */
function Peeling({toy, label}: {toy: TearEngine; label: TearLabel}) {
  const glue = useRef<HTMLDivElement>(null)
  const stuck = useRef<HTMLDivElement>(null)
  const shadow = useRef<HTMLDivElement>(null)
  const flap = useRef<HTMLDivElement>(null)
  const shade = useRef<HTMLDivElement>(null)
  const light = useRef<HTMLDivElement>(null)
  usePaint(
    toy,
    () => {
      const peel = label.peel!
      const {u, s, s0} = peel
      const fold = plus(plus(peel.C, u, s), {x: label.w / 2, y: label.h / 2})
      const far = 2 * Math.hypot(label.w, label.h) + 8
      const ahead = halfPlane(fold, u, far)
      const behind = halfPlane(fold, u, -far)
      stuck.current!.style.clipPath = ahead
      if (glue.current)
        Object.assign(glue.current.style, {clipPath: behind, opacity: Math.min(1, (s - s0) / 12)})
      const back = foldBack(peel)
      const fall = rot(-label.a, {x: 2.5, y: 3.5}) // always down on the screen
      flap.current!.style.clipPath = shadow.current!.style.clipPath = behind
      flap.current!.style.transform = back
      shadow.current!.style.transform = `translate(${fall.x}px,${fall.y}px) ${back}`
      const turn = Math.atan2(u.y, u.x)
      const strip = `translate(${fold.x}px,${fold.y - far / 2}px) rotate(${turn}rad)`
      Object.assign(shade.current!.style, {height: `${far}px`, transform: strip})
      Object.assign(light.current!.style, {height: `${far}px`, transform: `${strip} scaleX(-1)`})
    },
    () => [label.peel!.s, label.peel!.u],
  )
  const {kind, w, h} = label
  const borderRadius = KIND[kind].r
  return (
    <>
      {label.glue && (
        <Box ref={glue} style={{...FILL, overflow: 'visible'}}>
          {/* A hundred dots, out of sight until it is peeled. */}
          <Soon>
            <GlueDots toy={toy} residue={label.glue} />
          </Soon>
        </Box>
      )}
      <Box ref={stuck} style={FILL}>
        <LabelFace label={label} fold={<Strip ref={shade} width={14} color="#3C230F33" />} />
      </Box>
      <Box
        ref={shadow}
        style={{
          ...FILL,
          borderRadius,
          backgroundColor: `rgba(70, 45, 20, ${kind === 'film' ? 0.064 : 0.16})`,
        }}
      />
      <Box ref={flap} style={{...FILL, width: w, height: h}}>
        <LabelFace label={label} back fold={<Strip ref={light} width={22} color="#FFFFFF8C" />} />
      </Box>
    </>
  )
}

/** A strip of light or shade along a fold, from which its colour fades away. */
const Strip = ({ref, width, color}: {ref: Ref<HTMLDivElement>; width: number; color: string}) => (
  <Box
    ref={ref}
    style={{
      position: 'absolute',
      left: 0,
      top: 0,
      width,
      transformOrigin: '0 50%',
      ...gradient(90, [color, `${color.slice(0, 7)}00`]),
    }}
  />
)

/** A clip path for all that is on one side of the line through `p` across `u`, as far as is needed. */
function halfPlane(p: Point, u: Point, far: number) {
  const ends = [plus(p, across(u), far), plus(p, across(u), -far)]
  const corners = [...ends, plus(ends[1]!, u, far), plus(ends[0]!, u, far)]
  return `polygon(${corners.map(({x, y}) => `${x}px ${y}px`)})`
}

/** The transform that folds a label back: mirrored at the fold, and shortened, as the folded part doesn't lie flat. */
function foldBack({C, u, s}: PeelState) {
  const k = 1 + FS
  const far = k * (s + dot(C, u))
  const [a, b, d] = [1 - k * u.x * u.x, -k * u.x * u.y, 1 - k * u.y * u.y]
  return `matrix(${a},${b},${b},${d},${far * u.x},${far * u.y})`
}
