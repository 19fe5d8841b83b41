import {memo, useMemo} from 'react'
import {Box, PictureView, Touchable} from '../platform/views.tsx'
import {Text} from '../text/Text.tsx'
import {boyColors} from '../theme/theme.ts'
import type {DutyOfficer} from '../ui/faces/DutyOfficer.ts'
import {OfficerFace} from '../ui/faces/OfficerFace.tsx'
import {CENTRED, disc} from '../ui/styles.ts'
import {BOY_BURST, boyCalendarColors} from './boyCalendarColors.ts'
import type {CalendarCell} from './calendarCells.ts'
import {DayFigure} from './DayFigure.tsx'
import {SunMark} from './suns.tsx'
import {TodayLines} from './TodayLines.tsx'
import {type GridProps, toWeeks} from './toWeeks.ts'
import {
  BAND,
  BAND_GAP,
  columnOf,
  DECO_SIZES,
  dashesAlong,
  dayCentre,
  decorate,
  linesBetweenStops,
  type SlackLine,
  STOP_Y,
} from './trailBand.ts'
import {useGridWidth} from './useGridWidth.ts'

/** The month as a trail, with a band for each week and a stop for each day. */
export function TrailGrid({cells, weekdays, selected, today, onPick, fallbackWidth}: GridProps) {
  const [width, onLayout] = useGridWidth(fallbackWidth)
  const weeks = useMemo(() => toWeeks(cells), [cells])
  const trail = {weeks, width, selected}
  return (
    <Box onLayout={onLayout}>
      <Box hidden style={{height: 16, marginBottom: 12}}>
        {weekdays.map((weekday, i) => (
          <Text
            key={i}
            type="micro"
            style={{
              position: 'absolute',
              left: dayCentre(width, i) - columnOf(width) / 2,
              width: columnOf(width),
              textAlign: 'center',
              color: boyCalendarColors.weekday,
            }}
          >
            {weekday}
          </Text>
        ))}
      </Box>
      {weeks.map((week, row) => {
        const {decos, lines} = decorate(trail, row)
        return (
          <Box
            key={row}
            style={{
              height: BAND,
              marginTop: row && BAND_GAP,
              zIndex: week.some(cell => cell?.key === selected) ? 1 : undefined,
            }}
          >
            <BandShape width={width} row={row} />
            {decos.map(({name, left, top}) => (
              <PictureView
                key={name}
                from={`assets/calendar/deco-${name}.png`}
                style={{
                  position: 'absolute',
                  left,
                  top,
                  width: DECO_SIZES[name][0],
                  height: DECO_SIZES[name][1],
                }}
              />
            ))}
            <Dashes width={width} lines={[...lines, ...linesBetweenStops(trail, row)]} />
            {week.map(
              (cell, i) =>
                cell && (
                  <Stop
                    key={cell.key}
                    cell={cell}
                    left={dayCentre(width, i) - columnOf(width) / 2}
                    column={columnOf(width)}
                    selected={cell.key === selected}
                    isToday={cell.key === today}
                    onPick={onPick}
                  />
                ),
            )}
          </Box>
        )
      })}
    </Box>
  )
}

/**
 * Bumps that make a band's edges look drawn by hand. `x` is the middle and `w` the width, as shares of the band's
 * width. `lean` is the direction in which a bump moves from band to band.
 */
const BUMPS = [
  {x: 0.2, w: 0.44, top: -3.5, lean: 1},
  {x: 0.66, w: 0.4, top: -2, lean: -1},
  {x: 0.36, w: 0.46, top: BAND + 3 - 16, lean: 1},
  {x: 0.8, w: 0.34, top: BAND + 3.5 - 16, lean: -1},
]

/**
 * How far bumps stay away from the band's ends, in px. Any nearer, they would stick out at its round corners like ears.
 */
const CORNER = 13

const BandShape = memo(function BandShape({width, row}: {width: number; row: number}) {
  const {bands} = boyCalendarColors
  const backgroundColor = bands[row % bands.length]
  const offset = (row % 3) * 0.06
  return (
    <Box
      hidden
      untouchable
      style={{position: 'absolute', width, height: BAND, borderRadius: 28, backgroundColor}}
    >
      {BUMPS.map(({x, w, top, lean}) => {
        const middle = x + lean * offset
        const left = Math.max(CORNER, (middle - w / 2) * width)
        const right = Math.min(width - CORNER, (middle + w / 2) * width)
        return (
          <Box
            key={x}
            style={{
              position: 'absolute',
              left,
              top,
              width: right - left,
              height: 16,
              borderRadius: '50%',
              backgroundColor,
            }}
          />
        )
      })}
    </Box>
  )
})

