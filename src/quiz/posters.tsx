/** The posters of both quizzes. */
import type {Ref} from 'react'
import {useCopy, useLang} from '../copy/useCopy.ts'
import type {AttachmentResult, JobResult} from './quizSpec.ts'
import {getAttachmentQuiz, getJobQuiz} from './registry.ts'
import {SharePoster} from './SharePoster.tsx'

type PosterProps<Result> = {ref?: Ref<HTMLDivElement>; result: Result}

export function JobPoster({ref, result}: PosterProps<JobResult>) {
  const {color, posterSerial, title, resultKicker} = getJobQuiz(useLang())
  return (
    <SharePoster
      ref={ref}
      color={color}
      serial={posterSerial}
      quizTitle={title}
      kicker={resultKicker}
      icon={result.id}
      name={result.name}
      tagline={result.tagline}
      notesTitle={useCopy().quiz.traitsTitle}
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
