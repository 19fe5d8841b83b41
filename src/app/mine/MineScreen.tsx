import {useEffect, useRef} from 'react'
import {useCopy} from '../../copy/useCopy.ts'
import {Box, Scroll} from '../../platform/views.tsx'
import {isBoyMode} from '../../root/derived.ts'
import {useRoot} from '../../root/state.ts'
import {openUpdate} from '../../root/updates.ts'
import {Text} from '../../text/Text.tsx'
import {useSkin} from '../../theme/skin.ts'
import {space} from '../../theme/theme.ts'
import {Edges} from '../../ui/Edges.tsx'
import {Pill} from '../../ui/Pill.tsx'
import {COLUMN, softCard} from '../../ui/styles.ts'
import {TabHeader} from '../../ui/TabHeader.tsx'
import {UpdateRow} from '../home/UpdateTag.tsx'
import {PARTNER} from './partnerTexts.ts'
import {SettingsPanel} from './SettingsPanel.tsx'
import {Shortcuts} from './Shortcuts.tsx'
import {ThisMonth} from './ThisMonth.tsx'
import {TipJar} from './TipJar.tsx'

/** The user's own page. */
export function MineScreen() {
  const {mine, settings} = useCopy()
  return (
    <>
      <Scroll inner={{...COLUMN, gap: 14, padding: `18px ${space.gutter}px 28px`}}>
        <Header />
        <Update />
        <ThisMonth />
        <SectionLabel>{mine.sectionShortcuts}</SectionLabel>
        <Shortcuts />
        <SectionLabel>{settings.sectionLabel}</SectionLabel>
        <SettingsPanel />
        <MineNote />
        <TipJar />
        <PrivacyCard />
      </Scroll>
      <Edges />
    </>
  )
}

function Header() {
  const {kicker, title} = useCopy().mine
  return <TabHeader kicker={kicker} title={useRoot(isBoyMode) ? PARTNER.title : title} />
}

function Update() {
  const version = useRoot(state => state.updateVersion)
  return version !== null && <UpdateRow version={version} onPress={openUpdate} />
}

const SectionLabel = ({children}: {children: string}) => (
  <Text role="heading" level={2} type="small" weight={700} color="muted">
    {children}
  </Text>
)

/** The result of the last thing done on this page. A new one scrolls into sight. */
function MineNote() {
  const note = useRoot(state => state.mineNote)
  const element = useRef<HTMLSpanElement>(null)
  const seen = useRef(note)
  useEffect(() => {
    if (note !== seen.current)
      element.current?.scrollIntoView({block: 'nearest', behavior: 'smooth'})
    seen.current = note
  }, [note])
  return (
    note && (
      <Text ref={element} role="status" type="small" color="red" style={{scrollMargin: 14}}>
        {note}
      </Text>
    )
  )
}

function PrivacyCard() {
  const {privacyPill, privacyText, privacyFine} = useCopy().mine
  const fine = useRoot(isBoyMode) ? PARTNER.privacyFine : privacyFine
  return (
    <Box style={{...softCard(useSkin()), alignItems: 'flex-start', gap: 8, padding: 18}}>
      <Pill fill="yellow">{privacyPill}</Pill>
      <Text type="body">{privacyText}</Text>
      <Text type="small" color="muted" tail={5}>
        {fine}
      </Text>
    </Box>
  )
}
