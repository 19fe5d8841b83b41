import {useCopy, useLang} from '../copy/useCopy.ts'
import {Box, PictureView} from '../platform/views.tsx'
import {closeQuizHub} from '../root/navigation.ts'
import {startQuiz} from '../root/quizzes.ts'
import {useRoot} from '../root/state.ts'
import {Text} from '../text/Text.tsx'
import {toneOf, useSkin} from '../theme/skin.ts'
import {colors} from '../theme/theme.ts'
import {Page} from '../ui/Page.tsx'
import {PageHeader} from '../ui/PageHeader.tsx'
import {PlainButton} from '../ui/PlainButton.tsx'
import {hardShadow, inkWash} from '../ui/styles.ts'
import {emotionTypeUi} from './emotion/emotionUi.ts'
import {lastResultLine} from './lastResultLine.ts'
import {quizIcon} from './pictures.ts'
import {getQuizCards, type QuizCard, quizHubDescription} from './registry.ts'

/** The list of quizzes. */
export function QuizHub() {
  const lang = useLang()
  const {common, quiz} = useCopy()
  return (
    <Page>
      <PageHeader
        kicker={quiz.hubKicker}
        title={quiz.hubTitle}
        closeLabel={common.closeLabel}
        onClose={closeQuizHub}
      />
      <Text type="body" color="muted">
        {quizHubDescription(lang)}
      </Text>
      <Note />
      <Box style={{gap: 16, marginBlock: 20}}>
        {getQuizCards(lang).map(card => (
          <HubCard key={card.id} {...card} />
        ))}
      </Box>
      <Text type="tiny" color="muted" style={{marginTop: 'auto', textAlign: 'center'}}>
        {quiz.privacy}
      </Text>
    </Page>
  )
}

function Note() {
  const note = useRoot(state => state.quizHubNote)
  return (
    note && (
      <Text type="small" color="red" style={{marginTop: 10}}>
        {emotionTypeUi.invalidAttemptText}
      </Text>
    )
  )
}

function HubCard({id, title, cardLine, color, titleTail}: QuizCard) {
  const sk = useSkin()
  const ink = sk(colors.ink)
  return (
    <PlainButton
      onPress={() => startQuiz(id)}
      style={{
        gap: 14,
        padding: 16,
        borderRadius: 22,
        borderWidth: 3,
        borderColor: ink,
        backgroundColor: sk(colors.white),
        ...hardShadow(ink, 3, 3),
      }}
    >
      <Box style={{flexDirection: 'row', alignItems: 'center', gap: 14}}>
        <Box
          style={{
            width: 60,
            height: 60,
            alignItems: 'center',
            justifyContent: 'center',
            borderRadius: 18,
            borderWidth: 3,
            borderColor: ink,
            backgroundColor: sk(color),
          }}
        >
          <PictureView from={quizIcon(id)} style={{width: 52, height: 52}} />
        </Box>
        <Box style={{flex: 1, gap: 2}}>
          <Text type="cardTitle" tail={titleTail}>
            {title}
          </Text>
          <Text type="small" color="muted" tail={3}>
            {cardLine}
          </Text>
        </Box>
      </Box>
      <LastResult id={id} color={color} />
    </PlainButton>
  )
}

/** Under the name of the last result. */
const LINE = 3

/** What the quiz said last time, or an invitation. */
function LastResult({id, color}: Pick<QuizCard, 'id' | 'color'>) {
  const sk = useSkin()
  const {quiz} = useCopy()
  const last = lastResultLine(
    id,
    useRoot(state => state.quizResults[id]),
    useLang(),
  )
  return (
    <Box
      style={{
        flexDirection: 'row',
        alignItems: 'flex-end',
        gap: 6,
        paddingTop: 10,
        borderTopWidth: 1,
        borderColor: inkWash(toneOf(sk), 0.12),
      }}
    >
      <Box
        style={{
          flex: 1,
          flexDirection: 'row',
          flexWrap: 'wrap',
          alignItems: 'baseline',
          columnGap: 6,
        }}
      >
        <Text type="small" color="muted">
          {last?.label.trimEnd() ?? quiz.hubUntested}
        </Text>
        {last && (
          <Box>
            <Text type="label" weight={900}>
              {last.name}
            </Text>
            <Box style={{height: LINE, borderRadius: 2, backgroundColor: sk(color)}} />
          </Box>
        )}
        {last?.legacy && (
          <Text type="tiny" color="muted" style={{flexBasis: '100%'}}>
            {last.legacy}
          </Text>
        )}
      </Box>
      <Text
        type="small"
        weight={900}
        color="muted"
        style={{paddingBottom: last && LINE + 1 /* on the line of the name */}}
      >
        {last ? quiz.hubRetake : quiz.hubStart}
      </Text>
    </Box>
  )
}
