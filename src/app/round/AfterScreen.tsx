import {getActivityTitle} from '../../calendar/activityTitles.ts'
import {useCopy, useLang} from '../../copy/useCopy.ts'
import {Box} from '../../platform/views.tsx'
import {
  backfillBaseline,
  completeAndReset,
  continueCalmly,
  launchAdaptiveRescue,
  pickMyself,
  setAfterLevel,
  setMood,
  settleAfterLevel,
  undoBaseline,
} from '../../root/round.ts'
import {type Mood, useRoot} from '../../root/state.ts'
import {Text} from '../../text/Text.tsx'
import {useSaid} from '../../text/useSaid.tsx'
import {toneOf, useSkin} from '../../theme/skin.ts'
import {colors, space, tint} from '../../theme/theme.ts'
import {Chip} from '../../ui/Chip.tsx'
import {InkLayers} from '../../ui/InkLayers.tsx'
import {InkPrimaryButton} from '../../ui/InkPrimaryButton.tsx'
import {Kicker} from '../../ui/Kicker.tsx'
import {Page} from '../../ui/Page.tsx'
import {PlainButton} from '../../ui/PlainButton.tsx'
import {SecondaryButton} from '../../ui/SecondaryButton.tsx'
import {softCard} from '../../ui/styles.ts'
import {TextButton} from '../../ui/TextButton.tsx'
import {useIsCompact} from '../../ui/useIsCompact.ts'
import {Heading} from '../PageTop.tsx'
import {ReceiptEntry} from '../receipts/ReceiptEntry.tsx'
import {useAfterFeedback} from './afterFeedback.ts'
import {LevelChips} from './LevelChips.tsx'
import {LandingMoment} from './moments/LandingMoment.tsx'
import {RageMeter} from './RageMeter.tsx'

const BASELINE_CHIPS = [40, 60, 80, 100]

/** On a small phone the way out must be in sight as well. */
const ROOMY = {chips: 44, above: 14, inside: 18, below: 18}
const COMPACT = {chips: 40, above: 8, inside: 14, below: 12}
const useSpacing = () => (useIsCompact() ? COMPACT : ROOMY)

/** How much is left of it, and what now? */
export function AfterScreen() {
  const {after} = useCopy()
  const landed = useAfterFeedback('landed')
  return (
    <>
      <Page>
        <Heading kicker={after.kicker} title={after.title} caption={after.caption} />
        <AfterMeter />
        <MoodSwitch />
        <Summary />
        {!landed && <ReceiptEntry />}
        <Box style={{marginTop: 'auto', paddingTop: landed ? 0 : 14, gap: space.buttonGap}}>
          {landed ? <LandedActions /> : <FurtherActions />}
        </Box>
      </Page>
      <LandingMoment />
    </>
  )
}

const AfterMeter = () => (
  <RageMeter
    question={useCopy().after.title}
    value={useRoot(state => state.afterLevel)}
    onChange={setAfterLevel}
    onSettle={settleAfterLevel}
  />
)

function MoodSwitch() {
  const {moodAngry, moodAggrieved} = useCopy().after
  return (
    <Box style={{flexDirection: 'row', gap: 8, marginTop: 6}}>
      <MoodChip mood="angry" label={moodAngry} />
      <MoodChip mood="aggrieved" label={moodAggrieved} />
    </Box>
  )
}

const MoodChip = ({mood, label}: {mood: Mood; label: string}) => (
  <Chip
    height={useSpacing().chips}
    selected={useRoot(state => state.moodState === mood)}
    onPress={() => setMood(mood)}
    style={{flex: 1, paddingInline: 4}}
  >
    {label}
  </Chip>
)

