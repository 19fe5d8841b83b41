import {useEffect} from 'react'
import {spoken} from '../platform/views.tsx'
import {useHantText} from './Text.tsx'

/** Screen readers hear only of what changes in a line that is there already. */
const NOTICED = 100
/** Then it is taken away, so that nobody comes upon it. */
const SAID = 3000

let line: HTMLElement | undefined

/** Outside the phone, where no sheet covers it. */
function getLine() {
  if (line) return line
  line = document.createElement('div')
  line.className = 'said'
  line.ariaLive = 'polite'
  return document.body.appendChild(line)
}

/** Has screen readers say once what has changed by itself: what a button is called now, for one. */
export function useSaid(text: string | false) {
  const said = spoken(useHantText()(text || ''))
  useEffect(() => {
    if (!said) return
    const place = getLine()
    const tell = (text: string) => () => {
      place.textContent = text
    }
    const timers = [setTimeout(tell(said), NOTICED), setTimeout(tell(''), SAID)]
    return () => {
      for (const timer of timers) clearTimeout(timer)
      tell('')()
    }
  }, [said])
}
