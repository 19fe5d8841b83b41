import {useLayoutEffect} from 'react'
import {skipSecondTap} from '../../platform/touch.ts'
import {Box} from '../../platform/views.tsx'
import {space} from '../../theme/theme.ts'
import {InkPrimaryButton} from '../../ui/InkPrimaryButton.tsx'
import {SecondaryButton} from '../../ui/SecondaryButton.tsx'

type Press = {label: string; onPress: () => void; disabled?: boolean}

type PairFooterProps = {
  /** The buttons mean something else from then on. */
  finished: boolean
  other: Press
  main?: Press
}

/** What else can be done, and below it what the toy wants you to press. */
export function PairFooter({finished, other, main}: PairFooterProps) {
  // Who taps twice at the end still wants to see the result.
  // biome-ignore lint/correctness/useExhaustiveDependencies: they are other buttons then
  useLayoutEffect(skipSecondTap, [finished])
  return (
    <Box style={{gap: space.buttonGap}}>
      <SecondaryButton {...other} />
      {main && <InkPrimaryButton {...main} />}
    </Box>
  )
}
