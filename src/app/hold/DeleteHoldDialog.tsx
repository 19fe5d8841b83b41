import {useCopy} from '../../copy/useCopy.ts'
import {isBoyMode} from '../../root/derived.ts'
import {deleteHoldHistoryRecord} from '../../root/holdHistory.ts'
import {root, useRoot} from '../../root/state.ts'
import {Dialog} from '../sheets/Dialog.tsx'

const close = () => root.setState({deleteHoldOpen: false})

export function DeleteHoldDialog() {
  const {history} = useCopy()
  const boyMode = useRoot(isBoyMode)
  if (!useRoot(state => state.deleteHoldOpen && state.selectedHoldHistory)) return null
  return (
    <Dialog
      kicker={history.deleteKicker}
      title={history.deleteTitle}
      primary={{label: history.deleteKeep, onPress: close}}
      quiet={{label: history.deleteConfirm, onPress: () => void deleteHoldHistoryRecord()}}
      onClose={close}
    >
      {boyMode ? history.deleteBodyBoy : history.deleteBody}
    </Dialog>
  )
}
