/*
 * Shows the tip jar card against a shop that runs on timers, with chips to choose how a purchase
 * ends. Choosing another outcome builds a new shop and hands it to the card. The row below shows
 * the characters in their variants, whatever the chosen skin.
 */
import {useMemo, useState} from 'react'
import {BOY_CHARACTER, ComfortCharacter} from '../activities/comfort/ComfortCharacter.tsx'
import {TipJarCard} from '../app/mine/TipJar.tsx'
import {Box, Scroll} from '../platform/views.tsx'
import type {Purchase, TipShop} from '../services/tipShop.ts'
import {Chip} from '../ui/Chip.tsx'
import {useChoice} from './choice.ts'

const OUTCOMES = ['done', 'pending', 'failed'] as const

/** A mock shop that takes a moment to answer. A pending purchase goes through three seconds later. */
function makeShop(outcome: Purchase['outcome']): TipShop {
  // Does nothing until a listener is set, so a late tip without one is simply lost.
  let late: Parameters<TipShop['onLateTip']>[0] = () => {}
  return {
    tipJarDevPreview: () => true,
    loadTipPrices: async () => ({small: '$0.99', medium: '$2.99', large: '$5.99'}),
    buyTip: tier =>
      new Promise(resolve => {
        // The answer and the late tip carry the same id, so both can be matched to one purchase. A
        // failed purchase also resolves, with an id, and does not reject.
        const transactionId = crypto.randomUUID()
        setTimeout(() => resolve({outcome, transactionId}), 900)
        // Counted from the press: 900 ms until the answer, plus 3000.
        if (outcome === 'pending') setTimeout(() => late(tier, transactionId), 3900)
      }),
    onLateTip(listener) {
      // Holds one listener: a new one replaces the last, and the returned function removes
      // nothing.
      late = listener
      return () => {}
    },
  }
}

/** The tip jar, which no build shows yet, and everyone who may get the drinks. */
export function TipJarPage() {
  const {skin} = useChoice()
  const [outcome, setOutcome] = useState<Purchase['outcome']>('done')
  // Kept between renders, as a new shop would lose the listener that the card has set.
  const shop = useMemo(() => makeShop(outcome), [outcome])
  const palette = skin === 'girl' ? undefined : BOY_CHARACTER
  return (
    <Scroll style={{height: '100%'}} inner={{gap: 24, padding: 20}}>
      <Box style={{flexDirection: 'row', gap: 8}}>
        {OUTCOMES.map(each => (
          <Chip key={each} selected={each === outcome} onPress={() => setOutcome(each)}>
            {each}
          </Chip>
        ))}
      </Box>
      <TipJarCard shop={shop} palette={palette} />
      <Box style={{flexDirection: 'row', gap: 24}}>
        <ComfortCharacter label="On duty" />
        <ComfortCharacter elder label="On duty" />
        <ComfortCharacter headdress label="On duty" />
        <ComfortCharacter label="哄哄专员" palette={BOY_CHARACTER} />
      </Box>
    </Scroll>
  )
}
