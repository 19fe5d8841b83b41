/** Where each drawing of the workout lies in its square; `npm run art` writes this file. */
export const DOODLE_BOXES: Record<string, readonly [x: number, y: number, w: number, h: number]> =
  {}
