import type {ReactNode} from 'react'
import {useCopy} from '../../copy/useCopy.ts'
import {getHoldError} from '../../root/derived.ts'
import {leaveHoldScreen} from '../../root/hold.ts'
import {useRoot} from '../../root/state.ts'
import {Text} from '../../text/Text.tsx'
import {Page} from '../../ui/Page.tsx'
import {PageHeader} from '../../ui/PageHeader.tsx'
import {ScreenKeyboardAvoider} from '../../ui/ScreenKeyboardAvoider.tsx'

type HoldPageProps = {
  kicker: string
  title: string
  /** Goes home by default. */
  onClose?: () => void
  children: ReactNode
  footer?: ReactNode
}

const goHome = () => leaveHoldScreen('home')

/** The page that all screens about written texts share. */
export const HoldPage = ({kicker, title, onClose = goHome, children, footer}: HoldPageProps) => (
  <ScreenKeyboardAvoider style={{flex: 1}}>
    <Page footer={footer}>
      <PageHeader kicker={kicker} title={title} onClose={onClose} />
      {children}
    </Page>
  </ScreenKeyboardAvoider>
)

/** Says what went wrong last with these texts, or that the phone can't store everything. */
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
