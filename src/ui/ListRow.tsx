import {Box, PictureView} from '../platform/views.tsx'
import {Text} from '../text/Text.tsx'
import {toneOf, useSkin} from '../theme/skin.ts'
import {space} from '../theme/theme.ts'
import {Chevron} from './Chevron.tsx'
import {PlainButton} from './PlainButton.tsx'
import {inkWash} from './styles.ts'

type ListRowProps = {
  /** Path of a picture. */
  icon: string
  iconSize?: number
  title: string
  sub?: string
  /** A few letters before the chevron. */
  aside?: string
  minHeight?: number
  /** Draws a thin line between this row and the one above. */
  ruled?: boolean
  onPress: () => void
}

/** A row on a white card that opens something, wherever it is pressed. */
export function ListRow({
  icon,
  iconSize = space.rowIcon,
  title,
  sub,
  aside,
  minHeight = 68,
  ruled,
  onPress,
}: ListRowProps) {
  const tone = toneOf(useSkin())
  return (
    <PlainButton
      onPress={onPress}
      pressed={{backgroundColor: inkWash(tone, 0.06)}}
      style={{
        flexDirection: 'row',
        alignItems: 'center',
        gap: 8,
        minHeight,
        paddingBlock: 8,
        paddingInline: space.rowPad,
      }}
    >
      {ruled && <Rule left={space.rowPad + iconSize + space.rowIconGap} />}
      <PictureView
        from={icon}
        style={{width: iconSize, height: iconSize, marginRight: space.rowIconGap - 8}}
      />
      <Box style={{flex: 1}}>
        <Text lines={2} type="rowTitle">
          {title}
        </Text>
        {sub && (
          <Text lines={3} type="rowSub" color="muted">
            {sub}
          </Text>
        )}
      </Box>
      {aside && (
        <Text type="micro" color="muted">
          {aside}
        </Text>
      )}
      <Chevron />
    </PlainButton>
  )
}

/** The line between two rows: as wide as the texts, without the pictures. */
const Rule = ({left}: {left: number}) => (
  <Box
    style={{
      position: 'absolute',
      top: 0,
      left,
      right: space.rowPad,
      height: 1,
      backgroundColor: inkWash(toneOf(useSkin()), 0.09),
    }}
  />
)
