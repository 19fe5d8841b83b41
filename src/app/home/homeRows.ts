import type {CopyTable} from '../../copy/copyEn.ts'
import {openDontSend} from '../../root/composer.ts'
import {getHoldRemainingMs, getLiveHold, isHoldCooled, openHeldRecord} from '../../root/hold.ts'
import {openQuizHub} from '../../root/quizzes.ts'
import {startRandomRound} from '../../root/round.ts'
import type {RootState} from '../../root/state.ts'
import {trackStat} from '../../services/usageStats.ts'

const HOLD_ICON = 'assets/ink/ink-hold.png'

export type HomeRow = {
  key: 'hold' | 'waiting' | 'random' | 'quiz'
  icon: string
  title: string
  sub?: string
  onPress: () => void
}

type Situation = {
  copy: CopyTable
  boyMode: boolean
  /** The cooldown box is on. */
  boxOn: boolean
  /** What to say about the text in the box, if there is one. */
  heldLine?: string
}

/** Everything that home offers besides the main button. */
export function getHomeRows({copy, boyMode, boxOn, heldLine}: Situation) {
  const {home, quiz} = copy
  const rows: HomeRow[] = []
  const writing = {key: 'hold', onPress: writeInstead} as const
  if (boxOn)
    rows.push({
      ...writing,
      icon: HOLD_ICON,
      title: plainLabel(boyMode ? home.holdLabelBoy : home.holdLabel),
      sub: heldLine ?? (boyMode ? home.holdSubBoy : home.holdSub),
    })
  else
    rows.push({
      ...writing,
      icon: 'assets/ink/ink-write.png',
      title: plainLabel(home.noteLabel),
      sub: home.noteSub,
    })
  if (!boxOn && heldLine !== undefined)
    rows.push({
      key: 'waiting',
      icon: HOLD_ICON,
      title: plainLabel(home.boxWaiting),
      sub: heldLine,
      onPress: openHeldRecord,
    })
  rows.push({
    key: 'random',
    icon: 'assets/ink/ink-dice.png',
    title: home.random,
    sub: home.randomSub,
    onPress: startRandomRound,
  })
  if (!boyMode)
    rows.push({
      key: 'quiz',
      icon: 'assets/quiz-icons/weather.png',
      title: plainLabel(quiz.homeEntry),
      sub: quiz.homeEntrySub,
      onPress: openQuizzes,
    })
  return rows
}

function writeInstead() {
  trackStat('home.hold')
  openDontSend()
}

function openQuizzes() {
  trackStat('home.quiz')
  openQuizHub()
}

/**
 * Says for how many more minutes the text in the box has to cool, or that it is ready. Undefined if the box is empty.
 */
export function getHeldLine(state: RootState, {home}: CopyTable) {
  if (!getLiveHold(state)) return
  if (isHoldCooled(state)) return home.holdSubReady
  return home.holdSubCooling(Math.max(1, Math.ceil(getHoldRemainingMs(state) / 60_000)))
}

/** Removes the emoji at the end of a label, as the row has an icon. */
const plainLabel = (label: string) =>
  label.replace(/\s*[\u{10000}-\u{10FFFF}\u2190-\u21FF\u2600-\u27BF]\uFE0F?$/u, '')
