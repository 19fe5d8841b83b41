import {useEffect, useState} from 'react'
import {useStore} from 'zustand'
import {forLang, type Lang} from '../../copy/language.ts'
import {useLang} from '../../copy/useCopy.ts'
import {time} from '../../platform/time.ts'
import {Box} from '../../platform/views.tsx'
import {hapticNotice, hapticSelect} from '../../services/haptics.ts'
import {recordSecret} from '../../services/secrets.ts'
import {SpokenSpace, Text} from '../../text/Text.tsx'
import {useSaid} from '../../text/useSaid.tsx'
import {toneOf, useSkin} from '../../theme/skin.ts'
import {typeRamp} from '../../theme/theme.ts'
import {ActivityShell} from '../../ui/ActivityShell.tsx'
import {GameStage} from '../../ui/GameStage.tsx'
import {GameStats} from '../../ui/GameStats.tsx'
import {Kicker} from '../../ui/Kicker.tsx'
import {CANDY, CENTRED, softCard} from '../../ui/styles.ts'
import {useIsCompact} from '../../ui/useIsCompact.ts'
import {useStuck} from '../../ui/useStuck.ts'
import type {ActivityProps} from '../activityProps.ts'
import {PackSticker} from '../packs/PackSticker.tsx'
import {packOf} from '../packs/packs.ts'
import {CardTurn} from '../toy/CardTurn.ts'
import {GameHint} from '../toy/GameHint.tsx'
import {ToyFooter} from '../toy/ToyFooter.tsx'
import {ChannelRound} from './ChannelRound.ts'
import {ChoiceCard} from './ChoiceCard.tsx'
import {CHANNEL_COPY, type ChannelCopy} from './channelCopy.ts'
import {getRandomChannelSwitchQuestions} from './channelQuestions.ts'

/** Ten questions that don't matter, so that anger loses its thread. */
export function ChannelSwitchActivity(props: ActivityProps) {
  const lang = useLang()
  return <ChannelSwitch {...props} key={lang} lang={lang} />
}

type ChannelPart = {round: ChannelRound; copy: ChannelCopy}

function ChannelSwitch({activity, onDone, onExit, lang}: ActivityProps & {lang: Lang}) {
  const copy = forLang(CHANNEL_COPY, lang)
  const [round] = useState(
    () => new ChannelRound(getRandomChannelSwitchQuestions(lang), time.now()),
  )
  const finished = useStore(round.store, state => state.seconds !== undefined)
  const part = {round, copy}
  return (
    <ActivityShell
      activity={activity}
      kicker={copy.kicker}
      stats={<Stats {...part} />}
      footer={<ToyFooter copy={copy} finished={finished} onPress={onDone} />}
      onExit={onExit}
    >
      <GameStage color={activity.color} needs={350} style={{padding: 18}}>
        {finished ? <Result {...part} /> : <Question {...part} />}
      </GameStage>
    </ActivityShell>
  )
}

function Stats({round, copy}: ChannelPart) {
  const answered = useStore(round.store, state => state.answered)
  const value = `${answered}/${round.questions.length}`
  return <GameStats stats={[{label: copy.doneLabel, value}, {label: copy.note}]} />
}

export function Question({round, copy}: ChannelPart) {
  const compact = useIsCompact()
  const candy = CANDY[toneOf(useSkin())]
  const index = useStore(round.store, state => state.index)
  const [card] = useState(() => new CardTurn({leave: 85, enter: 145, shrunk: 0.96}))
  const busy = useStore(card.busy)
  const {left, right, odd} = round.questions[index]!
  useSaid([left, copy.or, right].join(' '))
  useEffect(() => {
    if (odd) recordSecret('oddQuestion')
  }, [odd])

  const answer = (direction: number) => {
    if (card.busy.getState()) return
    hapticSelect()
    round.answer(time.now())
    card.turn(18 * direction, -14 * direction, () => {
      const goesOn = round.next()
      if (!goesOn) hapticNotice('success')
      return goesOn
    })
  }
  const choice = {compact, disabled: busy}
  return (
    <>
      <Hint copy={copy} odd={odd} index={index} />
      <Box ref={card.ref} style={{flex: 1, justifyContent: 'center', paddingTop: compact ? 4 : 0}}>
        <Text type="gamePrompt" style={{textAlign: 'center', marginBottom: 24}}>
          {copy.question}
        </Text>
        <Box>
          <ChoiceCard
            {...choice}
            color={candy[(2 * index + 3) % 6]!}
            label={left}
            onPress={() => answer(-1)}
          />
          <PackSticker pack={packOf(left)} tilt={5} style={{top: -19, right: 6}} />
        </Box>
        <Or>{copy.or}</Or>
        <ChoiceCard
          {...choice}
          color={candy[(2 * index + 8) % 6]!}
          label={right}
          onPress={() => answer(1)}
        />
      </Box>
    </>
  )
}

function Hint({copy, odd, index}: {copy: ChannelCopy; odd?: boolean; index: number}) {
  const stuck = useStuck(!odd, index)
  return (
    <GameHint style={{textAlign: 'center', minHeight: typeRamp.gameHint.lineHeight}}>
      {odd ? copy.oddIntro : stuck && copy.intro}
    </GameHint>
  )
}

const Or = ({children}: {children: string}) => (
  <Box untouchable style={{height: 20, ...CENTRED, zIndex: 1}}>
    <Box style={{...softCard(useSkin(), 999), padding: '2px 10px'}}>
      <Text type="micro" color="muted">
        {children}
      </Text>
    </Box>
  </Box>
)

const BIG_NUMBER = {fontSize: 96, lineHeight: 106}
const SMALL_NUMBER = {fontSize: 72, lineHeight: 80}

function Result({round, copy}: ChannelPart) {
  const {seconds, answered} = useStore(round.store)
  const compact = useIsCompact()
  return (
    <Box
      style={{
        ...softCard(useSkin(), 28),
        flex: 1,
        ...CENTRED,
        padding: compact ? 14 : 22,
      }}
    >
      <Kicker style={{marginBottom: 8}}>{copy.resultKicker}</Kicker>
      <Text role="heading" level={2} type="cardTitle" style={{textAlign: 'center'}}>
        {copy.resultTitle}
      </Text>
      <Box style={{alignItems: 'center'}}>
        <Text role="none" weight={900} color="ink" style={compact ? SMALL_NUMBER : BIG_NUMBER}>
          {seconds}
        </Text>
        <SpokenSpace />
        <Text role="none" type="cardTitle">
          {copy.resultUnit}
        </Text>
      </Box>
      <Text type="body" color="muted" style={{textAlign: 'center', marginTop: 10}}>
        {copy.resultCopy(answered)}
      </Text>
    </Box>
  )
}
