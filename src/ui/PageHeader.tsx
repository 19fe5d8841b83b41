import type {ReactNode} from 'react'
import {useCopy} from '../copy/useCopy.ts'
import {Box} from '../platform/views.tsx'
import {HANGUL, WIDE} from '../text/characters.ts'
import {FitText} from '../text/FitText.tsx'
import {textEms, textWidth} from '../text/fit.ts'
import {keepTail} from '../text/glue.ts'
import {keepLineEnds} from '../text/lines.ts'
import {Text} from '../text/Text.tsx'
import {toneOf, useSkin} from '../theme/skin.ts'
import {space, typeRamp} from '../theme/theme.ts'
import {AndroidBack} from './AndroidBack.ts'
import {Kicker} from './Kicker.tsx'
import {MarkedLine} from './MarkedLine.tsx'
import {PlainButton} from './PlainButton.tsx'
import {CENTRED, disc, inkWash} from './styles.ts'
import {usePageRoom} from './usePageRoom.ts'

const CLOSE_SIZE = 40
const GAP = 14
const {title: TITLE, micro: KICKER} = typeRamp

type PageHeaderProps = {
  kicker?: string
  title: string
  /** The word of the title that is ringed by a marker. */
  mark?: string
  sub?: string
  /** What a screen reader calls the close button, if it does more than close. */
  closeLabel?: string
  /** The back button calls it, too. */
  onClose: () => void
  /** Shown at the first press of the back button; only a second one closes. */
  backGuard?: string
  /** Stands between the texts and the close button. */
  aside?: ReactNode
  /** The header's width, if it isn't that of a page. */
  width?: number
  /** Set where there is no room for a title of two lines: it becomes smaller instead. */
  low?: boolean
}

export function PageHeader({
  kicker,
  title,
  mark,
  sub,
  closeLabel,
  onClose,
  backGuard,
  aside,
  width,
  low,
}: PageHeaderProps) {
  const {common} = useCopy()
  const pageRoom = usePageRoom()
  const room = (width ?? pageRoom) - CLOSE_SIZE - GAP
  return (
    <Box
      style={{
        flexDirection: 'row',
        alignItems: 'flex-start',
        gap: GAP,
        marginBottom: space.headerGap,
      }}
    >
      <Box style={aside ? {width: textsWidth(title, kicker, room)} : {flex: 1}}>
        {kicker && <Kicker style={{marginBottom: space.kickerGap}}>{kicker}</Kicker>}
        <PageTitle title={title} mark={mark} room={room} low={low} />
        {sub && (
          <Text type="gameHint" color="muted" style={{marginTop: 2}}>
            {sub}
          </Text>
        )}
      </Box>
      {aside && <Box style={{flex: 1, alignSelf: 'flex-end'}}>{aside}</Box>}
      <CloseButton
        accessibilityLabel={closeLabel ?? common.closeLabel}
        onClose={onClose}
        guard={backGuard}
      />
    </Box>
  )
}

/** Returns the width of the texts beside an `aside`: no more than they need, and at most half. */
const textsWidth = (title: string, kicker = '', room: number) => {
  const wanted = Math.max(
    textWidth(title, TITLE.fontSize, TITLE.fontWeight),
    textWidth(kicker, KICKER.fontSize, KICKER.fontWeight),
  )
  return Math.ceil(Math.min(room / 2, wanted)) + 2
}

type PageTitleProps = Pick<PageHeaderProps, 'title' | 'mark' | 'low'> & {room: number}

/** `room` is how wide the title may be. */
export function PageTitle({title, mark, room, low}: PageTitleProps) {
  const tone = toneOf(useSkin())
  if (mark) {
    const fontSize = Math.min(TITLE.fontSize, Math.floor((room - 14) / textEms(title)))
    return (
      <MarkedLine
        line={title}
        mark={mark}
        tone={tone}
        role="heading"
        type="title"
        style={{fontSize, lineHeight: Math.round(fontSize * 1.18)}}
      />
    )
  }
  // Nearly fits? Then a little smaller on one line beats two lines.
  const least = low ? 0.55 : 0.95
  const single = textWidth(title, TITLE.fontSize * least, TITLE.fontWeight) <= room - 1
  // A Chinese title too short for a whole glued end still keeps its last two characters together.
  const shown = keepTail(keepLineEnds(single ? joinLines(title) : title), 2)
  return (
    <FitText
      role="heading"
      type="title"
      lines={single ? 1 : 2}
      minScale={single ? least : 0.7}
      guess={room}
    >
      {shown}
    </FitText>
  )
}

/** Line breaks become spaces, but not between characters of Chinese or Japanese. */
const joinLines = (title: string) =>
  title.replace(/(.)\n/g, (_, last) => (WIDE.test(last) && !HANGUL.test(last) ? last : `${last} `))

type CloseButtonProps = {accessibilityLabel: string; onClose: () => void; guard?: string}

/** The round × of a page. The back button presses it too. */
export function CloseButton({onClose, guard, ...button}: CloseButtonProps) {
  return (
    <PlainButton
      {...button}
      onPress={onClose}
      reach={6}
      pressed={{opacity: 0.6}}
      style={{
        ...disc(CLOSE_SIZE),
        marginTop: 2,
        ...CENTRED,
        backgroundColor: inkWash(toneOf(useSkin()), 0.07),
      }}
    >
      <Text color="muted" style={{fontSize: 26, lineHeight: 30, fontWeight: 400}}>
        ×
      </Text>
      <AndroidBack onBack={onClose} guard={guard} />
    </PlainButton>
  )
}
