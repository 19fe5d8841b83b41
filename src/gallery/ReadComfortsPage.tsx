/*
 * Shows three reading modes of the comfort activity side by side, each in a box of 360 by 640.
 * They share one set of props, with the activity entry in the current language.
 */
import {LineMode} from '../activities/comfort/LineMode.tsx'
import {MadnessMode} from '../activities/comfort/MadnessMode.tsx'
import {WhateverMode} from '../activities/comfort/WhateverMode.tsx'
import {useLang} from '../copy/useCopy.ts'
import {Box, Scroll} from '../platform/views.tsx'
import {getActivityEntry} from '../ui/activityRegistry.ts'

/**
 * Comfort modes with texts to read, which toys and exercises now replace: see `COMFORT_TOYS_ON` and
 * `MADNESS_EXERCISE_ON`.
 */
export function ReadComfortsPage() {
  const lang = useLang()
  const activity = getActivityEntry('comfort', lang)
  // Going back or finishing does nothing here, so the page stays as it is. The language as key
  // below mounts all modes afresh when it changes.
  const props = {activity, onBack: () => {}, onDone: () => {}}
  const size = {width: 360, height: 640}
  return (
    <Scroll
      key={lang}
      style={{height: '100%'}}
      inner={{flexDirection: 'row', flexWrap: 'wrap', gap: 20}}
    >
      <Box style={size}>
        <LineMode {...props} variant="notWorth" />
      </Box>
      <Box style={size}>
        <WhateverMode {...props} />
      </Box>
      <Box style={size}>
        <MadnessMode {...props} />
      </Box>
    </Scroll>
  )
}
