import {isPartnerScreen, useRoot} from '../../root/state.ts'
import {PartnerPage} from './PartnerPage.tsx'
import {PARTNER_PAGES} from './partnerPages.tsx'

/** The page of partner mode that is open. */
export function PartnerScreen() {
  const screen = useRoot(state => state.screen)
  return isPartnerScreen(screen) && <PartnerPage key={screen} {...PARTNER_PAGES[screen]} />
}
