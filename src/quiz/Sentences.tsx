import {Text, type TextLook} from '../text/Text.tsx'

/** A punchline breaks before its turn: sentences that don't fit on one line have a line each. */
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
