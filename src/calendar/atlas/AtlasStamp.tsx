/** How the atlas shows an officer: on a stamp or, in partner mode, as a round face. */
import {toDevicePixel} from '../../platform/pixels.ts'
import {Box, PictureView} from '../../platform/views.tsx'
import {DiruviFace} from '../../ui/faces/DiruviFace.tsx'
import type {DutyOfficer} from '../../ui/faces/DutyOfficer.ts'
import {OfficerFace} from '../../ui/faces/OfficerFace.tsx'
import {getOfficer} from '../../ui/faces/roster.ts'
import {CENTRED, disc, FILL} from '../../ui/styles.ts'
import {BIG_STAMPS} from '../bigStamps.ts'
import {BOY_BURST} from '../boyCalendarColors.ts'
import {HolidaySticker} from '../HolidaySticker.tsx'
import type {HolidayId} from '../holidays.ts'
import {GIRL_BURST} from '../StampGrid.tsx'
import {Centred, STAMP_BODY} from '../suns.tsx'

type StampProps = {
  size: number
  officer?: DutyOfficer
  sunny?: boolean
  holiday?: HolidayId
  /** Adds the details that only a big portrait has room for. */
  full?: boolean
}

export function OfficerStamp({size, officer, sunny, holiday, full}: StampProps) {
  const body = toDevicePixel(size * STAMP_BODY)
  const face = toDevicePixel(body * 0.62)
  const sun = toDevicePixel(face * 0.96)
  return (
    <Box hidden style={{width: size, height: size}}>
      {(officer || sunny) && (
        <PictureView
          from={officer ? BIG_STAMPS[officer.stamp] : 'assets/calendar/stamp-sun-big.png'}
          style={{...FILL, width: size, height: size}}
        />
      )}
      {officer ? (
        <Centred size={face} within={size} lower={toDevicePixel(body * 0.078)}>
          <OfficerFace officer={officer} size={face} burstColor={GIRL_BURST} full={full} />
        </Centred>
      ) : (
        sunny && (
          <Centred size={sun} within={size} lower={toDevicePixel(body * 0.06)}>
            <DiruviFace expression="sunny" size={sun} outline={size > 100 ? 3 : 2} />
          </Centred>
        )
      )}
      {holiday && <HolidaySticker holiday={holiday} image={size} body={body} />}
    </Box>
  )
}

export const BoyFace = ({officer, size}: {officer: DutyOfficer; size: number}) => (
  <Box
    hidden
    style={{
      ...disc(size),
      margin: size < 60 ? 0 : 7,
      ...CENTRED,
      backgroundColor: '#E3EDFD',
    }}
  >
    <OfficerFace
      officer={officer}
      size={toDevicePixel(size * 0.72)}
      burstColor={BOY_BURST}
      full={size > 100}
    />
  </Box>
)

/** The icon of the atlas on the user's own page. */
export const AtlasRowIcon = ({boy, size}: {boy: boolean; size: number}) =>
  boy ? (
    <BoyFace officer={getOfficer('swat')} size={toDevicePixel((size * 40) / 46)} />
  ) : (
    <OfficerStamp officer={getOfficer('comfort')} size={toDevicePixel((size * 48) / 46)} />
  )
