import {useCopy} from '../../copy/useCopy.ts'
import {useWindowSize} from '../../platform/screen.ts'
import {backToAfter, isLevelReported} from '../../root/round.ts'
import {useRoot} from '../../root/state.ts'
import {Page} from '../../ui/Page.tsx'
import {Heading, TopRow} from '../PageTop.tsx'
import {DirectionCards} from './DirectionCards.tsx'

/** The directions again, for those who want to pick the next activity themselves. */
export function DirectionScreen() {
  const {before} = useCopy()
  const kicker = useRoot(state =>
    isLevelReported(state) ? before.levelKicker(state.beforeLevel) : before.noLevelKicker,
  )
  const {width, height} = useWindowSize()
  return (
    <Page>
      <TopRow hold onBack={backToAfter} />
      <Heading kicker={kicker} title={before.directionHeading} />
      <DirectionCards picture={Math.min(width / 4.5, height / 9)} />
    </Page>
  )
}
