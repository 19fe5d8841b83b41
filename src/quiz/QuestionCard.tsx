/*
 * Shows a question in a tinted frame, with its tag on the top edge and a joke and picture below.
 * The card first works out the type size, then how the text wraps, and from that whether the
 * picture can move up beside the last line. That answer goes to the stage as `tucked`, so the room
 * calculated here and the sizes drawn there have to agree.
 */
import {useRef} from 'react'
import {useTitleFocus} from '../platform/focus.ts'
import {Box, PictureView} from '../platform/views.tsx'
import {CJK} from '../text/characters.ts'
import {fitType, lastLineEms, type TypeRampStep} from '../text/fit.ts'
import {keepPhrases} from '../text/phrases.ts'
import {Text} from '../text/Text.tsx'
import {toneOf, useSkin} from '../theme/skin.ts'
import {colors, space, tint} from '../theme/theme.ts'
import {InkFrame} from '../ui/InkFrame.tsx'
import {CENTRED} from '../ui/styles.ts'
import {useIsCompact} from '../ui/useIsCompact.ts'
import {usePageRoom} from '../ui/usePageRoom.ts'
import {quizArt} from './pictures.ts'
import type {QuizQuestion, QuizStage} from './quizSpec.ts'

const QUESTION: TypeRampStep[] = [
  {upTo: 44, fontSize: 22, lineHeight: 29},
  {upTo: 66, fontSize: 20, lineHeight: 27},
  {fontSize: 18, lineHeight: 25},
]

/**
 * The space kept for the picture and its notes. The picture is 104 wide and sticks out 4 px on the
 * right, which leaves 118 + 4 - 104 = 18 px free on the left.
 */
const ART = {width: 118, height: 104}

export function QuestionCard({text, stage}: QuizQuestion) {
  const sk = useSkin()
  const compact = useIsCompact()
  // The width between the frame's side paddings, which use the same gutter. If they differed, the
  // last line would end elsewhere than calculated.
  const room = usePageRoom() - 2 * space.gutter
  const question = useRef<HTMLSpanElement>(null)
  useTitleFocus(text, question)
  // Must come before the wrapping, as the scaled font size decides how many ems fit on a line.
  const type = fitType(text, QUESTION, compact ? 0.9 : 1)
  // If the last line is short, the picture moves up beside it. Only in Chinese and Japanese are all letters equally wide,
  // so that the end of that line can be calculated.
  const isEvenlySpaced = CJK.test(text)
  // The limit is two lines' worth of ems: with 330 px of room and 22 px type, 660 / 22 = 30.
  const phrased = isEvenlySpaced ? keepPhrases(text, Math.floor((2 * room) / type.fontSize)) : text
  const lastLine = lastLineEms(phrased, room / type.fontSize) * type.fontSize
  // 8 is the gap in the stage's row, and 104 the width the picture takes up there when compact. At
  // 330 px of room and 22 px type, a last line of 8 ems needs 176 + 118 + 8 = 302 px and the
  // picture moves up; 10 ems need 346 and it stays below.
  const tucked = isEvenlySpaced && lastLine + (compact ? 104 : ART.width) + 8 <= room
  return (
    <InkFrame
      fill={tint(sk(colors.yellow), toneOf(sk), 1.5)}
      style={{padding: `${compact ? 20 : 24}px ${space.gutter}px 12px`, marginBottom: 4}}
    >
      <Text
        ref={question}
        role="heading"
        level={2}
        weight={700}
        color="ink"
        tail={isEvenlySpaced ? 0 : 4}
        style={type}
      >
        {phrased}
      </Text>
      <Stage {...stage} tucked={tucked} />
      <Label style={{position: 'absolute', left: 14, top: -15, transform: 'rotate(-4deg)'}}>
        <Text weight={700} color="ink" style={{fontSize: 14, lineHeight: 18}}>
          {stage.tag}
        </Text>
      </Label>
    </InkFrame>
  )
}

type LabelProps = {
  fill?: string
  style: React.CSSProperties
  children: React.ReactNode
}

/**
 * `style` is spread after the padding, so a caller can replace it, as the notes do.
 */
const Label = ({fill, style, children}: LabelProps) => {
  const sk = useSkin()
  return (
    <InkFrame kind="label" fill={fill ?? sk(colors.white)} style={{padding: '5px 11px', ...style}}>
      {children}
    </InkFrame>
  )
}

/** The joke and the picture below a question. */
function Stage({aside, art, notes, tucked}: QuizStage & {tucked: boolean}) {
  const compact = useIsCompact()
  // These notes go before the picture in the tree and are painted behind it; for other art they
  // follow it and lie on top.
  const behind = art === 'bag' || art === 'takeout'
  // The text is the key, so notes must differ. The first gets the left place and any later one the
  // right, which has room for a single note.
  const labels = notes.map((note, i) => (
    <Note key={note} second={i > 0}>
      {note}
    </Note>
  ))
  // The joke sits at the bottom of the row, so it stays clear when the row moves up: 104 - 22 = 82
  // px hold four lines of 18 plus 6 of padding. When compact, scaling alone wouldn't shrink the
  // space taken up, so a margin of -7 does: 118 - 14 = 104, close to 118 × 0.86.
  return (
    <Box
      untouchable
      style={{flexDirection: 'row', alignItems: 'flex-end', gap: 8, marginTop: tucked ? -22 : 0}}
    >
      <Text
        color="mutedOnColor"
        tail={4}
        style={{flex: 1, fontSize: 13, lineHeight: 18, paddingBottom: 6}}
      >
        {aside}
      </Text>
      <Box hidden style={{...ART, ...(compact && {margin: -7, transform: 'scale(0.86)'})}}>
        {behind && labels}
        <PictureView
          from={quizArt(art)}
          style={{position: 'absolute', right: -4, bottom: -8, width: 104, height: 104}}
        />
        {!behind && labels}
      </Box>
    </Box>
  )
}

/** A small label on a corner of the picture. */
function Note({second, children}: {second: boolean; children: string}) {
  const sk = useSkin()
  const place = second
    ? {right: -6, top: 24, transform: 'rotate(10deg)'}
    : {left: 16, top: 16, transform: 'rotate(-10deg)'}
  // Lines break just where the text has a newline, because of `pre`, and the label grows from 32
  // px to hold them.
  return (
    <Label
      fill={second ? tint(sk(colors.purple), toneOf(sk), 1.2)[0] : undefined}
      style={{
        position: 'absolute',
        minWidth: 32,
        minHeight: 32,
        ...CENTRED,
        padding: '4px 6px',
        ...place,
      }}
    >
      <Text
        weight={700}
        color="ink"
        style={{fontSize: 11, lineHeight: 13, textAlign: 'center', whiteSpace: 'pre'}}
      >
        {children}
      </Text>
    </Label>
  )
}
