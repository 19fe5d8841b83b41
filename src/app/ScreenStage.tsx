import {Activity, useLayoutEffect, useRef, useState} from 'react'
import {useTitleFocus} from '../platform/focus.ts'
import {useTrailing} from '../platform/useTrailing.ts'
import {isOpen} from '../root/derived.ts'
import {type ScreenName, useRoot} from '../root/state.ts'
import {FILL} from '../ui/styles.ts'
import {keepOffset} from './keepOffset.ts'
import {NEXT, SCREENS} from './screens.tsx'

/** The current screen and, hidden behind it, the one that most likely comes next. */
export function ScreenStage({screen}: {screen: ScreenName}) {
  const [shown, setShown] = useState({screen, visit: 0})
  if (screen !== shown.screen) setShown({screen, visit: shown.visit + 1})
  const {visit} = shown
  useTitleFocus(visit)
  const next = useRoot(isOpen) && NEXT[screen]
  // The next screen is built a frame later, so that the current one shows without delay.
  const isNextDue = useTrailing(next) === next
  // Each visit has a key of its own, so that a screen always starts afresh. The hidden screen has the key of the next
  // visit: when its turn comes, it only has to be shown.
  return [
    <Place key={visit} screen={screen} shown />,
    next && isNextDue && <Place key={visit + 1} screen={next} />,
  ]
}

/**
 * One of the two screens. The effects of a hidden one don't run: it takes no back button, starts no timers, plays no
 * sounds and counts nothing.
 */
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

/** React hides views with `display: none`. This undoes it: a screen that is already laid out shows in half the time. */
function layOutHidden(place: HTMLElement) {
  const observer = new MutationObserver(() => {
    for (const view of place.children) (view as HTMLElement).style.display = ''
  })
  observer.observe(place, {childList: true})
  return () => observer.disconnect()
}
