import {useEffect, useState} from 'react'
import {useStore} from 'zustand'
import {useCopy, useLang} from '../../../copy/useCopy.ts'
import {from} from '../../../platform/values.ts'
import {Box, Moving} from '../../../platform/views.tsx'
import {keepTail} from '../../../text/glue.ts'
import {Text, useHantText} from '../../../text/Text.tsx'
import {ActivityShell} from '../../../ui/ActivityShell.tsx'
import {GameDoneButton} from '../../../ui/GameDoneButton.tsx'
import {GameStage} from '../../../ui/GameStage.tsx'
import {GameStats} from '../../../ui/GameStats.tsx'
import {gameKicker} from '../../../ui/gameKicker.ts'
import {boySkin, toneOf, useSkin} from '../../../ui/skin.ts'
import {CANDY, FILL} from '../../../ui/styles.ts'
import {colors, typeRamp} from '../../../ui/theme.ts'
import {useStuck} from '../../../ui/useStuck.ts'
import type {ActivityProps} from '../../activityProps.ts'
import {FoamLayer} from '../foam/FoamLayer.tsx'
import {Boss} from './Boss.tsx'
import {BubbleRound, ROUND_SECONDS} from './BubbleRound.ts'
import {BubbleView} from './BubbleView.tsx'
import {BurstLayer} from './BurstLayer.tsx'
import {type BubbleCopy, getBubbleCopy} from './bubbleCopy.ts'
import {FloatingNote} from './FloatingNote.tsx'
import {PufferSwim} from './PufferSwim.tsx'
import {useBubbleSounds} from './useBubbleSounds.ts'

type Playing = {round: BubbleRound; copy: BubbleCopy}

/** Angry words float about; popping them helps. */
export function AngerBubbleActivity({activity, onDone, onExit}: ActivityProps) {
  const sk = useSkin()
  const lang = useLang()
  const copy = getBubbleCopy(lang)
  const sound = useBubbleSounds()
  const [area, setArea] = useState({width: 0, height: 0})
  const [round] = useState(
    () => new BubbleRound({copy, fills: CANDY[toneOf(sk)], bossColor: sk(colors.red), sound}),
  )
  useEffect(() => round.open(), [round])
  return (
    <ActivityShell
      activity={activity}
      kicker={gameKicker(lang, copy.kicker, round.unlimited ? 'unlimited' : ROUND_SECONDS)}
      stats={<Stats round={round} copy={copy} />}
      footer={<Footer round={round} copy={copy} onDone={onDone} />}
      onExit={onExit}
    >
      <GameStage
        sk={sk}
        color={activity.color}
        // Or a finger that nobody holds, as after the last jab, would be taken for a scroll.
        style={{touchAction: 'none'}}
        onLayout={({width, height}) => {
          round.resize(width, height)
          setArea({width, height})
        }}
      >
        <Hint round={round} copy={copy} />
        <Bubbles round={round} copy={copy} />
        <Swimmers round={round} />
        <Boss round={round} copy={copy} />
        <FoamOver round={round} copy={copy} />
        <Box style={FILL} untouchable hidden>
          <BurstLayer round={round} area={area} />
          <Notes round={round} />
        </Box>
        <CleanLine round={round} copy={copy} />
        <Banner round={round} />
        <Moving
          untouchable
          move={{opacity: round.flash}}
          style={{...FILL, backgroundColor: sk(colors.yellow)}}
        />
      </GameStage>
    </ActivityShell>
  )
}

function Stats({round, copy}: Playing) {
  const {unlimitedStat} = useCopy().shell
  const popped = useStore(round.store, state => state.popped)
  const second = useStore(round.store, ({boss, tapsNeeded, tapsLanded, secondsLeft}) => {
    if (boss) return copy.bossTapsLeft(Math.max(0, tapsNeeded - tapsLanded))
    return round.unlimited ? '∞' : `${secondsLeft}s`
  })
  const boss = useStore(round.store, state => state.boss)
  const timeLabel = round.unlimited ? unlimitedStat : copy.timeLabel
  return (
    <GameStats
      sk={useSkin()}
      stats={[
        {label: copy.poppedLabel, value: popped},
        {label: boss ? copy.bossLeftLabel : timeLabel, value: second, hot: true},
      ]}
    />
  )
}

