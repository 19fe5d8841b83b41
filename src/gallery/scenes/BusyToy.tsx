/*
 * Runs the tear toy with a script in place of real fingers. In each frame `play` sees the current
 * round and says where its fingers are; these become events of the engine, which then advances to
 * the same time.
 */
import {useEffect, useState} from 'react'
import {LABEL_WORDS} from '../../activities/tear/labels/labelWords.ts'
import {TearEngine} from '../../activities/tear/TearEngine.ts'
import type {TearRound} from '../../activities/tear/TearRound.ts'
import {TearView} from '../../activities/tear/view/TearView.tsx'
import {runFrames} from '../../platform/frames.ts'
import {Box} from '../../platform/views.tsx'
import type {Point} from '../../services/points.ts'

const SIZE = {width: 376, height: 560}

/** Called in every frame. `touch` moves a finger, which never lifts. */
export type Play = (round: TearRound, now: number, touch: (id: number, at: Point) => void) => void

/** The tear toy, which `play` keeps busy. */
export function BusyToy({play}: {play: Play}) {
  const [toy] = useState(() => {
    const toy = new TearEngine(LABEL_WORDS.en!)
    toy.setStage(SIZE.width, SIZE.height)
    // Draws new rounds until one has a topRing, so the scenes can count on it.
    while (!toy.round!.topRing) toy.newRound()
    return toy
  })
  useEffect(() => {
    const fingers = new Set<number>()
    return runFrames(now => {
      play(toy.round!, now, (id, at) => {
        const finger = {id, ...at, time: now}
        // An id's first touch puts the finger down; later ones with that id only move it.
        if (fingers.has(id)) toy.move(finger)
        else toy.down(finger)
        fingers.add(id)
      })
      toy.frame(now)
    })
  }, [toy, play])
  return (
    <Box style={{margin: 18, ...SIZE}}>
      <TearView toy={toy} scale={toy.scale} />
    </Box>
  )
}
