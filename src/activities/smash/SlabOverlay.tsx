import {useRef} from 'react'
import {useStore} from 'zustand'
import {forLang} from '../../copy/language.ts'
import {useLang} from '../../copy/useCopy.ts'
import {from, keyed} from '../../platform/values.ts'
import {Moving} from '../../platform/views.tsx'
import {clamp} from '../../services/numbers.ts'
import {pickLine} from '../../services/pickLine.ts'
import type {Point} from '../../services/points.ts'
import {FILL} from '../../ui/styles.ts'
import {useCues} from '../toy/Cues.ts'
import {overlap, useFleeting} from '../toy/useFleeting.ts'
import {Debris} from './Debris.tsx'
import {DoneStamp} from './DoneStamp.tsx'
import {FloatNote, type Note} from './FloatNote.tsx'
import {NOTE_WIDTH} from './floatNotes.ts'
import {ImpactSpark} from './ImpactSpark.tsx'
import {BURST, HEAVY} from './Slab.ts'
import {SmashHammer} from './SmashHammer.tsx'
import type {SmashPart} from './smashPart.ts'

const fades = keyed([0, 0.45], [1, 0], true)

/** Everything that shows over the slab. It fades as the room is pulled into view. */
export function SlabOverlay(part: SmashPart) {
  const {round} = part
  const move = useRef({opacity: from([round.pull], fades)})
  const layout = useStore(round.view, view => view.layout)
  const isGone = useStore(round.view, ({phase}) => phase === 'room' || phase === 'end')
  return (
    <Moving move={move.current} untouchable hidden={isGone} style={FILL}>
      <Debris round={round} />
      {layout && <SmashHammer hammer={round.hammer} stageWidth={layout.width} />}
      <Sparks round={round} />
      <Shouts {...part} />
      <DoneStamp {...part} />
    </Moving>
  )
}

function Sparks({round}: Pick<SmashPart, 'round'>) {
  const [sparks, add, drop] = useFleeting<Point & {id: number; power: number}>(6)
  useCues(round.cues, cue => {
    if (cue.kind === 'blow') add({id: cue.id, ...cue.onStage, power: cue.blow.power})
  })
  return sparks.map(spark => <ImpactSpark key={spark.id} {...spark} onDone={drop} />)
}

/** The space that a shout takes up as it rises. */
const ROOM = {width: NOTE_WIDTH, height: 60}

/** A word that pops up over each blow but the last. */
function Shouts({round, copy}: SmashPart) {
  const lang = useLang()
  const [notes, add, drop] = useFleeting<Note>(6)
  const last = useRef<string>(undefined)
  useCues(round.cues, cue => {
    if (cue.kind !== 'blow' || cue.blow.stage === BURST) return
    const {slab, layout} = round.now
    const big = cue.blow.power > HEAVY
    const own = big ? slab.material.heavyLines : slab.material.hitLines
    const lines = own ? forLang(own, lang) : big ? copy.heavyLines : copy.hitLines
    const text = pickLine(lines, last.current)!
    last.current = text
    const {width, height} = layout!
    const note = {
      id: cue.id,
      text,
      big,
      x: clamp(cue.onStage.x - NOTE_WIDTH / 2, 0, Math.max(0, width - NOTE_WIDTH)),
      y: clamp(cue.onStage.y - 34, 0, Math.max(0, height - 40)),
    }
    add(note, other => overlap(other, note, ROOM))
  })
  return notes.map(note => <FloatNote key={note.id} note={note} onEnd={drop} />)
}
