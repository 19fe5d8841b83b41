import {useEffect, useState} from 'react'
import {useWait} from '../platform/useWait.ts'
import {go, timing, Val} from '../platform/values.ts'
import {Box, Moving, Touchable} from '../platform/views.tsx'
import {disc} from '../ui/styles.ts'
import {EXIT} from './glass.ts'

const FADE_MS = 500
const SHOWN_MS = 2500

/** Makes the button stand out against a white cloud. */
const EDGE = 'rgba(33,24,15,0.5)'

type ExitButtonProps = {
  place: {left: number; top: number}
  full: boolean
  /** In full screen, every new number shows the button for a moment. */
  wanted: number
  onPress: () => void
}

/** Leaves full screen, for fingers. It appears at each touch and fades by itself, so as not to hide the land. */
export function ExitButton({place, full, wanted, onPress}: ExitButtonProps) {
  const [move] = useState(() => ({fade: new Val(0)}))
  const [hiddenFor, setHiddenFor] = useState(0)
  const shown = full && wanted !== hiddenFor
  useEffect(() => {
    go(timing(move.fade, Number(shown), FADE_MS))
  }, [move, shown])
  useWait(SHOWN_MS, () => setHiddenFor(wanted), wanted)
  return (
    <Moving move={move} untouchable={!shown} style={{position: 'absolute', ...place}}>
      <Touchable
        hidden
        reach={8}
        disabled={!full}
        onPress={onPress}
        style={{
          ...disc(EXIT),
          backgroundColor: 'rgba(255,255,255,0.3)',
          boxShadow: `0 0 0 1.5px ${EDGE}`,
        }}
      >
        <Cross color={EDGE} edge={1.5} />
        <Cross color="#FFF" />
      </Touchable>
    </Moving>
  )
}

const Cross = ({color, edge = 0}: {color: string; edge?: number}) =>
  [45, -45].map(turn => (
    <Box
      key={turn}
      style={{
        position: 'absolute',
        left: 11 - edge,
        top: 18.6 - edge,
        width: 18 + 2 * edge,
        height: 2.8 + 2 * edge,
        borderRadius: 1.4 + edge,
        backgroundColor: color,
        transform: `rotate(${turn}deg)`,
      }}
    />
  ))
