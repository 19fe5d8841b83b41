import {memo} from 'react'
import {useStore} from 'zustand'
import {cssEase, type Move} from '../../platform/flights.ts'
import {Playing} from '../../platform/Playing.tsx'
import {Box} from '../../platform/views.tsx'
import {blendHex} from '../../theme/theme.ts'
import {centred} from './room/Art.tsx'
import type {Slab, SlabDent} from './Slab.ts'

type DentColors = {slabColor: string; ink: string}

/** Each blow dents the jelly deeply for a moment, and leaves a smaller dent for good. */
export const Dents = ({slab, ...look}: DentColors & {slab: Slab}) =>
  useStore(slab.view, view => view.dents).map(dent => (
    <DentView key={dent.id} dent={dent} {...look} />
  ))

const SWELL_MS = 70
const REST_MS = 1100
const MOVE: Move = {
  frames: [
    {transform: 'scale(0.4)', opacity: 0, easing: cssEase.outQuad},
    {
      transform: 'scale(1)',
      opacity: 1,
      offset: SWELL_MS / (SWELL_MS + REST_MS),
      easing: cssEase.outCubic,
    },
    {transform: 'scale(0.652)', opacity: 0.62},
  ],
  duration: SWELL_MS + REST_MS,
  delay: -17, // so that it shows in the frame of the blow
}

const DentView = memo(({dent, slabColor, ink}: DentColors & {dent: SlabDent}) => {
  const {r} = dent
  return (
    <Playing
      moves={[MOVE]}
      style={{
        ...centred(2 * r, 2 * r, dent),
        overflow: 'hidden',
        borderWidth: 2,
        borderRadius: r,
        borderColor: blendHex(ink, slabColor, 0.4),
        backgroundColor: blendHex(ink, slabColor, 0.22),
      }}
    >
      <Box
        style={{
          position: 'absolute',
          left: 0.5 * r,
          top: 1.32 * r,
          width: 0.9 * r,
          height: 0.32 * r,
          borderRadius: 0.16 * r,
          backgroundColor: 'rgba(255, 255, 255, 0.45)',
        }}
      />
    </Playing>
  )
})
