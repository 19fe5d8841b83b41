import {Box} from '../platform/views.tsx'
import {Text} from '../text/Text.tsx'
import {Kicker} from './Kicker.tsx'
import {space} from './theme.ts'

/** Above the pages of the tab bar, which have no way back. */
export const TabHeader = ({kicker, title}: {kicker: string; title: string}) => (
  <Box>
    <Kicker style={{marginBottom: space.kickerGap}}>{kicker}</Kicker>
    <Text role="heading" type="title">
      {title}
    </Text>
  </Box>
)
