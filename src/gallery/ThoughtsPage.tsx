import {useState} from 'react'
import {makeCardMotion} from '../activities/throw/cardMotion.ts'
import {Paper} from '../activities/throw/Paper.tsx'
import {THOUGHTS} from '../activities/throw/thoughts.ts'
import {forLang} from '../copy/language.ts'
import {useLang} from '../copy/useCopy.ts'
import {Box, Scroll} from '../platform/views.tsx'

/** The size of a sheet on the smallest phones. */
const SIZE = {width: 247, height: 140}

/** Every thought on its sheet, and one of them in each step of being crumpled into a ball. */
export function ThoughtsPage() {
  const [motion] = useState(makeCardMotion)
  const thoughts = forLang(THOUGHTS, useLang())
  const cards = [1, 2, 3].map(crumpled => ({text: thoughts[0]!, crumpled}))
  return (
    <Scroll style={{height: '100%'}}>
      <Box style={{flexDirection: 'row', flexWrap: 'wrap', gap: 16, padding: 16}}>
        {[...cards, ...thoughts.map(text => ({text, crumpled: 0}))].map(({text, crumpled}) => (
          <Box key={`${crumpled} ${text}`} style={SIZE}>
            <Paper
              card={{thought: {text, own: false}, crumpled, turn: 0, flying: false}}
              written
              compact
              ball={72}
              motion={motion}
              size={SIZE}
            />
          </Box>
        ))}
      </Box>
    </Scroll>
  )
}
