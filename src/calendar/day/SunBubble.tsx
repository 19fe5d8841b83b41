/*
 * Shows the sun's answer to a poke in a yellow bubble, passes the same words to `useSaid` and
 * scrolls the bubble into view. The small square, turned by 45 degrees and half above the edge,
 * forms its tip.
 */
import {useLang} from '../../copy/useCopy.ts'
import {Box} from '../../platform/views.tsx'
import {isBoyMode} from '../../root/derived.ts'
import {useRoot} from '../../root/state.ts'
import {Text} from '../../text/Text.tsx'
import {useSaid} from '../../text/useSaid.tsx'
import {useSkin} from '../../theme/skin.ts'
import {colors} from '../../theme/theme.ts'
import {getSunnyCopy} from '../sunnyCopy.ts'

/**
 * Kept outside the component so that the ref stays the same function. React would call a new one
 * after each render and scroll again. It gets null when the bubble goes away, and 'nearest'
 * scrolls no further than needed.
 */
function bringIntoView(bubble: HTMLElement | null) {
  bubble?.scrollIntoView({block: 'nearest', behavior: 'smooth'})
}

export function SunBubble({isToday}: {isToday: boolean}) {
  const sk = useSkin()
  const {poke} = getSunnyCopy(useLang(), useRoot(isBoyMode))
  const answer = poke(isToday)
  useSaid(answer)
  return (
    <Box
      ref={bringIntoView}
      style={{
        alignSelf: 'flex-start',
        marginTop: 10,
        // Keeps the bubble clear of the page's faded edge.
        scrollMarginBottom: 28,
        padding: '9px 14px',
        borderRadius: 16,
        backgroundColor: sk(colors.yellow),
      }}
    >
      <Box
        style={{
          position: 'absolute',
          left: 44,
          top: -6,
          width: 14,
          height: 14,
          borderRadius: 3,
          backgroundColor: sk(colors.yellow),
          transform: 'rotate(45deg)',
        }}
      />
      <Text type="smallBold">{answer}</Text>
    </Box>
  )
}
