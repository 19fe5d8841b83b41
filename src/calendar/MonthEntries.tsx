import {getReceiptReportCopy} from '../copy/receiptCopy.ts'
import {useLang} from '../copy/useCopy.ts'
import {Box, Scroll} from '../platform/views.tsx'
import {openAward, openReceiptReport} from '../root/calendar.ts'
import {isBoyMode} from '../root/derived.ts'
import {useRoot} from '../root/state.ts'
import {Text} from '../text/Text.tsx'
import {toneOf, useSkin} from '../theme/skin.ts'
import {colors} from '../theme/theme.ts'
import {PlainButton} from '../ui/PlainButton.tsx'
import {yearAndMonth} from './monthDigest.ts'
import {useReceiptReport} from './receipts/useReceiptReport.ts'
import {getSunnyCopy} from './sunnyCopy.ts'
import {useAwardEntry} from './useCalendarMonth.ts'

/** How far the row reaches beyond the texts on both sides, in px, so that it scrolls as far as the card's edge. */
const ENTRY_EDGE = 12

/**
 * The buttons to the award and to the month's receipts. They share one row, or today's stamp would end up under the
 * tabs of a small phone.
 */
export function MonthEntries() {
  const lang = useLang()
  const boyMode = useRoot(isBoyMode)
  const award = useAwardEntry()
  const month = yearAndMonth(useRoot(state => state.viewMonthKey))[1]
  const receipts = useReceiptReport().count
  const hasReceipts = !boyMode && receipts > 0
  if (!award && !hasReceipts) return null
  return (
    <Scroll
      across
      style={{flex: 'none', marginInline: -ENTRY_EDGE, marginBlock: -4}}
      inner={{flexDirection: 'row', gap: 8, paddingBlock: 4, paddingInline: ENTRY_EDGE}}
    >
      {award && (
        <Entry dot={award.isNew} onPress={() => openAward(award.monthKey)}>
          {getSunnyCopy(lang, boyMode).entry(yearAndMonth(award.monthKey)[1], award.isNew)}
        </Entry>
      )}
      {hasReceipts && (
        <Entry onPress={openReceiptReport}>{getReceiptReportCopy(lang).entry(month)}</Entry>
      )}
    </Scroll>
  )
}

type EntryProps = {dot?: boolean; onPress: () => void; children: string}

function Entry({dot, onPress, children}: EntryProps) {
  const sk = useSkin()
  return (
    <PlainButton
      onPress={onPress}
      reach={4}
      style={{
        flexDirection: 'row',
        alignItems: 'center',
        gap: 6,
        height: 36,
        paddingInline: 14,
        borderRadius: 18,
        backgroundColor: toneOf(sk) === 'boy' ? '#F4F7FF' : '#FFF1C4',
      }}
    >
      <Text lines={1} type="buttonSmall">
        {children}
      </Text>
      {dot && (
        <Box style={{width: 8, height: 8, borderRadius: 4, backgroundColor: sk(colors.red)}} />
      )}
    </PlainButton>
  )
}
