import {WhatsNewSheet} from './launch/WhatsNewSheet.tsx'
import {ConsentDialog} from './sheets/ConsentDialog.tsx'
import {InfoSheet} from './sheets/InfoSheet.tsx'
import {WipeDialog} from './sheets/WipeDialog.tsx'

/** The dialogs and sheets that may lie over any screen, the uppermost last. */
export const Sheets = () => (
  <>
    <WipeDialog />
    <WhatsNewSheet />
    <ConsentDialog />
    <InfoSheet />
  </>
)
