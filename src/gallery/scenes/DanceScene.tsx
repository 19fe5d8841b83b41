/*
 * Opens and starts a dance round as soon as its stage is mounted, and closes it on unmount. The
 * round is made once, with as many beats as there are words.
 */
import {useLayoutEffect, useState} from 'react'
import {DanceRound} from '../../activities/comfort/dance/DanceRound.ts'
import {DanceStage} from '../../activities/comfort/dance/DanceStage.tsx'
import {getDanceCopy} from '../../activities/comfort/dance/danceCopy.ts'
import {Box} from '../../platform/views.tsx'
import {setSoundEnabled} from '../../services/audioSession.ts'

/** A dance of half a minute, with the sound off. */
export function DanceScene() {
  const words = getDanceCopy('en').danceBeats
  const [round] = useState(() => {
    // Turned off before the round exists, and not turned on again here.
    setSoundEnabled(false)
    return new DanceRound('en', words.length)
  })
  useLayoutEffect(() => {
    const close = round.open()
    round.start()
    return close
  }, [round])
  return (
    <Box style={{height: 680, padding: 18}}>
      <DanceStage round={round} words={words} />
    </Box>
  )
}
