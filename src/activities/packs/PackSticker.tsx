import {forLang, type Lang} from '../../copy/language.ts'
import {useLang} from '../../copy/useCopy.ts'
import {Box, type Style} from '../../platform/views.tsx'
import {Text} from '../../text/Text.tsx'
import {colors} from '../../theme/theme.ts'
import type {ComfortPack} from './packs.ts'

type PackStickerProps = {
  pack?: ComfortPack
  /** By default, the language of the screen. */
  lang?: Lang
  /** Shown instead of the pack's own name. */
  text?: string
  /** Where the tag hangs. */
  style?: Style
  /** In degrees. */
  tilt?: number
}

/** A tag with a pack's name, over the corner of a card that shows one of its texts. Yellow in every skin. */
export function PackSticker({pack, lang, text, style, tilt = -6}: PackStickerProps) {
  const screen = useLang()
  const shown = text ?? (pack?.sticker && forLang(pack.sticker, lang ?? screen))
  if (!shown) return null
  return (
    <Box
      untouchable
      style={{
        position: 'absolute',
        zIndex: 1,
        flexDirection: 'row',
        alignItems: 'center',
        gap: 5,
        height: 24,
        padding: '0 9px 0 7px',
        borderWidth: 2,
        borderColor: colors.ink,
        borderRadius: 8,
        backgroundColor: colors.yellow,
        transform: `rotate(${tilt}deg)`,
        ...style,
      }}
    >
      <Box
        style={{
          width: 7,
          height: 7,
          borderRadius: 4,
          backgroundColor: colors.red,
          boxShadow: `0 0 0 1.5px ${colors.ink}`,
        }}
      />
      <Text
        lines={1}
        style={{
          fontSize: 12,
          lineHeight: 15,
          fontWeight: 900,
          letterSpacing: 0.3,
          color: colors.ink,
        }}
      >
        {shown}
      </Text>
    </Box>
  )
}
