/** The parts that result pages are made of. */
import type {ReactNode, RefObject} from 'react'
import {IS_PVQ_TOOL} from '../copy/buildFlags.ts'
import {useCopy, useLang} from '../copy/useCopy.ts'
import {Box, PictureView} from '../platform/views.tsx'
import {openQuizHub, startQuiz} from '../root/quizzes.ts'
import {startActivityRound} from '../root/round.ts'
import {shareViewAsImage} from '../services/shareViewAsImage.ts'
import {trackStat} from '../services/usageStats.ts'
import {useShare} from '../services/useShare.ts'
import type {QuizId} from '../store/quizResults.ts'
import {FitText} from '../text/FitText.tsx'
import {fitType, type TypeRampStep} from '../text/fit.ts'
import {keepWords} from '../text/glue.ts'
import {Text} from '../text/Text.tsx'
import {twoDigits} from '../text/twoDigits.ts'
import {toneOf, useSkin} from '../theme/skin.ts'
import {colors, space, tint} from '../theme/theme.ts'
import type {ActivityId} from '../ui/activities.ts'
import {getActivityEntry} from '../ui/activityRegistry.ts'
import {InkFrame} from '../ui/InkFrame.tsx'
import {InkPrimaryButton} from '../ui/InkPrimaryButton.tsx'
import {Kicker} from '../ui/Kicker.tsx'
import {ListRow} from '../ui/ListRow.tsx'
import {POSTER_PIXELS} from '../ui/Poster.tsx'
import {SecondaryButton} from '../ui/SecondaryButton.tsx'
import {inkWash, softCard} from '../ui/styles.ts'
import {TextButton} from '../ui/TextButton.tsx'
import {quizIcon} from './pictures.ts'
import {Sentences} from './Sentences.tsx'

export const RESULT_BODY = {fontSize: 16, lineHeight: 24}
export const RESULT_MARKER = 'rgba(255, 214, 90, 0.42)'

export const RESULT_NAME: TypeRampStep[] = [
  {upTo: 12, fontSize: 36, lineHeight: 43},
  {upTo: 16, fontSize: 31, lineHeight: 38},
  {fontSize: 27, lineHeight: 34},
]

type ResultCardProps = {
  kicker: ReactNode
  name: string
  /** The id of the result. */
  icon: string
  tagline?: string
  brand: string
  keep?: string[]
}

export function ResultCard({kicker, name, icon, tagline, brand, keep = []}: ResultCardProps) {
  const sk = useSkin()
  return (
    <InkFrame fill={tint(sk(colors.yellow), toneOf(sk), 2.9)} style={{gap: 8, padding: 20}}>
      <Text type="micro" color="mutedOnColor">
        {kicker}
      </Text>
      <Box style={{flexDirection: 'row', alignItems: 'center', gap: 10}}>
        <Box style={{flex: 1}}>
          <FitText
            role="heading"
            lines={3}
            minScale={0.55}
            weight={700}
            color="ink"
            tail={keep.length ? 0 : 3}
            style={fitType(name, RESULT_NAME)}
          >
            {keepWords(name, keep)}
          </FitText>
        </Box>
        <PictureView from={quizIcon(icon)} style={{width: 84, height: 84}} />
      </Box>
      {tagline && (
        <Sentences type="body" weight={600}>
          {tagline}
        </Sentences>
      )}
      <Rule />
      <Text type="tiny" color="mutedOnColor" style={{letterSpacing: 1}}>
        {brand}
      </Text>
    </InkFrame>
  )
}

export const Rule = () => (
  <Box style={{borderTop: `1px dashed ${inkWash(toneOf(useSkin()), 0.16)}`}} />
)

type ShareButtonProps = {label: string; onShare: () => Promise<void>}

/** A button to share a result. If that isn't possible, a line says how to keep the page instead. */
export function ShareButton({label, onShare}: ShareButtonProps) {
  const {shareFailed, shareScreenshot} = useCopy().quiz
  const [failed, share] = useShare(onShare)
  return (
    <Box style={{gap: 8}}>
      {!IS_PVQ_TOOL && <InkPrimaryButton label={label} onPress={share} />}
      {(failed || IS_PVQ_TOOL) && (
        <Text role="status" type="tiny" color="muted" style={{textAlign: 'center'}}>
          {failed ? shareFailed : shareScreenshot}
        </Text>
      )}
    </Box>
  )
}

type SharePosterButtonProps = {
  quizId: QuizId
  label: string
  /** Shared instead if no picture can be made. */
  text: string
  poster: RefObject<HTMLDivElement | null>
}

export const SharePosterButton = ({quizId, label, text, poster}: SharePosterButtonProps) => (
  <ShareButton
    label={label}
    onShare={() => {
      trackStat(`quiz.${quizId}.share`)
      return shareViewAsImage(poster.current, text, POSTER_PIXELS)
    }}
  />
)

type SectionProps = {
  /** The section's number, on pages that number them. */
  number?: number
  title?: string
  children: ReactNode
}

export const Section = ({number, title, children}: SectionProps) => (
  <Box style={{...softCard(useSkin()), gap: 10, padding: 18}}>
    <Box style={{flexDirection: 'row', justifyContent: 'space-between', gap: 10}}>
      <Box role={title && 'heading'} level={2} style={{flex: 1}}>
        {title && <Kicker>{title}</Kicker>}
      </Box>
      <Text
        hidden
        type="micro"
        color="muted"
        style={{opacity: 0.6, fontVariantNumeric: 'tabular-nums'}}
      >
        {number && twoDigits(number)}
      </Text>
    </Box>
    {children}
  </Box>
)

/** Activities to play next time. */
export function Recommended({ids}: {ids: ActivityId[]}) {
  const lang = useLang()
  const activities = ids.map(id => getActivityEntry(id, lang))
  return (
    <Box style={{marginInline: -space.rowPad}}>
      {activities.map(({id, picture, title, description}, i) => (
        <ListRow
          key={id}
          icon={picture}
          title={title}
          sub={keepWords(description, ['慢慢', '它们'])}
          ruled={i > 0}
          onPress={() => startActivityRound(id)}
        />
      ))}
    </Box>
  )
}

export function ResultActions({quizId}: {quizId: QuizId}) {
  const {retake, backHub} = useCopy().quiz
  return (
    <Box>
      <SecondaryButton label={retake} onPress={() => startQuiz(quizId)} />
      <TextButton label={backHub} onPress={openQuizHub} />
    </Box>
  )
}
