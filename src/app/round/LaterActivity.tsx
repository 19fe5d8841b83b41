import type {ActivityProps} from '../../activities/activityProps.ts'
import {useCopy} from '../../copy/useCopy.ts'
import {Box, PictureView} from '../../platform/views.tsx'
import {Text} from '../../text/Text.tsx'
import {ActivityShell} from '../../ui/ActivityShell.tsx'
import {GameDoneButton} from '../../ui/GameDoneButton.tsx'
import {GameStage} from '../../ui/GameStage.tsx'
import {ACTIVITY_ART} from '../../ui/theme.ts'

/** Stands in for a toy that isn't built yet. */
export function LaterActivity({activity, onDone, onExit}: ActivityProps) {
  const {after} = useCopy()
  return (
    <ActivityShell
      activity={activity}
      onExit={onExit}
      footer={<GameDoneButton finished label={after.done} onPress={onDone} />}
    >
      <GameStage
        color={activity.color}
        style={{alignItems: 'center', justifyContent: 'center', gap: 16, padding: 28}}
      >
        <Box style={{transform: 'rotate(-6deg)'}}>
          <PictureView from={ACTIVITY_ART[activity.id]} style={{width: 132, height: 132}} />
        </Box>
        <Text type="body" style={{textAlign: 'center'}}>
          {activity.description}
        </Text>
      </GameStage>
    </ActivityShell>
  )
}
