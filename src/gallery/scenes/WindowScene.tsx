import {useState} from 'react'
import {Val} from '../../platform/values.ts'
import {Box} from '../../platform/views.tsx'
import {TrainWindow} from '../../window/TrainWindow.tsx'

/** The window of the moving train. Nobody touches it. */
export function WindowScene() {
  const [zoom] = useState(() => new Val(0))
  return (
    <Box style={{margin: 40}}>
      <TrainWindow scale={1} zoom={zoom} fullLabel="" exitLabel="" curtainLabel="" />
    </Box>
  )
}
