import {useState} from 'react'
import {useStore} from 'zustand'
import type {Lang} from '../../copy/language.ts'
import {useCopy, useLang} from '../../copy/useCopy.ts'
import {useWait} from '../../platform/useWait.ts'
import {Box} from '../../platform/views.tsx'
import {girlSkin, SkinProvider} from '../../theme/skin.ts'
import {ActivityShell} from '../../ui/ActivityShell.tsx'
import {GameStage} from '../../ui/GameStage.tsx'
import {GameStats} from '../../ui/GameStats.tsx'
import {useStuck} from '../../ui/useStuck.ts'
import type {ActivityProps} from '../activityProps.ts'
import {GameHint} from '../toy/GameHint.tsx'
import {PairFooter} from '../toy/PairFooter.tsx'
import {Bins} from './Bins.tsx'
import {isAllSorted, OrganizeRound, totalOf} from './OrganizeRound.ts'
import {sceneCopy} from './organizeCopy.ts'
import type {OrganizePart} from './organizePart.ts'
import {PLAY} from './places.ts'
import {Report} from './Report.tsx'
import {SortObject} from './SortObject.tsx'
import {useOrganizeFeel} from './useOrganizeFeel.ts'

/** Small things to put where they belong. It looks the same in every skin. */
export function OrganizeActivity(props: ActivityProps) {
  const lang = useLang()
  return (
    <SkinProvider value={girlSkin}>
      <Organize {...props} key={lang} lang={lang} />
    </SkinProvider>
  )
}

/** How long a tidy place shows before the next one comes, in ms. */
const REST = 650

function Organize({activity, onDone, onExit, lang}: ActivityProps & {lang: Lang}) {
  const [round] = useState(() => new OrganizeRound(lang))
  const scene = useStore(round.store, state => state.scene)
  const finished = useStore(round.store, round.isFinished)
  const allSorted = useStore(round.store, isAllSorted)
  const copy = sceneCopy(lang, scene)
  const {footerEarly} = useCopy().shell
  const part = {round, copy, lang}
  useOrganizeFeel(round)
  useWait(allSorted && !finished && REST, () => round.goOn())
  return (
    <ActivityShell
      activity={activity}
      kicker={copy.kicker}
      stats={<Stats {...part} />}
      footer={
        finished ? (
          <PairFooter
            key="end"
            other={{label: copy.again, onPress: () => round.restart()}}
            main={{label: copy.footerDone, onPress: onDone}}
          />
        ) : (
          <PairFooter other={{label: footerEarly, onPress: () => round.wrapUp() || onDone()}} />
        )
      }
      onExit={onExit}
    >
      <GameStage color={activity.color} needs={400}>
        <Mess {...part} />
      </GameStage>
    </ActivityShell>
  )
}

function Stats({round, copy}: OrganizePart) {
  const {sorted, things} = useStore(round.store)
  return <GameStats stats={[{label: copy.doneLabel, value: `${sorted.length}/${things.length}`}]} />
}

/** The play area, the bins in front of it, and a hint or remark at the top. */
export function Mess(part: OrganizePart) {
  const finished = useStore(part.round.store, part.round.isFinished)
  return (
    <>
      {finished ? <Report {...part} /> : <Things {...part} />}
      <Bins {...part} />
      <Message {...part} finished={finished} />
    </>
  )
}

function Things({round}: OrganizePart) {
  const things = useStore(round.store, state => state.things)
  const sorted = useStore(round.store, state => state.sorted)
  const [play, setPlay] = useState(round.play)
  return (
    <Box
      // Dragged things pass behind the bins.
      style={{position: 'absolute', left: 0, right: 0, ...PLAY, zIndex: 0}}
      onLayout={layout => {
        round.play = layout
        setPlay(layout)
      }}
    >
      {play.width > 0 &&
        things
          .filter(({item}) => !sorted.includes(item.id))
          .map(thing => <SortObject key={thing.item.id} thing={thing} play={play} />)}
    </Box>
  )
}

function Message({round, copy, finished}: OrganizePart & {finished: boolean}) {
  const allSorted = useStore(round.store, isAllSorted)
  const untouched = useStore(round.store, state => totalOf(state) === 0)
  const stuck = useStuck(untouched && !finished)
  return (
    <Box untouchable style={{minHeight: PLAY.top, justifyContent: 'center', paddingInline: 16}}>
      <GameHint style={{textAlign: 'center'}}>
        {allSorted ? copy.doneLine : stuck && copy.stuckHint}
      </GameHint>
    </Box>
  )
}
