import {useRef, useState} from 'react'
import {IS_PVQ_TOOL} from '../../copy/buildFlags.ts'
import {useCopy, useLang} from '../../copy/useCopy.ts'
import {Box} from '../../platform/views.tsx'
import {backToCalendar} from '../../root/calendar.ts'
import {isBoyMode} from '../../root/derived.ts'
import {useRoot} from '../../root/state.ts'
import {shareViewAsImage} from '../../services/shareViewAsImage.ts'
import {trackStat} from '../../services/usageStats.ts'
import {Text} from '../../text/Text.tsx'
import {InkPrimaryButton} from '../../ui/InkPrimaryButton.tsx'
import {Page} from '../../ui/Page.tsx'
import {PageHeader} from '../../ui/PageHeader.tsx'
import {POSTER_PIXELS, Poster} from '../../ui/Poster.tsx'
import {useSkin} from '../../ui/skin.ts'
import {colors} from '../../ui/theme.ts'
import {getSunnyCopy} from '../sunnyCopy.ts'
import {useAward} from '../useCalendarMonth.ts'
import {Certificate} from './Certificate.tsx'

/** The award of the month that it was opened for, to be framed or shared. */
export function MonthAward() {
  const sk = useSkin()
  const {closeLabel} = useCopy().common
  const copy = getSunnyCopy(useLang(), useRoot(isBoyMode))
  const award = useAward(useRoot(state => state.awardMonthKey))
  const poster = useRef<HTMLDivElement>(null)
  const [failed, setFailed] = useState(false)
  if (!award) return null
  const {year, month} = award.facts

  async function share() {
    trackStat('award.share')
    setFailed(false)
    await shareViewAsImage(poster.current, copy.shareText(month), POSTER_PIXELS).catch(() =>
      setFailed(true),
    )
  }

  return (
    <>
      <Page>
        <PageHeader
          kicker={copy.kicker(year)}
          title={copy.title(month)}
          closeLabel={closeLabel}
          onClose={backToCalendar}
        />
        <Certificate copy={copy} {...award} />
        <Box style={{marginTop: 'auto', paddingTop: 18}}>
          {(failed || IS_PVQ_TOOL) && (
            <Text type="small" color="muted" style={{marginBottom: 10, textAlign: 'center'}}>
              {IS_PVQ_TOOL ? copy.saveScreenshot : copy.saveFailed}
            </Text>
          )}
          {!IS_PVQ_TOOL && <InkPrimaryButton label={copy.save} onPress={() => void share()} />}
        </Box>
      </Page>
      <Poster
        ref={poster}
        width={480}
        height={640}
        style={{padding: '30px 28px 24px', backgroundColor: sk(colors.cream)}}
      >
        <Text lines={1} type="cardTitle" style={{textAlign: 'center'}}>
          {copy.posterTitle(month)}
        </Text>
        <Box style={{marginBlock: 'auto'}}>
          <Certificate copy={copy} {...award} />
        </Box>
        <Text lines={1} type="smallBold" color="muted" style={{textAlign: 'center'}}>
          {copy.posterCta}
        </Text>
      </Poster>
    </>
  )
}
