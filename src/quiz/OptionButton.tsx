/*
 * Draws one answer as a card-shaped button with a letter, the text and a picture. It keeps no
 * state: a press goes to `onPress`, and the look changes once the parent passes a new `picked`.
 * The skin supplies the colours, and the compact layout shrinks the type, the picture and the
 * minimum height together.
 */
import {Box, PictureView} from '../platform/views.tsx'
import {fitType, type TypeRampStep} from '../text/fit.ts'
import {Text} from '../text/Text.tsx'
import {toneOf, useSkin} from '../theme/skin.ts'
import {colors, tint} from '../theme/theme.ts'
import {InkButton} from '../ui/InkButton.tsx'
import {CENTRED, disc} from '../ui/styles.ts'
import {useIsCompact} from '../ui/useIsCompact.ts'
import {keepAnswer} from './keepAnswer.ts'
import {pickMark, quizArt} from './pictures.ts'
import type {QuizOption} from './quizSpec.ts'

/**
 * Goes from large to small. The last step has no limit, so a text past the first one still gets a
 * size, 15 on 20.
 */
const OPTION: TypeRampStep[] = [
  {upTo: 40, fontSize: 16, lineHeight: 22},
  {fontSize: 15, lineHeight: 20},
]

type OptionButtonProps = Pick<QuizOption, 'text' | 'icon'> & {
  letter: string
  picked: boolean
  onPress: () => void
}

export function OptionButton({text, icon, letter, picked, onPress}: OptionButtonProps) {
  const sk = useSkin()
  const tone = toneOf(sk)
  const compact = useIsCompact()
  const yellow = sk(colors.yellow)
  // Yellow and white trade places on picking: a white card has a yellow disc, and a picked, yellow
  // card a white one, so the disc stays distinct from its background.
  const white = sk(colors.white)
  // Small enough not to stretch the row: 38 plus 12 of padding is 50, below the minimum of 58, and
  // 46 plus 12 is 58, below 72.
  const iconSize = compact ? 38 : 46
  return (
    <InkButton
      kind="card"
      grain={false}
      fill={picked ? tint(yellow, tone, 2.2) : white}
      onPress={onPress}
    >
      <Box
        style={{
          flexDirection: 'row',
          alignItems: 'center',
          gap: 10,
          minHeight: compact ? 58 : 72,
          paddingBlock: 6,
          paddingInline: 14,
        }}
      >
        <Box
          style={{
            ...disc(28),
            ...CENTRED,
            backgroundColor: picked ? white : tint(yellow, tone, 1.5)[1],
          }}
        >
          <Text weight={700} color="ink" style={{fontSize: 15, lineHeight: 18}}>
            {letter}
          </Text>
        </Box>
        <Text
          weight={600}
          color="ink"
          tail={1}
          style={{flex: 1, ...fitType(text, OPTION, compact ? 0.94 : 1)}}
        >
          {keepAnswer(text)}
        </Text>
        <PictureView
          from={quizArt(icon)}
          style={{width: iconSize, height: iconSize, marginRight: -4}}
        />
      </Box>
      {picked && (
        <PictureView
          from={pickMark(tone)}
          style={{position: 'absolute', top: -14, right: -4, width: 40, height: 38}}
        />
      )}
    </InkButton>
  )
}
