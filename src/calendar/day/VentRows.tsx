import type {VentSession} from '../../store/ventSessions.ts'
import {PlayedTitles} from './PlayedTitles.tsx'
import {RecordGroup} from './RecordGroup.tsx'
import {RecordRow} from './RecordRow.tsx'

export function VentRows({vents}: {vents: VentSession[]}) {
  if (!vents.length) return null
  return (
    <RecordGroup title={`冷静记录 ${vents.length} 次`}>
      {vents.map(({id, completedAt, activitiesPlayed}) => (
        <RecordRow key={id} time={completedAt}>
          <PlayedTitles ids={activitiesPlayed} />
        </RecordRow>
      ))}
    </RecordGroup>
  )
}
