import {Box, type Style} from '../platform/views.tsx'
import type {Tone} from '../theme/theme.ts'
import {FILL} from './styles.ts'

export type Texture = 'print' | 'paper' | 'mottle'

const PICTURES: Record<Texture, (tone: Tone) => string> = {
  print: tone => `assets/ink/print-grain-${tone}.png`,
  paper: tone => `assets/ink/paper-grain-${tone}.png`,
  mottle: tone => `assets/ink/paper-mottle-${tone}.png`,
}

type TilesProps = {
  kind: Texture
  tone: Tone
  /** Side of a tile. */
  size?: number
  opacity: number
  style?: Style
}

/** Covers its whole parent with one picture, over and over. */
export const Tiles = ({kind, tone, size = 128, opacity, style}: TilesProps) => (
  <Box
    style={{
      ...FILL,
      background: `url(${PICTURES[kind](tone)}) 0 0 / ${size}px ${size}px`,
      opacity,
      ...style,
    }}
  />
)

type PaperTextureProps = {
  tone: Tone
  /** How much of the fine grain and of the big soft stains shows, from 0 to 1. */
  strength?: {grain: number; mottle: number}
  style?: Style
}

export const PaperTexture = ({
  tone,
  strength: {grain, mottle} = {grain: 1, mottle: 1},
  style,
}: PaperTextureProps) => (
  <Box hidden untouchable style={{...FILL, overflow: 'hidden', ...style}}>
    {mottle > 0 && <Tiles kind="mottle" tone={tone} size={512} opacity={mottle} />}
    {grain > 0 && <Tiles kind="paper" tone={tone} opacity={grain} />}
  </Box>
)
