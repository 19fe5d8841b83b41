import {PoppingBubbles} from '../PoppingBubbles.tsx'

/** Candy bubbles, popped in quick succession. */
export const CandyScene = () => <PoppingBubbles material="candy" />
