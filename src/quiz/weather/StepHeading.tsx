import {useTitleFocus} from '../../platform/focus.ts'
import {Box} from '../../platform/views.tsx'
import {keepPhrases} from '../../text/phrases.ts'
import {Text} from '../../text/Text.tsx'
import {usePageRoom} from '../../ui/usePageRoom.ts'

const TYPE = {fontSize: 24, lineHeight: 32}

export function StepHeading({title, fine}: {title: string; fine?: string}) {
  useTitleFocus(title)
  const limit = Math.floor((2 * usePageRoom()) / TYPE.fontSize)
  return (
    <Box style={{gap: 6}}>
      <Text role="heading" weight={900} color="ink" style={TYPE}>
        {title
          .split('\n')
          .map(line => keepPhrases(line, limit))
          .join('\n')}
      </Text>
      {fine && (
        <Text type="small" color="muted">
          {fine}
        </Text>
      )}
    </Box>
  )
}
