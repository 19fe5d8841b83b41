import {memo} from 'react'
import {toDevicePixel} from '../platform/pixels.ts'
import {Box, PictureView, Touchable} from '../platform/views.tsx'
import {Text} from '../text/Text.tsx'
import {colors} from '../theme/theme.ts'
import {OfficerFace} from '../ui/faces/OfficerFace.tsx'
import {halo} from '../ui/halo.ts'
import {CENTRED, disc, FILL} from '../ui/styles.ts'
import type {CalendarCell} from './calendarCells.ts'
import {DayFigure} from './DayFigure.tsx'
import {HOLIDAY_STICKERS, HolidaySticker} from './HolidaySticker.tsx'
import {Centred, STAMP_BODY, SunStamp} from './suns.tsx'
import {type GridProps, toWeeks} from './toWeeks.ts'
import {useGridWidth} from './useGridWidth.ts'

const girlCalendarColors = {
  weekday: '#A39D96',
  number: '#A39D96',
  stampNumber: colors.ink,
  todayDot: colors.red,
} as const

/** The colour of the marks around angry faces. */
export const GIRL_BURST = '#F0663F'

type Measures = {column: number; body: number; image: number; face: number; margin: number}

function measure(width: number): Measures {
  const column = width / 7
  const body = toDevicePixel(column * 0.91)
  const image = toDevicePixel(body / STAMP_BODY)
  return {column, body, image, face: toDevicePixel(body * 0.62), margin: (image - body) / 2}
}

/** The month as a page of stamps. Each shows the officer who helped on that day. */
export function StampGrid({cells, weekdays, selected, today, onPick, fallbackWidth}: GridProps) {
  const [width, onLayout] = useGridWidth(fallbackWidth)
  const measures = measure(width)
  return (
    <Box onLayout={onLayout}>
      <Box hidden style={{flexDirection: 'row', marginBottom: 4}}>
        {weekdays.map((weekday, i) => (
          <Text
            key={i}
            type="micro"
            style={{width: measures.column, textAlign: 'center', color: girlCalendarColors.weekday}}
          >
            {weekday}
          </Text>
        ))}
      </Box>
      {toWeeks(cells).map((week, row) => (
        <Box
          key={row}
          style={{
            flexDirection: 'row',
            height: toDevicePixel(measures.column),
            zIndex: week.some(cell => cell?.key === selected) ? 1 : undefined,
          }}
        >
          {week.map((cell, i) =>
            cell ? (
              <Day
                key={cell.key}
                cell={cell}
                width={width}
                selected={cell.key === selected}
                isToday={cell.key === today}
                onPick={onPick}
              />
            ) : (
              <Box key={i} style={{width: measures.column}} />
            ),
          )}
        </Box>
      ))}
    </Box>
  )
}

type DayProps = {
  cell: CalendarCell
  width: number
  selected: boolean
  isToday: boolean
  onPick: (key: string) => void
}

/** Memoised, so that a pick draws only two days again: the old one and the new one. */
const Day = memo(function Day({cell, width, selected, isToday, onPick}: DayProps) {
  const measures = measure(width)
  const {column, image} = measures
  const stamped = Boolean(cell.officer) || cell.sunny
  return (
    <Touchable
      accessibilityLabel={cell.label}
      selected={selected}
      onPress={() => onPick(cell.key)}
      style={{
        width: column,
        ...CENTRED,
        zIndex: selected ? 1 : undefined,
      }}
    >
      <DayFigure
        day={cell.day}
        pops={stamped}
        selected={selected}
        style={{width: image, height: image, margin: (column - image) / 2}}
      >
        {stamped ? (
          <Stamped cell={cell} {...measures} />
        ) : (
          <Plain cell={cell} strong={selected || isToday} {...measures} />
        )}
        {selected && <Frame {...measures} />}
        {isToday && <TodayDot stamped={stamped} {...measures} />}
      </DayFigure>
    </Touchable>
  )
})

function Stamped({cell, image, body, face, margin}: {cell: CalendarCell} & Measures) {
  const {officer, holiday, day} = cell
  const number = <StampNumber day={day} margin={margin} body={body} />
  return (
    <>
      {officer ? (
        <PictureView
          from={`assets/calendar/stamp-${officer.stamp}.png`}
          style={{...FILL, width: image, height: image}}
        />
      ) : (
        <SunStamp image={image} body={body} face={face} />
      )}
      {!officer?.gear && number}
      {officer && (
        <Centred size={face} within={image} lower={toDevicePixel(body * 0.078)}>
          <OfficerFace officer={officer} size={face} burstColor={GIRL_BURST} />
        </Centred>
      )}
      {officer?.gear && number}
      {holiday && <HolidaySticker holiday={holiday} image={image} body={body} />}
    </>
  )
}

const StampNumber = ({day, margin, body}: {day: number; margin: number; body: number}) => (
  <Text
    style={{
      position: 'absolute',
      left: margin + toDevicePixel(body * 0.13),
      top: margin + toDevicePixel(body * 0.09),
      fontSize: 11.5,
      lineHeight: 8, // no higher than the digits, or they would run into the face below
      fontWeight: 700,
      color: girlCalendarColors.stampNumber,
      ...halo(colors.white),
    }}
  >
    {day}
  </Text>
)

type PlainProps = {cell: CalendarCell; strong: boolean} & Measures

function Plain({cell: {day, holiday}, strong, image, body}: PlainProps) {
  const top = (image - 16) / 2
  const size = toDevicePixel(body * 0.36)
  return (
    <>
      {holiday && (
        <PictureView
          from={HOLIDAY_STICKERS[holiday]}
          style={{
            position: 'absolute',
            left: toDevicePixel(image / 2 + 2),
            top: toDevicePixel(top + 6),
            width: size,
            height: size,
            opacity: 0.55,
            transform: 'rotate(-8deg)',
          }}
        />
      )}
      <Text
        style={{
          position: 'absolute',
          top,
          width: '100%',
          textAlign: 'center',
          fontSize: 12.5,
          lineHeight: 16,
          fontWeight: strong ? 900 : 700,
          color: strong ? girlCalendarColors.stampNumber : girlCalendarColors.number,
        }}
      >
        {day}
      </Text>
    </>
  )
}

const Frame = ({margin, body}: Measures) => (
  <Box
    style={{
      position: 'absolute',
      left: margin - 3,
      top: margin - 3,
      width: body + 6,
      height: body + 6,
      borderWidth: 3,
      borderColor: colors.red,
      borderRadius: 11,
    }}
  />
)

function TodayDot({stamped, image}: {stamped: boolean} & Measures) {
  const size = stamped ? 10 : 6
  const [x, y] = stamped
    ? [toDevicePixel(image * 0.86), toDevicePixel(image * 0.08)]
    : [image / 2, (image - 16) / 2 + 20]
  return (
    <Box
      style={{
        position: 'absolute',
        left: x - size / 2,
        top: y - size / 2,
        ...disc(size),
        borderWidth: stamped ? 1.6 : 0,
        borderColor: colors.white,
        backgroundColor: girlCalendarColors.todayDot,
      }}
    />
  )
}
