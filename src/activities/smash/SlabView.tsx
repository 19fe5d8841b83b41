import {useRef} from 'react'
import {useStore} from 'zustand'
import type {Move} from '../../platform/flights.ts'
import {Playing} from '../../platform/Playing.tsx'
import {useTouchLayer} from '../../platform/touch.ts'
import {Box, Moving, type Style} from '../../platform/views.tsx'
import {useAccentSkin, useSkin} from '../../theme/skin.ts'
import {colors, withAlpha} from '../../theme/theme.ts'
import {disc, FILL} from '../../ui/styles.ts'
import {Cracks} from './Cracks.tsx'
import {Dents} from './Dents.tsx'
import type {Hammer} from './Hammer.ts'
import {Notches} from './Notches.tsx'
import {SLAB_BORDER} from './pieces.ts'
import {centred} from './room/Art.tsx'
import type {SlabRect} from './room/geometry.ts'
import {SlabDecor} from './SlabDecor.tsx'
import {SlabLine} from './SlabLine.tsx'
import {CHARGE_MS} from './SmashRound.ts'
import {slabColorsOf} from './smashMaterials.ts'
import type {SmashPart} from './smashPart.ts'

const RIVET = 10
const RING = 92
/** How far outside the slab a press still counts, as furious players don't aim. The blow lands on the slab's edge. */
const BESIDE = 44

/** The line on its slab, to be smashed. Each round has a slab of its own. */
export function SlabView(part: SmashPart) {
  const isShown = useStore(part.round.view, view => view.slabShown)
  const key = useStore(part.round.view, view => view.roomKey)
  return isShown && <HangingSlab key={key} {...part} />
}

function HangingSlab({round, copy}: SmashPart) {
  const sk = useSkin()
  const accentSk = useAccentSkin()
  const layout = useStore(round.view, view => view.layout)
  const slab = useStore(round.view, view => view.slab)
  const line = useStore(round.view, view => view.current)
  const finger = useRef<number>(undefined)
  const press = ({id, x, y}: {id: number; x: number; y: number}) => {
    if (!round.isStanding) return false
    finger.current = id
    round.startCharge(x, y)
    return true
  }
  // The box that is touched stands still while the slab swings in it.
  const touch = useTouchLayer({
    pace: 'drummed',
    start: press,
    over: press,
    move({id, x, y}) {
      if (id === finger.current) round.moveCharge(x, y)
    },
    // Lets go of the finger when the slab has burst, so that the same finger can pull the room down.
    keeps: () => round.isStanding,
    end({id}, lifted) {
      if (id === finger.current) round.endCharge(lifted)
    },
  })
  if (!layout || !line) return
  const {material} = slab
  const {slab: color} = slabColorsOf(material, sk, accentSk)
  const ink = sk(colors.ink)
  const {board} = layout
  const {width, height} = board
  return (
    <Box
      ref={touch}
      role="button"
      noHant
      accessibilityLabel={line.text}
      accessibilityHint={copy.stuckHint}
      style={{position: 'absolute', ...board}}
    >
      <Box style={{position: 'absolute', inset: -BESIDE}} />
      <Moving
        move={round.motion.slab}
        untouchable
        style={{
          ...FILL,
          overflow: 'hidden',
          borderWidth: SLAB_BORDER,
          borderColor: ink,
          borderRadius: 18,
          backgroundColor: color,
          // The transparent shadow gives the layer a margin: right at a layer's border, a tilted edge looks jagged.
          boxShadow: `7px 7px 0 ${ink}, 0 0 0 10px transparent`,
          willChange: 'transform',
        }}
      >
        <SlabDecor material={material} width={width} height={height} slabColor={color} />
        <Dents slab={slab} slabColor={color} ink={ink} />
        <SlabLine slab={slab} width={width} height={height} line={line.text} ink={ink} />
        {material.rivets !== false && <Rivets {...board} ink={ink} />}
        <Cracks round={round} ink={ink} />
        <Notches slab={slab} ink={ink} paper={sk(colors.white)} />
        <ChargeRing hammer={round.hammer} board={board} ink={ink} />
      </Moving>
    </Box>
  )
}

function Rivets({width, height, ink}: {width: number; height: number; ink: string}) {
  const style: Style = {
    position: 'absolute',
    ...disc(RIVET),
    backgroundColor: withAlpha(ink, 0.55),
  }
  return [10, width - 20].flatMap(left =>
    [10, height - 20].map(top => <Box key={`${left} ${top}`} style={{...style, left, top}} />),
  )
}

const CHARGES: Move[] = [
  {frames: {transform: ['scale(0.35)', 'scale(1)']}, duration: CHARGE_MS},
  {frames: [{opacity: 0}, {offset: 0.15, opacity: 0.5}, {opacity: 1}], duration: CHARGE_MS},
]

type ChargeRingProps = {hammer: Hammer; board: SlabRect; ink: string}

/** A ring that grows round the finger as the hammer charges. */
function ChargeRing({hammer, board, ink}: ChargeRingProps) {
  const point = useStore(hammer.view, view => view.chargePoint)
  return (
    point && (
      <Playing
        key={point.id} // or a new finger's ring would go on growing from the last one's size
        moves={CHARGES}
        style={{
          ...centred(RING, RING, {x: point.x - board.left, y: point.y - board.top}),
          borderWidth: 5,
          borderColor: ink,
          borderRadius: RING / 2,
        }}
      />
    )
  )
}
