/** The rows of the settings: one to press, one to switch, one to choose from. */
import {useEffect, useState} from 'react'
import {Flight} from '../../platform/flights.ts'
import {Box, type Style, Touchable} from '../../platform/views.tsx'
import {Text} from '../../text/Text.tsx'
import {toneOf, useSkin} from '../../theme/skin.ts'
import {colors} from '../../theme/theme.ts'
import {Chevron} from '../../ui/Chevron.tsx'
import {Chip} from '../../ui/Chip.tsx'
import {PlainButton} from '../../ui/PlainButton.tsx'
import {disc, inkWash} from '../../ui/styles.ts'

type RowProps = {label: string; sub?: string}

const useRowStyle = (): Style => ({
  flexDirection: 'row',
  alignItems: 'center',
  gap: 14,
  minHeight: 60,
  padding: '12px 18px',
  borderTop: `1px solid ${inkWash(toneOf(useSkin()), 0.09)}`,
})

function RowTexts({label, sub, danger}: RowProps & {danger?: boolean}) {
  return (
    <Box style={{flex: 1, gap: 2}}>
      <Text type="rowTitle" color={danger ? 'red' : 'ink'}>
        {label}
      </Text>
      {sub && (
        <Text type="rowSub" color="muted">
          {sub}
        </Text>
      )}
    </Box>
  )
}

type SettingRowProps = RowProps & {
  /** Deletes something. */
  danger?: boolean
  /** A short text before the chevron. */
  aside?: string
  onPress: () => void
}

export function SettingRow({aside, onPress, ...texts}: SettingRowProps) {
  return (
    <PlainButton
      onPress={onPress}
      pressed={{backgroundColor: inkWash(toneOf(useSkin()), 0.06)}}
      style={useRowStyle()}
    >
      <RowTexts {...texts} />
      {aside && (
        <Text type="micro" color="muted">
          {aside}
        </Text>
      )}
      <Chevron />
    </PlainButton>
  )
}

type SwitchRowProps = RowProps & {on: boolean; onToggle: () => void}

export function SwitchRow({label, sub, on, onToggle}: SwitchRowProps) {
  return (
    <Touchable
      pace="once"
      role="switch"
      accessibilityLabel={label}
      accessibilityHint={sub}
      selected={on}
      onPress={onToggle}
      style={useRowStyle()}
    >
      <RowTexts label={label} sub={sub} />
      <Switch on={on} />
    </Touchable>
  )
}

const KNOB = 20
const SLIDE = 22

function Switch({on}: {on: boolean}) {
  const sk = useSkin()
  const [place] = useState(() => new Flight(Number(on)))
  const [sliding] = useState(
    () => (element: HTMLDivElement | null) =>
      element ? place.tie(element, at => ({transform: `translateX(${at * SLIDE}px)`})) : undefined,
  )
  useEffect(() => {
    if (place.get() !== Number(on)) place.spring(Number(on), {speed: 30, bounciness: 6})
  }, [place, on])
  return (
    <Box
      style={{
        width: KNOB + SLIDE + 10,
        height: 30,
        padding: 2.5,
        border: `2.5px solid ${sk(colors.ink)}`,
        borderRadius: 15,
        backgroundColor: on ? sk(colors.green) : inkWash(toneOf(sk), 0.1),
      }}
    >
      <Box
        ref={sliding}
        style={{
          ...disc(KNOB),
          border: `2.5px solid ${sk(colors.ink)}`,
          backgroundColor: sk(colors.white),
        }}
      />
    </Box>
  )
}

const CHOICE = {flex: 1, paddingInline: 0}

type Choice<T> = {
  value: T
  name: string
  /** Shown as written, even if everything else is in Traditional characters. */
  noHant?: boolean
}

type ChoiceRowProps<T> = RowProps & {
  /** Line by line, as they are shown. */
  choices: Choice<T>[][]
  chosen: T
  onChoose: (value: T) => void
}

export function ChoiceRow<T extends string>({
  choices,
  chosen,
  onChoose,
  ...texts
}: ChoiceRowProps<T>) {
  return (
    <Box style={{...useRowStyle(), flexDirection: 'column', alignItems: 'stretch', gap: 10}}>
      <Box>
        <RowTexts {...texts} />
      </Box>
      {choices.map(line => (
        <Box key={line[0]?.value} style={{flexDirection: 'row', gap: 8}}>
          {line.map(({value, name, noHant}) => (
            <Chip
              key={value}
              onCard
              type="smallBold"
              selected={value === chosen}
              noHant={noHant}
              onPress={() => onChoose(value)}
              style={CHOICE}
            >
              {name}
            </Chip>
          ))}
        </Box>
      ))}
    </Box>
  )
}
