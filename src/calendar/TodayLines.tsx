import {Box} from '../platform/views.tsx'
import {radians} from '../services/points.ts'
import type {DutyGear} from '../ui/faces/gear.ts'
import {boyCalendarColors} from './boyCalendarColors.ts'

/** Officers with these tools have the lines on their left, as the tool is on their right. */
const LEFT_SIDED: (DutyGear | undefined)[] = ['hammer', 'woodfish']

/** Three short rays that mark today. */
export function TodayLines({size, gear}: {size: number; gear?: DutyGear}) {
  return [-62, -38, -14].map((angle, i) => {
    const turn = radians(LEFT_SIDED.includes(gear) ? -180 - angle : angle)
    const reach = size / 2 + 4
    const length = i === 1 ? 6.5 : 5.2
    return (
      <Box
        key={angle}
        hidden
        untouchable
        style={{
          position: 'absolute',
          left: size / 2 + reach * Math.cos(turn) - length / 2,
          top: size / 2 + reach * Math.sin(turn) - 1.1,
          width: length,
          height: 2.2,
          borderRadius: 1.1,
          backgroundColor: boyCalendarColors.todayLines,
          transform: `rotate(${turn}rad)`,
        }}
      />
    )
  })
}
