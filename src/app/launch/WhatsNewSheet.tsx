import {useRef, useState} from 'react'
import {forLang} from '../../copy/language.ts'
import {useLang} from '../../copy/useCopy.ts'
import {cssEase, type Move} from '../../platform/flights.ts'
import {Playing} from '../../platform/Playing.tsx'
import {Sheet} from '../../platform/Sheet.tsx'
import {useInsets} from '../../platform/screen.ts'
import {Box, PictureView, Scroll, Touchable} from '../../platform/views.tsx'
import {useRoot} from '../../root/state.ts'
import {closeWhatsNew, goFromWhatsNew} from '../../root/whatsNew.ts'
import {Text} from '../../text/Text.tsx'
import {toneOf, useSkin} from '../../theme/skin.ts'
import {colors, withAlpha} from '../../theme/theme.ts'
import {InkFrame} from '../../ui/InkFrame.tsx'
import {InkPrimaryButton} from '../../ui/InkPrimaryButton.tsx'
import {Kicker} from '../../ui/Kicker.tsx'
import {CENTRED, FILL, fadingEnds, gradient, inkWash} from '../../ui/styles.ts'
import {TextButton} from '../../ui/TextButton.tsx'
import {useIsCompact} from '../../ui/useIsCompact.ts'
import {DIALOG_EDGE, DIALOG_MAX_WIDTH} from '../sheets/Dialog.tsx'
import {WHATS_NEW, type WhatsNewArt, whatsNewArt, whatsNewShot} from './whatsNewCopy.ts'

const RISE: Move[] = [
  {frames: {transform: ['translateY(28px)', 'none']}, duration: 420, easing: cssEase.outCubic},
]

/** What this release brings, shown once. */
export const WhatsNewSheet = () => useRoot(state => state.whatsNewOpen) && <News />

function News() {
  const sk = useSkin()
  const {top, bottom} = useInsets()
  const compact = useIsCompact()
  const {kicker, title, body, alsoLabel, also, go, later} = forLang(WHATS_NEW, useLang())
  return (
    <Sheet
      onClose={closeWhatsNew}
      style={{
        ...CENTRED,
        padding: `${top + 8}px ${DIALOG_EDGE}px ${bottom + 8}px`,
        backgroundColor: inkWash(toneOf(sk), 0.55),
      }}
    >
      <Touchable hidden onPress={closeWhatsNew} style={FILL} />
      <Playing
        moves={RISE}
        style={{flexShrink: 1, minHeight: 0, width: '100%', maxWidth: DIALOG_MAX_WIDTH}}
      >
        <InkFrame
          fill={sk(colors.white)}
          style={{
            flexShrink: 1,
            minHeight: 0,
            padding: compact ? '16px 18px 6px' : '18px 20px 10px',
          }}
        >
          <Scroll style={{flex: '0 1 auto', ...fadingEnds(0, 10)}} inner={{paddingBottom: 10}}>
            <Shot />
            <Kicker style={{marginTop: compact ? 10 : 14}}>{kicker}</Kicker>
            <Text role="heading" type="cardTitle" style={{marginTop: 2}}>
              {title}
            </Text>
            <Text type="small" color="muted" style={{marginTop: 4}}>
              {body}
            </Text>
            <Text
              type="micro"
              color="muted"
              style={{
                marginTop: compact ? 8 : 12,
                paddingTop: compact ? 8 : 10,
                borderTop: `1.5px solid ${inkWash(toneOf(sk), 0.1)}`,
              }}
            >
              {alsoLabel}
            </Text>
            <AlsoNew items={also} />
          </Scroll>
          <InkPrimaryButton
            label={go}
            onPress={goFromWhatsNew}
            buttonBelow
            style={{marginTop: compact ? -3 : 0}}
          />
          <TextButton label={later} onPress={closeWhatsNew} style={{height: 44, marginTop: 4}} />
        </InkFrame>
      </Playing>
    </Sheet>
  )
}

const Shot = () => (
  <PictureView
    from={whatsNewShot()}
    fit="cover"
    style={{
      width: '100%',
      height: useIsCompact() ? 128 : 196,
      borderRadius: 18,
      border: `3px solid ${useSkin()(colors.ink)}`,
    }}
  />
)

/** A short list that scrolls. It fades at its ends where there is more. */
function AlsoNew({items}: {items: readonly (readonly [art: WhatsNewArt, text: string])[]}) {
  const compact = useIsCompact()
  const gap = compact ? 4 : 7
  const list = useRef<HTMLDivElement>(null)
  const [above, setAbove] = useState(false)
  const [below, setBelow] = useState(false)
  const measure = () => {
    const {scrollTop, clientHeight, scrollHeight} = list.current!
    setAbove(scrollTop > 2)
    setBelow(scrollHeight - clientHeight - scrollTop > 2)
  }
  return (
    <Box>
      <Scroll
        bar
        ref={list}
        onLayout={measure}
        onScroll={measure}
        style={{flex: 'none', maxHeight: (compact ? 2 : 3) * (28 + gap) + 14}}
        inner={{gap, paddingBlock: 7}}
      >
        {items.map(([art, text]) => (
          <Box key={text} style={{flexDirection: 'row', alignItems: 'center', gap: 10}}>
            <PictureView from={whatsNewArt(art)} style={{width: 28, height: 28}} />
            <Text type="small" style={{flex: 1}}>
              {text}
            </Text>
          </Box>
        ))}
      </Scroll>
      {above && <Fade from={0.62} to={0.12} style={{top: 0, height: 16}} />}
      {below && <Fade from={0.12} to={0.92} style={{bottom: 0, height: 24}} />}
    </Box>
  )
}

type FadeProps = {from: number; to: number; style: {top?: number; bottom?: number; height: number}}

function Fade({from, to, style}: FadeProps) {
  const white = useSkin()(colors.white)
  const shades = [withAlpha(white, from), withAlpha(white, to)] as const
  return (
    <Box
      hidden
      untouchable
      style={{...FILL, inset: 'auto 0', ...style, ...gradient(180, shades)}}
    />
  )
}
