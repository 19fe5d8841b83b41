import {Box} from '../../platform/views.tsx'
import {useSkin} from '../../theme/skin.ts'
import {ListRow} from '../../ui/ListRow.tsx'
import {softCard} from '../../ui/styles.ts'
import {useIsTight} from './useIsTight.ts'

type MenuRow = {
  id: string
  picture: string
  title: string
  description?: string
  duration?: string
  onPress: () => void
}

const ROOMY = {iconSize: 58, minHeight: 86}

/** A white card with a row for each thing to choose from. */
export const MenuCard = ({rows}: {rows: MenuRow[]}) => {
  const size = useIsTight() ? {} : ROOMY
  return (
    <Box style={{...softCard(useSkin()), overflow: 'hidden'}}>
      {rows.map(({id, picture, title, description, duration, onPress}, i) => (
        <ListRow
          key={id}
          {...size}
          icon={picture}
          title={title}
          sub={description}
          aside={duration}
          ruled={i > 0}
          onPress={onPress}
        />
      ))}
    </Box>
  )
}
