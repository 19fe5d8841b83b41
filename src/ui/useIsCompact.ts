import {useWindowSize} from '../platform/screen.ts'

/** Whether the phone is so small that it needs a tighter layout. */
export const useIsCompact = () => useWindowSize().height < 700

/** Whether the window is as low as on a split screen, where a toy needs all the height there is. */
export const useIsSplit = () => useWindowSize().height < 500
