import {memo} from 'react'
import {Box} from '../../../platform/views.tsx'
import {colors, withAlpha} from '../../../theme/theme.ts'
import {OfficerFace} from '../../../ui/faces/OfficerFace.tsx'
import {getOfficer} from '../../../ui/faces/roster.ts'
import {WordFit} from '../toys/WordFit.tsx'
import type {FlickBody} from './FlickEngine.ts'

/** A disc with its word, or the striker. `size` is its diameter. */
export const DiscFace = memo(({disc, size}: {disc: FlickBody; size: number}) => {
  const unit = size / (2 * disc.r)
  const round = {position: 'absolute', borderRadius: '50%'} as const
  return (
    <Box style={{width: size, height: size}}>
      <Box
        style={{
          ...round,
          left: 1.5 * unit,
          top: 3 * unit,
          width: size,
          height: size,
          backgroundColor: withAlpha(colors.ink, 0.22),
        }}
      />
      {disc.striker ? (
        <Box>
          <OfficerFace officer={getOfficer('comfort:notWorth')} size={size} />
        </Box>
      ) : (
        <>
          <Box
            style={{
              ...round,
              inset: 0,
              borderWidth: Math.max(1.5, 2.5 * unit),
              borderColor: colors.ink,
              backgroundColor: disc.color,
            }}
          />
          <Box
            style={{
              ...round,
              inset: 5 * unit,
              borderWidth: 1,
              borderColor: withAlpha(colors.ink, 0.3),
            }}
          />
          <Box
            style={{
              position: 'absolute',
              left: 0.13 * size,
              top: 0.15 * size,
              transform: `rotate(${disc.rot}rad)`,
            }}
          >
            <WordFit
              text={disc.word}
              width={0.74 * size}
              height={0.7 * size}
              size={14 * unit}
              minSize={7 * unit}
              oneLineUnits={6}
            />
          </Box>
        </>
      )}
    </Box>
  )
})
