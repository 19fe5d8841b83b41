/** Sounds that a few toys and slabs have besides the usual ones, by their path under `assets/`. */
const SHIPPED = [
  ...takes('sfx/bubbles/soap', 3),
  ...takes('sfx/bubbles/puffer', 3),
  ...takes('sfx/bubbles/inflate', 5),
  ...takes('sfx/cut/sand', 3),
  ...smashKit('ceramic'),
  ...smashKit('wood'),
  ...smashKit('jelly'),
]

function takes(path: string, count: number) {
  return Array.from({length: count}, (_, i) => `${path}-${i + 1}.wav`)
}

function smashKit(id: string) {
  const path = `sfx/smash/${id}`
  return [
    ...takes(`${path}/hit`, 3),
    ...takes(`${path}/crack`, 3),
    `${path}/crack-big.wav`,
    ...takes(`${path}/debris`, 3),
    `${path}/smash.wav`,
  ]
}

/** The file for each of these paths, and nothing for any other: a sound that isn't shipped stays silent. */
export const TOY_FILES: Record<string, string> = Object.fromEntries(
  SHIPPED.map(path => [path, `assets/${path}`]),
)
