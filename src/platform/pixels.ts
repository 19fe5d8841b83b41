export const getPixelRatio = () => globalThis.devicePixelRatio ?? 1

/** Rounded to what the screen can show. */
export const toDevicePixel = (units: number) =>
  Math.round(units * getPixelRatio()) / getPixelRatio()
