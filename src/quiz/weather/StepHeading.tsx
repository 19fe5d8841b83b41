import {Box} from '../../platform/views.tsx'
import {Text} from '../../text/Text.tsx'

export const StepHeading = ({title, fine}: {title: string; fine?: string}) => (
  <Box style={{gap: 6}}>
    <Text weight={900} color="ink" tail={4} style={{fontSize: 24, lineHeight: 32}}>
      {title}
    </Text>
    {fine && (
      <Text type="small" color="muted">
        {fine}
      </Text>
    )}
  </Box>
)
