import {useState} from 'react'
import {feelBubble} from '../activities/bubbles/useBubbleFeel.ts'
import {useBubbleSounds} from '../activities/bubbles/useBubbleSounds.ts'
import {Foam} from '../activities/foam/Foam.ts'
import {FoamLayer} from '../activities/foam/FoamLayer.tsx'
import {time} from '../platform/time.ts'
import {useLater} from '../platform/useLater.ts'
import {useSkin} from '../theme/skin.ts'
import {colors} from '../theme/theme.ts'
import {GameStage} from '../ui/GameStage.tsx'
import {useChoice} from './choice.ts'

const HEIGHT = 480

/** A play area that is splashed with foam again as soon as it is clean. */
export function FoamPage() {
  const {width} = useChoice()
  const [foam, setFoam] = useState(() => splash(0, width))
  const play = useBubbleSounds()
  const later = useLater()
  return (
    <div style={{display: 'flex', width, height: HEIGHT}}>
      <GameStage color={colors.pink}>
        <FoamLayer
          key={foam.id}
          foam={foam}
          ink={useSkin()(colors.ink)}
          label="foam"
          onCue={(cue, buzz) => feelBubble({kind: 'wipe', ...cue, buzz}, 'candy', play, later)}
          onTouch={() => {}}
          onGone={() => setFoam(splash(foam.id + 1, width))}
        />
      </GameStage>
    </div>
  )
}

const splash = (id: number, width: number) =>
  new Foam(id, width, HEIGHT, width / 2, HEIGHT * 0.3 + 78, time.now())
