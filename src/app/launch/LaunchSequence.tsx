import {useEffect} from 'react'
import {phone} from '../../platform/phone.ts'
import {root} from '../../root/state.ts'

export function LaunchSequence() {
  useEffect(() => {
    phone.hideSplash()
    root.setState({launchDone: true})
  }, [])
  return null
}
