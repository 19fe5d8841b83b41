/** The hand-drawn boxes that everything inked is made of. Sizes are those at which the pictures were drawn. */
import type {Tone} from '../theme/theme.ts'

export type InkKind = 'hero' | 'pill' | 'tag' | 'card' | 'label' | 'track' | 'frame'

type InkShape = {
  w: number
  h: number
  /** How much of each end of a side always keeps its size. Only the part in between is stretched or cut. */
  cap: number
  radius: number
  /** Whether the pictures are cut into corners and edges, or just into a left end, a middle and a right end. */
  nine: boolean
  /** Which pictures colour it when no fill is given. */
  fill?: Record<Tone, string>
}

const OWN_FILLS = {girl: 'girl', boy: 'boy'}

export const INK_KINDS: Record<InkKind, InkShape> = {
  hero: {w: 362, h: 340, cap: 40, radius: 28, nine: true, fill: OWN_FILLS},
  pill: {w: 362, h: 64, cap: 40, radius: 32, nine: false, fill: OWN_FILLS},
  tag: {w: 92, h: 28, cap: 14, radius: 9, nine: false, fill: {girl: 'all', boy: 'all'}},
  card: {w: 362, h: 160, cap: 28, radius: 22, nine: true},
  label: {w: 240, h: 40, cap: 16, radius: 12, nine: true},
  track: {w: 362, h: 34, cap: 22, radius: 17, nine: false},
  frame: {w: 366, h: 520, cap: 40, radius: 28, nine: true},
}

export type InkPart = 'line' | 'fill'

/** Returns how the path of every piece's picture begins; the piece's name follows. */
export function inkPath(kind: InkKind, tone: Tone, part: InkPart) {
  if (part === 'fill') return `assets/ink/${kind}-fill-${INK_KINDS[kind].fill?.[tone]}-`
  return `assets/ink/${kind}-line-${tone === 'boy' ? 'boy-' : ''}`
}
