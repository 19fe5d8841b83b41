/** The posters of all quizzes. */
import type {Ref} from 'react'
import {useCopy, useLang} from '../copy/useCopy.ts'
import type {AttachmentResult, QuizFrame, TraitsResult} from './quizSpec.ts'
import {getAttachmentQuiz} from './registry.ts'
import {SharePoster} from './SharePoster.tsx'

type PosterProps<Result> = {ref?: Ref<HTMLDivElement>; result: Result}

export function TraitsPoster({ref, frame, result}: PosterProps<TraitsResult> & {frame: QuizFrame}) {
  const {traitsTitle} = useCopy().quiz
  return (
    <SharePoster
      ref={ref}
      color={frame.color}
      serial={frame.posterSerial}
      quizTitle={frame.title}
      kicker={frame.resultKicker}
      icon={result.id}
      name={result.name}
      tagline={result.tagline}
      notesTitle={frame.resultLabels?.traits ?? traitsTitle}
      lines={result.traits}
      marks={result.marks}
      keep={result.wrapKeep}
    />
  )
}

export function AttachmentPoster({ref, result}: PosterProps<AttachmentResult>) {
  const {color, posterSerial, title, resultKicker} = getAttachmentQuiz(useLang())
  const [{heading, lines}] = result.sections
  return (
    <SharePoster
      ref={ref}
      color={color}
      serial={posterSerial}
      quizTitle={title}
      kicker={resultKicker + result.name}
      icon={result.id}
      name={result.title}
      tagline={result.opening.join('\n')}
      notesTitle={heading}
      lines={lines}
      bullets={false}
      marks={result.marks}
      keep={result.wrapKeep}
    />
  )
}
