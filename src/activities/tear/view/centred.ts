/** Puts the middle of an element where its parent begins. */
export const centred = ({w, h}: {w: number; h: number}) => ({
  position: 'absolute' as const,
  left: -w / 2,
  top: -h / 2,
  width: w,
  height: h,
})
