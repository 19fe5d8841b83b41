import {BeforeScreen} from '../../app/round/BeforeScreen.tsx'
import {useFrames} from '../../platform/frames.ts'
import {setBeforeLevel} from '../../root/round.ts'
import {AppPaper} from '../../ui/AppPaper.tsx'

/** A finger slides over the whole meter, and the screen around the meter changes with it. */
export function MeterScene() {
  useFrames(now => setBeforeLevel(Math.round(50.5 + 49.5 * Math.sin(now / 500))))
  return (
    <>
      <AppPaper tone="girl" />
      <BeforeScreen />
    </>
  )
}
