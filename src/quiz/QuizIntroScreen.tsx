/*
 * Shows a quiz's start screen: headings, a framed card with art, a hint, and buttons to start or
 * leave. The intro's `art.kind` selects what the card holds: sample replies, a badge with
 * stickers, or one large picture. Widths travel down as numbers: the screen takes the page's room,
 * subtracts the frame and hands the rest to the card, where the size and position of the large art
 * are calculated from it. No state is kept here, and presses go straight to the handlers in the
 * props.
 */
import {useCopy} from '../copy/useCopy.ts'
import {Box, PictureView} from '../platform/views.tsx'
import {FitText} from '../text/FitText.tsx'
import {fitTypeIn, type TypeRampStep} from '../text/fit.ts'
import {keepLineEnds} from '../text/lines.ts'
import {Text} from '../text/Text.tsx'
import {useSkin} from '../theme/skin.ts'
import {blendHex, colors, withAlpha} from '../theme/theme.ts'
import {AndroidBack} from '../ui/AndroidBack.ts'
import {InkPrimaryButton} from '../ui/InkPrimaryButton.tsx'
import {Page} from '../ui/Page.tsx'
import {CENTRED, disc} from '../ui/styles.ts'
import {TextButton} from '../ui/TextButton.tsx'
import {useIsCompact} from '../ui/useIsCompact.ts'
import {usePageRoom} from '../ui/usePageRoom.ts'
import {JOB_INTRO_ART, quizIcon, WEATHER_INTRO_ART} from './pictures.ts'
import type {QuizIntro, QuizSpec} from './quizSpec.ts'

/**
 * Unlike the steps for questions, these have no limits, as they are fitted to a box. Its height of
 * 38 holds one line: even at the smallest step, two would need 68.
 */
const TITLE: TypeRampStep[] = [
  {fontSize: 32, lineHeight: 38},
  {fontSize: 30, lineHeight: 36},
  {fontSize: 28, lineHeight: 34},
]
/**
 * Fitted to a height of 24, again one line, since two at the smaller step would need 44.
 */
const LEAD: TypeRampStep[] = [
  {fontSize: 17, lineHeight: 24},
  {fontSize: 16, lineHeight: 22},
]

/** The natural size of the large pictures, in px. */
const PICTURE = {width: 452, height: 312}

type QuizIntroProps = Pick<QuizSpec, 'title' | 'color' | 'intro'> & {
  onStart: () => void
  /**
   * Called by the Android back handler as well as the button at the bottom, so both ways of
   * leaving do the same.
   */
  onExit: () => void
}

export function QuizIntroScreen({title, color, intro, onStart, onExit}: QuizIntroProps) {
  const sk = useSkin()
  const {notNow} = useCopy().quiz
  const compact = useIsCompact()
  const room = usePageRoom()
  // Also part of the width given to the card, along with 6 px for the two borders: a room of 350
  // leaves 350 - 6 - 36 = 308, or 316 when compact.
  const padding = compact ? 14 : 18
  return (
    <Page>
      <AndroidBack onBack={onExit} />
      <Text type="small" weight={900} color="red">
        {intro.kicker}
      </Text>
      <Text role="heading" type="title" style={fitTypeIn(title, TITLE, {width: room, height: 38})}>
        {title}
      </Text>
      <Text
        type="body"
        color="muted"
        style={{...fitTypeIn(intro.lead, LEAD, {width: room, height: 24}), marginTop: 2}}
      >
        {intro.lead}
      </Text>
      <Box
        style={{
          gap: compact ? 8 : 10,
          marginTop: compact ? 14 : 20,
          padding,
          paddingBottom: intro.art.kind === 'badge' ? 0 : padding, // the frame cuts off the figure's lower end
          borderRadius: 26,
          borderWidth: 3,
          borderColor: sk(colors.ink),
          backgroundColor: blendHex(sk(color), '#ffffff', 0.17),
        }}
      >
        <IntroCard {...intro} room={room - 6 - 2 * padding} />
      </Box>
      <Box style={{marginBlock: compact ? 14 : 20, alignItems: 'center'}}>
        {intro.lock ? (
          <LockedLine>{intro.hint.join('\n')}</LockedLine>
        ) : (
          <Text type="body" weight={900} style={{textAlign: 'center'}}>
            {intro.hint.join('\n')}
          </Text>
        )}
      </Box>
      <Box style={{marginTop: 'auto'}}>
        <InkPrimaryButton label={intro.start} buttonBelow onPress={onStart} />
        <TextButton label={notNow} onPress={onExit} />
      </Box>
    </Page>
  )
}

