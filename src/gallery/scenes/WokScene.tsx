import {BusyKitchen, tossOn} from './BusyKitchen.tsx'

/** A full wok is tossed again and again. */
export const WokScene = () => <BusyKitchen poured play={tossOn} />
