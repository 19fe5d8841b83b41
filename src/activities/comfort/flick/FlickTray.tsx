import {useStore} from 'zustand'
import {Box} from '../../../platform/views.tsx'
import {textWidth} from '../../../text/fit.ts'
import {Text} from '../../../text/Text.tsx'
import {girlSkin} from '../../../theme/skin.ts'
import {typeRamp} from '../../../theme/theme.ts'
import {softCard} from '../../../ui/styles.ts'
import {DiscFace} from './DiscFace.tsx'
import {COUNT, DR} from './FlickEngine.ts'
import {type FlickLayout, TRAY_H} from './layoutFor.ts'
import type {FlickToy} from './makeFlick.ts'

const PADDING = 14
const GAP = 12
const DISC_GAP = 4

type FlickTrayProps = {toy: FlickToy; layout: FlickLayout; label: string}

/** The discs that are gone, in the order in which they fell. */
export function FlickTray({toy, layout: {size, left, trayTop}, label}: FlickTrayProps) {
  const tray = useStore(toy.view, view => view.tray)
  const room = size - 2 * PADDING - GAP - textWidth(label, typeRamp.rowSub.fontSize, 600)
  const side = Math.min(DR * 2 * 0.72, (room + DISC_GAP) / COUNT - DISC_GAP)
  return (
    <Box
      untouchable
      style={{
        ...softCard(girlSkin, 16),
        position: 'absolute',
        left,
        top: trayTop,
        width: size,
        height: TRAY_H,
        flexDirection: 'row',
        alignItems: 'center',
        gap: GAP,
        paddingInline: PADDING,
      }}
    >
      <Text lines={1} type="rowSub" weight={600} color="muted">
        {label}
      </Text>
      <Box style={{flexDirection: 'row', gap: DISC_GAP}}>
        {tray.map(disc => (
          <DiscFace key={disc.id} disc={disc} size={side} />
        ))}
      </Box>
    </Box>
  )
}
