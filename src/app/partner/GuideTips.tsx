import {Box} from '../../platform/views.tsx'
import {keepWords} from '../../text/glue.ts'
import {keepPhrases} from '../../text/phrases.ts'
import {Text} from '../../text/Text.tsx'
import {useSkin} from '../../theme/skin.ts'
import {typeRamp} from '../../theme/theme.ts'
import {softCard} from '../../ui/styles.ts'
import {usePageRoom} from '../../ui/usePageRoom.ts'

const BOY_GUIDE_TIPS = [
  {title: '先别急着讲道理。', sub: '道理可以留到两个人都不上头的时候再说。'},
  {
    title: '先说你看见的。',
    sub: keepWords('「你刚才挺难受的」通常比「我以为」更接得上话。', ['我以为']),
  },
  {title: '不用现在分对错。', sub: '这件事晚点再算也来得及，今晚未必要有结论。'},
]

const PADDING = 16
const NUMBER = 30
const GAP = 12

/** How to talk to her, in three steps. */
export function GuideTips() {
  const card = softCard(useSkin())
  const room = usePageRoom() - 2 * PADDING - NUMBER - GAP
  const units = Math.floor((2 * room) / typeRamp.small.fontSize)
  return (
    <Box style={{gap: 10, marginBottom: 18}}>
      {BOY_GUIDE_TIPS.map(({title, sub}, i) => (
        <Box
          key={title}
          style={{...card, flexDirection: 'row', gap: GAP, padding: `14px ${PADDING}px`}}
        >
          <Text
            type="cardTitle"
            color="red"
            style={{width: NUMBER, fontVariantNumeric: 'tabular-nums'}}
          >
            {`0${i + 1}`}
          </Text>
          <Box style={{flex: 1, gap: 2}}>
            <Text type="rowTitle">{title}</Text>
            <Text type="small" color="muted" tail={0}>
              {keepPhrases(sub, units)}
            </Text>
          </Box>
        </Box>
      ))}
    </Box>
  )
}
