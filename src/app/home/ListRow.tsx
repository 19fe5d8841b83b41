import {Box, Picture} from '../../platform/views.tsx'
import {Text} from '../../text/Text.tsx'
import {PlainButton} from '../../ui/PlainButton.tsx'
import {toneOf, useSkin} from '../../ui/skin.ts'
import {inkWash} from '../../ui/styles.ts'
import {colors, space, typeRamp} from '../../ui/theme.ts'

type ListRowProps = {
  icon: string
  iconSize: number
  title: string
  sub?: string
  subLines?: number
  minHeight: number
  /** Parted from the row above by a thin line. */
  ruled?: boolean
  onPress: () => void
}

/** One row of a white card: the whole of it leads somewhere. */
export function ListRow({
  icon,
  iconSize,
  title,
  sub,
  subLines = 2,
  minHeight,
  ruled,
  onPress,
}: ListRowProps) {
  const sk = useSkin()
  const tone = toneOf(sk)
  return (
    <PlainButton
      onPress={onPress}
      pressed={{backgroundColor: inkWash(tone, 0.06)}}
      style={{
        flexDirection: 'row',
        alignItems: 'center',
        gap: space.rowIconGap,
        minHeight,
        padding: `8px ${space.rowPad}px`,
      }}
    >
      {ruled && (
        <Box
          style={{
            position: 'absolute',
            top: 0,
            left: space.rowPad,
            right: space.rowPad,
            height: 1,
            backgroundColor: inkWash(tone, 0.09),
          }}
        />
      )}
      <Picture from={icon} style={{width: iconSize, height: iconSize}} />
      <Box style={{flex: 1}}>
        <Text lines={1} style={{...typeRamp.rowTitle, color: sk(colors.ink)}}>
          {title}
        </Text>
        {sub && (
          <Text lines={subLines} style={{...typeRamp.rowSub, color: sk(colors.muted)}}>
            {sub}
          </Text>
        )}
      </Box>
      <Chevron color={sk(colors.muted)} />
    </PlainButton>
  )
}

const Chevron = ({color}: {color: string}) => (
  <Box
    style={{
      width: 8,
      height: 8,
      marginRight: 4,
      borderTop: `2px solid ${color}`,
      borderRight: `2px solid ${color}`,
      borderTopRightRadius: 1,
      transform: 'rotate(45deg)',
    }}
  />
)
