import {useEffect, useRef} from 'react'
import {USAGE_STATS_LIVE} from '../../copy/buildFlags.ts'
import {useCopy} from '../../copy/useCopy.ts'
import {Box, Scroll} from '../../platform/views.tsx'
import {isBoyMode} from '../../root/derived.ts'
import {useRoot} from '../../root/state.ts'
import {Text} from '../../text/Text.tsx'
import {Kicker} from '../../ui/Kicker.tsx'
import {Pill} from '../../ui/Pill.tsx'
import {useSkin} from '../../ui/skin.ts'
import {COLUMN, softCard} from '../../ui/styles.ts'
import {space} from '../../ui/theme.ts'
import {SettingsPanel} from './SettingsPanel.tsx'

/** The user's own page. */
export function MineScreen() {
  return (
    <Scroll inner={{...COLUMN, gap: 14, padding: `18px ${space.gutter}px 28px`}}>
      <Header />
      <SectionLabel>{useCopy().settings.sectionLabel}</SectionLabel>
      <SettingsPanel />
      <MineNote />
      <PrivacyCard />
    </Scroll>
  )
}

/** Partner mode speaks Chinese only. */
const PARTNER = {
  title: '我的',
  privacyFine: USAGE_STATS_LIVE
    ? '她看不到这一页，你也不用给谁看。这些记录不上传、不同步，也不进系统的云备份。'
    : '她看不到这一页，你也不用给谁看。「Ombly」不上传、不同步，也不进系统备份。',
}

function Header() {
  const {kicker, title} = useCopy().mine
  const boyMode = useRoot(isBoyMode)
  return (
    <Box>
      <Kicker style={{marginBottom: space.kickerGap}}>{kicker}</Kicker>
      <Text type="title">{boyMode ? PARTNER.title : title}</Text>
    </Box>
  )
}

const SectionLabel = ({children}: {children: string}) => (
  <Text type="small" weight={700} color="muted">
    {children}
  </Text>
)

/** What came of the last thing done here. */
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
