import {Box} from '../platform/views.tsx'
import {Text} from '../text/Text.tsx'
import {space} from '../theme/theme.ts'
import {Kicker} from './Kicker.tsx'

/** The header of the pages in the tab bar. They need no close button. */
export const TabHeader = ({kicker, title}: {kicker: string; title: string}) => (
  <Box>
    <Kicker style={{marginBottom: space.kickerGap}}>{kicker}</Kicker>
    <Text role="heading" type="title">
      {title}
    </Text>
  </Box>
)
