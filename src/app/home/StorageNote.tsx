import {useEffect} from 'react'
import {useCopy} from '../../copy/useCopy.ts'
import {tellDamageOnce} from '../../root/start.ts'
import {Text} from '../../text/Text.tsx'

/** The phone has trouble keeping what it was told. */
export function StorageNote({trouble}: {trouble: 'notSaved' | 'damaged'}) {
  const {errors} = useCopy()
  // Told until home is left.
  useEffect(() => (trouble === 'damaged' ? tellDamageOnce() : undefined), [trouble])
  return (
    <Text type="smallBold" color="red" style={{flex: 1, textAlign: 'right'}}>
      {errors[trouble]}
    </Text>
  )
}
