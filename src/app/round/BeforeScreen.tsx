import {type RefObject, useRef} from 'react'
import {useCopy} from '../../copy/useCopy.ts'
import {Box} from '../../platform/views.tsx'
import {openDontSend} from '../../root/composer.ts'
import {leaveBefore, pickBefore, setBeforeLevel} from '../../root/round.ts'
import {useRoot} from '../../root/state.ts'
import {Text} from '../../text/Text.tsx'
import {Page} from '../../ui/Page.tsx'
import {TextButton} from '../../ui/TextButton.tsx'
import {Heading, TopRow, useHoldLabel} from '../PageTop.tsx'
import {DirectionCards} from './DirectionCards.tsx'
import {RageMeter} from './RageMeter.tsx'
import {useIsTight} from './useIsTight.ts'

/** Asks how angry the user is, and then what they want to do about it. */
export function BeforeScreen() {
  const {before} = useCopy()
  const choices = useRef<HTMLDivElement>(null)
  const isTight = useIsTight()
  return (
    <Page>
      <TopRow onBack={leaveBefore} />
      <Heading kicker={before.kicker} title={before.title} low={isTight} />
      <BeforeMeter choices={choices} />
      <Text
        role="heading"
        level={2}
        type="cardTitle"
        style={{marginTop: isTight ? 14 : 24, marginBottom: 18}}
      >
        {before.directionHeading}
      </Text>
      <Box ref={choices} style={{scrollMarginBottom: 12}}>
        <DirectionCards />
      </Box>
      <HoldLink />
    </Page>
  )
}

/** A view of its own, so that nothing else is drawn while the finger moves. */
function BeforeMeter({choices}: {choices: RefObject<HTMLElement | null>}) {
  const {title, caption} = useCopy().before
  return (
    <RageMeter
      question={title}
      caption={caption}
      low={useIsTight()}
      value={useRoot(state => state.beforeLevel)}
      onChange={setBeforeLevel}
      onSettle={pickBefore}
      next={choices}
    />
  )
}

const HoldLink = () => (
  <TextButton label={useHoldLabel()} onPress={openDontSend} style={{marginTop: 12}} />
)
