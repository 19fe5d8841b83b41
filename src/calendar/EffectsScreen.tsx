import {useMemo} from 'react'
import {useCopy, useLang} from '../copy/useCopy.ts'
import {Box} from '../platform/views.tsx'
import {isLogUnread} from '../root/derived.ts'
import {setScreen} from '../root/navigation.ts'
import {useRoot} from '../root/state.ts'
import {Text} from '../text/Text.tsx'
import {toneOf, useSkin} from '../theme/skin.ts'
import {colors, tint} from '../theme/theme.ts'
import {InkFrame} from '../ui/InkFrame.tsx'
import {Nap} from '../ui/Nap.tsx'
import {Page} from '../ui/Page.tsx'
import {PageHeader} from '../ui/PageHeader.tsx'
import {CENTRED, inkWash} from '../ui/styles.ts'
import {type ActivityEffect, rankEffects} from './effects.ts'

/** Ranks the activities by how much they have helped the user. */
export function EffectsScreen() {
  const {effects} = useCopy()
  const lang = useLang()
  const rescues = useRoot(state => state.rescueSessions)
  const rows = useMemo(() => rankEffects(rescues, lang), [rescues, lang])
  const best = rows[0]?.average
  return (
    <Page>
      <PageHeader kicker={effects.kicker} title={effects.title} onClose={() => setScreen('mine')} />
      <Verdict rows={rows} />
      {rows.length > 0 && (
        <Box style={{gap: 18, marginTop: 22}}>
          {rows.map(row => (
            <EffectRow key={row.id} row={row} best={best} />
          ))}
        </Box>
      )}
    </Page>
  )
}

function Verdict({rows}: {rows: ActivityEffect[]}) {
  const sk = useSkin()
  const {effects, errors} = useCopy()
  const unread = useRoot(isLogUnread)
  const top = rows[0]?.average === undefined ? undefined : rows[0]
  const note = top ? effects.bestNote : rows.length ? effects.playedNoDrop : effects.empty
  return (
    <InkFrame
      fill={tint(sk(colors.green), toneOf(sk), 1.4)}
      style={{gap: 6, padding: 18, flexGrow: rows.length ? 0 : 1}}
    >
      {!unread && <Text type="cardTitle">{top ? effects.best(top.title) : effects.noBest}</Text>}
      <Text type="small">{unread ? errors.loadRecords : note}</Text>
      {!rows.length && (
        <Box style={{flexGrow: 1, ...CENTRED}}>
          <Nap size={170} />
        </Box>
      )}
    </InkFrame>
  )
}

type EffectRowProps = {row: ActivityEffect; best?: number}

function EffectRow({row: {title, average, count, landed}, best}: EffectRowProps) {
  const sk = useSkin()
  return (
    <Box style={{gap: 6}}>
      <Box style={{flexDirection: 'row', alignItems: 'baseline', gap: 12}}>
        <Text type="label" style={{flex: 1}}>
          {title}
        </Text>
        <Text type="smallCount">{average === undefined ? '—' : `−${average}`}</Text>
      </Box>
      <Box
        hidden
        style={{
          height: 14,
          overflow: 'hidden',
          borderRadius: 7,
          backgroundColor: inkWash(toneOf(sk), 0.08),
        }}
      >
        <Box
          style={{
            width: `${average && best ? (average / best) * 100 : 0}%`,
            height: '100%',
            borderRadius: 7,
            backgroundColor: sk(colors.green),
          }}
        />
      </Box>
      <Text type="small" color="muted">
        {useCopy().effects.meta(count, landed)}
      </Text>
    </Box>
  )
}
