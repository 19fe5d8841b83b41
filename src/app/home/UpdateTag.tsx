import {useCopy} from '../../copy/useCopy.ts'
import {Box} from '../../platform/views.tsx'
import {useSkin} from '../../theme/skin.ts'
import {space} from '../../theme/theme.ts'
import {ListRow} from '../../ui/ListRow.tsx'
import {softCard} from '../../ui/styles.ts'
import {InkTag} from './InkTag.tsx'

/** A small tag on home that says that a newer version is out. */
export function UpdateTag({onPress}: {onPress: () => void}) {
  const {tag, tagLabel} = useCopy().update
  return (
    <InkTag
      text={tag}
      accessibilityLabel={tagLabel}
      onPress={onPress}
      style={{transform: 'rotate(3deg)'}}
    />
  )
}

/** A whole row that says that a newer version is out, and which one if that is known. */
export function UpdateRow({version, onPress}: {version: string; onPress: () => void}) {
  const {rowTitle, rowSub} = useCopy().update
  return (
    <Box style={softCard(useSkin())}>
      <ListRow
        icon="assets/ink/ink-q-letter.png"
        iconSize={40}
        title={rowTitle(version)}
        sub={rowSub}
        minHeight={space.rowIcon + 20}
        onPress={onPress}
      />
    </Box>
  )
}
