import {Box, type Style} from '../platform/views.tsx'
import type {Tone} from '../theme/theme.ts'
import {FILL} from './styles.ts'

export type Texture = 'print' | 'paper' | 'mottle'

const PICTURES: Record<Texture, string> = {
  print: 'print-grain',
  paper: 'paper-grain',
  mottle: 'paper-mottle',
}

type TilesProps = {
  kind: Texture
  tone: Tone
  /** Side of a tile. */
  size?: number
  opacity: number
  style?: Style
}

/** One picture over and over, across its whole parent. */
export const Tiles = ({kind, tone, size = 128, opacity, style}: TilesProps) => (
  <Box
    style={{
      ...FILL,
      background: `url(assets/ink/${PICTURES[kind]}-${tone}.png) 0 0 / ${size}px ${size}px`,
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
