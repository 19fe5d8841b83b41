import {type ReactNode, useState} from 'react'
import {useLang} from '../../../copy/useCopy.ts'
import {ActivityShell} from '../../../ui/ActivityShell.tsx'
import {GameStage} from '../../../ui/GameStage.tsx'
import {InkPrimaryButton} from '../../../ui/InkPrimaryButton.tsx'
import {colors, type ThemeColor} from '../../../ui/theme.ts'
import {type ComfortModeId, getComfortCopy} from '../comfortCopy.ts'
import type {ComfortModeProps} from '../comfortModes.ts'

export type StageSize = {width: number; height: number}

type ToyModeProps = ComfortModeProps & {
  mode: ComfortModeId
  color: ThemeColor
  /** On the button that ends it. */
  done: string
  children: (stage: StageSize) => ReactNode
}

/** The frame of a comfort that is played. */
export function ToyMode({activity, mode, color, done, onBack, onDone, children}: ToyModeProps) {
  const {title} = getComfortCopy(useLang()).modes[mode]
  const [stage, setStage] = useState<StageSize>()
  return (
    <ActivityShell
      round
      activity={{...activity, title, duration: '60s'}}
      onExit={onBack}
      footer={<InkPrimaryButton label={done} onPress={onDone} />}
    >
      <GameStage
        color={colors[color]}
        lineOnTop
        onLayout={({width, height}) => setStage({width, height})}
      >
        {stage && children(stage)}
      </GameStage>
    </ActivityShell>
  )
}
