import {Text, type TextLook} from '../text/Text.tsx'

/** A text whose sentences have a line each if they don't fit on one together, so that a punchline stays whole. */
export const Sentences = ({children, ...look}: TextLook & {children: string}) => (
  <Text {...look} tail={0}>
    {children.split(/(?<=[.?!。？！])(\s*)(?=\S)/).map((part, i) =>
      i % 2 ? (
        part
      ) : (
        <Text key={i} within tail={4} style={{display: 'inline-block'}}>
          {part}
        </Text>
      ),
    )}
  </Text>
)
