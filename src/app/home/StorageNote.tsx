import {useEffect} from 'react'
import {useCopy} from '../../copy/useCopy.ts'
import {root} from '../../root/state.ts'
import {markDamageTold} from '../../store/damage.ts'
import {Text} from '../../text/Text.tsx'

/** The phone has trouble keeping what it was told. */
export function StorageNote({trouble}: {trouble: 'notSaved' | 'damaged'}) {
  const {errors} = useCopy()
  // Told once, until home is left.
  useEffect(() => {
    if (trouble !== 'damaged') return
    markDamageTold().catch(() => {})
    return () => root.setState({recordsDamaged: false})
  }, [trouble])
  return (
    <Text type="smallBold" color="red" style={{flex: 1, textAlign: 'right'}}>
      {errors[trouble]}
    </Text>
  )
}
