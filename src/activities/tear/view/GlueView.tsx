import {memo, useRef} from 'react'
import {Box} from '../../../platform/views.tsx'
import {clamp} from '../../../services/numbers.ts'
import {useSkin} from '../../../theme/skin.ts'
import {colors} from '../../../theme/theme.ts'
import {FILL} from '../../../ui/styles.ts'
import {LABEL_WEIGHT} from '../labels/labelKinds.ts'
import {type GlueResidue, SHINE_MS} from '../labels/residue.ts'
import type {TearEngine} from '../TearEngine.ts'
import {centred} from './centred.ts'
import {decal, sideTurn} from './decal.ts'
import {asTurned, usePaint} from './usePaint.ts'

const DOTS = ['#DCCFB6', '#D1C2A5']

/** Glue on the toy. Rubbed clean, it shines for a moment. */
export const GlueView = memo(({toy, residue}: {toy: TearEngine; residue: GlueResidue}) => {
  const box = useRef<HTMLDivElement>(null)
  const glue = useRef<HTMLDivElement>(null)
  const rays = useRef<SVGSVGElement>(null)
  usePaint(
    toy,
    ({body}) => {
      const place = decal(body, residue, sideTurn(residue.side, body.side))
      const {style} = box.current!
      style.display = place ? '' : 'none'
      if (place)
        style.transform = `translate(${place.x}px,${place.y}px) scale(${place.sx},${place.sy}) rotate(${residue.a}rad)`
    },
    asTurned,
  )
  usePaint(toy, (_, now) => {
    if (residue.clean === undefined) return
    const gone = clamp((now - residue.clean) / SHINE_MS, 0, 1)
    glue.current!.style.opacity = `${1 - gone}`
    rays.current!.style.opacity = `${1 - gone}`
    rays.current!.style.transform = `scale(${1 + gone})`
  })
  return (
    <Box ref={box} style={centred(residue)}>
      <Box ref={glue} style={FILL}>
        <GlueDots toy={toy} residue={residue} />
      </Box>
      <svg
        ref={rays}
        aria-hidden
        style={{position: 'absolute', left: 0.8 * residue.w, top: 0.5 * residue.h - 6, ...RAYS}}
      >
        <path
          d={[0, 1, 2, 3].map(i => ray(0.4 + (i * Math.PI) / 2)).join('')}
          stroke={useSkin()(colors.ink)}
          strokeWidth={2.2}
          strokeLinecap="round"
        />
      </svg>
    </Box>
  )
})

const RAYS = {width: 1, height: 1, overflow: 'visible', opacity: 0, transformOrigin: '0 0'} as const

const ray = (angle: number) =>
  `M${10 * Math.cos(angle)} ${10 * Math.sin(angle)}L${18 * Math.cos(angle)} ${18 * Math.sin(angle)}`

/** The dots thin out where they are rubbed, and the print of the words with them. */
export function GlueDots({toy, residue}: {toy: TearEngine; residue: GlueResidue}) {
  const picture = useRef<SVGSVGElement>(null)
  const shown = useRef<{ver: number; levels: number[]}>({ver: 0, levels: []})
  usePaint(toy, () => {
    if (shown.current.ver === residue.ver) return
    shown.current.ver = residue.ver
    const {children} = picture.current!
    const {dots, glyphs, fs} = residue
    dots.forEach(({d}, i) => {
      if (shown.current.levels[i] === d) return
      shown.current.levels[i] = d
      children[i]!.setAttribute('opacity', `${d ** 1.4}`)
    })
    glyphs.forEach(({x, y}, i) => {
      const near = dots.filter(dot => Math.max(Math.abs(dot.x - x), Math.abs(dot.y - y)) < 0.6 * fs)
      const strength = near.reduce((sum, {d}) => sum + d, 0) / (near.length || 1)
      children[dots.length + i]!.setAttribute('opacity', `${strength}`)
    })
  })
  const {w, h, fs, dots, glyphs} = residue
  return (
    <svg
      ref={picture}
      aria-hidden
      viewBox={`${-w / 2} ${-h / 2} ${w} ${h}`}
      style={{...FILL, width: w, height: h, overflow: 'visible'}}
    >
      {dots.map(({x, y, r, tone}) => (
        <circle key={`${x} ${y}`} cx={x} cy={y} r={r} fill={DOTS[tone]} />
      ))}
      {glyphs.map(({ch, x, y}) => (
        <text
          key={`${x} ${y}`}
          x={x}
          y={y + 0.35 * fs}
          textAnchor="middle"
          fontSize={fs}
          fontWeight={LABEL_WEIGHT}
          fill="#6E5A42"
          fillOpacity={0.34}
        >
          {ch}
        </text>
      ))}
    </svg>
  )
}
