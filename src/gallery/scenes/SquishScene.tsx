import {useEffect, useRef, useState} from 'react'
import {type BlobHandle, BlobView} from '../../activities/squish/BlobView.tsx'
import {SquishEngine} from '../../activities/squish/SquishEngine.ts'
import {runFrames} from '../../platform/frames.ts'
import {Box} from '../../platform/views.tsx'
import {colors} from '../../theme/theme.ts'

const SIZE = {width: 376, height: 560}

/** The squish toy, which `play` keeps busy. It is called in every frame. */
export function BusyBlob({play}: {play: (blob: SquishEngine, now: number) => void}) {
  const view = useRef<BlobHandle>(null)
  const [blob] = useState(() => {
    const blob = new SquishEngine()
    blob.setStage(SIZE.width, SIZE.height)
    return blob
  })
  useEffect(
    () =>
      runFrames(now => {
        play(blob, now)
        if (blob.frame(now)) view.current?.paint()
      }),
    [blob, play],
  )
  return (
    <Box style={{margin: 18, ...SIZE}}>
      <BlobView blob={blob} ink={colors.ink} ref={view} />
    </Box>
  )
}

/** Two fingers knead a water balloon, which has the most layers. */
function knead(blob: SquishEngine, now: number) {
  if (blob.material.mat !== 'water') blob.selectMat('water')
  for (const id of [1, 2]) {
    const angle = now / 400 + id * Math.PI
    const far = blob.body.radius * (0.7 + 0.3 * Math.sin(now / 300 + id))
    const finger = {
      id,
      x: blob.body.middle.x + far * Math.cos(angle),
      y: blob.body.middle.y + far * Math.sin(angle),
      time: now,
    }
    if (blob.fingers.has(id)) blob.move(finger)
    else blob.down(finger)
  }
}

export const SquishScene = () => <BusyBlob play={knead} />
