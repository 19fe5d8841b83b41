import {Box, PictureView} from '../platform/views.tsx'
import {Text, type TextLook, useTextStyle} from '../text/Text.tsx'
import {widthUnits} from '../text/widthUnits.ts'
import type {Tone} from '../theme/theme.ts'

type MarkedLineProps = TextLook & {line: string; mark?: string; tone: Tone; role?: string}

/** A title with one of its words ringed by a marker. */
export function MarkedLine({line, mark = '', tone, role, ...look}: MarkedLineProps) {
  const style = useTextStyle(look)
  const at = mark ? line.indexOf(mark) : -1
  if (at < 0)
    return (
      <Text role={role} lines={1} style={style}>
        {line}
      </Text>
    )
  const [before, after] = [line.slice(0, at), line.slice(at + mark.length)]
  const fontSize = typeof style?.fontSize === 'number' ? style.fontSize : 34
  // Room for the ring and, where there was one, for the space before the word.
  const room = before.endsWith(' ') ? fontSize * 0.26 + 8 : 14
  return (
    <Box role={role} style={{flexDirection: 'row', alignItems: 'flex-end'}}>
      {before.trimEnd() && <Text style={style}>{before.trimEnd()}</Text>}
      <Box style={{marginLeft: before ? room : 0}}>
        <Text style={style}>{mark}</Text>
        <MarkerCircle wide={widthUnits(mark) > 4} tone={tone} />
      </Box>
      {after && <Text style={style}>{after}</Text>}
    </Box>
  )
}

/** How far the ring reaches above and below its word: not as far as the lines there. */
const HIGH_OVERHANG = 23
/** How far it reaches beside a long word. The picture's margin grows with it, so a fixed length would be too little. */
const WIDE_OVERHANG = 'min(-30px, -20% - 3px)'
/** How far it reaches beside a short word: it passes between that and the next one. */
const SHORT_OVERHANG = '-20px'

/** The ring. It is drawn over the word that it shares a box with. */
const MarkerCircle = ({wide, tone}: {wide: boolean; tone: Tone}) => (
  <Box
    hidden
    untouchable
    style={{
      position: 'absolute',
      inset: `${-HIGH_OVERHANG}px ${wide ? WIDE_OVERHANG : SHORT_OVERHANG}`,
    }}
  >
    <PictureView
      from={`assets/ink/mark-circle${wide ? '-wide' : ''}${tone === 'boy' ? '-boy' : ''}.png`}
      fit="fill"
      style={{width: '100%', height: '100%'}}
    />
  </Box>
)
