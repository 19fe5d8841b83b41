import {useWindowSize} from '../platform/screen.ts'

/** Where a small phone needs a tighter layout. */
export const useIsCompact = () => useWindowSize().height < 700