function IntroCard({cardTitle, cardSub, art, room}: QuizIntro & {room: number}) {
  const compact = useIsCompact()
  // Undefined keeps the size that belongs to the `cardTitle` type; the compact layout alone
  // overrides it.
  const type = compact ? {fontSize: 20, lineHeight: 26} : undefined
  // Returning here narrows `art` for the code below. This card doesn't show `cardSub`, and each
  // reply serves as its own key, so replies must differ.
  if (art.kind === 'replies')
    return (
      <>
        <Box style={{flexDirection: 'row', alignItems: 'center', gap: 12}}>
          <PictureView
            from={quizIcon('attachment')}
            style={{width: compact ? 54 : 72, height: compact ? 54 : 72}}
          />
          <Box style={{flex: 1}}>
            <FitText type="cardTitle" lines={2} minScale={0.8} style={type}>
              {keepLineEnds(cardTitle)}
            </FitText>
          </Box>
        </Box>
        {art.replies.map((reply, i) => (
          <Reply key={reply} color={REPLY_COLORS[i]!}>
            {reply}
          </Reply>
        ))}
      </>
    )
  // Any kind other than a badge ends up with the swipe picture, so a new kind of art needs a
  // branch of its own.
  return (
    <>
      <Text type="cardTitle" style={type}>
        {cardTitle}
      </Text>
      {cardSub && (
        <Text type={compact ? 'small' : 'body'} color="mutedOnColor">
          {cardSub}
        </Text>
      )}
      {art.kind === 'badge' ? <BadgeArt {...art} room={room} /> : <SwipeArt room={room} />}
    </>
  )
}

/** Pictures are as wide as the card, except on small phones. */
function useArtSize(room: number) {
  // Follows the width of the card in the regular layout: 308 × 312 / 452 gives 213. The compact
  // height is fixed, whatever the room.
  const height = useIsCompact() ? 165 : Math.round((room * PICTURE.height) / PICTURE.width)
  // Worked back from the rounded height to keep the proportions, so it can differ from the room by
  // a fraction of a pixel: 213 gives 308.6. The compact 165 gives about 239.
  return {width: (height * PICTURE.width) / PICTURE.height, height}
}

/**
 * As a component of its own it can call the size hook, which `IntroCard` couldn't do after its
 * early return.
 */
const SwipeArt = ({room}: {room: number}) => (
  <PictureView from={WEATHER_INTRO_ART} style={{...useArtSize(room), alignSelf: 'center'}} />
)

/** A promise, beside a padlock. */
function LockedLine({children}: {children: string}) {
  const sk = useSkin()
  const ink = sk(colors.ink)
  // The padlock is built from boxes: a bordered one, open at the bottom and rounded at the top,
  // stands on a filled one with a white keyhole. Its parts follow the skin's colours without
  // needing a picture.
  return (
    <Box style={{flexDirection: 'row', alignItems: 'center', gap: 12}}>
      <Box hidden style={{width: 22, alignItems: 'center', opacity: 0.8}}>
        <Box
          style={{
            width: 14,
            height: 11,
            borderWidth: 3,
            borderBottomWidth: 0,
            borderColor: ink,
            borderRadius: '7px 7px 0 0',
          }}
        />
        <Box
          style={{
            width: 22,
            height: 17,
            ...CENTRED,
            borderRadius: 4,
            backgroundColor: ink,
          }}
        >
          <Box style={{width: 4, height: 7, borderRadius: 2, backgroundColor: sk(colors.white)}} />
        </Box>
      </Box>
      <Text type="small" color="muted">
        {children}
      </Text>
    </Box>
  )
}

/**
 * Given out by position, so an intro can have at most four replies; the `!` where they are read
 * relies on that.
 */
const REPLY_COLORS = [colors.blue, colors.pink, colors.yellow, colors.purple]

