/** Keeps a text legible over whatever it floats. */
export const halo = (color: string) => ({
  textShadow: Array.from({length: 8}, (_, i) => {
    const [x, y] = [2 * Math.cos((i * Math.PI) / 4), 2 * Math.sin((i * Math.PI) / 4)]
    return `${x.toFixed(1)}px ${y.toFixed(1)}px 1px ${color}`
  }).join(),
})
