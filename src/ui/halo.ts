/** A glow that keeps a text legible over whatever is behind it. Over other words it takes two `rings`. */
export const halo = (color: string, rings = 1) => ({
  textShadow: Array.from({length: 8 * rings}, (_, i) => {
    const far = 2 + 2 * Math.floor(i / 8)
    const [x, y] = [far * Math.cos((i * Math.PI) / 4), far * Math.sin((i * Math.PI) / 4)]
    return `${x.toFixed(1)}px ${y.toFixed(1)}px 1px ${color}`
  }).join(),
})
