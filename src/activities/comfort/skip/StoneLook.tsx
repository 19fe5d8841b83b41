import {memo, type Ref} from 'react'
import {Box} from '../../../platform/views.tsx'
import {colors, withAlpha} from '../../../theme/theme.ts'
import {WordFit} from '../toys/WordFit.tsx'

export const STONE = {width: 112, height: 60}
const SHAPE = {
  position: 'absolute',
  ...STONE,
  borderRadius: '34px 26px 30px 28px',
} as const
const GREY = '#A9B3BC'

/** A flat grey stone, with a word on it. */
export const StoneLook = memo(({word, wordRef}: {word: string; wordRef: Ref<HTMLDivElement>}) => (
  <Box style={{width: STONE.width, height: STONE.height + 10}}>
    <Box style={{...SHAPE, top: 10, backgroundColor: '#6E7883'}} />
    <Box style={{...SHAPE, borderWidth: 2.5, borderColor: colors.ink, backgroundColor: GREY}} />
    <Box
      style={{
        position: 'absolute',
        left: 16,
        top: 9,
        width: 44,
        height: 15,
        borderRadius: 8,
        backgroundColor: withAlpha(colors.white, 0.35),
        transform: 'rotate(-0.2rad)',
      }}
    />
    <Box ref={wordRef} style={{position: 'absolute', left: 0.1 * 112, top: 0.11 * 60}}>
      <WordFit
        text={word}
        width={0.8 * STONE.width}
        height={0.78 * STONE.height}
        size={22}
        minSize={11}
        oneLineUnits={10}
      />
    </Box>
  </Box>
))

/** A stone that waits on the dock. */
export const Pebble = ({left, top}: {left: number; top: number}) => (
  <Box
    style={{
      position: 'absolute',
      left,
      top,
      width: 22,
      height: 12,
      borderWidth: 1.8,
      borderColor: colors.ink,
      borderRadius: 6,
      backgroundColor: GREY,
    }}
  />
)
