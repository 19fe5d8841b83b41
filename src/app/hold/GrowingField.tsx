import {useInsets, useWindowSize} from '../../platform/screen.ts'
import {Box, type TextStyle, TextView} from '../../platform/views.tsx'
import {clamp} from '../../services/numbers.ts'
import {TextInput, useTextStyle, wordBreakOf} from '../../text/Text.tsx'
import {useSkin} from '../../theme/skin.ts'
import {fadingEnds, softCard} from '../../ui/styles.ts'

type GrowingFieldProps = {
  value: string
  onChange: (text: string) => void
  placeholder: string
  maxLength: number
}

const LEAST_HEIGHT = 150
const MOST_HEIGHT = 320
/** How high everything else on the page is. */
const REST = 460
const PADDING = 18

/**
 * A text field that fills the rest of the page. Where that is little, the field grows with its text for as long as the
 * rest of the page stays in sight; then the text scrolls.
 */
export function GrowingField({value, ...field}: GrowingFieldProps) {
  const {height} = useWindowSize()
  const {keyboard} = useInsets()
  const maxHeight = clamp(height - keyboard - REST, LEAST_HEIGHT, MOST_HEIGHT)
  const style: TextStyle = {...useTextStyle({type: 'body'}), wordBreak: wordBreakOf(value)}
  return (
    <Box
      style={{
        ...softCard(useSkin()),
        flexGrow: 1,
        minHeight: LEAST_HEIGHT,
      }}
    >
      {/* An invisible copy of the text gives the field its height. */}
      <Box style={{maxHeight, overflow: 'hidden', visibility: 'hidden'}}>
        <TextView hidden style={{...style, padding: PADDING}}>
          {`${value}\n`}
        </TextView>
      </Box>
      <TextInput
        many
        {...field}
        value={value}
        accessibilityLabel={field.placeholder}
        style={{
          ...style,
          position: 'absolute',
          inset: 0,
          width: '100%',
          height: '100%',
          padding: PADDING,
          scrollPadding: PADDING, // keeps the line that is being written clear of the faded edges
          ...fadingEnds(PADDING, PADDING),
        }}
      />
    </Box>
  )
}
