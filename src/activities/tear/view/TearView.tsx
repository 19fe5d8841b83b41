import {memo, useLayoutEffect, useRef} from 'react'
import {Box, type Style} from '../../../platform/views.tsx'
import {type PaintedHandle, PaintedView} from '../../../services/PaintedView.tsx'
import {useSkin} from '../../../theme/skin.ts'
import {colors} from '../../../theme/theme.ts'
import {DiruviFace} from '../../../ui/faces/DiruviFace.tsx'
import {FILL} from '../../../ui/styles.ts'
import {Soon} from '../../toy/Soon.tsx'
import {STAGE_W} from '../places.ts'
import type {TearEngine} from '../TearEngine.ts'
import type {GumBall} from '../wind/Litter.ts'
import {centred} from './centred.ts'
import {decal, sideTurn} from './decal.ts'
import {GlueView} from './GlueView.tsx'
import {RingLayer, RingTail} from './RingLayer.tsx'
import {StuckLabel} from './StuckLabel.tsx'
import {FlyingView, FUNNEL_PLACE, IncomingView, StripView, TornView} from './TornLabels.tsx'
import {asTurned, usePaint, useToy} from './usePaint.ts'

type Part = {toy: TearEngine}

/** A point without a size, round which things are drawn. */
const AT: Style = {position: 'absolute', left: 0, top: 0, width: 0, height: 0}

/** The toy and all its labels, in the toy's own units. */
export const TearView = memo(({toy, scale}: Part & {scale: number}) => {
  const flying = useToy(toy, round => round.litter.flying)
  const gums = useToy(toy, round => round.litter.gums)
  return (
    <Box
      untouchable
      hidden
      style={{
        position: 'absolute',
        width: STAGE_W,
        transform: `scale(${scale})`,
        transformOrigin: '0 0',
      }}
    >
      <Shadow toy={toy} />
      <Body toy={toy} />
      <Heap toy={toy} scale={scale} />
      {flying.map(each => (
        <FlyingView key={each.label.id} toy={toy} flying={each} />
      ))}
      {gums.map(gum => (
        <Crumb key={gum.id} toy={toy} gum={gum} />
      ))}
    </Box>
  )
})

/** The shadow on the ground, below the toy wherever it is pulled. */
function Shadow({toy}: Part) {
  const shadow = useRef<HTMLDivElement>(null)
  usePaint(toy, ({body: {x, y, ox, rx, ry}}) => {
    shadow.current!.style.transform = `translate(${x + 0.5 * ox}px,${y + ry + 10}px) scaleX(${(1.56 * rx) / 26})`
  })
  return (
    <Box ref={shadow} style={{...AT, willChange: 'transform'}}>
      <Box style={{...centred({w: 26, h: 26}), borderRadius: 13, backgroundColor: '#784E2424'}} />
    </Box>
  )
}

const BODY = `radial-gradient(circle at 34% 30%, #FFFFFF, #FFFFFFE6 12%, #FFFFFF00 46%),
  radial-gradient(closest-side, #FFF8EE 65%, #F3E3CC)`

function Body({toy}: Part) {
  const group = useRef<HTMLDivElement>(null)
  const ink = useSkin()(colors.ink)
  const incoming = useToy(toy, round => round.incoming)
  usePaint(toy, (round, now) => {
    const {x, y, ox, oy, ry, dizzyUntil} = round.body
    const lean = round.wind.lean
    const shake = now < dizzyUntil ? 3 * Math.sin(now / 110) : 0
    const breath = toy.breathScale(now)
    const far = Math.hypot(ox, oy)
    const long = Math.min(0.09, (far / 28) * 0.09)
    const way = Math.atan2(oy, ox)
    group.current!.style.transform = [
      `translate(${x + ox + shake}px,${y + oy}px)`,
      // It leans and breathes about its lowest point
      `translateY(${ry}px) rotate(${lean}rad) scale(${breath}) translateY(${-ry}px)`,
      `rotate(${way}rad) scale(${1 + long},${1 - 0.7 * long}) rotate(${-way}rad)`,
    ].join(' ')
  })
  const {rx, ry} = toy.round!.body
  return (
    <Box ref={group} style={{...AT, willChange: 'transform'}}>
      <RingTail toy={toy} behind />
      <Box
        style={{
          ...centred({w: 2 * rx + 3, h: 2 * ry + 3}),
          borderRadius: '50%',
          borderWidth: 3,
          borderColor: ink,
          backgroundImage: BODY,
          backgroundOrigin: 'border-box',
        }}
      />
      <Sides toy={toy} />
      <RingLayer toy={toy} />
      <RingTail toy={toy} />
      {incoming && <IncomingView toy={toy} incoming={incoming} />}
    </Box>
  )
}

