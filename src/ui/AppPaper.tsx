import {Box} from '../platform/views.tsx'
import type {Tone} from '../theme/theme.ts'
import {PaperTexture} from './PaperTexture.tsx'
import {backgroundImage, FILL, PAPER_WASH} from './styles.ts'

type AppPaperProps = {
  tone: Tone
  /** Colours from top to bottom. */
  wash?: readonly string[]
}

const GRAIN = {grain: 0.2, mottle: 0}

/** The paper that every screen lies on. */
export const AppPaper = ({tone, wash = PAPER_WASH[tone]}: AppPaperProps) => (
  <Box hidden untouchable style={{...FILL, ...backgroundImage(washGradient(wash))}}>
    <PaperTexture tone={tone} strength={GRAIN} />
  </Box>
)

function washGradient(wash: readonly string[]) {
  const stops = wash.map((color, i) => {
    // Of three colours, the middle one comes late, so that the upper half of a page stays light.
    const place = wash.length === 3 && i === 1 ? 65 : (i / (wash.length - 1)) * 100
    return `${color} ${place}%`
  })
  return `linear-gradient(180deg, ${stops.join(', ')})`
}
