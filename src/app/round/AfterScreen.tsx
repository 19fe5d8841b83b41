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
import {keepTail} from '../../text/glue.ts'
import {Text, useHantText} from '../../text/Text.tsx'
import {InkLayers} from '../../ui/InkLayers.tsx'
import {InkPrimaryButton} from '../../ui/InkPrimaryButton.tsx'
import {PlainButton} from '../../ui/PlainButton.tsx'
import {toneOf, useSkin} from '../../ui/skin.ts'
import {makeCommon, softCard, softShadow} from '../../ui/styles.ts'
import {TextButton} from '../../ui/TextButton.tsx'
import {colors, space, tint, typeRamp} from '../../ui/theme.ts'
import {useAfterFeedback} from './afterFeedback.ts'
import {LevelChips} from './LevelChips.tsx'
import {LandingMoment} from './moments/LandingMoment.tsx'
import {RageMeter} from './RageMeter.tsx'
import {Heading, Kicker, RoundPage} from './RoundPage.tsx'

const BASELINE_CHIPS = [40, 60, 80, 100]

/** How much is left of it, and what now? */
export function AfterScreen() {
  const {after} = useCopy()
  return (
    <>
      <RoundPage>
        <Heading kicker={after.kicker} title={after.title} caption={after.caption} />
        <AfterMeter />
        <MoodSwitch />
        <Summary />
        <Box style={{marginTop: 'auto', gap: space.buttonGap}}>
          {useAfterFeedback('landed') ? <LandedActions /> : <FurtherActions />}
        </Box>
      </RoundPage>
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

function MoodChip({mood, label}: {mood: Mood; label: string}) {
  const sk = useSkin()
  const selected = useRoot(state => state.moodState === mood)
  return (
    <PlainButton
      selected={selected}
      onPress={() => setMood(mood)}
      style={{
        flex: 1,
        height: 44,
        alignItems: 'center',
        justifyContent: 'center',
        borderRadius: 22,
        backgroundColor: sk(selected ? colors.ink : colors.white),
        ...softShadow(toneOf(sk)),
      }}
    >
      <Text
        lines={1}
        style={{
          fontSize: 15,
          lineHeight: 20,
          fontWeight: 600,
          color: sk(selected ? colors.white : colors.ink),
        }}
      >
        {label}
      </Text>
    </PlainButton>
  )
}

/** What the two scores say. */
function Summary() {
  const sk = useSkin()
  const tone = toneOf(sk)
  const landed = useAfterFeedback('landed')
  const sub = useAfterFeedback('sub')
  const reported = useRoot(state => state.afterPicked)
  const started = useRoot(state => state.sessionInitialLevel !== undefined)
  return (
    <Box style={{marginTop: 14, marginBottom: 18, padding: 18, ...(!landed && softCard(sk))}}>
      {landed && <InkLayers kind="card" tone={tone} fill={tint(sk(colors.green), tone, 1.4)} />}
      <Verdict />
      <Text style={{...typeRamp.cardTitle, marginTop: 4, color: sk(colors.ink)}}>
        {keepTail(useAfterFeedback('title'), 3)}
      </Text>
      {reported && started && <ScoreRow />}
      {sub && <Note>{sub}</Note>}
      {reported && !started && <StartingLevel short={landed} />}
      {landed && <UsedActivities />}
      <StorageError />
    </Box>
  )
}

/** On its own, since it repeats the level while the finger moves. */
const Verdict = () => <Kicker>{useAfterFeedback('kicker')}</Kicker>

const Note = ({children}: {children: string}) => (
  <Text style={{...typeRamp.small, marginTop: 6, color: useSkin()(colors.muted)}}>
    {keepTail(children)}
  </Text>
)

function ScoreRow() {
  const sk = useSkin()
  const {after} = useCopy()
  const initial = useRoot(state => state.sessionInitialLevel ?? 0)
  const final = useRoot(state => state.afterLevel)
  const score = {...typeRamp.title, color: sk(colors.ink)}
  return (
    <Box style={{flexDirection: 'row', alignItems: 'center', marginTop: 10}}>
      <InitialScore score={initial} />
      <Text style={{...score, color: sk(colors.muted)}}> → </Text>
      <Text style={score}>{final}</Text>
      {initial > final && <DropPill text={after.reduction(initial - final)} />}
    </Box>
  )
}

/** One that was picked below the meter can be taken back by a tap. */
function InitialScore({score}: {score: number}) {
  const sk = useSkin()
  const hantText = useHantText()
  const {startUndoLabel} = useCopy().after
  const backfilled = useRoot(state => state.baselineBackfilled)
  const style = {...typeRamp.title, color: sk(colors.ink)}
  if (!backfilled) return <Text style={style}>{score}</Text>
  return (
    <PlainButton label={hantText(startUndoLabel(score))} reach={10} onPress={undoBaseline}>
      <Text style={{...style, textDecoration: 'underline dotted 3px', textUnderlineOffset: 5}}>
        {score}
      </Text>
    </PlainButton>
  )
}

const DropPill = ({text}: {text: string}) => (
  <Text
    style={{
      ...typeRamp.buttonSmall,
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
  const sk = useSkin()
  const {startLabel, startLabelShort, startChipLabel} = useCopy().after
  return (
    <Box style={{marginTop: 14, gap: 8}}>
      <Text style={{...typeRamp.small, fontWeight: 600, color: sk(colors.ink)}}>
        {short ? startLabelShort : keepTail(startLabel)}
      </Text>
      <LevelChips levels={BASELINE_CHIPS} labelOf={startChipLabel} onPick={backfillBaseline} />
    </Box>
  )
}

function UsedActivities() {
  const lang = useLang()
  const {after, common} = useCopy()
  const played = useRoot(state => state.playedActivities)
  const titles = played.map(id => getActivityTitle(id, lang)).join(' / ')
  return <Note>{after.used(titles || common.notLogged)}</Note>
}

function StorageError() {
  const sk = useSkin()
  const error = useRoot(state => state.storageError)
  if (!error) return null
  return <Text style={{...typeRamp.small, marginTop: 10, color: sk(colors.red)}}>{error}</Text>
}

function LandedActions() {
  const {after} = useCopy()
  return (
    <>
      <InkPrimaryButton
        sk={useSkin()}
        label={after.done}
        onPress={() => completeAndReset(true)}
        buttonBelow
      />
      <TextButton label={after.stayLonger} onPress={continueCalmly} />
    </>
  )
}

function FurtherActions() {
  const sk = useSkin()
  const styles = makeCommon(sk)
  const {after, common} = useCopy()
  return (
    <>
      <InkPrimaryButton sk={sk} label={after.again} onPress={launchAdaptiveRescue} buttonBelow />
      <PlainButton style={styles.secondaryButton} onPress={pickMyself}>
        <Text style={styles.secondaryButtonText}>{after.pickMyself}</Text>
      </PlainButton>
      <TextButton label={common.backHome} onPress={() => completeAndReset()} />
    </>
  )
}
