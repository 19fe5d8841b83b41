import {useState} from 'react'
import {useFrames} from '../platform/frames.ts'
import {Box, Scroll} from '../platform/views.tsx'
import {useSkin} from '../theme/skin.ts'
import {colors} from '../theme/theme.ts'
import {DiruviFace, NappingDiruvi} from '../ui/faces/DiruviFace.tsx'
import {DutyFace} from '../ui/faces/DutyFace.tsx'
import type {DiruviExpression} from '../ui/faces/diruvi.ts'
import {OfficerFace} from '../ui/faces/OfficerFace.tsx'
import {getOfficer, rosterKeys} from '../ui/faces/roster.ts'

const SIZES = [24, 44, 96, 200]

const EXPRESSIONS: [DiruviExpression, string][] = [
  ['boom', colors.red],
  ['mad', colors.orange],
  ['flat', colors.yellow],
  ['fret', colors.white],
  ['smile', colors.white],
  ['sunny', colors.yellow],
  ['wink', colors.white],
  ['wince', colors.white],
  ['dizzy', colors.white],
  ['sleep', colors.white],
]

/** All faces, in several sizes. */
export function FacesPage() {
  const ink = useSkin()(colors.ink)
  return (
    <Scroll style={{height: '100%'}}>
      <Dizzy />
      {SIZES.map(size => (
        <Wall key={size} size={size} ink={ink} />
      ))}
    </Scroll>
  )
}

function Dizzy() {
  const [spin, setSpin] = useState(0)
  useFrames(now => setSpin(now / 160))
  return (
    <Box style={{alignItems: 'center', paddingTop: 20}}>
      <DiruviFace expression="dizzy" size={120} spin={spin} fill="transparent" />
    </Box>
  )
}

function Wall({size, ink}: {size: number; ink: string}) {
  return (
    <Box style={{flexDirection: 'row', flexWrap: 'wrap', gap: size * 0.62, padding: size * 0.5}}>
      {EXPRESSIONS.map(([expression, fill]) => (
        <DiruviFace
          key={expression}
          expression={expression}
          size={size}
          fill={fill}
          ink={ink}
          outline={size / 16}
        />
      ))}
      <NappingDiruvi size={size} ink={ink} />
      {rosterKeys().map(key => (
        <OfficerFace key={key} officer={getOfficer(key)} size={size} ink={ink} full={size > 100} />
      ))}
      <DutyFace expression="duty" marks={['halo']} size={size} ink={ink} />
    </Box>
  )
}
