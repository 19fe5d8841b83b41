import type {ReactNode} from 'react'
import {phone} from '../../platform/phone.ts'
import {Box} from '../../platform/views.tsx'
import {openQuizHub, retakeEmotionQuiz} from '../../root/quizzes.ts'
import {useRoot} from '../../root/state.ts'
import {fitType} from '../../text/fit.ts'
import {hantIfActive} from '../../text/hant.ts'
import {Text} from '../../text/Text.tsx'
import {useSkin} from '../../theme/skin.ts'
import {colors} from '../../theme/theme.ts'
import {Page} from '../../ui/Page.tsx'
import {CloseButton} from '../../ui/PageHeader.tsx'
import {SecondaryButton} from '../../ui/SecondaryButton.tsx'
import {hardShadow} from '../../ui/styles.ts'
import {TextButton} from '../../ui/TextButton.tsx'
import {RESULT_BODY, RESULT_NAME, Recommended, Rule, Section, ShareButton} from '../ResultParts.tsx'
import type {EmotionType} from './emotionShapes.ts'
import {findEmotionType} from './emotionSpec.ts'
import {emotionTypeUi as ui} from './emotionUi.ts'

export function EmotionTypeResult() {
  const outcome = useRoot(state => state.emotionOutcome)
  const type = findEmotionType(outcome?.code)
  if (!type) return null
  const shadow = findEmotionType(outcome?.shadowCode)
  return (
    <Page>
      <Box style={{gap: 14}}>
        <Box style={{alignItems: 'flex-end'}}>
          <CloseButton accessibilityLabel={ui.closeButton} onClose={openQuizHub} />
        </Box>
        <TypeCard {...type} />
        <ShareButton
          label={ui.shareButton}
          onShare={() => {
            const text = ui.shareText(type.code, type.name, type.tagline)
            return phone.shareText(hantIfActive(`${text}\n\n${ui.shareFooter}`))
          }}
        />
        <Section title={ui.summaryHeading}>
          <Line>{type.summary}</Line>
        </Section>
        <Section title={ui.signsHeading}>
          {type.signs.map(sign => (
            <Box key={sign} style={{flexDirection: 'row', gap: 10}}>
              <Text type="body" color="muted">
                ·
              </Text>
              <Line>{sign}</Line>
            </Box>
          ))}
        </Section>
        <Section title={ui.wantsHeading}>
          <Line>{type.wants}</Line>
          <Rule />
          <Text type="micro" color="red">
            {ui.misreadHeading}
          </Text>
          <Line>{type.misread}</Line>
        </Section>
        <Punchline>{type.punchline}</Punchline>
        {shadow && (
          <Text type="small" color="muted" style={{textAlign: 'center'}}>
            {ui.shadowLine(shadow.name)}
          </Text>
        )}
        <Section title={ui.recommendHeading}>
          <Recommended ids={type.recommend} />
          <Text type="tiny" color="muted">
            {ui.recommendNote}
          </Text>
        </Section>
        <Box>
          <SecondaryButton label={ui.retakeButton} onPress={retakeEmotionQuiz} />
          <TextButton label={ui.closeButton} onPress={openQuizHub} />
        </Box>
        <Text type="tiny" color="muted" style={{textAlign: 'center'}}>
          {ui.privacyNote}
        </Text>
      </Box>
    </Page>
  )
}

function TypeCard({code, name, tagline}: EmotionType) {
  const sk = useSkin()
  const ink = sk(colors.ink)
  return (
    <Box
      style={{
        gap: 6,
        padding: 20,
        borderRadius: 24,
        borderWidth: 3,
        borderColor: ink,
        backgroundColor: sk(colors.yellow),
        ...hardShadow(ink, 6, 6),
        marginRight: 6,
      }}
    >
      <Text type="micro" color="muted">
        {ui.resultEyebrow}
      </Text>
      <Text weight={900} color="red" style={{fontSize: 44, lineHeight: 52, letterSpacing: 2}}>
        {code}
      </Text>
      <Text role="heading" weight={900} color="ink" style={fitType(name, RESULT_NAME)}>
        {name}
      </Text>
      <Text type="body" weight={700}>
        {tagline}
      </Text>
      <Text type="tiny" color="muted" style={{textAlign: 'right'}}>
        {ui.shareFooter}
      </Text>
    </Box>
  )
}

const Line = ({children}: {children: ReactNode}) => (
  <Text weight={500} color="ink" tail={4} style={{...RESULT_BODY, flexShrink: 1}}>
    {children}
  </Text>
)

function Punchline({children}: {children: string}) {
  const sk = useSkin()
  return (
    <Box style={{gap: 6, padding: 20, borderRadius: 22, backgroundColor: sk(colors.ink)}}>
      <Text type="micro" color="yellow">
        {ui.punchlineHeading}
      </Text>
      <Text type="cardTitle" color="white">
        {children}
      </Text>
    </Box>
  )
}
