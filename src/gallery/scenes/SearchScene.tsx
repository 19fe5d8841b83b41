import {useEffect} from 'react'
import {HoldHistoryListScreen} from '../../app/hold/HoldHistoryListScreen.tsx'
import {root} from '../../root/state.ts'
import type {MessageHoldHistoryRecord} from '../../store/messageHoldHistory.ts'
import {AppPaper} from '../../ui/AppPaper.tsx'

const NOTE = 'You said you were on your way. I waited in the rain for forty minutes with the cake. '
const TYPED = 'in the rain for forty'

const notes = Array.from(
  {length: 300},
  (_, i): MessageHoldHistoryRecord => ({
    id: `note-${i}`,
    originalDraft: `${i}. ${NOTE.repeat(11)}`,
    savedAt: new Date(Date.UTC(2026, 4, 20) - i * 40_000_000).toISOString(),
    status: '保留',
    kind: 'note',
  }),
)

/** Somebody types into the search over 300 long notes, five letters a second. */
export function SearchScene() {
  useEffect(() => {
    root.setState({messageHoldHistory: notes})
    let letters = 0
    const timer = setInterval(() => {
      letters = (letters % TYPED.length) + 1
      root.setState({query: TYPED.slice(0, letters)})
    }, 200)
    return () => clearInterval(timer)
  }, [])
  return (
    <>
      <AppPaper tone="girl" />
      <HoldHistoryListScreen />
    </>
  )
}
