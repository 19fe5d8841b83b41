import {useCopy} from '../../copy/useCopy.ts'
import {openDontSend} from '../../root/composer.ts'
import {leaveBefore, pickBefore, setBeforeLevel} from '../../root/round.ts'
import {useRoot} from '../../root/state.ts'
import {Text} from '../../text/Text.tsx'
import {TextButton} from '../../ui/TextButton.tsx'
import {DirectionCards} from './DirectionCards.tsx'
import {RageMeter} from './RageMeter.tsx'
import {Heading, RoundPage, TopRow, useHoldLabel} from './RoundPage.tsx'

/** How furious? And then: what about it? */
export function BeforeScreen() {
  const {before} = useCopy()
  return (
    <RoundPage>
      <TopRow onBack={leaveBefore} />
      <Heading kicker={before.kicker} title={before.title} />
      <BeforeMeter />
      <Text type="cardTitle" style={{marginTop: 24, marginBottom: 18}}>
        {before.directionHeading}
      </Text>
      <DirectionCards />
      <HoldLink />
    </RoundPage>
  )
}

/** On its own, so that a moving finger draws nothing else. */
function BeforeMeter() {
  const {title, caption} = useCopy().before
  return (
    <RageMeter
      question={title}
      caption={caption}
      value={useRoot(state => state.beforeLevel)}
      onChange={setBeforeLevel}
      onSettle={pickBefore}
    />
  )
}

const HoldLink = () => (
  <TextButton label={useHoldLabel()} onPress={openDontSend} style={{marginTop: 12}} />
)
