import {useRef, useState} from 'react'
import {IS_PVQ_TOOL} from '../../copy/buildFlags.ts'
import {getReceiptReportCopy} from '../../copy/receiptCopy.ts'
import {useCopy, useLang} from '../../copy/useCopy.ts'
import {useWindowSize} from '../../platform/screen.ts'
import {Box} from '../../platform/views.tsx'
import {backToCalendar} from '../../root/calendar.ts'
import {useRoot} from '../../root/state.ts'
import {shareViewAsImage} from '../../services/shareViewAsImage.ts'
import {trackStat} from '../../services/usageStats.ts'
import {Text} from '../../text/Text.tsx'
import {InkPrimaryButton} from '../../ui/InkPrimaryButton.tsx'
import {Page} from '../../ui/Page.tsx'
import {PageHeader} from '../../ui/PageHeader.tsx'
import {POSTER_PIXELS, Poster} from '../../ui/Poster.tsx'
import {colors} from '../../ui/theme.ts'
import {yearAndMonth} from '../monthDigest.ts'
import {ReceiptPaper} from './ReceiptPaper.tsx'
import {useReceiptReport} from './useReceiptReport.ts'

/** The month's rage receipts on one paper, which can be shared as a picture. */
export function ReceiptReport() {
  const copy = getReceiptReportCopy(useLang())
  const {closeLabel} = useCopy().common
  const {height} = useWindowSize()
  const report = useReceiptReport()
  const monthKey = useRoot(state => state.viewMonthKey)
  const [year, month] = yearAndMonth(monthKey)
  const poster = useRef<HTMLDivElement>(null)
  const [failed, setFailed] = useState(false)

  async function share() {
    trackStat('receipt.share')
    setFailed(false)
    const reasons = report.reasons.map(({label}) => label)
    const text = copy.shareText(month, report.count, reasons)
    await shareViewAsImage(poster.current, text, POSTER_PIXELS).catch(() => setFailed(true))
  }

  return (
    <>
      <Page>
        <PageHeader
          kicker={copy.kicker(year, month)}
          title={copy.title(month)}
          closeLabel={closeLabel}
          onClose={backToCalendar}
        />
        <ReceiptPaper report={report} monthKey={monthKey} dense={height < 700} />
        <Box style={{marginTop: 'auto', paddingTop: 18}}>
          {failed && (
            <Text type="small" color="muted" style={{marginBottom: 10, textAlign: 'center'}}>
              {copy.saveFailed}
            </Text>
          )}
          {IS_PVQ_TOOL ? (
            <Text type="small" color="muted" style={{textAlign: 'center'}}>
              {copy.saveScreenshot}
            </Text>
          ) : (
            <InkPrimaryButton label={copy.save} onPress={() => void share()} />
          )}
        </Box>
      </Page>
      <Poster
        ref={poster}
        width={480}
        height={640}
        style={{padding: '30px 28px 24px', backgroundColor: colors.cream}}
      >
        <Text lines={1} type="cardTitle" style={{textAlign: 'center'}}>
          {copy.posterTitle(month)}
        </Text>
        <Box style={{marginBlock: 'auto'}}>
          <ReceiptPaper dense report={report} monthKey={monthKey} />
        </Box>
        <Text lines={1} type="smallBold" color="muted" style={{textAlign: 'center'}}>
          {copy.posterCta}
        </Text>
      </Poster>
    </>
  )
}
