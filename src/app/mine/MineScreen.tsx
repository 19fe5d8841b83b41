import {useEffect, useRef} from 'react'
import {USAGE_STATS_LIVE} from '../../copy/buildFlags.ts'
import {useCopy} from '../../copy/useCopy.ts'
import {Box, Scroll} from '../../platform/views.tsx'
import {isBoyMode} from '../../root/derived.ts'
import {useRoot} from '../../root/state.ts'
import {keepTail, keepWords} from '../../text/glue.ts'
import {Text} from '../../text/Text.tsx'
import {useSkin} from '../../ui/skin.ts'
import {COLUMN, softCard} from '../../ui/styles.ts'
import {colors, space, typeRamp} from '../../ui/theme.ts'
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
  const sk = useSkin()
  const {kicker, title} = useCopy().mine
  const boyMode = useRoot(isBoyMode)
  return (
    <Box>
      <Text style={{...typeRamp.micro, marginBottom: space.kickerGap, color: sk(colors.red)}}>
        {kicker}
      </Text>
      <Text style={{...typeRamp.title, color: sk(colors.ink)}}>
        {boyMode ? PARTNER.title : title}
      </Text>
    </Box>
  )
}

const SectionLabel = ({children}: {children: string}) => (
  <Text style={{...typeRamp.small, fontWeight: 700, color: useSkin()(colors.muted)}}>
    {children}
  </Text>
)

/** What came of the last thing done here. */
function MineNote() {
  const sk = useSkin()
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
      <Text
        ref={element}
        role="status"
        style={{...typeRamp.small, color: sk(colors.red), scrollMargin: 14}}
      >
        {keepTail(note)}
      </Text>
    )
  )
}

function PrivacyCard() {
  const sk = useSkin()
  const {privacyPill, privacyText, privacyFine} = useCopy().mine
  const fine = useRoot(isBoyMode) ? PARTNER.privacyFine : privacyFine
  return (
    <Box style={{...softCard(sk), alignItems: 'flex-start', gap: 8, padding: 18}}>
      <Text
        style={{
          ...typeRamp.micro,
          padding: '3px 10px',
          borderRadius: 11,
          color: sk(colors.ink),
          backgroundColor: sk(colors.yellow),
        }}
      >
        {privacyPill}
      </Text>
      <Text style={{...typeRamp.body, color: sk(colors.ink)}}>{keepTail(privacyText)}</Text>
      <Text style={{...typeRamp.small, color: sk(colors.muted)}}>
        {keepWords(keepTail(fine, 5), ['换手机', '从备份恢复'])}
      </Text>
    </Box>
  )
}
