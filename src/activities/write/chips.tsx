import {Box} from '../../platform/views.tsx'
import {keepTail} from '../../text/glue.ts'
import {keepPhrases} from '../../text/phrases.ts'
import {Text} from '../../text/Text.tsx'
import {toneOf, useSkin} from '../../theme/skin.ts'
import {colors} from '../../theme/theme.ts'
import {PlainButton} from '../../ui/PlainButton.tsx'
import {type Candy, inkWash, sticker} from '../../ui/styles.ts'
import {Cross} from './Cross.tsx'

/** Used in turn, so that no two neighbours look the same. */
const TILTS = [-2, 1.6, -1.2, 2, -1.6]
const SWATCH_ORDER = [3, 4, 1, 5, 0]

/** Breaks a line between its phrases. `room` is the width for the whole chip, `frame` what isn't left for text. */
const inPhrases = (text: string, fontSize: number, room: number | undefined, frame: number) =>
  room ? keepPhrases(text, Math.floor((2 * (room - frame)) / fontSize)) : keepTail(text)

type OwnChipProps = {
  children: string
  place: number
  swatches: readonly Candy[]
  /** The widest that a chip may be. */
  width?: number
  removeLabel: string
  /** Without it the line can't be removed. */
  onRemove?: () => void
}

/** A line for this round. */
export function OwnChip({children, place, swatches, width, removeLabel, onRemove}: OwnChipProps) {
  const turn = place % TILTS.length
  return (
    <Box
      style={{
        ...sticker(useSkin(), swatches[SWATCH_ORDER[turn]! % swatches.length]!, 16),
        flexDirection: 'row',
        alignItems: 'center',
        gap: 7,
        maxWidth: '100%',
        padding: '6px 12px',
        transform: `rotate(${TILTS[turn]}deg)`,
      }}
    >
      <Text noHant weight={900} color="ink" style={{flexShrink: 1, fontSize: 16, lineHeight: 21}}>
        {inPhrases(children, 16, width, onRemove ? 48 : 29)}
      </Text>
      {onRemove && (
        <PlainButton pace="destroys" accessibilityLabel={removeLabel} reach={8} onPress={onRemove}>
          <Cross size={12} />
        </PlainButton>
      )}
    </Box>
  )
}

type SavedChipProps = {children: string; width?: number; taken: boolean; onPress: () => void}

/** A saved line to pick. Once taken, it leaves its place empty, so that the others don't move under a quick finger. */
export function SavedChip({children, width, taken, onPress}: SavedChipProps) {
  const sk = useSkin()
  const style = {
    maxWidth: '100%',
    padding: '6px 12px',
    borderWidth: 1.5,
    borderColor: taken ? 'transparent' : sk(colors.ink),
    borderRadius: 18,
    backgroundColor: taken ? inkWash(toneOf(sk), 0.05) : sk(colors.white),
  }
  const line = (
    <Text noHant type="rowSub" weight={700} tail={0} style={{opacity: taken ? 0 : 1}}>
      {inPhrases(children, 13, width, 27)}
    </Text>
  )
  if (taken)
    return (
      <Box hidden style={style}>
        {line}
      </Box>
    )
  return (
    <PlainButton pace="once" onPress={onPress} reach={3} style={style}>
      {line}
    </PlainButton>
  )
}
