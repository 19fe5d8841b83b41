import {useEffect, useSyncExternalStore} from 'react'
import {hasSheet, setBackLeaves, watchSheets} from '../platform/back.ts'
import {phone} from '../platform/phone.ts'
import {repeatInFront} from '../platform/repeatInFront.ts'
import {useWait} from '../platform/useWait.ts'
import {tick, wakeUp} from '../root/clock.ts'
import {getLang, isBoyMode, isOpen} from '../root/derived.ts'
import {searchHoldHistory} from '../root/holdHistory.ts'
import {storeCurrentReceipt} from '../root/receipts.ts'
import {getRating} from '../root/round.ts'
import {autoSaveRound, noteTouch} from '../root/roundRecord.ts'
import {root, useRoot} from '../root/state.ts'
import {openWhatsNew} from '../root/whatsNew.ts'
import {appVersion} from '../services/appVersion.ts'
import {sendAfterRound, setStatsContext} from '../services/usageStats.ts'

/** What runs by itself while the app is open. Draws nothing. */
export function RootTimers() {
  useClock()
  useTouches()
  useWhatsNew()
  useStatsContext()
  useStatsUpload()
  useRoundAutosave()
  useReceiptAutosave()
  useSearchReset()
  useWayOut()
  return null
}

/** Keeps `clockNow` up to date: every second while a countdown shows, less often otherwise. */
function useClock() {
  const period = useRoot(({screen, messageHold}) => {
    if (screen === 'holdCooldown') return 1000
    return messageHold?.status === 'cooldown' ? 5000 : 30000
  })
  useEffect(() => {
    tick()
    return repeatInFront(period, tick)
  }, [period])
  useEffect(() => phone.on('state', state => state === 'active' && wakeUp()), [])
}

/** Notices that the user is there. Screen readers don't touch the screen, so other events count, too. */
function useTouches() {
  useEffect(() => {
    const events = ['pointerdown', 'keydown', 'click', 'input'] as const
    for (const event of events) document.addEventListener(event, noteTouch, true)
    return () => {
      for (const event of events) document.removeEventListener(event, noteTouch, true)
    }
  }, [])
}

/** Opens the news of a release once: on home, when no other sheet is open or about to open. */
function useWhatsNew() {
  const covered = useSyncExternalStore(watchSheets, hasSheet)
  const due = useRoot(
    state =>
      state.whatsNewDue &&
      isOpen(state) &&
      state.screen === 'home' &&
      !isBoyMode(state) &&
      !covered,
  )
  useWait(due && 0, openWhatsNew)
}

function useStatsContext() {
  const loaded = useRoot(state => state.prefsLoaded)
  const lang = useRoot(getLang)
  const mode = useRoot(state => (isBoyMode(state) ? 'boy' : 'girl'))
  const sound = useRoot(state => state.soundOn)
  const haptics = useRoot(state => state.hapticsOn)
  const cooldown = useRoot(state => state.cooldownEnabled)
  const unlimited = useRoot(state => state.unlimitedOn)
  useEffect(() => {
    if (!loaded) return
    setStatsContext({v: appVersion, lang, mode, settings: {sound, haptics, cooldown, unlimited}})
  }, [loaded, lang, mode, sound, haptics, cooldown, unlimited])
}

/** Nothing leaves the phone before the user has agreed. */
function useStatsUpload() {
  const due = useRoot(state => state.screen === 'home' && state.consented)
  useWait(due && 1200, () => sendAfterRound(() => root.getState().consented))
}

function useRoundAutosave() {
  const due = useRoot(state => state.screen === 'after' && state.afterPicked)
  useWait(due && 800, autoSaveRound, useRoot(getRating))
}

function useReceiptAutosave() {
  const open = useRoot(state => state.receiptOpen)
  const reasons = useRoot(state => state.reasons)
  const note = useRoot(state => state.receiptNote)
  useWait(open && 500, storeCurrentReceipt, reasons, note)
}

/** Clears the search when the list of notes is left. It stays while one of the notes is being read. */
function useSearchReset() {
  const left = useRoot(({screen}) => screen !== 'holdHistoryList' && screen !== 'holdHistoryDetail')
  useEffect(() => {
    if (left) searchHoldHistory('')
  }, [left])
}

/** Tells the phone whether the back button leaves the app, as it does on home. */
function useWayOut() {
  const home = useRoot(state => state.screen === 'home')
  useEffect(() => setBackLeaves(home), [home])
}
