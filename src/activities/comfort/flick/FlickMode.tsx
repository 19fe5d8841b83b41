import {useLayoutEffect, useState} from 'react'
import {useStore} from 'zustand'
import {useLang} from '../../../copy/useCopy.ts'
import {time} from '../../../platform/time.ts'
import type {Size} from '../../../services/points.ts'
import {useStuck} from '../../../ui/useStuck.ts'
import {useCues} from '../../toy/Cues.ts'
import {getComfortCopy} from '../comfortCopy.ts'
import type {ComfortModeProps} from '../comfortModes.ts'
import {EndCard, NoticeCard} from '../toys/EndCard.tsx'
import {ToyMode} from '../toys/ToyMode.tsx'
import {SayRow, TopRow} from '../toys/ToyRows.tsx'
import {ToyTouch} from '../toys/ToyTouch.tsx'
import {getComfortToyCopy} from '../toys/toyCopy.ts'
import {dealWords, pickEndLine, pickSay} from '../toys/toyWords.ts'
import {aimWell} from './aimWell.ts'
import {COUNT, RIM} from './FlickEngine.ts'
import {FlickPops} from './FlickPops.tsx'
import {FlickTable} from './FlickTable.tsx'
import {FlickTray} from './FlickTray.tsx'
import {layoutFor} from './layoutFor.ts'
import {makeFlick} from './makeFlick.ts'
import {Pieces} from './Pieces.tsx'
import {useFlickFeel} from './useFlickFeel.ts'

/** A board with discs to flick off it. Each bears something that isn't worth the anger. */
export function FlickMode(mode: ComfortModeProps) {
  const {doneLabel} = getComfortCopy(useLang())
  return (
    <ToyMode {...mode} mode="notWorth" color="green" done={doneLabel}>
      {stage => <FlickPlay {...stage} />}
    </ToyMode>
  )
}

/** How long a remark stays at least, in ms. */
const SAY_MS = 1500

function FlickPlay({width, height}: Size) {
  const lang = useLang()
  const {notWorthLines, notWorthKicker} = getComfortCopy(lang)
  const {flick, discWords} = getComfortToyCopy(lang)
  const [toy] = useState(() => makeFlick(discWords))
  const [said, setSaid] = useState({line: '', at: 0})
  const [end, setEnd] = useState<string>()
  const rack = useStore(toy.view, view => view.rack)
  const left = useStore(toy.view, view => view.left)
  const stuck = useStuck(
    useStore(toy.view, view => view.idle),
    rack,
  )
  useLayoutEffect(() => () => toy.rest(), [toy])
  useFlickFeel(toy)
  useCues(toy.cues, cue => {
    if (cue.kind === 'clear') setEnd(pickEndLine('notWorth', lang, notWorthLines))
    const now = time.now()
    if (cue.kind !== 'pocket' || cue.striker || now - said.at < SAY_MS) return
    setSaid({line: pickSay('notWorth', lang, notWorthLines) ?? '', at: now})
  })
  const layout = layoutFor(width, height)
  const {k} = layout
  const again = () => {
    setEnd(undefined)
    setSaid({line: '', at: 0})
    toy.engine.reset(dealWords(COUNT, discWords))
    toy.wake()
  }
  return (
    <>
      <TopRow hint={stuck && flick.hint} count={flick.count(left)} width={width} />
      <SayRow line={said.line || flick.opener} lang={lang} width={width} officer="notWorth" />
      <FlickTable {...layout} />
      {layout.tray && <FlickTray toy={toy} layout={layout} label={flick.tray} />}
      <Pieces key={rack} toy={toy} layout={layout} />
      <FlickPops toy={toy} layout={layout} copy={flick} width={width} />
      <ToyTouch
        toy={toy}
        place={(x, y) => [(x - layout.left) / k - RIM, (y - layout.top) / k - RIM]}
        accessibilityLabel={flick.hint}
        getWay={() => aimWell(toy.engine)}
        covered={Boolean(end)}
      />
      {end && (
        <EndCard veil={0.6} again={flick.again} onAgain={again}>
          <NoticeCard kicker={`${notWorthKicker} · ${flick.cleared}`} line={end} stage={width} />
        </EndCard>
      )}
    </>
  )
}
