import {BusyKitchen, tossOn} from './BusyKitchen.tsx'

/** A full wok is tossed on and on. */
export const WokScene = () => <BusyKitchen poured play={tossOn} />
