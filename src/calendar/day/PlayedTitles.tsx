import {useLang} from '../../copy/useCopy.ts'
import {Text} from '../../text/Text.tsx'
import type {ThemeColor} from '../../theme/theme.ts'
import {getActivityTitle} from '../activityTitles.ts'
import {keepTitles} from '../keepTitles.ts'

export function PlayedTitles({ids, color}: {ids: readonly string[]; color?: ThemeColor}) {
  const lang = useLang()
  const titles = ids.map(id => getActivityTitle(id, lang)).join(' / ')
  return (
    <Text type="small" color={color} tail={0} style={{flex: 1}}>
      {keepTitles(titles)}
    </Text>
  )
}
