import {getReceiptReportCopy} from '../../copy/receiptCopy.ts'
import {useLang} from '../../copy/useCopy.ts'
import {useWindowSize} from '../../platform/screen.ts'
import {useRoot} from '../../root/state.ts'
import {colors} from '../../theme/theme.ts'
import {MonthPaper} from '../MonthPaper.tsx'
import {yearAndMonth} from '../monthDigest.ts'
import {ReceiptPaper} from './ReceiptPaper.tsx'
import {useReceiptReport} from './useReceiptReport.ts'

/** The month's rage receipts on one paper, which can be shared as a picture. */
export function ReceiptReport() {
  const copy = getReceiptReportCopy(useLang())
  const {height} = useWindowSize()
  const report = useReceiptReport()
  const monthKey = useRoot(state => state.viewMonthKey)
  const [year, month] = yearAndMonth(monthKey)
  const reasons = report.reasons.map(({label}) => label)
  return (
    <MonthPaper
      copy={copy}
      month={month}
      kicker={copy.kicker(year, month)}
      color={colors.cream}
      posterPicture="assets/ink/ink-vein.png"
      posterPaper={<ReceiptPaper dense report={report} monthKey={monthKey} />}
      stat="receipt.share"
      shareText={copy.shareText(month, report.count, reasons)}
    >
      <ReceiptPaper report={report} monthKey={monthKey} dense={height < 700} />
    </MonthPaper>
  )
}