/** What the two scores say. */
function Summary() {
  const sk = useSkin()
  const tone = toneOf(sk)
  const landed = useAfterFeedback('landed')
  const title = useAfterFeedback('title')
  const sub = useAfterFeedback('sub')
  const reported = useRoot(state => state.afterPicked)
  const started = useRoot(state => state.sessionInitialLevel !== undefined)
  const {above, inside, below} = useSpacing()
  useSaid(landed && title)
  return (
    <Box
      style={{
        marginTop: above,
        marginBottom: below,
        padding: inside,
        ...(!landed && softCard(sk)),
      }}
    >
      {landed && <InkLayers kind="card" tone={tone} fill={tint(sk(colors.green), tone, 1.4)} />}
      <Verdict />
      <Text type="cardTitle" tail={3} style={{marginTop: 4}}>
        {title}
      </Text>
      {reported && started && <ScoreRow />}
      {sub && (
        <Text type="small" color="muted" style={{marginTop: 6}}>
          {sub}
        </Text>
      )}
      {reported && !started && <StartingLevel short={landed} />}
      {landed && (
        <Box style={{flexDirection: 'row', alignItems: 'center', gap: 10, marginTop: 10}}>
          <UsedActivities />
          <ReceiptEntry />
        </Box>
      )}
      <StorageError />
    </Box>
  )
}

/** On its own, since it repeats the level while the finger moves. */
const Verdict = () => <Kicker>{useAfterFeedback('kicker')}</Kicker>

function ScoreRow() {
  const {after} = useCopy()
  const initial = useRoot(state => state.sessionInitialLevel ?? 0)
  const final = useRoot(state => state.afterLevel)
  return (
    <Box style={{flexDirection: 'row', alignItems: 'center', marginTop: 10}}>
      <InitialScore score={initial} />
      <Text type="title" color="muted">
        {' → '}
      </Text>
      <Text type="title">{final}</Text>
      {initial > final && <DropPill text={after.reduction(initial - final)} />}
    </Box>
  )
}

/** One that was picked below the meter can be taken back by a tap. */
function InitialScore({score}: {score: number}) {
  const {startUndoLabel} = useCopy().after
  const backfilled = useRoot(state => state.baselineBackfilled)
  if (!backfilled) return <Text type="title">{score}</Text>
  return (
    <PlainButton label={startUndoLabel(score)} reach={10} onPress={undoBaseline}>
      <Text type="title" style={{textDecoration: 'underline dotted 3px', textUnderlineOffset: 5}}>
        {score}
      </Text>
    </PlainButton>
  )
}

const DropPill = ({text}: {text: string}) => (
  <Text
    type="buttonSmall"
    style={{
      marginLeft: 'auto',
      paddingBlock: 5,
      paddingInline: 12,
      borderRadius: 14,
      color: '#1F6B33',
      backgroundColor: '#CFEFD3',
    }}
  >
    {text}
  </Text>
)

/** For a round that was begun without a score. */
function StartingLevel({short}: {short: boolean}) {
  const {startLabel, startLabelShort, startChipLabel} = useCopy().after
  return (
    <Box style={{marginTop: 14, gap: 8}}>
      <Text type="smallBold">{short ? startLabelShort : startLabel}</Text>
      <LevelChips levels={BASELINE_CHIPS} labelOf={startChipLabel} onPick={backfillBaseline} />
    </Box>
  )
}

function UsedActivities() {
  const lang = useLang()
  const {after, common} = useCopy()
  const played = useRoot(state => state.playedActivities)
  const titles = played.map(id => getActivityTitle(id, lang)).join(' / ')
  return (
    <Text type="small" color="muted" style={{flex: 1}}>
      {after.used(titles || common.notLogged)}
    </Text>
  )
}

function StorageError() {
  const error = useRoot(state => state.storageError)
  if (!error) return null
  return (
    <Text type="small" color="red" style={{marginTop: 10}}>
      {error}
    </Text>
  )
}

function LandedActions() {
  const {after} = useCopy()
  return (
    <>
      <InkPrimaryButton label={after.done} onPress={() => completeAndReset(true)} buttonBelow />
      <TextButton label={after.stayLonger} onPress={continueCalmly} />
    </>
  )
}

function FurtherActions() {
  const {after, common} = useCopy()
  return (
    <>
      <InkPrimaryButton label={after.again} onPress={launchAdaptiveRescue} buttonBelow />
      <SecondaryButton label={after.pickMyself} onPress={pickMyself} />
      <TextButton label={common.backHome} onPress={() => completeAndReset()} />
    </>
  )
}
