import {type ReactNode, useState} from 'react'
import type {Size} from '../../../services/points.ts'
import {colors, type ThemeColor} from '../../../theme/theme.ts'
import {GameStage} from '../../../ui/GameStage.tsx'
import {ComfortShell} from '../ComfortShell.tsx'
import type {ComfortModeId} from '../comfortCopy.ts'
import type {ComfortModeProps} from '../comfortModes.ts'

type ToyModeProps = ComfortModeProps & {
  mode: ComfortModeId
  color: ThemeColor
  /** The label of the button that ends the mode. */
  done: string
  children: (stage: Size) => ReactNode
}

/** A mode that is played. `children` come once the size of their stage is known. */
export function ToyMode({color, children, ...shell}: ToyModeProps) {
  const [stage, setStage] = useState<Size>()
  return (
    <ComfortShell {...shell} toy>
      <GameStage color={colors[color]} lineOnTop needs={320} onLayout={setStage}>
        {stage && children(stage)}
      </GameStage>
    </ComfortShell>
  )
}
