import {useCopy} from '../../copy/useCopy.ts'
import {Box} from '../../platform/views.tsx'
import {useSkin} from '../../theme/skin.ts'
import {space} from '../../theme/theme.ts'
import {ListRow} from '../../ui/ListRow.tsx'
import {softCard} from '../../ui/styles.ts'
import {InkTag} from './InkTag.tsx'

/** A newer version is out; said in the corner of home. */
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

/** A newer version is out; said in full, with its name if it has one. */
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
