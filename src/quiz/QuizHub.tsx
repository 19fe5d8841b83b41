/*
 * Lists the quizzes as cards, each a single button that starts its quiz and shows its last result,
 * if there is one. Results are read from the root state by quiz id and put into words by
 * `lastResultLine` twice: once to measure them for the whole list, and again in each card to draw
 * them. The measuring yields one flag that is handed down to the cards. Both passes need the same
 * texts, sizes, weights and spacings, or the measured width no longer matches what is drawn.
 */
import {useCopy, useLang} from '../copy/useCopy.ts'
import {Box, PictureView} from '../platform/views.tsx'
import {closeQuizHub} from '../root/navigation.ts'
import {startQuiz} from '../root/quizzes.ts'
import {useRoot} from '../root/state.ts'
import {textWidth} from '../text/fit.ts'
import {Text} from '../text/Text.tsx'
import {toneOf, useSkin} from '../theme/skin.ts'
import {colors, typeRamp} from '../theme/theme.ts'
import {Page} from '../ui/Page.tsx'
import {PageHeader} from '../ui/PageHeader.tsx'
import {PlainButton} from '../ui/PlainButton.tsx'
import {CENTRED, hardShadow, inkWash} from '../ui/styles.ts'
import {usePageRoom} from '../ui/usePageRoom.ts'
import {lastResultLine} from './lastResultLine.ts'
import {JOB_INTRO_ART, quizIcon, WEATHER_INTRO_ART} from './pictures.ts'
import {getQuizCards, type QuizCard, quizHubDescription} from './registry.ts'
import {usePictures} from './usePictures.ts'

/** The list of quizzes. */
export function QuizHub() {
  const lang = useLang()
  const {quiz} = useCopy()
  const cards = getQuizCards(lang)
  const stacked = !useOneLine(cards)
  // Neither picture appears in this list; they are the large art of the intro screen.
  usePictures([WEATHER_INTRO_ART, JOB_INTRO_ART])
  return (
    <Page>
      <PageHeader kicker={quiz.hubKicker} title={quiz.hubTitle} onClose={closeQuizHub} />
      <Text type="body" color="muted">
        {quizHubDescription(lang)}
      </Text>
      <Box style={{gap: 16, marginBlock: 20}}>
        {cards.map(card => (
          <HubCard key={card.id} {...card} stacked={stacked} />
        ))}
      </Box>
      <Text type="tiny" color="muted" style={{marginTop: 'auto', textAlign: 'center'}}>
        {quiz.privacy}
      </Text>
    </Page>
  )
}

/**
 * These three are used both in the styles and in `useOneLine`, so that a changed spacing reaches
 * the calculation too.
 */
const PADDING = 16
const BORDER = 3
const GAP = 6

/** Whether every last result fits beside its label. If one doesn't, all are shown below their labels. */
function useOneLine(cards: readonly QuizCard[]) {
  const lang = useLang()
  const {hubRetake} = useCopy().quiz
  // Takes the results of all quizzes, as one long name changes the layout of the other cards as
  // well.
  const results = useRoot(state => state.quizResults)
  // Padding and border on both sides take 2 × 19 = 38 px, so a page room of 350 leaves 312 inside
  // a card.
  const room = usePageRoom() - 2 * (PADDING + BORDER)
  const small = typeRamp.small.fontSize
  return cards.every(({id}) => {
    const last = lastResultLine(id, results[id], lang)
    // A quiz without a result counts as fitting, so a list with no results yet is not stacked.
    if (!last) return true
    // Trimmed as it is when drawn, so a space at the end of the label takes no room.
    const label = textWidth(last.label.trimEnd(), small)
    // Measured at weight 900, the weight it is drawn in, as widths depend on the weight.
    const name = textWidth(last.name, typeRamp.label.fontSize, 900)
    // The gaps lie between label and name, and between name and retake. In 312 px, widths of 90,
    // 150 and 48 plus 12 make 300 and fit; a name of 170 makes 320, and the whole list is stacked.
    return label + name + textWidth(hubRetake, small, 900) + 2 * GAP <= room
  })
}

type HubCardProps = QuizCard & {stacked: boolean}

/**
 * The card is one button, so the words for starting or retaking inside it are plain text without a
 * handler of their own.
 */
function HubCard({id, title, cardLine, color, titleTail, stacked}: HubCardProps) {
  const sk = useSkin()
  const ink = sk(colors.ink)
  return (
    <PlainButton
      onPress={() => startQuiz(id)}
      style={{
        gap: 14,
        padding: PADDING,
        borderRadius: 22,
        borderWidth: BORDER,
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
            ...CENTRED,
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
      <LastResult id={id} color={color} stacked={stacked} />
    </PlainButton>
  )
}

/** How thick the line under the name of the last result is, in px. */
const LINE = 3

/** The last result of the quiz, or an invitation to take it. */
function LastResult({id, color, stacked}: Pick<HubCardProps, 'id' | 'color' | 'stacked'>) {
  const sk = useSkin()
  const {quiz} = useCopy()
  // The hooks among the arguments run on every render in the same order, as React requires. When
  // there is no result, the label, the name and the words on the right all switch on `last`.
  const last = lastResultLine(
    id,
    useRoot(state => state.quizResults[id]),
    useLang(),
  )
  // The inner row wraps, so a label with a basis of 100% fills a line and pushes the name onto the
  // next; the legacy note gets its own line the same way. The line under the name is the border of
  // an inline text, which adds no height, so the text around it is padded by `LINE` to make room.
  return (
    <Box
      style={{
        flexDirection: 'row',
        alignItems: 'flex-end',
        gap: GAP,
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
          columnGap: GAP,
        }}
      >
        <Text type="small" color="muted" style={last && stacked ? {flexBasis: '100%'} : undefined}>
          {last?.label.trimEnd() ?? quiz.hubUntested}
        </Text>
        {last && (
          <Text type="label" weight={900} style={{flexShrink: 1, paddingBottom: LINE}}>
            <Text
              within
              tail={4}
              style={{paddingBottom: 1, borderBottom: `${LINE}px solid ${sk(color)}`}}
            >
              {last.name}
            </Text>
          </Text>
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
        style={{paddingBottom: last && LINE + 1 /* level with the name */}}
      >
        {last ? quiz.hubRetake : quiz.hubStart}
      </Text>
    </Box>
  )
}
