import type {ComponentProps} from 'react'
import {Box} from '../platform/views.tsx'
import {useSkin} from '../theme/skin.ts'
import {ListRow} from '../ui/ListRow.tsx'
import {softCard} from '../ui/styles.ts'

type Row = ComponentProps<typeof ListRow>

type ListCardProps = Pick<Row, 'iconSize' | 'minHeight'> & {rows: (Row & {key: string})[]}

/** A white card with a row for each thing to choose from. */
export const ListCard = ({rows, ...size}: ListCardProps) => (
  <Box style={{...softCard(useSkin()), overflow: 'hidden'}}>
    {rows.map(({key, ...row}, i) => (
      <ListRow key={key} {...row} {...size} ruled={i > 0} />
    ))}
  </Box>
)
