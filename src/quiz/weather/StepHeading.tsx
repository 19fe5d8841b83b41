import {useTitleFocus} from '../../platform/focus.ts'
import {Box} from '../../platform/views.tsx'
import {keepPhrases} from '../../text/phrases.ts'
import {Text} from '../../text/Text.tsx'
import {usePageRoom} from '../../ui/usePageRoom.ts'

const TYPE = {fontSize: 24, lineHeight: 32}

type StepHeadingProps = {
  title: string
  fine?: string
  /** Takes the room of so many, so that another title moves nothing below it. */
  lines?: number
}

export function StepHeading({title, fine, lines = 1}: StepHeadingProps) {
  useTitleFocus(title)
  const limit = Math.floor((2 * usePageRoom()) / TYPE.fontSize)
  return (
    <Box style={{gap: 6}}>
      <Text
        role="heading"
        weight={900}
        color="ink"
        style={{...TYPE, minHeight: lines * TYPE.lineHeight}}
      >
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
