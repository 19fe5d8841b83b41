/*
 * Lays out the outcome of the attachment quiz as numbered sections, with a poster rendered next to
 * the page for sharing. Texts that belong to one outcome come from the `result` prop, while most
 * headings, button labels and footers are looked up in the registry for the current language. One
 * ref joins the two halves: the poster at the end of the tree fills it, and the share button near
 * the top receives it.
 */
import {useRef} from 'react'
import {useCopy, useLang} from '../copy/useCopy.ts'
import {Box} from '../platform/views.tsx'
import {keepSegments} from '../text/glue.ts'
import {Text} from '../text/Text.tsx'
import {toneOf, useSkin} from '../theme/skin.ts'
import {Page} from '../ui/Page.tsx'
import {inkWash} from '../ui/styles.ts'
import {MarkedText} from './MarkedText.tsx'
import {AttachmentPoster} from './posters.tsx'
import type {AttachmentResult} from './quizSpec.ts'
import {
  RESULT_BODY,
  RESULT_MARKER,
  Recommended,
  ResultActions,
  ResultCard,
  Section,
  SharePosterButton,
} from './ResultParts.tsx'
import {getAttachmentQuiz, getAttachmentUi} from './registry.ts'

export function AttachmentResultPage({result}: {result: AttachmentResult}) {
  const {privacy} = useCopy().quiz
  const lang = useLang()
  const frame = getAttachmentQuiz(lang)
  const ui = getAttachmentUi(lang)
  // The share button gets the ref object instead of the element, because the element doesn't exist
  // until React has mounted the poster, after the first render.
  const poster = useRef<HTMLDivElement>(null)
  // The two names cross over in the card: its `name` prop gets `title`, while the result's own
  // `name` goes into the kicker.
  const {id, name, title, opening, needs, marks, wrapKeep} = result
  // Takes the first section and ignores any others. Destructuring an empty list would throw, so a
  // result needs at least one. Each line is also its own React key below, so no two lines may be
  // equal.
  const [{heading, lines}] = result.sections
  return (
    <>
      <Page>
        <Box style={{gap: 14}}>
          <ResultCard
            kicker={
              <>
                {frame.resultKicker}
                <Text within weight={900} color="ink">
                  {keepSegments(name)}
                </Text>
              </>
            }
            name={title}
            icon={id}
            brand={ui.shareFooter}
            keep={wrapKeep}
          />
          <SharePosterButton
            quizId="attachment"
            label={ui.shareButton}
            text={`${ui.shareText(name, title)}\n\n${ui.shareFooter}`}
            poster={poster}
          />
          <Section number={1}>
            <Text type="body">{opening.join('\n')}</Text>
          </Section>
          <Section number={2} title={heading}>
            <Box style={{gap: 6}}>
              {lines.map(line => (
                <MarkedText
                  key={line}
                  weight={500}
                  color="ink"
                  marks={marks}
                  marker={RESULT_MARKER}
                  style={RESULT_BODY}
                >
                  {line}
                </MarkedText>
              ))}
            </Box>
          </Section>
          <Section number={3} title={ui.needsHeading}>
            <Text weight={700} color="ink" tail={4} style={RESULT_BODY}>
              {needs.join('\n')}
            </Text>
          </Section>
          <Footnote>{ui.footer.join('\n')}</Footnote>
          <Section number={4} title={ui.recommendHeading}>
            <Recommended ids={result.recommend} />
            <Text type="tiny" color="muted">
              {ui.recommendNote}
            </Text>
          </Section>
          <ResultActions quizId="attachment" />
          <Text type="tiny" color="muted" style={{textAlign: 'center'}}>
            {privacy}
          </Text>
        </Box>
      </Page>
      <AttachmentPoster ref={poster} result={result} />
    </>
  )
}

/**
 * Takes a single string, so the caller joins its lines with newlines first. The dashed border is
 * derived from the tone of the skin and changes along with it.
 */
const Footnote = ({children}: {children: string}) => (
  <Box
    style={{
      padding: 14,
      borderRadius: 16,
      border: `1.5px dashed ${inkWash(toneOf(useSkin()), 0.28)}`,
    }}
  >
    <Text type="tiny" color="muted">
      {children}
    </Text>
  </Box>
)
