import {BusyToy, type Play} from './BusyToy.tsx'

/** The toy spins with three rings on it, which don't unwind. */
const spin: Play = (_, G) => {
  G.body.vyaw = 4
  G.pinned = false
}

export const TapeScene = () => <BusyToy play={spin} />