function Footer({round, copy, onDone}: Playing & {onDone: () => void}) {
  const sk = useSkin()
  const finished = useStore(round.store, state => state.finished)
  const done = (sk === boySkin && copy.footerDoneBoy) || copy.footerDone
  return (
    <GameDoneButton
      sk={sk}
      finished={finished}
      label={finished ? done : copy.footerEarly}
      onPress={() => {
        if (round.wrapUp()) onDone()
      }}
    />
  )
}

/** Helps who does nothing; moves on top of the foam when there is some. */
function Hint({round, copy}: Playing) {
  const sk = useSkin()
  const finished = useStore(round.store, state => state.finished)
  const boss = useStore(round.store, state => state.boss)
  const foam = useStore(round.store, state => state.foam)
  const idle = useStore(round.store, state => state.popped === 0)
  const unharmed = useStore(round.store, state => state.tapsLanded === 0)
  const needed = useStore(round.store, state => state.tapsNeeded)
  const dirty = useStore(round.store, state => !state.wiped && !state.touching)
  const stuck = useStuck(!finished && !boss && !foam && idle)
  const bossStuck = useStuck(!finished && boss && unharmed, needed)
  const foamStuck = useStuck(!finished && foam !== undefined && dirty, foam?.id)
  const hint = finished
    ? copy.doneLine
    : foamStuck
      ? copy.wipeStuckHint
      : bossStuck
        ? copy.bossStuckHint
        : stuck
          ? copy.stuckHint
          : ''
  return (
    <Box
      untouchable
      style={{
        position: 'absolute',
        top: 18,
        left: 18,
        maxWidth: 222,
        zIndex: foam ? 1 : undefined,
      }}
    >
      <Text
        style={{
          ...typeRamp.gameHint,
          color: sk(colors.muted),
          ...(foam && {textShadow: '0 0 4px #FFF0EF, 0 0 4px #FFF0EF'}),
        }}
      >
        {keepTail(hint)}
      </Text>
    </Box>
  )
}

function Bubbles({round, copy}: Playing) {
  const bubbles = useStore(round.store, state => state.bubbles)
  const winkingId = useStore(round.store, state => state.winkingId)
  const [press] = useState(() => round.press.bind(round))
  const [release] = useState(() => round.release.bind(round))
  return bubbles.map(bubble => (
    <BubbleView
      key={bubble.id}
      bubble={bubble}
      mat={round.material}
      winking={bubble.id === winkingId}
      label={copy.diruviLabel}
      onPressIn={press}
      onPressOut={release}
    />
  ))
}

function Swimmers({round}: {round: BubbleRound}) {
  const swimmers = useStore(round.store, state => state.swimmers)
  const [drop] = useState(() => round.dropSwimmer.bind(round))
  return swimmers.map(swimmer => <PufferSwim key={swimmer.id} swimmer={swimmer} onDone={drop} />)
}

function FoamOver({round, copy}: Playing) {
  const ink = useSkin()(colors.ink)
  const hantText = useHantText()
  const foam = useStore(round.store, state => state.foam)
  return (
    foam && (
      <FoamLayer
        key={foam.id}
        foam={foam}
        ink={ink}
        label={hantText(copy.wipeLabel)}
        onCue={(cue, buzz) => round.wipe(cue, buzz)}
        onTouch={down => round.touchFoam(down)}
        onGone={() => round.dropFoam()}
      />
    )
  )
}

function Notes({round}: {round: BubbleRound}) {
  const notes = useStore(round.store, state => state.notes)
  return notes.map(note => <FloatingNote key={note.id} note={note} />)
}

function CleanLine({round, copy}: Playing) {
  const ink = useSkin()(colors.ink)
  const on = useStore(round.store, state => state.cleanLine)
  return (
    on && (
      <Moving
        untouchable
        move={{
          opacity: round.cleanShown,
          scale: from([round.cleanShown], shown => 0.8 + 0.2 * shown!),
        }}
        style={{position: 'absolute', top: '42%', left: 18, right: 18}}
      >
        <Text style={{...typeRamp.gamePrompt, textAlign: 'center', color: ink}}>
          {copy.wipeCleanLine}
        </Text>
      </Moving>
    )
  )
}

function Banner({round}: {round: BubbleRound}) {
  const ink = useSkin()(colors.ink)
  const banner = useStore(round.store, state => state.banner)
  return (
    <Box untouchable style={{position: 'absolute', bottom: 20, left: 18, right: 18}}>
      <Text style={{...typeRamp.cardTitle, textAlign: 'center', color: ink}}>
        {keepTail(banner)}
      </Text>
    </Box>
  )
}
