import type {ComponentProps, ReactNode} from 'react'
import {FEEDBACK_ADDRESS, IS_PVQ_TOOL, USAGE_STATS_LIVE} from '../../copy/buildFlags.ts'
import {useCopy} from '../../copy/useCopy.ts'
import {phone} from '../../platform/phone.ts'
import {Box} from '../../platform/views.tsx'
import {withdrawPrivacyConsent} from '../../root/consent.ts'
import {isLogUnread} from '../../root/derived.ts'
import {closeInfoSheet, openInfoSheet} from '../../root/navigation.ts'
import {useRoot} from '../../root/state.ts'
import {appVersion} from '../../services/appVersion.ts'
import {BREAK} from '../../text/characters.ts'
import {Text} from '../../text/Text.tsx'
import {Dialog, DialogText} from './Dialog.tsx'
import {TextLink} from './TextLink.tsx'

const SHEETS = {
  data: {kicker: 'sheetTitleData', title: 'sheetHeadingData', Body: StoredData},
  privacy: {kicker: 'sheetTitlePrivacy', title: 'sheetHeadingPrivacy', Body: PrivacyPolicy},
  collected: {kicker: 'sheetTitlePrivacy', title: 'sheetHeadingCollected', Body: CollectedInfo},
  shared: {kicker: 'sheetTitlePrivacy', title: 'sheetHeadingShared', Body: SharedInfo},
  about: {kicker: 'sheetTitleAbout', title: 'sheetHeadingAbout', Body: About},
} as const

/** The sheets about the stored data, the privacy policy and the app. */
export function InfoSheet() {
  const {modals} = useCopy()
  const name = useRoot(state => state.infoSheet)
  if (!name) return null
  const {kicker, title, Body} = SHEETS[name]
  const fromPolicy = name === 'collected' || name === 'shared'
  const leave = () => (fromPolicy ? openInfoSheet('privacy') : closeInfoSheet())
  return (
    <Dialog
      kicker={modals[kicker]}
      title={modals[title]}
      maxTextHeight={380}
      primary={{label: fromPolicy ? modals.backToPrivacy : modals.ok, onPress: leave}}
      onClose={leave}
    >
      <Box style={{gap: 14}}>
        <Body />
      </Box>
    </Dialog>
  )
}

function StoredData() {
  const {modals, calendar, errors} = useCopy()
  const unread = useRoot(isLogUnread)
  const rescues = useRoot(state => state.rescueSessions.length)
  const vents = useRoot(state => state.ventSessions.length)
  const notes = useRoot(state =>
    calendar.noteCount(state.messageHoldHistory.length, state.cooldownEnabled),
  )
  const receipts = useRoot(state => state.rageReceipts.length)
  const body = modals.dataBody(rescues, vents, notes, receipts)
  return <DialogText>{unread ? errors.loadRecords : body}</DialogText>
}

function PrivacyPolicy() {
  const {modals} = useCopy()
  const {collected, shared, withdraw} = modals.privacyLinks
  return (
    <>
      <DialogText tail={0}>{modals.privacyUpdated(appVersion)}</DialogText>
      <Box style={{gap: 10}}>
        <LinkLine onPress={() => openInfoSheet('collected')}>{collected}</LinkLine>
        <LinkLine onPress={() => openInfoSheet('shared')}>{shared}</LinkLine>
        <LinkLine onPress={withdrawPrivacyConsent}>{withdraw}</LinkLine>
      </Box>
      {modals.privacySections.map(([heading, text]) => (
        <Section key={heading} heading={heading}>
          {text}
        </Section>
      ))}
      {!IS_PVQ_TOOL && (
        <Section heading={modals.privacyFeedbackTitle}>
          {modals.privacyFeedback(FEEDBACK_ADDRESS)}
        </Section>
      )}
      {!IS_PVQ_TOOL && USAGE_STATS_LIVE && (
        <Section heading={modals.privacyFullTitle}>
          <Text>{modals.privacyFull}</Text>
          <TextLink onPress={() => phone.openLink(modals.privacyFullUrl)}>
            {modals.privacyFullLabel.replaceAll('/', `/${BREAK}`)}
          </TextLink>
        </Section>
      )}
    </>
  )
}

const LinkLine = (props: ComponentProps<typeof TextLink>) => (
  <DialogText>
    <TextLink {...props} />
  </DialogText>
)

function CollectedInfo() {
  return <Paragraphs texts={useCopy().modals.collectedBody} />
}

function SharedInfo() {
  return <Paragraphs texts={useCopy().modals.sharedBody} />
}

const Paragraphs = ({texts}: {texts: string[]}) =>
  texts.map(text => <DialogText key={text}>{text}</DialogText>)

/** The current year, as of the app's start. */
const year = new Date().getFullYear()

function About() {
  const {aboutIntro, aboutLicenceTitle, aboutLicence, aboutFooter} = useCopy().modals
  return (
    <>
      <DialogText>{aboutIntro}</DialogText>
      <Section heading={aboutLicenceTitle}>{aboutLicence}</Section>
      <DialogText>{aboutFooter(year, appVersion)}</DialogText>
    </>
  )
}

const Section = ({heading, children}: {heading: string; children: ReactNode}) => (
  <DialogText>
    <Text within weight={700} color="ink">
      {heading}
    </Text>{' '}
    {children}
  </DialogText>
)
