import {useState} from 'react'
import type {Layout} from '../../platform/layout.ts'
import {Box} from '../../platform/views.tsx'
import {useIsSplit} from '../../ui/useIsCompact.ts'
import {useCues} from '../toy/Cues.ts'
import {useFleeting} from '../toy/useFleeting.ts'
import {FishRig, RIG} from './FishRig.tsx'
import {FloatingLabel} from './FloatingLabel.tsx'
import {type FloatingText, makeFloatingText} from './floatingText.ts'
import type {WoodfishPart} from './woodfishPart.ts'

const MOST_FLOATS = 10
/** A word that hasn't risen this far, in px, makes way for the next one, which would be printed over it. */
const HIGH = 16

/** The fish, as large as there is room for, and the words that rise from it. */
export function FishArea(part: WoodfishPart) {
  const [area, setArea] = useState<Layout>()
  const scale = area && Math.min((0.88 * area.width) / RIG.width, area.height / RIG.height)
  return (
    <Box style={{flex: 1, alignItems: 'center', justifyContent: 'flex-end'}} onLayout={setArea}>
      <Box
        style={{
          ...RIG,
          flexShrink: 0,
          transform: `scale(${scale ?? 1})`,
          transformOrigin: 'bottom',
          visibility: scale ? 'visible' : 'hidden',
        }}
      >
        <FishRig {...part} />
      </Box>
      <Floats {...part} />
    </Box>
  )
}

function Floats({round, copy}: WoodfishPart) {
  const [floats, add, drop] = useFleeting<FloatingText>(MOST_FLOATS)
  const narrow = useIsSplit()
  useCues(round.cues, cue => {
    if (cue.kind !== 'knock') return
    const text = makeFloatingText(cue.id, copy, cue.gold, narrow)
    const isUnder = ({gold, way, translateY}: FloatingText) =>
      !gold && way === text.way && translateY.get() > -HIGH
    add(text, isUnder)
  })
  return floats.map(item => <FloatingLabel key={item.id} item={item} onEnd={drop} />)
}
