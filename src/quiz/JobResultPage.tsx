/*
 * Lays out the outcome of the job quiz: a card, a share button, then numbered sections for traits,
 * assessment and recommendations. The card's kicker comes from the quiz's registry entry, and the
 * other fixed texts from the shared quiz copy. The poster is rendered outside the page and reaches
 * the share button through a ref, which React fills on mounting.
 */
import {useRef} from 'react'
import {useCopy, useLang} from '../copy/useCopy.ts'
import {Box} from '../platform/views.tsx'
import {Text} from '../text/Text.tsx'
import {Page} from '../ui/Page.tsx'
import {MarkedText} from './MarkedText.tsx'
import {JobPoster} from './posters.tsx'
import type {JobResult} from './quizSpec.ts'
import {
  RESULT_BODY,
  RESULT_MARKER,
  Recommended,
  ResultActions,
  ResultCard,
  Rule,
  Section,
  ShareButton,
  twoDigits,
} from './ResultParts.tsx'
import {getJobQuiz} from './registry.ts'

export function JobResultPage({result}: {result: JobResult}) {
  const copy = useCopy().quiz
  const frame = getJobQuiz(useLang())
  const poster = useRef<HTMLDivElement>(null)
  // `marks` runs parallel to `traits`: `marks[i]` is looked for in `traits[i]` alone, so
  // reordering one list means reordering the other. It may be shorter, as a missing entry arrives
  // as undefined and leaves that trait without a highlight. The traits are also React keys and
  // must differ.
  const {id, name, tagline, traits, marks, wrapKeep} = result
  return (
    <>
      <Page>
        <Box style={{gap: 14}}>
          <ResultCard
            kicker={frame.resultKicker}
            name={name}
            icon={id}
            tagline={tagline}
            brand={copy.cardBrand}
            keep={wrapKeep}
          />
          <ShareButton
            quizId="job"
            label={copy.share}
            text={`${result.shareCaption}\n\n${copy.shareSignature}`}
            poster={poster}
          />
          <Section number={1} title={copy.traitsTitle}>
            {traits.map((trait, i) => (
              <Trait key={trait} number={i + 1} mark={marks[i]}>
                {trait}
              </Trait>
            ))}
          </Section>
          <Section number={2} title={copy.assessmentTitle}>
            {result.assessment.map((row, i) => (
              <Reading key={row.label} {...row} ruled={i > 0} />
            ))}
          </Section>
          <Section number={3} title={copy.recommendTitle}>
            <Recommended ids={result.recommend} />
          </Section>
          <ResultActions quizId="job" />
        </Box>
      </Page>
      <JobPoster ref={poster} result={result} />
    </>
  )
}

type TraitProps = {number: number; mark?: string; children: string}

/**
 * The rule is drawn above a trait, so it separates items without trailing after the last: index 0
 * becomes number 1 and gets none, index 1 becomes number 2 and gets one. A missing mark turns into
 * an empty list, since `MarkedText` converts each entry it is given as a string.
 */
const Trait = ({number, mark, children}: TraitProps) => (
  <>
    {number > 1 && <Rule />}
    <Box style={{flexDirection: 'row', gap: 12}}>
      <Text type="micro" color="muted" style={{lineHeight: 24, fontVariantNumeric: 'tabular-nums'}}>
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

/**
 * Follows the row type of `assessment`, as rows are spread straight into the component. `ruled` is
 * false for the first row alone, and `label` doubles as the React key, so labels must be unique.
 */
type ReadingProps = JobResult['assessment'][number] & {ruled: boolean}

/** One line of a very serious report. */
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
