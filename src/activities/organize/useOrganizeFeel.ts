import {hapticImpact, hapticNotice, hapticSelect} from '../../services/haptics.ts'
import {useCues} from '../toy/Cues.ts'
import type {OrganizeRound} from './OrganizeRound.ts'

export function useOrganizeFeel({cues}: OrganizeRound) {
  useCues(cues, ({kind}) => {
    if (kind === 'drop') hapticImpact('medium')
    else if (kind === 'end') hapticNotice('success')
    else if (kind !== 'put') hapticSelect()
  })
}
