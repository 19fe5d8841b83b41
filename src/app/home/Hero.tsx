import {useState} from 'react'
import {getHoliday} from '../../calendar/getHoliday.ts'
import {useCopy} from '../../copy/useCopy.ts'
import type {Layout} from '../../platform/layout.ts'
import {Box} from '../../platform/views.tsx'
import {getStorageTrouble, isBoyMode, isBoyModeAvailable, isJustLanded} from '../../root/derived.ts'
import {toggleBoyMode} from '../../root/settings.ts'
import {type RootState, useRoot} from '../../root/state.ts'
import {WIDE} from '../../text/characters.ts'
import {keepWords} from '../../text/glue.ts'
import {Text} from '../../text/Text.tsx'
import {toneOf, useSkin} from '../../theme/skin.ts'
import {InkFrame} from '../../ui/InkFrame.tsx'
import {MarkedLine} from '../../ui/MarkedLine.tsx'
import {faceThatFits} from './faceThatFits.ts'
import {ANGRY, FRETTING, HeroFace, RELIEVED} from './HeroFace.tsx'
import {HolidayHeroDecor} from './HolidayDecor.tsx'
import {InkTag} from './InkTag.tsx'
import {PartnerIntro} from './PartnerIntro.tsx'
import {useHomeMeasures} from './useHomeMeasures.ts'

const SIDE = 22
/** How much of the headline's width a holiday's sticker takes, in px. */
const STICKER_ROOM = 64

/** Partner mode speaks Chinese only. */
const PARTNER = {
  title: '怎么了？又双叒\n吵架了！！！\n愁！！！！',
  ringed: '吵架',
  text: keepWords('先别急着解释，\n先压 30 秒火，\n再决定怎么说。', ['急着']),
}

/** The large card on home: a headline, a few words, and the mascot in its present mood. */
export function Hero({withText}: {withText: boolean}) {
  const sk = useSkin()
  const {home} = useCopy()
  const {eyebrow, title, ringed, text, mood} = useHeroContent()
  const {short, cardWidth, inset, faceMax} = useHomeMeasures()
  const [card, setCard] = useState<Layout>()
  const [titleTop, setTitleTop] = useState<number>()

  const lines = title.split('\n')
  const taken = useRoot(hasStickerBesideTitle) ? SIDE + STICKER_ROOM : 2 * SIDE
  const widest = Math.floor((36 * (cardWidth - taken)) / home.heroTitleInkWidth)
  const fontSize = Math.min(short ? 30 : 34, widest)
  const lineHeight = Math.round((fontSize * 43) / 34)
  const face =
    card && titleTop !== undefined
      ? faceThatFits(lines, {
          size: fontSize,
          leading: lineHeight,
          left: SIDE,
          top: titleTop,
          cardWidth: card.width,
          cardHeight: card.height,
          inset,
          max: faceMax,
          min: Math.round(faceMax * 0.55),
          mark: mood.mark,
        })
      : faceMax
  const textWidth = Math.min(WIDE.test(text) ? 161 : 184, cardWidth - inset - face - 28)
  return (
    <Box
      onLayout={setCard}
      // `zIndex`: decorations hang down from the card, in front of the button below.
      style={{flexGrow: 1, minHeight: short ? 220 : 270, maxHeight: 400, zIndex: 1}}
    >
      <InkFrame
        kind="hero"
        grain={{kind: 'paper', opacity: 1}}
        style={{flexGrow: 1, padding: `${short ? 18 : 22}px ${SIDE}px`}}
      >
        <Text type="smallBold">{eyebrow}</Text>
        <Box
          role="heading"
          level={2}
          accessibilityLabel={title}
          onLayout={layout => setTitleTop(layout.y)}
          style={{marginTop: short ? 8 : 12, alignItems: 'flex-start'}}
        >
          {lines.map(line => (
            <MarkedLine
              key={line}
              line={line}
              mark={ringed}
              tone={toneOf(sk)}
              weight={800}
              color="ink"
              style={{fontSize, lineHeight}}
            />
          ))}
        </Box>
        {withText && (
          <Text
            type="small"
            tail={3}
            // At the bottom of the card, which grows if the headline needs more height.
            style={{
              width: textWidth,
              marginTop: 'auto',
              paddingTop: 4,
              marginBottom: short ? -2 : 0,
            }}
          >
            {text}
          </Text>
        )}
        <HeroFace mood={mood} size={face} inset={inset} />
      </InkFrame>
      <Decor />
      <ModeTag />
    </Box>
  )
}

/**
 * A holiday's sticker is in the card's upper right corner. Below the tag of partner mode, it reaches down to the
 * headline.
 */
const hasStickerBesideTitle = (state: RootState) =>
  getHoliday(state) !== undefined && isBoyModeAvailable(state)

function useHeroContent() {
  const {home} = useCopy()
  const boyMode = useRoot(isBoyMode)
  const landed = useRoot(isJustLanded)
  if (boyMode) return {...PARTNER, eyebrow: home.brandSubBoy, mood: FRETTING}
  const eyebrow = home.brandSub
  if (landed)
    return {eyebrow, title: home.heroDoneTitle, ringed: '', text: home.heroDoneText, mood: RELIEVED}
  return {
    eyebrow,
    title: home.heroTitle,
    ringed: home.heroTitleMark,
    text: home.heroText,
    mood: ANGRY,
  }
}

function Decor() {
  const holiday = useRoot(getHoliday)
  const hasTag = useRoot(isBoyModeAvailable)
  const hasUpdate = useRoot(state => state.updateVersion !== null)
  // Some of the decoration would cover the warning above the card.
  const hasTrouble = useRoot(getStorageTrouble) !== undefined
  if (!holiday || hasTrouble) return null
  return <HolidayHeroDecor holiday={holiday} withTop={!hasUpdate} stickerBelowTag={hasTag} />
}

/** The tag on the card's upper edge that turns partner mode on and off. */
function ModeTag() {
  const {home} = useCopy()
  const boyMode = useRoot(isBoyMode)
  const [asking, setAsking] = useState(false)
  if (!useRoot(isBoyModeAvailable)) return null
  return (
    <>
      <InkTag
        text={boyMode ? home.toGirl : home.toBoy}
        accessibilityLabel={boyMode ? home.toGirlLabel : home.toBoyLabel}
        onPress={boyMode ? toggleBoyMode : () => setAsking(true)}
        style={{position: 'absolute', right: 20, top: -14}}
      />
      {asking && <PartnerIntro onClose={() => setAsking(false)} />}
    </>
  )
}
