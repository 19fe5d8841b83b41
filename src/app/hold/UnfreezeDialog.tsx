import {useCopy} from '../../copy/useCopy.ts'
import {advanceUnfreeze, cancelUnfreeze, getHoldRemainingMs} from '../../root/hold.ts'
import {useRoot} from '../../root/state.ts'
import {formatCountdown} from '../../services/formatCountdown.ts'
import {Text} from '../../text/Text.tsx'
import {Dialog, DialogText} from '../sheets/Dialog.tsx'

/** Asks an angry writer three questions before a text may thaw early. */
export function UnfreezeDialog() {
  const {cooldown} = useCopy()
  const number = useRoot(({screen, unfreezeStep}) => (screen === 'holdCooldown' ? unfreezeStep : 0))
  const step = cooldown.steps[number - 1]
  if (!step) return null
  return (
    <Dialog
      kicker={cooldown.unfreezeStep(number, cooldown.steps.length)}
      title={step.title}
      primary={{label: step.cancel, onPress: cancelUnfreeze}}
      quiet={{label: step.confirm, onPress: () => void advanceUnfreeze()}}
      onClose={cancelUnfreeze}
    >
      <DialogText>{step.body}</DialogText>
      <TimeLeft />
    </Dialog>
  )
}

const TimeLeft = () => (
  <Text type="smallBold" style={{marginTop: 10, fontVariantNumeric: 'tabular-nums'}}>
    {useCopy().cooldown.remaining(formatCountdown(useRoot(getHoldRemainingMs)))}
  </Text>
)
