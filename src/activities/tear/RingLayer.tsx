import {useId, useRef} from 'react'
import {useSkin} from '../../ui/skin.ts'
import {colors} from '../../ui/theme.ts'
import {headLoose, pullOf} from './gestures.ts'
import {wrapTone} from './labelFills.ts'
import {LABEL_WEIGHT} from './labelKinds.ts'
import type {TearLabel} from './labels.ts'
import {INK, ringPaths, tailPaths, wordPlaces} from './ringPaths.ts'
import {type TearRound, topRing} from './round.ts'
import type {TearEngine} from './TearEngine.ts'
import {headLift} from './turning.ts'
import {usePaint, useToy} from './usePaint.ts'

const PICTURE = {
  position: 'absolute',
  width: 1,
  height: 1,
  overflow: 'visible',
  pointerEvents: 'none',
} as const

const ringsOf = ({labels}: TearRound) =>
  labels.filter(({kind, detached}) => kind === 'wrap' && !detached)

/** The tape round the toy, from its middle. */
export function RingLayer({toy}: {toy: TearEngine}) {
  const id = useId()
  const rings = useToy(toy, ringsOf)
  if (!rings.length) return
  const {rx, ry} = toy.G!.body
  return (
    <svg aria-hidden style={PICTURE}>
      <clipPath id={id}>
        <ellipse rx={rx - 1.2} ry={ry - 1.2} />
      </clipPath>
      <g clipPath={`url(#${id})`}>
        {rings.map(ring => (
          <Ring key={ring.id} toy={toy} ring={ring} />
        ))}
      </g>
    </svg>
  )
}

function Ring({toy, ring}: {toy: TearEngine; ring: TearLabel}) {
  const ink = useSkin()(colors.ink)
  const paths = useRef<SVGGElement>(null)
  const words = useRef<SVGGElement>(null)
  usePaint(toy, G => {
    const top = topRing(G)
    const loose = ring === top && headLoose(toy, G, ring)
    const {fill, marks, edges} = ringPaths(ring, G.body, stripes === true, loose)
    const [a, b, c] = paths.current!.children
    a!.setAttribute('d', fill)
    b!.setAttribute('d', marks)
    c!.setAttribute('d', edges)
    // Words of rings that lie under one another would run together.
    const reads = ring === top || ring.ori !== top?.ori
    wordPlaces(ring, G.body).forEach((place, i) => {
      const word = words.current!.children[i]!
      word.setAttribute('display', place && reads ? 'inline' : 'none')
      if (!place) return
      const {x, y, turn, narrow, opacity} = place
      const degrees = (turn * 180) / Math.PI
      word.setAttribute('transform', `translate(${x} ${y}) rotate(${degrees}) scale(${narrow} 1)`)
      word.setAttribute('opacity', `${opacity}`)
    })
  })
  const {fill, hi, stripes} = wrapTone(ring)
  return (
    <>
      <g ref={paths}>
        <path fill={fill} />
        <path fill={stripes ? ink : hi} />
        <path fill="none" stroke={ink} strokeWidth={INK} />
      </g>
      <g ref={words}>
        {[0, 1, 2, 3].map(i => (
          <text
            key={i}
            y={0.35 * ring.fs}
            textAnchor="middle"
            fontSize={ring.fs}
            fontWeight={LABEL_WEIGHT}
            fill={ink}
          >
            {ring.lines[0]}
          </text>
        ))}
      </g>
    </>
  )
}

/** The loose end of the outer ring, behind the toy or before it. */
export function RingTail({toy, behind = false}: {toy: TearEngine; behind?: boolean}) {
  const top = useToy(toy, topRing)
  return top && <Tail key={top.id} toy={toy} ring={top} behind={behind} />
}

function Tail({toy, ring, behind}: {toy: TearEngine; ring: TearLabel; behind: boolean}) {
  const ink = useSkin()(colors.ink)
  const picture = useRef<SVGSVGElement>(null)
  const {fill, back, hi, stripes} = wrapTone(ring)
  usePaint(toy, (G, now) => {
    const held = ring.liftEnd && !headLoose(toy, G, ring)
    const pull = pullOf(toy, ring)
    const lift = pull ? 1 : headLift(G, now)
    const tail = held ? tailPaths(ring, G.body, pull, lift, stripes === true) : undefined
    const shown = tail?.behind === behind ? tail : undefined
    picture.current!.style.display = shown ? '' : 'none'
    if (!shown) return
    const {children} = picture.current!
    PARTS.forEach((part, i) => {
      children[i]!.setAttribute('d', shown[part])
    })
  })
  const color = behind ? back : fill
  return (
    <svg ref={picture} aria-hidden fill="none" strokeLinejoin="round" style={PICTURE}>
      <path stroke={ink} strokeWidth={ring.h} />
      <path stroke={color} strokeWidth={ring.h - 2 * INK} />
      <path stroke={stripes ? ink : hi} strokeWidth={stripes ? 3 : 4.4} />
      <path fill={fill} stroke={ink} strokeWidth={INK} />
      <path fill={back} stroke={ink} strokeWidth={INK} />
    </svg>
  )
}

/** In the order in which they are drawn. */
const PARTS = ['ink', 'band', 'marks', 'end', 'flap'] as const
