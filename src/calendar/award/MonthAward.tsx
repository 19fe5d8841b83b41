/*
 * Wraps the certificate of the month in `awardMonthKey` in a `MonthPaper`, which gets the colour,
 * picture and share text. The same award supplies the year and month for the paper and, spread
 * into props, the whole certificate.
 */
import {useLang} from '../../copy/useCopy.ts'
import {isBoyMode} from '../../root/derived.ts'
import {useRoot} from '../../root/state.ts'
import {useSkin} from '../../theme/skin.ts'
import {colors} from '../../theme/theme.ts'
import {MonthPaper} from '../MonthPaper.tsx'
import {getSunnyCopy} from '../sunnyCopy.ts'
import {useAward} from '../useCalendarMonth.ts'
import {Certificate} from './Certificate.tsx'

/** The certificate for one month, which can be shared as a picture. */
export function MonthAward() {
  const sk = useSkin()
  const copy = getSunnyCopy(useLang(), useRoot(isBoyMode))
  const award = useAward(useRoot(state => state.awardMonthKey))
  // Must stay below the hooks, so that they run in the same order with or without an award.
  if (!award) return null
  const {year, month} = award.facts
  return (
    <MonthPaper
      copy={copy}
      month={month}
      kicker={copy.kicker(year)}
      color={sk(colors.cream)}
      posterPicture="assets/ink/ink-q-medal.png"
      stat="award.share"
      shareText={copy.shareText(month)}
    >
      <Certificate copy={copy} {...award} />
    </MonthPaper>
  )
}
