import {Box} from '../../platform/views.tsx'
import {keepPhrases} from '../../text/glue.ts'
import {Text} from '../../text/Text.tsx'
import {usePageRoom} from '../../ui/usePageRoom.ts'

const TYPE = {fontSize: 24, lineHeight: 32}

export const StepHeading = ({title, fine}: {title: string; fine?: string}) => (
  <Box style={{gap: 6}}>
    <Text weight={900} color="ink" style={TYPE}>
      {keepPhrases(title, Math.floor((2 * usePageRoom()) / TYPE.fontSize))}
    </Text>
    {fine && (
      <Text type="small" color="muted">
        {fine}
      </Text>
    )}
  </Box>
)
