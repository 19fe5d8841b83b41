/** The angle of a hanging thing that was pushed. It swings less and less for `ms`, and once to and fro in `beat` ms. */
export const sway = (degrees: number, ms: number, beat: number) => (part: number) =>
  part < 1 ? degrees * Math.exp(-3 * part) * Math.sin((2 * Math.PI * part * ms) / beat) : 0
