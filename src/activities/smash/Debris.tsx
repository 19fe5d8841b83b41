import {useRef} from 'react'
import {Box} from '../../platform/views.tsx'
import {useAccentSkin, useSkin} from '../../ui/skin.ts'
import {FILL} from '../../ui/styles.ts'
import {colors} from '../../ui/theme.ts'
import {type PaintedHandle, PaintedView} from '../painted/PaintedView.tsx'
import {useCues} from '../toy/Cues.ts'
import {useLater} from '../toy/useLater.ts'
import {bakeLetters} from './bakeLetters.ts'
import type {LetterSheet} from './DebrisPainter.ts'
import type {SmashRound} from './SmashRound.ts'
import type {StandingLine} from './slabLine.ts'
import {slabColorsOf} from './smashMaterials.ts'

/** Between the slab's appearance and its first blow there is time to paint its letters. */
const BAKE_AFTER = 400

/** All that flies off the slab, and at last the slab itself. Nothing renders for it. */
export function Debris({round}: {round: SmashRound}) {
  const sk = useSkin()
  const accentSk = useAccentSkin()
  const later = useLater()
  const box = useRef<HTMLDivElement>(null)
  const view = useRef<PaintedHandle<'debris'>>(null)
  const baked = useRef<{line: StandingLine; sheet: LetterSheet | undefined}>(undefined)

  const getColors = () => ({
    ...slabColorsOf(round.now.slab.material, sk, accentSk),
    ink: sk(colors.ink),
  })
  const bake = () => {
    const {line} = round
    if (!line || !box.current || baked.current?.line === line) return
    const letters = line.letters.map(({char}) => char)
    const {fontFamily} = getComputedStyle(box.current)
    baked.current = {line, sheet: bakeLetters(letters, line.type, fontFamily, getColors())}
  }
  /** The painter keeps them. */
  const giveLetters = () => {
    bake()
    const letters = baked.current?.sheet
    baked.current = undefined
    return letters
  }

  useCues(round.cues, cue => {
    if (cue.kind === 'begin' || cue.kind === 'enter') view.current?.tell({clear: true})
    if (cue.kind === 'begin') later(BAKE_AFTER, bake)
    if (cue.kind !== 'pieces') return
    const {pieces, pose} = cue
    const letters = pose && giveLetters()
    view.current?.tell(
      {pieces, pose, letters, board: round.now.stage!.board, colors: getColors()},
      ...(letters ? [letters.picture] : []),
    )
  })
  return (
    <Box ref={box} style={FILL} untouchable hidden>
      <PaintedView subject="debris" ref={view} />
    </Box>
  )
}
