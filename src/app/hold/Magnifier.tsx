import {Box} from '../../platform/views.tsx'
import {useSkin} from '../../theme/skin.ts'
import {colors} from '../../theme/theme.ts'

export function Magnifier() {
  const color = useSkin()(colors.muted)
  return (
    <Box hidden style={{width: 17, height: 17}}>
      <Box style={{width: 13, height: 13, borderWidth: 2.4, borderColor: color, borderRadius: 7}} />
      <Box
        style={{
          position: 'absolute',
          left: 10.4,
          top: 12,
          width: 7.4,
          height: 2.6,
          borderRadius: 2,
          backgroundColor: color,
          transform: 'rotate(45deg)',
        }}
      />
    </Box>
  )
}
