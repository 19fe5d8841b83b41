import type {ComponentProps} from 'react'
import {ListCard} from '../ListCard.tsx'
import {useIsTight} from './useIsTight.ts'

const ROOMY = {iconSize: 58, minHeight: 86}

/** A card with activities to choose from. */
export const MenuCard = ({rows}: Pick<ComponentProps<typeof ListCard>, 'rows'>) => (
  <ListCard rows={rows} {...(useIsTight() ? {} : ROOMY)} />
)
