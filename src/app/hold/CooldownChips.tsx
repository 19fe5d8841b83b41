import {useCopy} from '../../copy/useCopy.ts'
import {Box} from '../../platform/views.tsx'
import {COOLDOWN_MINUTES} from '../../root/hold.ts'
import type {CooldownMinutes} from '../../store/messageHoldHistory.ts'
import {Text} from '../../text/Text.tsx'
import {PlainButton} from '../../ui/PlainButton.tsx'
import {toneOf, useSkin} from '../../ui/skin.ts'
import {softShadow} from '../../ui/styles.ts'
import {colors} from '../../ui/theme.ts'

type CooldownChipsProps = {
  chosen?: CooldownMinutes
  onChoose: (minutes: CooldownMinutes) => void
  /** With a few words on what each is good for. */
  hints?: boolean
  /** Only more time than this can be chosen. */
  longerThan?: CooldownMinutes
}

/** How long a text cools down. */
export function CooldownChips({
  chosen,
  onChoose,
  hints,
  longerThan = 0 as never,
}: CooldownChipsProps) {
  const sk = useSkin()
  const {hold} = useCopy()
  return (
    <Box style={{flexDirection: 'row', gap: 8}}>
      {COOLDOWN_MINUTES.map(minutes => {
        const selected = minutes === chosen
        const color = selected ? 'white' : 'ink'
        return (
          <PlainButton
            key={minutes}
            selected={selected}
            disabled={minutes <= longerThan}
            onPress={() => onChoose(minutes)}
            style={{
              flex: 1,
              minHeight: hints ? 58 : 44,
              alignItems: 'center',
              justifyContent: 'center',
              paddingInline: 4,
              borderRadius: 22,
              backgroundColor: sk(colors[selected ? 'ink' : 'white']),
              opacity: minutes < longerThan ? 0.4 : 1,
              ...softShadow(toneOf(sk)),
            }}
          >
            <Text lines={1} type="chip" color={color}>
              {hold.minutes(minutes)}
            </Text>
            {hints && (
              <Text lines={1} type="tiny" weight={500} color={color}>
                {hold.cooldownHints[minutes]}
              </Text>
            )}
          </PlainButton>
        )
      })}
    </Box>
  )
}
