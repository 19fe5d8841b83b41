/*
 * Loads the page with many framed cards and scrolls it from the frame loop, without React
 * rendering again.
 */
import {useRef} from 'react'
import {useFrames} from '../../platform/frames.ts'
import {Scroll} from '../../platform/views.tsx'
import {Text} from '../../text/Text.tsx'
import {typeRamp} from '../../theme/theme.ts'
import {AppPaper} from '../../ui/AppPaper.tsx'
import {InkFrame} from '../../ui/InkFrame.tsx'
import {CANDY} from '../../ui/styles.ts'

/**
 * The titles also serve as React keys, so they must differ.
 */
const CARDS = Array.from({length: 30}, (_, i) => `Card ${i + 1}`)

/** A long page of inked cards that scrolls up and down. */
export function CardsScene() {
  const page = useRef<HTMLDivElement>(null)
  // Goes from 0 down to 2800 px and back: the cosine makes the factor swing between 0 and 2, once
  // in about 9.4 seconds.
  useFrames(now => page.current?.scrollTo(0, 1400 * (1 - Math.cos(now / 1500))))
  return (
    <>
      <AppPaper tone="girl" />
      <Scroll ref={page} style={{height: '100%'}} inner={{padding: 18, gap: 10}}>
        {CARDS.map((title, i) => (
          <InkFrame key={title} fill={CANDY.girl[i % 6]} style={{height: 110, padding: 20}}>
            <Text style={typeRamp.cardTitle}>{title}</Text>
          </InkFrame>
        ))}
      </Scroll>
    </>
  )
}
