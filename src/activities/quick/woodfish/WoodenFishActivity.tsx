/*
 * Runs one round of knocking on a wooden fish, either against a 45-second clock or without limit.
 * The counts, the line on show and the rising labels live in one round store, created when the
 * screen mounts; the parts below subscribe to the slices they need and talk to each other only
 * through it. A knock plays a sound, then changes the store, and its answer picks the haptic. The
 * round is over when `secondsLeft` reaches 0, whether by ticking or by `round.close()`, and the
 * status and footer both go by that.
 */
import {useEffect, useRef, useState} from 'react'
import {useStore} from 'zustand'
import {forLang} from '../../../copy/language.ts'
import {useCopy, useLang} from '../../../copy/useCopy.ts'
import type {Layout} from '../../../platform/layout.ts'
import {Box} from '../../../platform/views.tsx'
import {hapticImpact, hapticNotice} from '../../../services/haptics.ts'
import {recordSecret} from '../../../services/secrets.ts'
import {fireShot} from '../../../services/sfx.ts'
import {isUnlimitedPlay} from '../../../services/unlimitedPlay.ts'
import {useSfxPlayer} from '../../../services/useSfx.ts'
import {FitText} from '../../../text/FitText.tsx'
import {fitType, textWidth} from '../../../text/fit.ts'
import {keepTail} from '../../../text/glue.ts'
import {Text, useHantText} from '../../../text/Text.tsx'
import {ActivityShell} from '../../../ui/ActivityShell.tsx'
import {GameDoneButton} from '../../../ui/GameDoneButton.tsx'
import {GameStage} from '../../../ui/GameStage.tsx'
import {GameStats} from '../../../ui/GameStats.tsx'
import {gameKicker} from '../../../ui/gameKicker.ts'
import {InkFrame} from '../../../ui/InkFrame.tsx'
import {boySkin, toneOf, useSkin} from '../../../ui/skin.ts'
import {colors, typeRamp} from '../../../ui/theme.ts'
import {useStuck} from '../../../ui/useStuck.ts'
import type {ActivityProps} from '../../activityProps.ts'
import {Timers} from '../Timers.ts'
import {FishRig, RIG} from './FishRig.tsx'
import {FloatingLabel} from './FloatingLabel.tsx'
import {WOODFISH_COPY, type WoodfishCopy} from './woodfishCopy.ts'
import {createWoodfishRound, ROUND_SECONDS, type WoodfishRound} from './woodfishRound.ts'

type PartProps = {round: WoodfishRound; copy: WoodfishCopy}

/** Knock on the fish, and let go of a little more each time. */
export function WoodenFishActivity({activity, onDone, onExit}: ActivityProps) {
  const sk = useSkin()
  const lang = useLang()
  const copy = forLang(WOODFISH_COPY, lang)
  // Read once at mount, so that a change of the setting can't switch a running round between timed
  // and unlimited.
  const [unlimited] = useState(isUnlimitedPlay)
  // The initializer keeps one store for the life of the screen. It holds on to the copy of that
  // first render, while `MeritLine` looks up the store's line index in the current copy, so the
  // languages need equally long lists of lines.
  const [round] = useState(() => createWoodfishRound(copy))
  const part = {round, copy}
  useCountdown(round, unlimited)
  return (
    <ActivityShell
      activity={activity}
      kicker={gameKicker(lang, copy.kicker, unlimited ? 'unlimited' : ROUND_SECONDS)}
      onExit={onExit}
      stats={<Stats {...part} unlimited={unlimited} />}
      footer={<Footer {...part} unlimited={unlimited} onDone={onDone} />}
    >
      <GameStage sk={sk} color={activity.color} style={{padding: '12px 14px 10px'}}>
        <Status {...part} />
        <MeritLine {...part} />
        <FishArea {...part} />
      </GameStage>
    </ActivityShell>
  )
}

/**
 * Ticks once a second until the time is up. An unlimited round never starts the timer, so its
 * `secondsLeft` stays at 45 until it is closed.
 */
function useCountdown(round: WoodfishRound, unlimited: boolean) {
  // Selecting the boolean instead of the number keeps the effect's dependencies the same from tick
  // to tick; the interval is torn down only when the round ends.
  const over = useStore(round, state => state.secondsLeft === 0)
  useEffect(() => {
    if (unlimited || over) return
    const timers = new Timers()
    timers.every(1000, () => {
      round.tick()
      if (round.getState().secondsLeft === 0) hapticNotice('success')
    })
    // Runs when `over` flips as well as on unmount, so no tick follows the one that reached 0.
    return () => timers.stop()
  }, [round, unlimited, over])
}

function Stats({round, copy, unlimited}: PartProps & {unlimited: boolean}) {
  const sk = useSkin()
  const {shell} = useCopy()
  // Takes the whole state, since both the merit, which changes at each knock, and the seconds are
  // shown.
  const {merit, secondsLeft} = useStore(round)
  const time = unlimited
    ? {label: shell.unlimitedStat, value: '∞'}
    : {label: copy.timeLabel, value: `${secondsLeft}s`}
  return (
    <GameStats
      sk={sk}
      stats={[
        {label: copy.meritLabel, value: `+${merit}`},
        {...time, hot: true},
      ]}
    />
  )
}

