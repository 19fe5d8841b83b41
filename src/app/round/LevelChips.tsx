import {memo} from 'react'
import {Box} from '../../platform/views.tsx'
import {hapticSelect} from '../../services/haptics.ts'
import {Text, useHantText} from '../../text/Text.tsx'
import {PlainButton} from '../../ui/PlainButton.tsx'
import {toneOf, useSkin} from '../../ui/skin.ts'
import {softShadow} from '../../ui/styles.ts'
import {colors} from '../../ui/theme.ts'

type LevelChipsProps = {
  levels: readonly number[]
  selected?: number
  /** What a screen reader calls a chip. */
  labelOf?: (level: number) => string
  onPick: (level: number) => void
}

/** A row of anger levels to tap. */
export const LevelChips = memo(({levels, selected, labelOf, onPick}: LevelChipsProps) => {
  const sk = useSkin()
  const hantText = useHantText()
  return (
    <Box style={{flexDirection: 'row', gap: 8}}>
      {levels.map(level => (
        <PlainButton
          key={level}
          selected={level === selected}
          label={labelOf && hantText(labelOf(level))}
          onPress={() => {
            hapticSelect()
            onPick(level)
          }}
          style={{
            flex: 1,
            height: 40,
            alignItems: 'center',
            justifyContent: 'center',
            borderRadius: 20,
            backgroundColor: sk(level === selected ? colors.ink : colors.white),
            ...softShadow(toneOf(sk)),
          }}
        >
          <Text
            style={{
              fontSize: 17,
              lineHeight: 22,
              fontWeight: 700,
              color: sk(level === selected ? colors.white : colors.ink),
            }}
          >
            {level}
          </Text>
        </PlainButton>
      ))}
    </Box>
  )
})
