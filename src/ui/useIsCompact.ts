import {useWindowSize} from '../platform/screen.ts'

/** Where a small phone needs a tighter layout. */
export const useIsCompact = () => useWindowSize().height < 700

/** In a split screen a toy needs all the height there is. */
export const useIsSplit = () => useWindowSize().height < 500
