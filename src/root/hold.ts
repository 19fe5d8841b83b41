import {saveMessageHold} from '../store/messageHold.ts'
import {root} from './state.ts'

const {getState, setState} = root

/** A text that has cooled down long enough may be looked at again. */
export function expireHold() {
  const {messageHold: hold, screen} = getState()
  if (hold?.status !== 'cooldown' || !hold.cooldownEndsAt) return
  if (Date.parse(hold.cooldownEndsAt) > Date.now()) return
  const ready = {...hold, status: 'ready' as const, updatedAt: new Date().toISOString()}
  setState({messageHold: ready, screen: screen === 'holdCooldown' ? 'holdRevisit' : screen})
  saveMessageHold(ready).catch(() => {})
}
