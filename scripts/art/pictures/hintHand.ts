// The hand that shows how something is touched.
import {Art, C, curve, oval, plump, tube} from '../kit/index.ts'

/** The app puts the fingertip, at 28.8,7.7, on the spot to be touched. */
const hand = () => {
  const a = new Art(64, 64, {off: 1.2})
  a.shape(
    [
      tube(curve('28.9,14.6 29,44'), 11.4, 12),
      tube(curve('28,52 19,46 13,37'), 12, 9),
      oval(39.5, 34, 6, 7),
      oval(48.5, 37.5, 5.6, 6.6),
      plump('23,34 54,37 53,50 47,60 29,60 22,50', [4, 5, 8, 6, 6, 8], 1),
    ],
    C.white,
    {line: 3.2, shade: [3, 3]},
  )
  a.line('34.8,33 35,43', {w: 2.4, ends: [1, 0.7]}).line('44.6,36 44.4,44', {
    w: 2.4,
    ends: [1, 0.7],
  })
  return a
}

export const pictures = {'hint-hand.png': hand}
