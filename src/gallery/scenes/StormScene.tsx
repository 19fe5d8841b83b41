import {BusyToy, type Play} from './BusyToy.tsx'

/** A finger keeps up a storm with as many labels as the wind can carry. None of them rips. */
const blow: Play = ({wind, sides}, now, touch) => {
  if (!wind.finale) {
    for (const label of sides.flatMap(({labels}) => labels)) {
      label.tearOff()
      if (label.kind === 'wrap' || wind.full()) continue
      const x = 60 + 246 * Math.random()
      wind.toss(label, {x, y: 300, a: 0, flip: 0}, {vx: 0, vy: 0, va: 0})
    }
    wind.start()
  }
  wind.spare()
  const turn = now / 110
  touch(1, {x: 183 + 70 * Math.cos(turn), y: 460 + 40 * Math.sin(turn)})
}

export const StormScene = () => <BusyToy play={blow} />
