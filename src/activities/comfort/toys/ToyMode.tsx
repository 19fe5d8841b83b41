import {type ReactNode, useState} from 'react'
import {colors, type ThemeColor} from '../../../theme/theme.ts'
import {GameStage} from '../../../ui/GameStage.tsx'
import {ComfortShell} from '../ComfortShell.tsx'
import type {ComfortModeId} from '../comfortCopy.ts'
import type {ComfortModeProps} from '../comfortModes.ts'

export type StageSize = {width: number; height: number}

type ToyModeProps = ComfortModeProps & {
  mode: ComfortModeId
  color: ThemeColor
  /** On the button that ends it. */
  done: string
  children: (stage: StageSize) => ReactNode
}

/** A comfort that is played, once its stage has a size. */
export function ToyMode({color, children, ...shell}: ToyModeProps) {
  const [stage, setStage] = useState<StageSize>()
  return (
    <ComfortShell {...shell} toy>
      <GameStage
        color={colors[color]}
        lineOnTop
        needs={320}
        onLayout={({width, height}) => setStage({width, height})}
      >
        {stage && children(stage)}
      </GameStage>
    </ComfortShell>
  )
}
