/*
 * Draws the award of one month as a paper with two red frames: title, recipient, praise and honour
 * line from top to bottom, then the presenter at the left and the seal at the right. `Certificate`
 * chooses one of two sets of text sizes and passes the seal's size on through `Signature` to
 * `Seal`. All wording comes from `copy`, which gets the facts of the month as arguments. The paper
 * and the red ink are fixed colours, while the shadow follows the tone of the skin.
 */
import {useMemo} from 'react'
import {Box, type TextStyle} from '../../platform/views.tsx'
import {FitText} from '../../text/FitText.tsx'
import {Text} from '../../text/Text.tsx'
import {toneOf, useSkin} from '../../theme/skin.ts'
import type {DutyOfficer} from '../../ui/faces/DutyOfficer.ts'
import {OfficerFace} from '../../ui/faces/OfficerFace.tsx'
import {CENTRED, disc, softShadow} from '../../ui/styles.ts'
import {Segments} from '../Segments.tsx'
import {GIRL_BURST} from '../StampGrid.tsx'
import type {SunnyCopy} from '../sunnyCopy.ts'
import type {AwardFacts} from './buildAward.ts'

const RED = '#D9412E'
/**
 * The same red as `RED` (D9, 41, 2E are 217, 65, 46) but slightly see-through, so change the two
 * together.
 */
const SEAL_INK = 'rgba(217, 65, 46, 0.88)'

/**
 * Takes font size, line height and weight, in that order. Callers spread the result where they
 * need to add letter spacing or alignment.
 */
const size = (fontSize: number, lineHeight: number, fontWeight: number): TextStyle => ({
  fontSize,
  lineHeight,
  fontWeight,
})

/**
 * Sizes for titles with one line. `WITH_SUB` is for those with a second one, as in English, which leaves less room for
 * the rest.
 */
const PLAIN = {
  title: {...size(40, 50, 900), letterSpacing: 6},
  recipient: size(17, 26, 800),
  body: size(16, 27, 600),
  seal: size(13, 16, 900),
}
const WITH_SUB = {
  title: {...size(30, 38, 900), letterSpacing: 3},
  recipient: size(16, 26, 800),
  body: size(15, 24, 600),
  seal: {...size(12, 16, 900), letterSpacing: 1},
}

/**
 * Extends `AwardFacts`, so that an award can be spread straight into the props.
 */
type CertificateProps = AwardFacts & {copy: SunnyCopy}

/** A pompous certificate for a month that went well. */
export function Certificate({copy, facts, presenter}: CertificateProps) {
  // The same test decides below whether the second title line is drawn, so the smaller sizes go
  // with the extra line. An empty `certSub` counts as none.
  const type = copy.certSub ? WITH_SUB : PLAIN
  // Rebuilt only when `copy` or `facts` is a new object, so a caller that makes new facts on each
  // render gains nothing from it.
  const body = useMemo(() => copy.body(facts), [copy, facts])
  const strong = {fontWeight: 900, color: RED}
  return (
    <Box
      style={{
        padding: 5,
        borderWidth: 4,
        borderColor: RED,
        borderRadius: 10,
        backgroundColor: '#FFFBF0',
        ...softShadow(toneOf(useSkin()), 1.4),
      }}
    >
      <Box
        style={{
          gap: 10,
          padding: '16px 16px 14px',
          borderWidth: 1.5,
          borderColor: RED,
          borderRadius: 5,
        }}
      >
        <Box>
          <Centred style={type.title}>{copy.certTitle}</Centred>
          {copy.certSub && <Centred style={size(15, 20, 800)}>{copy.certSub}</Centred>}
        </Box>
        <Text tail={0} style={type.recipient}>
          {copy.awardedTo}
          <span style={{fontWeight: 900, textDecoration: 'underline', textUnderlineOffset: 4}}>
            {copy.you}
          </span>
        </Text>
        <Text tail={0} style={type.body}>
          <Segments of={body} count={strong} />
        </Text>
        <Text tail={4} style={type.body}>
          {copy.honor(facts.month)}
        </Text>
        <Box
          style={{
            flexDirection: 'row',
            alignItems: 'flex-end',
            justifyContent: 'space-between',
            marginTop: 4,
          }}
        >
          {presenter ? <Presenter copy={copy} officer={presenter} /> : <Box />}
          <Signature copy={copy} facts={facts} seal={type.seal} />
        </Box>
      </Box>
    </Box>
  )
}

/**
 * Alignment and colour come after the spread, so a style passed in can't change them. With a
 * `minScale` of 0.8, a title of size 40 may shrink to 32.
 */
const Centred = ({style, children}: {style: TextStyle; children: string}) => (
  <FitText minScale={0.8} style={{...style, textAlign: 'center', color: RED}}>
    {children}
  </FitText>
)

/**
 * Drawn only if the month has a presenter. Otherwise an empty `Box` takes this place, as
 * `space-between` would move a lone signature to the left edge.
 */
const Presenter = ({copy, officer}: {copy: SunnyCopy; officer: DutyOfficer}) => (
  <Box style={{alignItems: 'center', gap: 9}}>
    <OfficerFace officer={officer} size={44} burstColor={GIRL_BURST} />
    <Text color="muted" tail={0} style={{...size(11, 14, 800), textAlign: 'center'}}>
      {copy.presenter(copy.officerName(officer.name))}
    </Text>
  </Box>
)

/**
 * `seal` is the text style for the first line in the seal, not its wording, which comes from
 * `copy.seal`.
 */
type SignatureProps = {copy: SunnyCopy; facts: AwardFacts['facts']; seal: TextStyle}

/** The round seal, and below it who issued the certificate, and when. */
const Signature = ({copy, facts, seal}: SignatureProps) => (
  <Box style={{alignItems: 'flex-end'}}>
    <Seal lines={copy.seal} style={seal} />
    <Box style={{marginTop: -2, alignItems: 'flex-end'}}>
      <Text lines={1} style={size(13, 20, 700)}>
        {copy.office}
      </Text>
      <Text lines={1} style={size(13, 20, 700)}>
        {copy.issued(facts.year, facts.month)}
      </Text>
    </Box>
  </Box>
)

/**
 * Needs exactly two lines, with a dot drawn between them. Only the first takes the style that is
 * passed in, and the second stays at size 9 for both kinds of title.
 */
const Seal = ({lines: [first, second], style}: {lines: [string, string]; style: TextStyle}) => (
  <Box
    style={{
      ...disc(60),
      ...CENTRED,
      borderWidth: 3,
      borderColor: SEAL_INK,
      transform: 'rotate(-12deg)',
    }}
  >
    <Text lines={1} style={{...style, color: SEAL_INK}}>
      {first}
    </Text>
    <Box
      style={{width: 8, height: 8, marginBlock: 1, borderRadius: 4, backgroundColor: SEAL_INK}}
    />
    <Text lines={1} style={{...size(9, 11, 900), color: SEAL_INK}}>
      {second}
    </Text>
  </Box>
)
