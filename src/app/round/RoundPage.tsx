import type {ReactNode} from 'react'
import {useCopy} from '../../copy/useCopy.ts'
import {useWindowSize} from '../../platform/screen.ts'
import {Box, Scroll} from '../../platform/views.tsx'
import {openDontSend} from '../../root/composer.ts'
import {useRoot} from '../../root/state.ts'
import {keepTail} from '../../text/glue.ts'
import {Text} from '../../text/Text.tsx'
import {PageTitle} from '../../ui/PageHeader.tsx'
import {PlainButton} from '../../ui/PlainButton.tsx'
import {toneOf, useSkin} from '../../ui/skin.ts'
import {COLUMN, softShadow} from '../../ui/styles.ts'
import {colors, space, typeRamp} from '../../ui/theme.ts'
import {BackControl} from '../BackControl.tsx'

/** What stands at the foot of a page stays near the rest on a tall tablet. */
export const PAGE_HEIGHT = 920

/** A screen of the round that scrolls as a whole. */
export const RoundPage = ({children}: {children: ReactNode}) => (
  <Scroll
    inner={{
      ...COLUMN,
      minHeight: `min(100%, ${PAGE_HEIGHT}px)`,
      padding: space.gutter,
      paddingBottom: 28,
    }}
  >
    {children}
  </Scroll>
)

type TopRowProps = {onBack: () => void; hold?: boolean}

/** The way back, and with `hold` the way to write it down. */
export const TopRow = ({onBack, hold}: TopRowProps) => (
  <Box
    style={{
      flexDirection: 'row',
      alignItems: 'center',
      justifyContent: 'space-between',
      minHeight: 36,
      marginBottom: 12,
    }}
  >
    <Box>
      <BackControl onBack={onBack} />
    </Box>
    {hold && <HoldChip />}
  </Box>
)

function HoldChip() {
  const sk = useSkin()
  return (
    <PlainButton
      onPress={openDontSend}
      reach={6}
      style={{
        height: 36,
        justifyContent: 'center',
        paddingInline: 14,
        borderRadius: 18,
        backgroundColor: sk(colors.white),
        ...softShadow(toneOf(sk)),
      }}
    >
      <Text lines={1} style={{...typeRamp.buttonSmall, color: sk(colors.ink)}}>
        {useHoldLabel()}
      </Text>
    </PlainButton>
  )
}

/** With the cooldown box on the text waits there, else it is a note. */
export function useHoldLabel() {
  const {home} = useCopy()
  return useRoot(state => state.cooldownEnabled) ? home.holdLabel : home.noteLabel
}

type HeadingProps = {kicker: ReactNode; title: string; caption?: string}

export function Heading({kicker, title, caption}: HeadingProps) {
  const sk = useSkin()
  const room = Math.min(useWindowSize().width, COLUMN.maxWidth) - 2 * space.gutter
  return (
    <Box style={{marginBottom: space.headerGap}}>
      <Box style={{marginBottom: space.kickerGap}}>
        <Kicker>{kicker}</Kicker>
      </Box>
      <PageTitle title={keepTail(title)} room={room} />
      {caption && (
        <Text style={{...typeRamp.small, marginTop: 4, color: sk(colors.muted)}}>
          {keepTail(caption)}
        </Text>
      )}
    </Box>
  )
}

export const Kicker = ({children}: {children: ReactNode}) => (
  <Text style={{...typeRamp.micro, color: useSkin()(colors.red)}}>{children}</Text>
)