function Reply({color, children}: {color: string; children: string}) {
  const sk = useSkin()
  const compact = useIsCompact()
  // The height is a minimum, so a reply that wraps makes its row taller.
  return (
    <Box
      style={{
        flexDirection: 'row',
        alignItems: 'center',
        gap: 10,
        minHeight: compact ? 40 : 46,
        paddingInline: 14,
        borderRadius: 16,
        borderWidth: 2,
        borderColor: withAlpha(sk(colors.ink), 0.15),
        backgroundColor: sk(colors.white),
      }}
    >
      <Box
        style={{
          ...disc(16),
          borderWidth: 2,
          borderColor: sk(colors.ink),
          backgroundColor: sk(color),
        }}
      />
      <Text type="body" style={{flex: 1, ...(compact && {fontSize: 16, lineHeight: 22})}}>
        {children}
      </Text>
    </Box>
  )
}

/**
 * Matched to the stickers by position, like the turns below, so there can be at most four.
 */
const STICKER_COLORS = [colors.pink, colors.blue, colors.yellow, colors.green]
/**
 * In degrees, for top left, top right, bottom left and bottom right. Stickers in opposite corners
 * lean the same way.
 */
const STICKER_TURNS = [-10, 9, 8, -9]

/**
 * Narrowed to the badge variant, so `tag` and `stickers` can be used without checking the kind
 * again.
 */
type BadgeArtProps = Extract<QuizIntro['art'], {kind: 'badge'}> & {room: number}

/** A staff badge without a name yet, and stickers of the departments that want you. */
function BadgeArt({tag, stickers, room}: BadgeArtProps) {
  const sk = useSkin()
  const compact = useIsCompact()
  const {width, height} = useArtSize(room)
  // The drawn size relative to the natural one: 213 / 312 is about 0.68, and the compact 165 / 312
  // about 0.53. The badge drawn over the picture is scaled by it to stay in place.
  const scale = height / PICTURE.height
  const ink = sk(colors.ink)
  // Turns a position in the picture's natural pixels into one in the box. The picture is centred,
  // so half the leftover width comes first: with a room of 316 and a width of 239, `left(168)` is
  // 38.5 + 174 × 0.53, about 130.5.
  const left = (x: number) => (room - width) / 2 + (x + 6) * scale
  // Needs no such offset, as the box is exactly as high as the picture.
  const top = (y: number) => (y + 6) * scale
  // The dark clip comes after the badge to lie over its top edge, and is centred on it: 206 + 14
  // equals 168 + 52. The stickers hold on to the sides of the box instead of the picture: the
  // first two sit near the top and the others at 70% of the height, with even positions on the
  // left and odd ones on the right.
  return (
    <Box hidden style={{height, alignItems: 'center'}}>
      <PictureView from={JOB_INTRO_ART} style={{width, height}} />
      <Box
        style={{
          position: 'absolute',
          left: left(168),
          top: top(176),
          width: 104 * scale,
          height: 66 * scale,
          ...CENTRED,
          borderRadius: 8,
          borderWidth: 3,
          borderColor: ink,
          backgroundColor: sk(colors.white),
        }}
      >
        <Text
          weight={900}
          style={{fontSize: Math.round(34 * scale), lineHeight: Math.round(40 * scale)}}
        >
          {tag}
        </Text>
      </Box>
      <Box
        style={{
          position: 'absolute',
          left: left(206),
          top: top(170),
          width: 28 * scale,
          height: 12 * scale,
          borderRadius: 3,
          backgroundColor: ink,
        }}
      />
      {stickers.map((sticker, i) => (
        <Box
          key={sticker}
          style={{
            position: 'absolute',
            top: height * (i < 2 ? 0.08 : 0.7),
            [i % 2 ? 'right' : 'left']: 0,
            paddingBlock: 3,
            paddingInline: 9,
            borderRadius: 12,
            borderWidth: 2.5,
            borderColor: ink,
            backgroundColor: blendHex(sk(STICKER_COLORS[i]!), '#ffffff', 0.6),
            transform: `rotate(${STICKER_TURNS[i]}deg)`,
          }}
        >
          <Text
            weight={900}
            style={compact ? {fontSize: 14, lineHeight: 19} : {fontSize: 17, lineHeight: 22}}
          >
            {sticker}
          </Text>
        </Box>
      ))}
    </Box>
  )
}
