import type {ReactNode} from 'react'
import {useCopy} from '../../copy/useCopy.ts'
import {getHoldError} from '../../root/derived.ts'
import {setScreen} from '../../root/navigation.ts'
import {useRoot} from '../../root/state.ts'
import {Text} from '../../text/Text.tsx'
import {Page} from '../../ui/Page.tsx'
import {PageHeader} from '../../ui/PageHeader.tsx'
import {ScreenKeyboardAvoider} from '../../ui/ScreenKeyboardAvoider.tsx'

type HoldPageProps = {
  kicker: string
  title: string
  /** Leads home, unless told otherwise. */
  onClose?: () => void
  children: ReactNode
  footer?: ReactNode
}

const goHome = () => setScreen('home')

/** A screen about something that was written. */
export const HoldPage = ({kicker, title, onClose = goHome, children, footer}: HoldPageProps) => (
  <ScreenKeyboardAvoider style={{flex: 1}}>
    <Page footer={footer}>
      <PageHeader kicker={kicker} title={title} onClose={onClose} />
      {children}
    </Page>
  </ScreenKeyboardAvoider>
)

/** Why the last step could not be stored, or that what stands here can't be. */
export function HoldError() {
  const {errors} = useCopy()
  const error = useRoot(state => getHoldError(state, errors) ?? (state.notSaved && errors.notSaved))
  return (
    error && (
      <Text role="status" type="small" color="red" style={{marginBottom: 12}}>
        {error}
      </Text>
    )
  )
}
