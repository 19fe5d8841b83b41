/*
 * Plays the question part of the activity by clicking its first button ten times a second. The
 * round is built once from a long list, so the clicks alone drive it on.
 */
import {useEffect, useRef, useState} from 'react'
import {ChannelRound} from '../../activities/channel/ChannelRound.ts'
import {Question} from '../../activities/channel/ChannelSwitchActivity.tsx'
import {CHANNEL_COPY} from '../../activities/channel/channelCopy.ts'
import {getRandomChannelSwitchQuestions} from '../../activities/channel/channelQuestions.ts'
import {Box} from '../../platform/views.tsx'
import {colors} from '../../theme/theme.ts'
import {GameStage} from '../../ui/GameStage.tsx'

const copy = CHANNEL_COPY.en

/** Somebody answers without reading, and there is always another question. */
export function ChannelScene() {
  const stage = useRef<HTMLDivElement>(null)
  const [round] = useState(() => {
    const questions = getRandomChannelSwitchQuestions('en')
    // Ten questions repeat to fill 1000 places: place 10 holds questions[0] again. Even if every
    // press used one up, they would last 100 seconds.
    return new ChannelRound(
      Array.from({length: 1000}, (_, i) => questions[i % 10]!),
      0,
    )
  })
  useEffect(() => {
    // Searched anew for each press, because the buttons may have been replaced; with none there,
    // the press does nothing.
    const press = () => stage.current?.querySelector<HTMLElement>('[role=button]')?.click()
    const presses = setInterval(press, 100)
    return () => clearInterval(presses)
  }, [])
  return (
    <Box ref={stage} style={{position: 'absolute', top: 130, left: 18, width: 376, height: 640}}>
      <GameStage color={colors.teal} style={{padding: 18}}>
        <Question round={round} copy={copy} />
      </GameStage>
    </Box>
  )
}
