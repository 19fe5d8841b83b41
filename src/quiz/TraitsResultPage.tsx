import {useRef} from 'react'
import {useCopy} from '../copy/useCopy.ts'
import {Box} from '../platform/views.tsx'
import type {QuizId} from '../store/quizResults.ts'
import {Text} from '../text/Text.tsx'
import {twoDigits} from '../text/twoDigits.ts'
import {Page} from '../ui/Page.tsx'
import {MarkedText} from './MarkedText.tsx'
import {TraitsPoster} from './posters.tsx'
import type {JobResult, QuizFrame} from './quizSpec.ts'
import {
  RESULT_BODY,
  RESULT_MARKER,
  Recommended,
  ResultActions,
  ResultCard,
  Rule,
  Section,
  SharePosterButton,
} from './ResultParts.tsx'
import type {WeatherResult} from './weather/weatherQuiz.ts'

type TraitsResultPageProps = {
  quizId: QuizId
  frame: QuizFrame
  result: JobResult | WeatherResult
}

/** The result page of the job and the weather quiz, with what you are like in four lines. */
export function TraitsResultPage({quizId, frame, result}: TraitsResultPageProps) {
  const copy = useCopy().quiz
  const {resultKicker, resultLabels} = frame
  const poster = useRef<HTMLDivElement>(null)
  const isWeather = 'summary' in result
  return (
    <>
      <Page>
        <Box style={{gap: 14}}>
          <ResultCard
            kicker={resultKicker}
            name={result.name}
            icon={result.id}
            tagline={result.tagline}
            brand={copy.cardBrand}
            keep={result.wrapKeep}
          />
          <SharePosterButton
            quizId={quizId}
            label={copy.share}
            text={`${result.shareCaption}\n\n${copy.shareSignature}`}
            poster={poster}
          />
          {isWeather && (
            <Section number={1} title={resultLabels?.summary}>
              <Plain>{result.summary}</Plain>
            </Section>
          )}
          <Section number={isWeather ? 2 : 1} title={resultLabels?.traits ?? copy.traitsTitle}>
            {result.traits.map((trait, i) => (
              <Trait key={trait} number={i + 1} mark={result.marks[i]}>
                {trait}
              </Trait>
            ))}
          </Section>
          {!isWeather && (
            <Section number={2} title={copy.assessmentTitle}>
              {result.assessment.map((row, i) => (
                <Reading key={row.label} {...row} ruled={i > 0} />
              ))}
            </Section>
          )}
          <Section number={3} title={resultLabels?.recommend ?? copy.recommendTitle}>
            {isWeather && <Plain>{result.advice}</Plain>}
            <Recommended ids={result.recommend} />
          </Section>
          <ResultActions quizId={quizId} />
        </Box>
      </Page>
      <TraitsPoster ref={poster} frame={frame} result={result} />
    </>
  )
}

const Plain = ({children}: {children: string}) => (
  <Text weight={500} color="ink" tail={4} style={RESULT_BODY}>
    {children}
  </Text>
)

type TraitProps = {number: number; mark?: string; children: string}

const Trait = ({number, mark, children}: TraitProps) => (
  <>
    {number > 1 && <Rule />}
    <Box style={{flexDirection: 'row', gap: 12}}>
      <Text
        hidden
        type="micro"
        color="muted"
        style={{lineHeight: 24, fontVariantNumeric: 'tabular-nums'}}
      >
        {twoDigits(number)}
      </Text>
      <MarkedText
        weight={500}
        color="ink"
        marks={mark === undefined ? [] : [mark]}
        marker={RESULT_MARKER}
        style={{...RESULT_BODY, flex: 1}}
      >
        {children}
      </MarkedText>
    </Box>
  </>
)

type ReadingProps = JobResult['assessment'][number] & {ruled: boolean}

/** One line of a mock report. */
const Reading = ({label, value, ruled}: ReadingProps) => (
  <>
    {ruled && <Rule />}
    <Box
      style={{
        flexDirection: 'row',
        alignItems: 'baseline',
        justifyContent: 'space-between',
        gap: 12,
      }}
    >
      <Text type="small" color="muted">
        {label}
      </Text>
      <Text type="label" style={{flex: 1, textAlign: 'right'}}>
        {value}
      </Text>
    </Box>
  </>
)
