import {BusyToy, type Play} from './BusyToy.tsx'

/** The toy spins with three rings of tape on it, which don't unwind. */
const spin: Play = ({body, topRing}) => {
  body.turnTo(body.yaw, 4)
  topRing!.showEnd(1, body)
}

export const TapeScene = () => <BusyToy play={spin} />
