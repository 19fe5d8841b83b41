import {useCopy} from '../../copy/useCopy.ts'
import {useInsets} from '../../platform/screen.ts'
import {Box} from '../../platform/views.tsx'
import {openTab, type Tab} from '../../root/navigation.ts'
import {useRoot} from '../../root/state.ts'
import {Text} from '../../text/Text.tsx'
import {toneOf, useSkin} from '../../theme/skin.ts'
import {colors} from '../../theme/theme.ts'
import {DiruviFace} from '../../ui/faces/DiruviFace.tsx'
import {PlainButton} from '../../ui/PlainButton.tsx'
import {COLUMN, inkWash} from '../../ui/styles.ts'

type Glyph = (props: {color: string}) => React.ReactNode

const GLYPHS: Record<Tab, Glyph> = {home: AngryGlyph, calendar: CalendarGlyph, mine: PersonGlyph}
const TABS = Object.keys(GLYPHS) as Tab[]

/** The tabs below home, the calendar and the user's own page. They reach down behind the phone's navigation bar. */
export function TabBar() {
  const sk = useSkin()
  const {tabs} = useCopy().home
  const {bottom} = useInsets()
  const active = useRoot(({screen}) => TABS.find(tab => tab === screen))
  if (!active) return null
  return (
    <Box
      style={{
        marginBottom: -bottom,
        paddingBottom: bottom,
        backgroundColor: sk(colors.white),
        borderTop: `1px solid ${inkWash(toneOf(sk), 0.1)}`,
      }}
    >
      <Box role="tablist" style={{...COLUMN, flexDirection: 'row'}}>
        {TABS.map(tab => (
          <TabButton key={tab} tab={tab} label={tabs[tab]} active={tab === active} />
        ))}
      </Box>
    </Box>
  )
}

function TabButton({tab, label, active}: {tab: Tab; label: string; active: boolean}) {
  const color = active ? 'red' : 'muted'
  const Glyph = GLYPHS[tab]
  return (
    <PlainButton
      role="tab"
      selected={active}
      onPress={() => active || openTab(tab)}
      pressed={active ? {} : {opacity: 0.5}}
      style={{flex: 1, alignItems: 'center', gap: 2, padding: '8px 0 6px'}}
    >
      <Glyph color={useSkin()(colors[color])} />
      <Text type="tiny" color={color}>
        {label}
      </Text>
    </PlainButton>
  )
}

function AngryGlyph({color}: {color: string}) {
  return <DiruviFace expression="boom" size={24} fill="transparent" ink={color} outline={2} />
}

function CalendarGlyph({color}: {color: string}) {
  const ring = {position: 'absolute', top: -4, width: 2, height: 5, borderRadius: 1} as const
  const dot = {width: 3, height: 3, borderRadius: 1, backgroundColor: color}
  return (
    <Box
      hidden
      style={{
        width: 21,
        height: 19,
        margin: '4px 0 1px',
        border: `2px solid ${color}`,
        borderRadius: 5,
      }}
    >
      <Box style={{...ring, left: 4, backgroundColor: color}} />
      <Box style={{...ring, right: 4, backgroundColor: color}} />
      <Box style={{height: 4, backgroundColor: color}} />
      <Box style={{flexDirection: 'row', flexWrap: 'wrap', gap: 2, padding: '2px 4.5px'}}>
        <Box style={dot} />
        <Box style={dot} />
        <Box style={dot} />
        <Box style={dot} />
      </Box>
    </Box>
  )
}

function PersonGlyph({color}: {color: string}) {
  const line = {border: `2px solid ${color}`}
  return (
    <Box hidden style={{width: 24, height: 24, alignItems: 'center', gap: 1}}>
      <Box style={{...line, width: 11, height: 11, marginTop: 1, borderRadius: 6}} />
      <Box style={{...line, width: 20, height: 9, borderRadius: '10px 10px 3px 3px'}} />
    </Box>
  )
}
