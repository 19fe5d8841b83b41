import {useEffect, useState} from 'react'
import {LABEL_WORDS} from '../../activities/tear/labelWords.ts'
import {type TearRound, topRing} from '../../activities/tear/round.ts'
import {TearEngine} from '../../activities/tear/TearEngine.ts'
import {TearView} from '../../activities/tear/TearView.tsx'
import {runFrames} from '../../platform/frames.ts'
import {Box} from '../../platform/views.tsx'
import type {Point} from '../../services/points.ts'

const SIZE = {width: 376, height: 560}

export type Play = (toy: TearEngine, G: TearRound, now: number) => void

/** A toy that is never left alone. */
export function BusyToy({play}: {play: Play}) {
  const [toy] = useState(() => {
    const toy = new TearEngine(LABEL_WORDS.en!)
    toy.setStage(SIZE.width, SIZE.height)
    while (!topRing(toy.G!)) toy.newRound()
    return toy
  })
  useEffect(
    () =>
      runFrames(now => {
        play(toy, toy.G!, now)
        toy.frame(now)
      }),
    [toy, play],
  )
  return (
    <Box style={{margin: 18, ...SIZE}}>
      <TearView toy={toy} scale={toy.S} />
    </Box>
  )
}

/** As a finger that never leaves the stage. */
export const touch = (toy: TearEngine, id: number, {x, y}: Point, time: number) =>
  toy.ptrs.has(id) ? toy.move({id, x, y, time}) : toy.down({id, x, y, time})
