import {forLang} from '../../copy/language.ts'
import {useLang} from '../../copy/useCopy.ts'
import {Sheet} from '../../platform/Sheet.tsx'
import {useInsets} from '../../platform/screen.ts'
import {Box, Scroll, Touchable} from '../../platform/views.tsx'
import {isBoyMode} from '../../root/derived.ts'
import {closeOfficer} from '../../root/navigation.ts'
import {useRoot} from '../../root/state.ts'
import {Text} from '../../text/Text.tsx'
import {toneOf, useSkin} from '../../theme/skin.ts'
import {colors} from '../../theme/theme.ts'
import {getOfficer} from '../../ui/faces/roster.ts'
import {COLUMN, FILL, inkWash} from '../../ui/styles.ts'
import {holidayName} from '../holidays.ts'
import {BoyFace, OfficerStamp} from './AtlasStamp.tsx'
import {getAtlasCopy} from './atlasCopy.ts'
import type {AtlasData} from './atlasData.ts'
import {whereIs} from './where.ts'

/** One officer that the user has met, up close. */
export function OfficerSheet({data}: {data: AtlasData}) {
  const sk = useSkin()
  const lang = useLang()
  const copy = getAtlasCopy(lang)
  const boyMode = useRoot(isBoyMode)
  const {top, bottom} = useInsets()
  const key = useRoot(state => state.pick)
  const meeting = key && data.met[key]
  if (!meeting) return null
  const officer = getOfficer(key)
  const holidays = data.holidays.filter(each => each.officer === officer)
  return (
    <Sheet
      onClose={closeOfficer}
      style={{
        justifyContent: 'flex-end',
        paddingTop: top + 48,
        backgroundColor: inkWash(toneOf(sk), 0.5),
      }}
    >
      <Touchable accessibilityLabel={copy.close} onPress={closeOfficer} style={FILL} />
      <Scroll
        style={{
          ...COLUMN,
          flex: '0 1 auto',
          borderRadius: '28px 28px 0 0',
          backgroundColor: sk(colors.white),
        }}
        inner={{alignItems: 'center', gap: 6, padding: `26px 22px ${40 + bottom}px`}}
      >
        {boyMode ? (
          <BoyFace officer={officer} size={132} />
        ) : (
          <OfficerStamp full officer={officer} size={150} />
        )}
        <Text role="heading" type="cardTitle" style={{marginTop: 8, textAlign: 'center'}}>
          {forLang(officer.name, lang)}
        </Text>
        <Text type="small" style={{textAlign: 'center'}}>
          {key === 'notes' ? copy.notesDuty : copy.whereLine(whereIs(key, lang))}
        </Text>
        <Text type="small" color="muted" style={{textAlign: 'center'}}>
          {`${copy.firstMet(copy.date(meeting.first))} · ${copy.times(meeting.count)}`}
        </Text>
        {holidays.length > 0 && (
          <Box
            style={{
              flexDirection: 'row',
              flexWrap: 'wrap',
              justifyContent: 'center',
              gap: 14,
              marginTop: 12,
            }}
          >
            {holidays.map(({date, holiday}) => (
              <Box key={date} style={{alignItems: 'center', gap: 4}}>
                <OfficerStamp officer={officer} holiday={holiday} size={56} />
                <Text type="tiny" color="muted">
                  {copy.yearHoliday(date, holidayName(holiday, lang))}
                </Text>
              </Box>
            ))}
          </Box>
        )}
      </Scroll>
    </Sheet>
  )
}
