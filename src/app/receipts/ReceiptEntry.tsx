import {getReceiptCopy} from '../../copy/receiptCopy.ts'
import {useLang} from '../../copy/useCopy.ts'
import {getRoundReceipt, openReceipt} from '../../root/receipts.ts'
import {useRoot} from '../../root/state.ts'
import {Chip} from '../../ui/Chip.tsx'

/** Opens the sheet that writes a receipt for the round just played. */
export function ReceiptEntry() {
  const {entry, entrySaved} = getReceiptCopy(useLang())
  const saved = useRoot(state => Boolean(getRoundReceipt(state)))
  if (!useRoot(state => state.afterPicked)) return null
  return (
    <Chip
      onCard
      type="buttonSmall"
      height={30}
      reach={8}
      onPress={() => openReceipt()}
      style={{alignSelf: 'center'}}
    >
      {saved ? entrySaved : entry}
    </Chip>
  )
}
