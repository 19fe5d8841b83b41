import {useEffect} from 'react'
import {IS_PVQ_TOOL} from '../../copy/buildFlags.ts'
import {useCopy} from '../../copy/useCopy.ts'
import {useWait} from '../../platform/useWait.ts'
import {
  copyDraftText,
  forgetCopying,
  forgetTossing,
  pressTossButton,
} from '../../root/holdHistory.ts'
import {useRoot} from '../../root/state.ts'
import {useSaid} from '../../text/useSaid.tsx'
import {InkPrimaryButton} from '../../ui/InkPrimaryButton.tsx'
import {SecondaryButton} from '../../ui/SecondaryButton.tsx'
import {BrickLabel} from '../home/BrickLabel.tsx'

/** How long a button shows the result of a press, in ms. */
const TOLD_MS = 2400

type CopyButtonProps = {text: string; done: string; primary?: boolean}

export function CopyButton({text, done, primary}: CopyButtonProps) {
  const {hold} = useCopy()
  const state = useRoot(({copyState}) => copyState)
  useWait(state !== 'idle' && TOLD_MS, forgetCopying, state)
  useEffect(() => forgetCopying, [])
  const label = {idle: hold.copyAll, done, failed: hold.copyFailed}[state]
  useSaid(state !== 'idle' && label)
  if (IS_PVQ_TOOL) return
  const Button = primary ? InkPrimaryButton : SecondaryButton
  return <Button label={label} onPress={() => copyDraftText(text)} />
}

/** Throws the text on the pile of things to smash. Pressed again, it opens the smash game there. */
export function TossButton({text}: {text: string}) {
  const {hold} = useCopy()
  const state = useRoot(({tossState}) => tossState)
  useWait(state === 'failed' && TOLD_MS, forgetTossing)
  useEffect(() => forgetTossing, [])
  const label = {
    idle: hold.tossIdle,
    added: hold.tossAdded,
    existing: hold.tossExisting,
    failed: hold.tossFailed,
  }[state]
  useSaid(state !== 'idle' && label)
  return (
    <SecondaryButton onPress={() => void pressTossButton(text)}>
      <BrickLabel type="secondaryButton" label={label} style={{textAlign: 'center'}} />
    </SecondaryButton>
  )
}
