import type {CopyTable} from '../../copy/copyEn.ts'
import {useCopy} from '../../copy/useCopy.ts'
import {completionThreshold} from '../../root/round.ts'
import {type RootState, useRoot} from '../../root/state.ts'

type AfterFeedback = {kicker: string; title: string; sub?: string; landed: boolean}

type Scores = Pick<
  RootState,
  'afterPicked' | 'afterLevel' | 'sessionInitialLevel' | 'completionLineIndex'
>

/** What the app has to say about how far the anger fell. */
export function getAfterFeedback(
  {afterPicked, afterLevel, sessionInitialLevel: initial, completionLineIndex}: Scores,
  {afterFeedback: c, completionLines}: CopyTable,
): AfterFeedback {
  const say = (kicker: string, title: string, sub: string) => ({kicker, title, sub, landed: false})

  if (!afterPicked)
    return initial === undefined
      ? say(c.firstNumberKicker, c.unreportedTitle, c.unreportedSubFirst)
      : say(c.startedAtKicker(initial), c.unreportedTitle, c.unreportedSubAgain)

  if (afterLevel < completionThreshold)
    return {
      kicker: initial === undefined ? c.nowKicker(afterLevel) : c.rescuedKicker,
      title: completionLines[completionLineIndex % completionLines.length]!,
      landed: true,
    }
  if (initial === undefined) return say(c.loggedKicker, c.firstNumberTitle, c.firstNumberSub)

  const drop = initial - afterLevel
  if (drop >= 30) return say(c.droppedKicker(drop), c.bigDropTitle, c.bigDropSub)
  if (drop >= 12) return say(c.droppedKicker(drop), c.someDropTitle, c.someDropSub)
  if (drop > 0) return say(c.droppedKicker(drop), c.tinyDropTitle, c.tinyDropSub)
  return say(c.stuckKicker, c.stuckTitle, c.stuckSub)
}

/** One part of the feedback, so that a moving finger redraws only the words that change. */
export function useAfterFeedback<Part extends keyof AfterFeedback>(part: Part) {
  const copy = useCopy()
  return useRoot(state => getAfterFeedback(state, copy)[part])
}
