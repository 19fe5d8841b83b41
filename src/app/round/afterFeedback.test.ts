import {expect, test} from 'vitest'
import {copyEn} from '../../copy/copyEn.ts'
import {getCopy} from '../../copy/language.ts'
import {fitFont} from '../../text/fit.ts'
import {typeRamp} from '../../theme/theme.ts'
import {getAfterFeedback} from './afterFeedback.ts'

const c = copyEn.afterFeedback
const line = copyEn.completionLines[1]

test.each([
  [undefined, undefined, c.firstNumberKicker, c.unreportedTitle],
  [80, undefined, c.startedAtKicker(80), c.unreportedTitle],
  [undefined, 29, c.nowKicker(29), line],
  [undefined, 30, c.loggedKicker, c.firstNumberTitle],
  [80, 29, c.rescuedKicker, line],
  [20, 25, c.rescuedKicker, line],
  [80, 50, c.droppedKicker(30), c.bigDropTitle],
  [80, 51, c.droppedKicker(29), c.someDropTitle],
  [80, 68, c.droppedKicker(12), c.someDropTitle],
  [80, 69, c.droppedKicker(11), c.tinyDropTitle],
  [80, 79, c.droppedKicker(1), c.tinyDropTitle],
  [80, 80, c.stuckKicker, c.stuckTitle],
  [80, 90, c.stuckKicker, c.stuckTitle],
])('from %s to %s: %s', (initial, final, kicker, title) => {
  const scores = {
    sessionInitialLevel: initial,
    afterPicked: final !== undefined,
    afterLevel: final ?? 50,
    completionLineIndex: 1 + copyEn.completionLines.length,
  }
  expect(getAfterFeedback(scores, copyEn)).toMatchObject({kicker, title, landed: title === line})
})

test.each(['en', 'zh', 'ja', 'ko'] as const)(
  'in %s the sentence about a landing stays large on a small phone',
  lang => {
    const {fontSize, fontWeight} = typeRamp.cardTitle
    const small = {width: 294, fontSize, fontWeight, minFontSize: 1, lines: 2}
    const sizeOf = (line: string) => fitFont(line, small)?.fontSize ?? fontSize
    expect(Math.min(...getCopy(lang).completionLines.map(sizeOf))).toBeGreaterThan(20)
  },
)
