import {useTitleFocus} from '../../platform/focus.ts'
import {Box} from '../../platform/views.tsx'
import {Text} from '../../text/Text.tsx'

const LINE = 32

type StepHeadingProps = {
  title: string
  fine?: string
  /** Always takes the height of this many lines, so that nothing below moves when the title changes. */
  lines?: number
}

export function StepHeading({title, fine, lines = 1}: StepHeadingProps) {
  useTitleFocus(title)
  return (
    <Box style={{gap: 6}}>
      <Text
        role="heading"
        weight={900}
        color="ink"
        tail={4}
        style={{fontSize: 24, lineHeight: LINE, minHeight: lines * LINE}}
      >
        {title}
      </Text>
      {fine && (
        <Text type="small" color="muted">
          {fine}
        </Text>
      )}
    </Box>
  )
}
