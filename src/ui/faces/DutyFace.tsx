import {memo} from 'react'
import {Drawn} from './Drawn.tsx'
import {type DutyInput, dutyLayers} from './duty.ts'

/** An officer's face, with all that belongs to it. */
export const DutyFace = memo((input: DutyInput) => (
  <Drawn size={input.size} layers={dutyLayers(input)} />
))