/** All dashes of a band in one drawing. As boxes, there would be 150 in a month. */
const Dashes = ({width, lines}: {width: number; lines: SlackLine[]}) => (
  <svg
    aria-hidden
    width={width}
    height={BAND}
    style={{position: 'absolute', overflow: 'visible', pointerEvents: 'none'}}
  >
    {lines
      .flatMap(line => dashesAlong(line, STOP_Y))
      .map(({x, y, turn}) => (
        <rect
          key={x}
          x={x - 2}
          y={y - 0.75}
          width={4}
          height={1.5}
          rx={0.75}
          fill={boyCalendarColors.dash}
          transform={`rotate(${turn} ${x} ${y})`}
        />
      ))}
  </svg>
)

type StopProps = {
  cell: CalendarCell
  left: number
  column: number
  selected: boolean
  isToday: boolean
  onPick: (key: string) => void
}

const Stop = memo(function Stop({cell, left, column, selected, isToday, onPick}: StopProps) {
  const {officer, sunny, day} = cell
  const marked = Boolean(officer) || sunny
  const size = selected ? 42 : officer ? 26 : sunny ? 28 : 10
  const numberTop = selected ? 42 : officer ? 34 : sunny ? 35 : 28
  return (
    <Touchable
      accessibilityLabel={cell.label}
      selected={selected}
      reach={4}
      onPress={() => onPick(cell.key)}
      style={{
        position: 'absolute',
        left,
        width: column,
        height: BAND,
        zIndex: selected ? 1 : undefined,
      }}
    >
      <DayFigure
        day={day}
        pops={marked && !selected}
        selected={selected}
        style={{
          position: 'absolute',
          left: (column - size) / 2,
          top: STOP_Y - size / 2,
          width: size,
          height: size,
        }}
      >
        {selected ? <Ring cell={cell} /> : <Figure cell={cell} />}
        {isToday && <TodayLines size={size} gear={officer?.gear} />}
      </DayFigure>
      <Text
        style={{
          position: 'absolute',
          top: numberTop,
          width: '100%',
          textAlign: 'center',
          fontSize: selected ? 14 : 12,
          lineHeight: selected ? 16 : 14,
          ...(marked || selected || isToday
            ? {fontWeight: 700, color: boyColors.ink}
            : {fontWeight: 500, color: boyCalendarColors.number}),
        }}
      >
        {day}
      </Text>
    </Touchable>
  )
})

function Figure({cell: {officer, sunny}}: {cell: CalendarCell}) {
  if (officer) return <Officer officer={officer} size={26} burst={BOY_BURST} outline={2} />
  return sunny ? <SunMark size={28} /> : <Node size={10} color={boyCalendarColors.nodeRing} />
}

/** A ring around the picked day. */
const Ring = ({cell: {officer, sunny}}: {cell: CalendarCell}) => (
  <Box
    style={{
      ...disc(42),
      ...CENTRED,
      borderWidth: 2.5,
      borderColor: boyColors.ink,
      backgroundColor: boyCalendarColors.todayRing,
    }}
  >
    {officer ? (
      <Officer officer={officer} size={30} burst={boyCalendarColors.todayLines} />
    ) : sunny ? (
      <SunMark size={30} />
    ) : (
      <Node size={16} color={boyColors.ink} />
    )}
  </Box>
)

type OfficerProps = {officer: DutyOfficer; size: number; burst: string; outline?: number}

const Officer = ({officer, size, burst, outline}: OfficerProps) => (
  <OfficerFace
    officer={officer}
    size={size}
    burstColor={burst}
    ink={boyColors.ink}
    outline={outline}
  />
)

const Node = ({size, color}: {size: number; color: string}) => (
  <Box
    style={{
      ...disc(size),
      borderWidth: 1.5,
      borderColor: color,
      backgroundColor: boyCalendarColors.node,
    }}
  />
)
