import {getComfortCopy} from '../activities/comfort/comfortCopy.ts'
import {NoticeCard, WhateverCard} from '../activities/comfort/toys/EndCard.tsx'
import {getComfortToyCopy} from '../activities/comfort/toys/toyCopy.ts'
import {comfortPool} from '../activities/packs/packs.ts'
import {useLang} from '../copy/useCopy.ts'
import {Box, Scroll} from '../platform/views.tsx'
import {useChoice} from './choice.ts'

/** The last cards of the comfort toys with all their lines, on a stage of the chosen width. */
export function EndCardsPage() {
  const lang = useLang()
  const {width} = useChoice()
  const {notWorthKicker, notWorthLines, whateverLines} = getComfortCopy(lang)
  const {flick, skip} = getComfortToyCopy(lang)
  const cards = [
    ...comfortPool('notWorth', lang, notWorthLines).map(line => (
      <NoticeCard
        key={line}
        kicker={`${notWorthKicker} · ${flick.cleared}`}
        line={line}
        stage={width}
      />
    )),
    ...comfortPool('whatever', lang, whateverLines).map(line => (
      <WhateverCard key={line} kicker={skip.sunk} line={line} stage={width} />
    )),
  ]
  return (
    <Scroll key={lang} style={{height: '100%'}} inner={{flexDirection: 'row', flexWrap: 'wrap'}}>
      {cards.map(card => (
        <Box key={card.key} style={{width, padding: '16px 24px'}}>
          {card}
        </Box>
      ))}
    </Scroll>
  )
}
