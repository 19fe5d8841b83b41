import type {Pace} from '../../platform/taps.ts'
import {Box} from '../../platform/views.tsx'
import {space} from '../../theme/theme.ts'
import {InkPrimaryButton} from '../../ui/InkPrimaryButton.tsx'
import {SecondaryButton} from '../../ui/SecondaryButton.tsx'
import {useIsSplit} from '../../ui/useIsCompact.ts'

type Press = {label: string; onPress: () => void; disabled?: boolean; pace?: Pace}

type PairFooterProps = {
  other: Press
  main?: Press
}

/** A footer with two buttons: what else can be done and, below or beside it, what the toy wants you to press. */
export function PairFooter({other, main}: PairFooterProps) {
  const split = useIsSplit()
  return (
    <Box style={{flexDirection: split ? 'row' : 'column', gap: space.buttonGap}}>
      <SecondaryButton {...other} style={split ? {flex: 1, paddingInline: 8} : undefined} />
      {main && <InkPrimaryButton {...main} style={split ? {flex: 1} : undefined} />}
    </Box>
  )
}
