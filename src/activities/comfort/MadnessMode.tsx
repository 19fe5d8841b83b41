import {useState} from 'react'
import {useLang} from '../../copy/useCopy.ts'
import {from, go, sequence, spring, timing, Val} from '../../platform/values.ts'
import {Moving} from '../../platform/views.tsx'
import {hapticImpact} from '../../services/haptics.ts'
import type {TypeRampStep} from '../../text/fit.ts'
import {Text} from '../../text/Text.tsx'
import {colors} from '../../theme/theme.ts'
import {GameStage} from '../../ui/GameStage.tsx'
import {CENTRED, hardShadow} from '../../ui/styles.ts'
import {PackSticker} from '../packs/PackSticker.tsx'
import {comfortPool, packOf} from '../packs/packs.ts'
import {ComfortShell} from './ComfortShell.tsx'
import {getComfortCopy} from './comfortCopy.ts'
import {pickComfort} from './comfortLine.ts'
import type {ComfortModeProps} from './comfortModes.ts'
import {FittedLine} from './FittedLine.tsx'
import {PeekingOfficer, peekAbove, useOfficerSize} from './PeekingOfficer.tsx'

const RAMP: TypeRampStep[] = [
  {upTo: 76, fontSize: 34, lineHeight: 42},
  {upTo: 110, fontSize: 29, lineHeight: 36},
  {upTo: 150, fontSize: 25, lineHeight: 31},
  {fontSize: 21, lineHeight: 26},
]
const BORDER = 5
/** The card is tilted. If it were wider, its corners would leave the stage. */
const WIDEST = 460

const madnessCardHeight = (stage: number, officer: number) =>
  Math.min(410, Math.floor(stage - 42 - peekAbove(officer, BORDER) - 10))

/** Official statements by somebody who insists on being perfectly calm. */
export function MadnessMode(mode: ComfortModeProps) {
  const lang = useLang()
  const copy = getComfortCopy(lang)
  const [lines] = useState(() => comfortPool('madness', lang, copy.madnessLines))
  const [line, setLine] = useState(() => pickComfort('madness', lang, lines)!)
  const [stage, setStage] = useState<number>()
  const size = useOfficerSize()
  const [wobble] = useState(() => new Val())
  const [move] = useState(() => ({
    x: from([wobble], at => -4 + 18 * at),
    rotate: from([wobble], at => -5 + 17 * at),
    scale: from([wobble], at => 1 + 0.05 * at),
  }))
  const more = () => {
    hapticImpact('medium')
    setLine(pickComfort('madness', lang, lines, [line])!)
    go(sequence(timing(wobble, 1, 95), spring(wobble, 0, {friction: 4, tension: 170})))
  }
  const [smoking, drama] = copy.madnessStickers
  return (
    <ComfortShell
      {...mode}
      mode="madness"
      again={{label: copy.madnessMore, onPress: more}}
      done={copy.madnessDone}
    >
      <GameStage
        color={colors.yellow}
        onLayout={({height}) => setStage(height)}
        style={{...CENTRED, padding: 18}}
      >
        {stage && (
          <Moving
            move={move}
            style={{
              ...hardShadow(colors.ink, 8, 8),
              width: '100%',
              maxWidth: WIDEST,
              height: madnessCardHeight(stage, size),
              marginTop: peekAbove(size, BORDER),
              padding: 22,
              borderWidth: BORDER,
              borderColor: colors.ink,
              borderRadius: 34,
              backgroundColor: colors.red,
            }}
          >
            <Text type="micro" color="white">
              {copy.madnessKicker}
            </Text>
            <FittedLine line={line} ramp={RAMP} style={{color: colors.white}} />
            <PeekingOfficer mode="madness" size={size} right={20} cardBorder={BORDER} />
            <PackSticker pack={packOf(line)} tilt={-5} style={{top: -13 - BORDER, left: 18}} />
            <Sticker color={colors.pink} tilt={8} style={{right: 18, bottom: -24}}>
              {drama}
            </Sticker>
          </Moving>
        )}
        <Sticker color={colors.white} tilt={-8} style={{left: 16, top: 26}}>
          {smoking}
        </Sticker>
      </GameStage>
    </ComfortShell>
  )
}

type StickerProps = {
  children: string
  color: string
  /** In degrees. */
  tilt: number
  style: {left?: number; right?: number; top?: number; bottom?: number}
}

const Sticker = ({children, color, tilt, style}: StickerProps) => (
  <Text
    lines={1}
    type="tiny"
    style={{
      position: 'absolute',
      padding: '7px 10px',
      borderWidth: 2,
      borderColor: colors.ink,
      borderRadius: 12,
      backgroundColor: color,
      transform: `rotate(${tilt}deg)`,
      ...style,
    }}
  >
    {children}
  </Text>
)
