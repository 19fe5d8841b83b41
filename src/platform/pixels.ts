export const getPixelRatio = () => globalThis.devicePixelRatio ?? 1

/** Rounds a length to whole pixels of the screen. */
export const toDevicePixel = (units: number) =>
  Math.round(units * getPixelRatio()) / getPixelRatio()
