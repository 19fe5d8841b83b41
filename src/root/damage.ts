/** Records that the phone couldn't read any more. Home says so. */
import {markDamageTold} from '../store/damage.ts'
import {root} from './state.ts'

/** From now on the user knows. The call that it returns takes the line away. */
export function tellDamageOnce() {
  markDamageTold().catch(() => {}) // or they are told once more
  return () => root.setState({recordsDamaged: false})
}
