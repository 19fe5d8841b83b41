import type {Pace} from '../../platform/taps.ts'
import {Box} from '../../platform/views.tsx'
import {space} from '../../theme/theme.ts'
import {InkPrimaryButton} from '../../ui/InkPrimaryButton.tsx'
import {SecondaryButton} from '../../ui/SecondaryButton.tsx'

type Press = {label: string; onPress: () => void; disabled?: boolean; pace?: Pace}

type PairFooterProps = {
  other: Press
  main?: Press
}

/** What else can be done, and below it what the toy wants you to press. */
export const PairFooter = ({other, main}: PairFooterProps) => (
  <Box style={{gap: space.buttonGap}}>
    <SecondaryButton {...other} />
    {main && <InkPrimaryButton {...main} />}
  </Box>
)
