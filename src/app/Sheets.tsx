import {DeleteHoldDialog} from './hold/DeleteHoldDialog.tsx'
import {LeaveDraftDialog} from './hold/LeaveDraftDialog.tsx'
import {UnfreezeDialog} from './hold/UnfreezeDialog.tsx'
import {WhatsNewSheet} from './launch/WhatsNewSheet.tsx'
import {ReceiptSheet} from './receipts/ReceiptSheet.tsx'
import {ConsentDialog} from './sheets/ConsentDialog.tsx'
import {InfoSheet} from './sheets/InfoSheet.tsx'
import {WipeDialog} from './sheets/WipeDialog.tsx'

/** The dialogs and sheets that may lie over any screen, the uppermost last. */
export const Sheets = () => (
  <>
    <ReceiptSheet />
    <LeaveDraftDialog />
    <UnfreezeDialog />
    <DeleteHoldDialog />
    <WipeDialog />
    <WhatsNewSheet />
    <ConsentDialog />
    <InfoSheet />
  </>
)
