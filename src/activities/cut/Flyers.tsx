import {useRef} from 'react'
import {time} from '../../platform/time.ts'
import {Box} from '../../platform/views.tsx'
import {type PaintedHandle, PaintedView} from '../../services/PaintedView.tsx'
import {useHantText} from '../../text/Text.tsx'
import {toneOf, useSkin} from '../../theme/skin.ts'
import {blendHex, colors} from '../../theme/theme.ts'
import {CANDY, type Candy, FILL, inkWash} from '../../ui/styles.ts'
import {useCues} from '../toy/Cues.ts'
import {bakeLetters} from './bakeLetters.ts'
import type {CutRound} from './CutRound.ts'
import type {CutTarget} from './targets.ts'

const SAND: readonly Candy[] = [
  ['#C9A6E0', '#E9D4F4'],
  ['#9FD3BE', '#D3EEDF'],
  ['#F2B694', '#FADCC6'],
  ['#9EC6E8', '#D3E6F6'],
  ['#E9CF7E', '#F6E8B8'],
  ['#EBA7BC', '#F7D5DF'],
]

/** The flying words, and their pieces. They are painted on a thread of their own, and cause no renders here. */
export function Flyers({round}: {round: CutRound}) {
  const sk = useSkin()
  const tone = toneOf(sk)
  const hantText = useHantText()
  const box = useRef<HTMLDivElement>(null)
  const view = useRef<PaintedHandle<'cut'>>(null)
  const sand = round.mat === 'sand'
  const [ink, white] = [sk(colors.ink), sk(colors.white)]

  const launch = (target: CutTarget) => {
    if (!target.type || !box.current) return
    const {lines} = target.type
    const {fontFamily} = getComputedStyle(box.current)
    const letters = bakeLetters(target, target.mine ? lines : lines.map(hantText), ink, fontFamily)
    if (!letters) return
    const {text, type, surprise, mine, color, ...flight} = target
    const [deeper, paler] = (sand ? SAND : CANDY[tone])[color]!
    const fill = [paler, blendHex(deeper, paler, sand ? 0.75 : 0.55)] as const
    const look = {fill, sand, ink, white, shadow: inkWash(tone, 0.22), letters}
    view.current?.tell({now: time.now(), launch: {...flight, ...look}}, letters)
  }

  useCues(round.cues, cue => {
    const now = time.now()
    if (cue.kind === 'launch') launch(cue.target)
    if (cue.kind === 'fit')
      for (const {id, from, to, floor, peak} of cue.targets)
        view.current?.tell({now, flight: {id, from, to, floor, peak}})
    if (cue.kind === 'scar') {
      const {id, hp, scars} = cue.target
      view.current?.tell({now, scarred: {id, hp, scars}})
    }
    if (cue.kind === 'cut') view.current?.tell({now, chip: cue.target.id, pieces: cue.pieces})
    if (cue.kind === 'again') view.current?.tell({now, piece: cue.piece.id, pieces: cue.pieces})
  })
  return (
    <Box ref={box} style={FILL} untouchable hidden>
      <PaintedView subject="cut" ref={view} />
    </Box>
  )
}
