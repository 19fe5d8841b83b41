import {Box, type TextStyle} from '../platform/views.tsx'
import {Text, type TextLook} from '../text/Text.tsx'
import {Segments} from './Segments.tsx'
import type {Segment} from './sunnyCopy.ts'

/** Width of the gap between two facts, with a dot in its middle. */
const DOT = 14

type FactsProps = TextLook & {of: readonly Segment[]; count?: TextStyle}

/** Short facts with dots between them. Each has a dot before it, which is cut off at the beginning of a line. */
export const Facts = ({of, count = {}, ...look}: FactsProps) => (
  <Box style={{overflow: 'hidden'}}>
    <Box style={{flexDirection: 'row', flexWrap: 'wrap', alignItems: 'baseline', marginLeft: -DOT}}>
      {partFacts(of).map((fact, i) => (
        <Text key={i} {...look} tail={0} style={{maxWidth: '100%', paddingLeft: DOT}}>
          <span aria-hidden style={dotStyle} />
          <Segments of={fact} count={count} />
        </Text>
      ))}
    </Box>
  </Box>
)

const SIZE = 3

const dotStyle = {
  display: 'inline-block',
  width: SIZE,
  height: SIZE,
  margin: `0 ${(DOT - SIZE) / 2}px 0 ${-(DOT + SIZE) / 2}px`,
  borderRadius: SIZE,
  backgroundColor: 'currentColor',
  verticalAlign: 'middle',
}

function partFacts(segments: readonly Segment[]) {
  const facts: Segment[][] = [[]]
  for (const segment of segments) {
    const [end, ...next] = typeof segment === 'string' ? segment.split(' · ') : [segment]
    facts.at(-1)!.push(end!)
    facts.push(...next.map(start => [start]))
  }
  return facts
}
