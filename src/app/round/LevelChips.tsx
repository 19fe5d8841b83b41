import {memo} from 'react'
import {Box} from '../../platform/views.tsx'
import {hapticSelect} from '../../services/haptics.ts'
import {Chip} from '../../ui/Chip.tsx'

type LevelChipsProps = {
  levels: readonly number[]
  selected?: number
  /** What a screen reader calls a chip. */
  labelOf?: (level: number) => string
  onPick: (level: number) => void
}

/** A row of anger levels to tap. */
export const LevelChips = memo(({levels, selected, labelOf, onPick}: LevelChipsProps) => (
  <Box style={{flexDirection: 'row', gap: 8}}>
    {levels.map(level => (
      <Chip
        key={level}
        type="smallCount"
        selected={level === selected}
        accessibilityLabel={labelOf?.(level)}
        onPress={() => {
          hapticSelect()
          onPick(level)
        }}
        style={CHIP}
      >
        {level}
      </Chip>
    ))}
  </Box>
))

const CHIP = {flex: 1, paddingInline: 0}
