import {memo, useEffect} from 'react'
import {ease} from '../../platform/curves.ts'
import {go, parallel, spring, timing} from '../../platform/values.ts'
import {Box, Moving, type Style} from '../../platform/views.tsx'
import {Text} from '../../text/Text.tsx'
import {type Skin, toneOf, useSkin} from '../../theme/skin.ts'
import {colors} from '../../theme/theme.ts'
import {softShadow} from '../../ui/styles.ts'
import type {FloatingText} from './floatingText.ts'

type FloatingLabelProps = {item: FloatingText; onEnd: (id: number) => void}

/** A word that pops up, rises and fades. `onEnd` must stay the same function, or the word would start again. */
export const FloatingLabel = memo(({item, onEnd}: FloatingLabelProps) => {
  const sk = useSkin()
  const {id, label, gold, left, tilt, opacity, translateY, scale} = item
  useEffect(() => {
    const ms = gold ? 1600 : 760
    return go(
      parallel(
        timing(translateY, gold ? -110 : -86, ms),
        timing(opacity, 0, ms, gold ? ease.quad : undefined),
        spring(scale, 1.14, {friction: 5, tension: 120}),
      ),
      () => onEnd(id),
    )
  }, [id, gold, translateY, opacity, scale, onEnd])
  return (
    <Moving
      untouchable
      move={{y: translateY, scale, opacity}}
      style={{
        position: 'absolute',
        top: '50%',
        left,
        zIndex: gold ? 1 : 0,
        willChange: 'transform, opacity',
      }}
    >
      <Box style={{transform: `rotate(${tilt})`, ...(gold && pill(sk))}}>
        <Text
          type={gold ? 'button' : 'smallCount'}
          color="red"
          lines={1}
          style={gold ? undefined : {textShadow: outline(sk(colors.cream))}}
        >
          {label}
        </Text>
      </Box>
    </Moving>
  )
})

/** A rim and a soft glow, which keep the word readable on the fish and the mallet. */
const outline = (color: string) =>
  ['2px 0 0', '-2px 0 0', '0 2px 0', '0 -2px 0', '1px 1px 1px', '-1px -1px 1px', '0 0 6px']
    .map(shadow => `${shadow} ${color}`)
    .join()

const pill = (sk: Skin): Style => ({
  backgroundColor: sk(colors.white),
  padding: '10px 16px',
  borderRadius: 999,
  ...softShadow(toneOf(sk)),
})
