import {useEffect, useState} from 'react'
import {Lake} from '../../activities/comfort/skip/Lake.tsx'
import {makeSkip} from '../../activities/comfort/skip/makeSkip.ts'
import {cameraOn, SKIP_LAYOUT} from '../../activities/comfort/skip/SkipEngine.ts'
import {SkipPops, SunkWord} from '../../activities/comfort/skip/SkipRemarks.tsx'
import {Stone} from '../../activities/comfort/skip/Stone.tsx'
import {Water} from '../../activities/comfort/skip/Water.tsx'
import {useFrames} from '../../platform/frames.ts'
import {Box} from '../../platform/views.tsx'

const [WIDTH, HEIGHT] = [376, 640]
const camera = cameraOn(WIDTH, HEIGHT)

/** One stone after the other skips as far as it can. */
export function StonesScene() {
  const [toy] = useState(() => {
    const toy = makeSkip(['Whatever.'])
    toy.engine.setSize(WIDTH, HEIGHT)
    return toy
  })
  useFrames(now => {
    const {engine} = toy
    if (engine.phase === 'done') engine.reset(['Whatever.'])
    if (engine.phase !== 'ready') return
    engine.down(WIDTH / 2, 500, now - 60)
    engine.up(WIDTH / 2, 320, now)
    toy.wake()
  })
  useEffect(() => () => toy.rest(), [toy])
  return (
    <Box style={{margin: 18, width: WIDTH, height: HEIGHT}}>
      <Lake camera={camera} height={HEIGHT} dock={HEIGHT * SKIP_LAYOUT.dock} />
      <Water toy={toy} />
      <SunkWord toy={toy} width={WIDTH} />
      <SkipPops toy={toy} sink="plonk" />
      <Stone toy={toy} />
    </Box>
  )
}
