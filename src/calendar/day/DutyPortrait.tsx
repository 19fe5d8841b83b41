/*
 * Places the officer of the day, or what the caller passes as `children`, on a soft background.
 * Partner mode has a smaller face above a flat shadow, and the other mode has two overlapping
 * blobs. The positions are fixed numbers for each mode, so a change of `size` needs new ones too.
 */
import type {ReactNode} from 'react'
import {Box, type Style} from '../../platform/views.tsx'
import {boyColors, colors} from '../../theme/theme.ts'
import type {DutyOfficer} from '../../ui/faces/DutyOfficer.ts'
import {OfficerFace} from '../../ui/faces/OfficerFace.tsx'
import {BOY_BURST} from '../boyCalendarColors.ts'
import {GIRL_BURST} from '../StampGrid.tsx'
import {TodayLines} from '../TodayLines.tsx'

type DutyPortraitProps = {
  boy: boolean
  officer?: DutyOfficer
  isToday: boolean
  /** Shown if nobody was on duty. */
  children: ReactNode
}

/** The officer of the picked day. */
export function DutyPortrait({boy, officer, isToday, children}: DutyPortraitProps) {
  const size = boy ? 50 : 56
  // `face` and `other` are left and top offsets within `box`, for the officer and for the
  // children.
  const places = boy
    ? {box: {width: 96, height: officer ? 80 : 86}, face: [12, 10], other: [15, 22]}
    : {box: {width: 106, height: 88, marginLeft: -4}, face: [30, 16], other: [34, 24]}
  const [left, top] = officer ? places.face : places.other
  return (
    <Box style={places.box}>
      {boy ? <Shadow low={!officer} /> : <Blobs />}
      <Box style={{position: 'absolute', left, top}}>
        {officer ? (
          <>
            <OfficerFace
              officer={officer}
              size={size}
              burstColor={boy ? BOY_BURST : GIRL_BURST}
              ink={boy ? boyColors.ink : colors.ink}
            />
            {boy && isToday && <TodayLines size={size} gear={officer.gear} />}
          </>
        ) : (
          children
        )}
      </Box>
    </Box>
  )
}

/**
 * A radius of 50% gives a circle if width and height are equal, as in 84 by 84, and otherwise an
 * ellipse.
 */
const blob = (left: number, top: number, width: number, height: number): Style => ({
  position: 'absolute',
  left,
  top,
  width,
  height,
  borderRadius: '50%',
})

const Blobs = () => (
  <Box hidden style={{opacity: 0.8}}>
    <Box style={{...blob(0, 26, 62, 58), backgroundColor: '#FCDCC8'}} />
    <Box style={{...blob(20, 2, 84, 84), backgroundColor: '#FCDCC8'}} />
  </Box>
)

/**
 * `low` is set when there is no officer. It moves the shadow down by 6, from 56 to 62, just as the
 * box grows from 80 to 86.
 */
const Shadow = ({low}: {low: boolean}) => (
  <Box
    hidden
    style={{
      ...blob(4, low ? 62 : 56, 70, 16),
      backgroundColor: '#E3E9FB',
      transform: 'scaleY(0.9)',
    }}
  />
)
