import {PoppingBubbles} from '../PoppingBubbles.tsx'

/** Puffers that are popped in quick succession, and swim off. */
export const PuffersScene = () => <PoppingBubbles material="puffer" />
