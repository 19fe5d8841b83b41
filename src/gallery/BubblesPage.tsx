import {useState} from 'react'
import {BubbleView} from '../activities/bubbles/BubbleView.tsx'
import {getBubbleCopy} from '../activities/bubbles/bubbleCopy.ts'
import {type Bubble, type BubbleMat, makeBubble} from '../activities/bubbles/makeBubble.ts'
import {useLang} from '../copy/useCopy.ts'
import {Box, Scroll} from '../platform/views.tsx'
import {toneOf, useSkin} from '../theme/skin.ts'
import {CANDY} from '../ui/styles.ts'
import {useChoice} from './choice.ts'

const MATERIALS: BubbleMat[] = ['candy', 'soap', 'puffer']

/** Bubbles of every kind, with every word and with the mascot. */
export function BubblesPage() {
  const {skin, lang} = useChoice()
  return (
    <Scroll style={{height: '100%'}}>
      {MATERIALS.map(material => (
        <Row key={`${material} ${skin} ${lang}`} material={material} />
      ))}
    </Scroll>
  )
}

function Row({material}: {material: BubbleMat}) {
  const lang = useLang()
  const fills = CANDY[toneOf(useSkin())]
  const [bubbles] = useState(() => {
    const {bubbleWords} = getBubbleCopy(lang)
    return [...bubbleWords, ''].map((_, i): Bubble => {
      const diruvi = i === bubbleWords.length
      return makeBubble(i, fills, bubbleWords, [], diruvi, material)
    })
  })
  return (
    <Box style={{flexDirection: 'row', flexWrap: 'wrap', padding: 6}}>
      {bubbles.map(bubble => (
        <Box key={bubble.id} style={{width: 124, height: 126}}>
          <BubbleView
            bubble={{...bubble, left: 10, top: 14}}
            mat={material}
            winking={false}
            label="Diruvi"
            onPressIn={() => {}}
            onPressOut={() => {}}
          />
        </Box>
      ))}
    </Box>
  )
}