/** What sticks to the toy. At rest, the labels in front may stand out beyond its outline. */
function Sides({toy}: Part) {
  const {rx, ry} = toy.round!.body
  const turned = useToy(toy, ({body}) => body.spun)
  return (
    <Box
      style={{
        ...centred({w: 2 * rx - 3, h: 2 * ry - 3}),
        isolation: 'isolate',
        ...cutRound(turned),
      }}
    >
      <Side toy={toy} side={0} turned={turned} />
      {/* Out of sight until it turns. */}
      <Soon>
        {[1, 2, 3].map(side => (
          <Side key={side} toy={toy} side={side} turned={turned} />
        ))}
      </Soon>
    </Box>
  )
}

const cutRound = (on: boolean): Style => ({
  borderRadius: '50%',
  overflow: on ? 'hidden' : 'visible',
})

function Side({toy, side, turned}: Part & {side: number; turned: boolean}) {
  const labels = useToy(toy, ({sides}) =>
    sides[side]!.labels.filter(({kind, detached}) => kind !== 'wrap' && !detached),
  )
  const residues = useToy(toy, round => round.residues.filter(residue => residue.side === side))
  const inFront = useToy(toy, ({body}) => body.side === side)
  return (
    // While the toy turns, `Sides` clips all sides at once, so that they needn't do it themselves.
    <Box style={{...FILL, zIndex: inFront ? 1 : 0, ...cutRound(!inFront && !turned)}}>
      <Box style={{...AT, left: '50%', top: '50%'}}>
        {side === 0 && <Face toy={toy} />}
        {residues.map(residue => (
          <GlueView key={residue.id} toy={toy} residue={residue} />
        ))}
        {labels.map(label => (
          <StuckLabel key={label.id} toy={toy} label={label} side={side} />
        ))}
      </Box>
    </Box>
  )
}

const LOOKS = {
  mad: 'mad',
  flat: 'flat',
  smile: 'smile',
  calm: 'sleep',
  wince: 'wince',
  dizzy: 'dizzy',
} as const

function Face({toy}: Part) {
  const box = useRef<HTMLDivElement>(null)
  const ink = useSkin()(colors.ink)
  const look = useToy(toy, (_, now) => toy.expr(now))
  const spin = useToy(toy, ({body}, now) => (now < body.dizzyUntil ? now / 160 : 0))
  usePaint(
    toy,
    ({body}) => {
      const place = decal(body, {x: 0, y: 0}, sideTurn(0, body.side))
      const {style} = box.current!
      style.display = place ? '' : 'none'
      if (place)
        style.transform = `translate(${place.x}px,${place.y}px) scale(${place.sx},${place.sy})`
    },
    asTurned,
  )
  const size = 1.7 * toy.round!.body.rx
  return (
    <Box ref={box} style={centred({w: size, h: size})}>
      <DiruviFace expression={LOOKS[look]} size={size} fill="transparent" ink={ink} spin={spin} />
    </Box>
  )
}

function Crumb({toy, gum}: Part & {gum: GumBall}) {
  const box = useRef<HTMLDivElement>(null)
  const ink = useSkin()(colors.ink)
  usePaint(toy, () => {
    box.current!.style.transform = `translate(${gum.x}px,${gum.y}px)`
  })
  const size = 2 * gum.r
  return (
    <Box ref={box} style={AT}>
      <Box
        style={{
          ...centred({w: size, h: size}),
          borderRadius: gum.r,
          borderWidth: 1.8,
          borderColor: ink,
          backgroundColor: '#E6DCC8',
        }}
      />
    </Box>
  )
}

/** The labels that are torn off, and the wind. */
function Heap({toy, scale}: Part & {scale: number}) {
  const torn = useToy(toy, ({wind}) => [...wind.items, ...toy.hand!.held].map(({label}) => label))
  const pieces = useToy(toy, ({wind}) => wind.pieces)
  return (
    <Box style={{...FILL, isolation: 'isolate'}}>
      {torn.map(label => (
        <TornView key={label.id} toy={toy} label={label} />
      ))}
      {pieces.map(piece => (
        <StripView key={piece.id} toy={toy} piece={piece} />
      ))}
      <Soon>
        <Funnel toy={toy} scale={scale} />
      </Soon>
    </Box>
  )
}

/** The whirlwind. It is painted on a thread of its own, between the labels behind it and those in front of it. */
function Funnel({toy, scale}: Part & {scale: number}) {
  const view = useRef<PaintedHandle<'storm'>>(null)
  const ink = useSkin()(colors.ink)
  const calm = useRef(true)
  const height = useToy(toy, () => toy.height)
  useLayoutEffect(() => view.current!.tell({scale, height, ink}), [scale, height, ink])
  usePaint(toy, ({wind: {tor, breeze}}, now) => {
    const still = tor.P < 0.01 && breeze === undefined
    if (still && calm.current) return
    calm.current = still
    view.current!.tell({tor: {...tor}, breeze, now})
  })
  return (
    <Box
      style={{
        position: 'absolute',
        zIndex: FUNNEL_PLACE,
        width: STAGE_W * scale,
        height: height * scale,
        transform: `scale(${1 / scale})`,
        transformOrigin: '0 0',
      }}
    >
      <PaintedView subject="storm" ref={view} />
    </Box>
  )
}
