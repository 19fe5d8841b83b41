import {useState} from 'react'
import type {Move} from '../../../platform/flights.ts'
import {Playing} from '../../../platform/Playing.tsx'
import {from, keyed, type Val} from '../../../platform/values.ts'
import {Moving} from '../../../platform/views.tsx'
import {FitText} from '../../../text/FitText.tsx'
import {FILL} from '../../../ui/styles.ts'
import {PullCue} from '../../toy/PullCue.tsx'
import {pullHint} from './geometry.ts'

const fadesWithPull = keyed([0, 0.45], [1, 0], true)
const APPEARS: Move[] = [{frames: {opacity: [0, 1]}, delay: 420, duration: 260}]

type PullHintProps = {pull: Val; width: number; height: number; label: string}

/** A finger shows how to pull the view down. */
export function PullHint({pull, width, height, label}: PullHintProps) {
  const [fade] = useState(() => ({opacity: from([pull], fadesWithPull)}))
  return (
    <Moving move={fade} hidden untouchable style={FILL}>
      <Playing moves={APPEARS} style={FILL}>
        <PullCue at={pullHint(width, height)} />
        <FitText
          type="chip"
          weight={700}
          color="muted"
          minScale={0.8}
          style={{
            position: 'absolute',
            left: 16,
            right: 16,
            top: height - 36,
            textAlign: 'center',
          }}
        >
          {label}
        </FitText>
      </Playing>
    </Moving>
  )
}