function Status({round, copy}: PartProps) {
  const sk = useSkin()
  const over = useStore(round, state => state.secondsLeft === 0)
  const untouched = useStore(round, state => state.merit === 0)
  const gold = useStore(round, state => state.goldFound)
  // The hint is for someone who hasn't knocked yet: the first knock or the end of the round turns
  // the condition off.
  const stuck = useStuck(untouched && !over)
  let status = ''
  // The order matters: a round that found gold keeps saying so after it closes, and the hint comes
  // last.
  if (gold) status = copy.goldStatus
  else if (over) status = copy.closedStatus
  else if (stuck) status = copy.stuckHint
  return (
    <Box style={{height: typeRamp.gameHint.lineHeight}}>
      <FitText
        minScale={0.75}
        style={{...typeRamp.gameHint, color: sk(colors.muted), textAlign: 'center'}}
      >
        {status}
      </FitText>
    </Box>
  )
}

const LINE_TYPE = [
  {upTo: 40, fontSize: 16, lineHeight: 22},
  {upTo: 56, fontSize: 15, lineHeight: 21},
  {fontSize: 14, lineHeight: 20},
]

/**
 * Measured width above which a line gets a fixed frame. At 300, the frame is 0.62 * 300 + 32 = 218
 * wide: 186 for the text, a little more than half of it so that uneven halves fit, and 32 for the
 * padding on both sides.
 */
const LONGEST_LINE = 260

function MeritLine({round, copy}: PartProps) {
  const sk = useSkin()
  // `goldNow` holds for one knock only, so the golden line gives way to an ordinary one at the
  // next knock.
  const line = useStore(round, state =>
    state.goldNow ? keepTail(copy.goldLine) : copy.lines[state.line]!,
  )
  const type = {...fitType(line, LINE_TYPE), fontWeight: 700}
  // Must be measured with the very size and weight that are drawn, or the choice of frame width
  // would be off.
  const length = textWidth(line, type.fontSize, type.fontWeight)
  return (
    <Box style={{height: 68, alignItems: 'center', justifyContent: 'center'}}>
      <InkFrame
        kind="label"
        tone={toneOf(sk)}
        fill={sk(colors.white)}
        style={{
          maxWidth: '100%',
          // What needs two lines takes no more than the longer of them.
          width: length > LONGEST_LINE ? 0.62 * length + 32 : undefined,
          padding: '8px 16px',
          transform: 'rotate(-2deg)',
        }}
      >
        <Text
          style={{
            ...type,
            color: sk(colors.ink),
            textAlign: 'center',
            textWrap: 'balance',
          }}
        >
          {line}
        </Text>
      </InkFrame>
    </Box>
  )
}

function FishArea({round, copy}: PartProps) {
  const [area, setArea] = useState<Layout>()
  const hant = useHantText()
  // `goldFound` and not `goldNow`: the fish stays golden for the knocks that follow.
  const gold = useStore(round, state => state.goldFound)
  const knock = useKnock(round)
  // Undefined until the area has been measured; the rig is laid out but hidden till then, so it
  // never flashes at the wrong size. After that the tighter side decides: a rig of 300 by 300 in
  // an area of 300 by 240 would get min(0.88, 0.8) = 0.8.
  const scale = area && Math.min((0.88 * area.width) / RIG.width, area.height / RIG.height)
  return (
    <Box style={{flex: 1, alignItems: 'center', justifyContent: 'flex-end'}} onLayout={setArea}>
      <Box
        style={{
          ...RIG,
          flexShrink: 0,
          transform: `scale(${scale ?? 1})`,
          transformOrigin: 'bottom',
          visibility: scale ? 'visible' : 'hidden',
        }}
      >
        <FishRig
          gold={gold}
          label={hant((gold && copy.goldFishWord) || copy.fishWord)}
          onKnock={knock}
        />
      </Box>
      <Floats round={round} />
    </Box>
  )
}

/** Four players in turn, so that no knock cuts off the three before it. */
function useKnock(round: WoodfishRound) {
  // Written out one by one because hooks must run in the same number and order at each render.
  const players = [
    useSfxPlayer(WOODBLOCK),
    useSfxPlayer(WOODBLOCK),
    useSfxPlayer(WOODBLOCK),
    useSfxPlayer(WOODBLOCK),
  ]
  // A ref, since moving on to the next player needs no render.
  const next = useRef(0)
  return () => {
    // The sound goes first and doesn't wait for the store. The index then runs 0, 1, 2, 3 and back
    // to 0.
    fireShot(players[next.current]!)
    next.current = (next.current + 1) % players.length
    // True for at most one knock in a round, so the secret is recorded once per round at most.
    if (round.knock()) {
      recordSecret('goldFish')
      hapticNotice('success')
    } else hapticImpact('medium')
  }
}

const WOODBLOCK = 'assets/woodblock.wav'

function Floats({round}: {round: WoodfishRound}) {
  const floats = useStore(round, state => state.floats)
  // The round drops its oldest labels as new ones come, which shifts positions in the list. Keying
  // by id keeps each label with its own item.
  return floats.map(item => <FloatingLabel key={item.id} item={item} onEnd={round.dropFloat} />)
}

type FooterProps = PartProps & {unlimited: boolean; onDone: () => void}

function Footer({round, copy, unlimited, onDone}: FooterProps) {
  const sk = useSkin()
  const over = useStore(round, state => state.secondsLeft === 0)
  // The boy skin may have a closing label of its own; without one the common label is used.
  const done = (sk === boySkin && copy.footerDoneBoy) || copy.footerDone
  // In a timed round a press leaves at once, even with time left. In an unlimited one the first
  // press closes the round, which turns `over` true and changes the label, and the second leaves.
  const press = () => {
    if (!unlimited || over) return onDone()
    hapticNotice('success')
    round.close()
  }
  return (
    <GameDoneButton
      sk={sk}
      finished={over}
      label={over ? done : copy.footerEarly}
      onPress={press}
    />
  )
}
