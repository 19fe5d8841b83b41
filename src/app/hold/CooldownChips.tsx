import {useCopy} from '../../copy/useCopy.ts'
import {Box} from '../../platform/views.tsx'
import {COOLDOWN_MINUTES} from '../../root/hold.ts'
import type {CooldownMinutes} from '../../store/messageHoldHistory.ts'
import {Chip} from '../../ui/Chip.tsx'

type CooldownChipsProps = {
  chosen?: CooldownMinutes
  onChoose: (minutes: CooldownMinutes) => void
  /** Adds a few words on what each length is good for. */
  hints?: boolean
  /** Only more time than this can be chosen. */
  longerThan?: CooldownMinutes
}

export function CooldownChips({
  chosen,
  onChoose,
  hints,
  longerThan = 0 as never,
}: CooldownChipsProps) {
  const {hold} = useCopy()
  return (
    <Box style={{flexDirection: 'row', gap: 8}}>
      {COOLDOWN_MINUTES.map(minutes => (
        <Chip
          pace="once"
          key={minutes}
          height={hints ? 58 : 44}
          hint={hints ? hold.cooldownHints[minutes] : undefined}
          selected={minutes === chosen}
          disabled={minutes <= longerThan}
          onPress={() => onChoose(minutes)}
          style={{
            flex: 1,
            paddingInline: 4,
            borderRadius: 22,
            opacity: minutes < longerThan ? 0.4 : 1,
          }}
        >
          {hold.minutes(minutes)}
        </Chip>
      ))}
    </Box>
  )
}
