import {toDevicePixel} from '../../platform/pixels.ts'
import {Box} from '../../platform/views.tsx'
import {colors} from '../../theme/theme.ts'
import {OfficerFace} from '../../ui/faces/OfficerFace.tsx'
import {getOfficer} from '../../ui/faces/roster.ts'
import {disc} from '../../ui/styles.ts'
import {useIsCompact} from '../../ui/useIsCompact.ts'
import type {ComfortModeId} from './comfortCopy.ts'

/** What share of the head is above the paws. */
const ABOVE = 0.86

export const useOfficerSize = () => (useIsCompact() ? 66 : 80)

/** How much space a card leaves above it for the officer who looks over its edge. */
export const peekAbove = (size: number, cardBorder: number) =>
  Math.ceil(size * ABOVE + cardBorder / 2)

type PeekingOfficerProps = {
  mode: ComfortModeId
  size: number
  /** At the top, the officer's head rises above the card; at the bottom, it rises into the card. */
  edge?: 'top' | 'bottom'
  /** Distance from the card's inner right edge. */
  right: number
  cardBorder: number
}

/** An officer who holds on to the edge of a card and looks over it. */
export function PeekingOfficer({mode, size, edge = 'top', right, cardBorder}: PeekingOfficerProps) {
  const width = toDevicePixel(size * 1.1)
  const paw = toDevicePixel(width * 0.2)
  const outline = Math.max(1.5, toDevicePixel((3.5 * size) / 64))
  const line = {borderWidth: outline, borderColor: colors.ink, backgroundColor: colors.white}
  return (
    <Box
      hidden
      untouchable
      style={{
        position: 'absolute',
        [edge]: -cardBorder / 2 - (edge === 'top' ? ABOVE : 1 - ABOVE) * size,
        right,
        width,
        height: size,
      }}
    >
      <Box style={{...line, width, height: size, borderRadius: size / 2}} />
      <Box style={{position: 'absolute', left: 0, top: -toDevicePixel(size * 0.035)}}>
        <OfficerFace bare officer={getOfficer(`comfort:${mode}`)} size={width} />
      </Box>
      {[-0.34, 0.34].map(side => (
        <Box
          key={side}
          style={{
            ...line,
            position: 'absolute',
            left: width * (0.5 + side) - paw / 2,
            top: ABOVE * size - paw / 2,
            ...disc(paw),
          }}
        />
      ))}
    </Box>
  )
}
