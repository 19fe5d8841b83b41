import type {ComponentProps} from 'react'
import {Text} from '../text/Text.tsx'
import {toneOf, useSkin} from '../theme/skin.ts'
import {colors, type TypeStep} from '../theme/theme.ts'
import {PlainButton} from './PlainButton.tsx'
import {CENTRED, inkWash, softShadow} from './styles.ts'

type ChipProps = ComponentProps<typeof PlainButton> & {
  children: string | number
  /** A few small words below. */
  hint?: string
  type?: TypeStep
  height?: number
  /** Set for a chip on a white card instead of the page. */
  onCard?: boolean
}

/** Fingers miss buttons whose height is less than this. */
const FINGER = 44

/** A small round button with a word or two. */
export function Chip({
  children,
  hint,
  selected,
  type = 'chip',
  height = 40,
  reach = Math.max(0, (FINGER - height) / 2),
  onCard,
  noHant,
  style,
  ...button
}: ChipProps) {
  const sk = useSkin()
  const tone = toneOf(sk)
  const color = selected ? 'white' : 'ink'
  const paper = onCard
    ? {backgroundColor: inkWash(tone, 0.07)}
    : {backgroundColor: sk(colors.white), ...softShadow(tone)}
  return (
    <PlainButton
      {...button}
      reach={reach}
      selected={selected}
      style={{
        height,
        ...CENTRED,
        paddingInline: 14,
        borderRadius: height / 2,
        ...paper,
        ...(selected && {backgroundColor: sk(colors.ink)}),
        ...style,
      }}
    >
      <Text lines={1} type={type} color={color} noHant={noHant}>
        {children}
      </Text>
      {hint && (
        <Text lines={1} type="tiny" weight={500} color={color}>
          {hint}
        </Text>
      )}
    </PlainButton>
  )
}
