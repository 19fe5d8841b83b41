/*
 * Shows the titles of the given activities as one text that fills the row, in the current
 * language.
 */
import {useLang} from '../../copy/useCopy.ts'
import {Text} from '../../text/Text.tsx'
import type {ThemeColor} from '../../theme/theme.ts'
import {keepTitles} from '../activityTitles.ts'

export function PlayedTitles({ids, color}: {ids: readonly string[]; color?: ThemeColor}) {
  return (
    <Text type="small" color={color} tail={0} style={{flex: 1}}>
      {keepTitles(ids, useLang())}
    </Text>
  )
}
