import {Activity, useLayoutEffect, useRef, useState} from 'react'
import {useTitleFocus} from '../platform/focus.ts'
import {useTrailing} from '../platform/useTrailing.ts'
import {isOpen} from '../root/derived.ts'
import {type ScreenName, useRoot} from '../root/state.ts'
import {FILL} from '../ui/styles.ts'
import {keepOffset} from './keepOffset.ts'
import {NEXT, SCREENS} from './screens.tsx'

/** The screen, and unseen behind it the one that may come next. */
export function ScreenStage({screen}: {screen: ScreenName}) {
  const [shown, setShown] = useState({screen, visit: 0})
  if (screen !== shown.screen) setShown({screen, visit: shown.visit + 1})
  const {visit} = shown
  useTitleFocus(visit)
  const next = useRoot(isOpen) && NEXT[screen]
  // The frame that shows a screen doesn't wait for another one.
  const isNextDue = useTrailing(next) === next
  // Each visit begins anew, and takes over what was built for it.
  return [
    <Place key={visit} screen={screen} shown />,
    next && isNextDue && <Place key={visit + 1} screen={next} />,
  ]
}

/** While it waits, its effects sleep: the back button, timers, sounds and counts are none of its business. */
function Place({screen, shown = false}: {screen: ScreenName; shown?: boolean}) {
  const Screen = SCREENS[screen]
  const place = useRef<HTMLDivElement>(null)
  useLayoutEffect(() => {
    return shown ? keepOffset(screen, place.current!) : layOutHidden(place.current!)
  }, [shown, screen])
  return (
    <div ref={place} className="box" style={shown ? {flex: 1} : {...FILL, visibility: 'hidden'}}>
      <Activity mode={shown ? 'visible' : 'hidden'}>
        <Screen />
      </Activity>
    </div>
  )
}

/** React takes what is hidden out of the layout. To have it laid out before it shows saves half of the wait. */
function layOutHidden(place: HTMLElement) {
  const observer = new MutationObserver(() => {
    for (const view of place.children) (view as HTMLElement).style.display = ''
  })
  observer.observe(place, {childList: true})
  return () => observer.disconnect()
}
