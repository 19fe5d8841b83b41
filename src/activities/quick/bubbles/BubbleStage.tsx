/*
 * Draws a round as a stack of layers and passes fingers, the size of the area and the foam's cues
 * back to it. Each layer picks its own part of the round's store, so the stage itself does not
 * subscribe to it. Views that end by themselves, such as swimmers and foam, report back, and the
 * round then drops them from its state. Large parts are rendered from deferred values, while small
 * texts follow the store directly.
 */
import {useDeferredValue, useState} from 'react'
import {useStore} from 'zustand'
import {from} from '../../../platform/values.ts'
import {Box, Moving} from '../../../platform/views.tsx'
import {keepTail} from '../../../text/glue.ts'
import {Text, useHantText} from '../../../text/Text.tsx'
import {GameStage} from '../../../ui/GameStage.tsx'
import {useSkin} from '../../../ui/skin.ts'
import {FILL} from '../../../ui/styles.ts'
import {colors, typeRamp} from '../../../ui/theme.ts'
import {useStuck} from '../../../ui/useStuck.ts'
import {FoamLayer} from '../foam/FoamLayer.tsx'
import {Boss} from './Boss.tsx'
import type {BubbleRound} from './BubbleRound.ts'
import {BubbleView} from './BubbleView.tsx'
import {Bursts} from './Bursts.tsx'
import type {BubbleCopy} from './bubbleCopy.ts'
import {FloatingNote} from './FloatingNote.tsx'
import {halo} from './halo.ts'
import {PufferSwim} from './PufferSwim.tsx'

export type RoundProps = {round: BubbleRound; copy: BubbleCopy}

/** Where a round is played. Its layers draw by themselves: what changes in one leaves the others alone. */
export function BubbleStage({round, copy, color}: RoundProps & {color: string}) {
  // Among the layers without a zIndex, later ones lie over earlier ones: bursts and notes show
  // above the foam, and the yellow flash comes last. What only shows something is untouchable, so
  // fingers reach the bubbles, the boss or the foam beneath.
  const sk = useSkin()
  return (
    <GameStage
      sk={sk}
      color={color}
      // Or a finger that nobody holds, as after the last jab, would be taken for a scroll.
      style={{touchAction: 'none'}}
      onLayout={({width, height}) => round.resize(width, height)}
    >
      <Hint round={round} copy={copy} />
      <Bubbles round={round} copy={copy} />
      <Swimmers round={round} />
      <Boss round={round} copy={copy} />
      <FoamOver round={round} copy={copy} />
      <Box style={FILL} untouchable hidden>
        <Bursts store={round.store} />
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
  )
}

/** Helps who does nothing; moves on top of the foam when there is some. */
function Hint({round, copy}: RoundProps) {
  const sk = useSkin()
  // Each value is picked by itself and compared by itself, so a change elsewhere in the state,
  // such as a new burst, does not render the hint again.
  const finished = useStore(round.store, state => state.finished)
  const boss = useStore(round.store, state => state.boss)
  const foam = useStore(round.store, state => state.foam)
  const idle = useStore(round.store, state => state.popped === 0)
  const unharmed = useStore(round.store, state => state.tapsLanded === 0)
  const needed = useStore(round.store, state => state.tapsNeeded)
  // A finger on the foam or a finished wipe makes this false, so the hint for wiping is not asked
  // for then.
  const dirty = useStore(round.store, state => !state.wiped && !state.touching)
  // Only until the first pop of the round; after that this hint does not come back.
  const stuck = useStuck(!finished && !boss && !foam && idle)
  const bossStuck = useStuck(!finished && boss && unharmed, needed)
  const foamStuck = useStuck(!finished && foam !== undefined && dirty, foam?.id)
  // The end of the round wins over all hints. The three others can't hold together, since each
  // needs its own mix of boss and foam.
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
          ...(foam && halo('#FFF0EF')),
        }}
      >
        {keepTail(hint)}
      </Text>
    </Box>
  )
}

/** Popped ones go at once; new ones are made when there is time, and no frame waits for them. */
function Bubbles({round, copy}: RoundProps) {
  const bubbles = useStore(round.store, state => state.bubbles)
  // The deferred list may lag behind, so it is cut down to what is still there. With a, b, c shown
  // and b, c, d in the store, b and c are drawn first, and d joins in the later render.
  const made = useDeferredValue(bubbles).filter(bubble => bubbles.includes(bubble))
  const winkingId = useStore(round.store, state => state.winkingId)
  // Bound once and kept in state, so the bubbles get the same functions on each render. They stay
  // tied to the first `round`, so another round needs a fresh mount.
  const [press] = useState(() => round.press.bind(round))
  const [release] = useState(() => round.release.bind(round))
  return made.map(bubble => (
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
  // A swimmer stays in the list until its view calls `onDone`, or until newer ones push it out.
  const swimmers = useStore(round.store, state => state.swimmers)
  const [drop] = useState(() => round.dropSwimmer.bind(round))
  return swimmers.map(swimmer => <PufferSwim key={swimmer.id} swimmer={swimmer} onDone={drop} />)
}

function FoamOver({round, copy}: RoundProps) {
  const ink = useSkin()(colors.ink)
  const hantText = useHantText()
  // Deferred, so that building the layer does not hold up the frame in which the boss bursts. The
  // key gives each foam a layer of its own, with nothing left over from the one before.
  const foam = useDeferredValue(useStore(round.store, state => state.foam))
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
  // No call back is needed here: the round takes each note away by its own timer.
  const notes = useStore(round.store, state => state.notes)
  return notes.map(note => <FloatingNote key={note.id} note={note} />)
}

function CleanLine({round, copy}: RoundProps) {
  const ink = useSkin()(colors.ink)
  // Mounted just while the line moves; the round sets this back when the fade has ended.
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

/**
 * The box stays mounted with an empty text between lines. The round decides when a line ends, so
 * nothing is timed here.
 */
function Banner({round}: {round: BubbleRound}) {
  const sk = useSkin()
  const banner = useStore(round.store, state => state.banner)
  return (
    <Box untouchable style={{position: 'absolute', bottom: 20, left: 18, right: 18}}>
      <Text
        style={{
          ...typeRamp.cardTitle,
          textAlign: 'center',
          color: sk(colors.ink),
          ...halo(sk(colors.white)),
        }}
      >
        {keepTail(banner)}
      </Text>
    </Box>
  )
}
