import {useEffect} from 'react'
import {useCopy} from '../../copy/useCopy.ts'
import {tellDamageOnce} from '../../root/start.ts'
import {Text} from '../../text/Text.tsx'

/** Warns that the phone can't store everything, or that stored records were damaged. */
export function StorageNote({trouble}: {trouble: 'notSaved' | 'damaged'}) {
  const {errors} = useCopy()
  // Damage is reported once, until the user leaves home.
  useEffect(() => (trouble === 'damaged' ? tellDamageOnce() : undefined), [trouble])
  return (
    <Text type="smallBold" color="red" style={{flex: 1, textAlign: 'right'}}>
      {errors[trouble]}
    </Text>
  )
}
