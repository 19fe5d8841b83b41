import {memo} from 'react'
import {colors} from '../../theme/theme.ts'
import {Drawn} from './Drawn.tsx'
import {type DiruviInput, diruviLayers, nappingLayers} from './diruvi.ts'

/** The mascot's face. */
export const DiruviFace = memo((input: DiruviInput) => (
  <Drawn size={input.size} layers={diruviLayers(input)} />
))

type NappingInput = {size: number; fill?: string; ink?: string; cheek?: string}

/** The mascot asleep, for empty places. The "zz" above it sticks out of the box. */
export const NappingDiruvi = memo(
  ({size, fill = colors.white, ink = colors.ink, cheek = colors.pink}: NappingInput) => (
    <Drawn size={size} layers={nappingLayers(size, fill, ink, cheek)} />
  ),
)
