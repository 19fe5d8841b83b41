import {Box, Picture} from '../../platform/views.tsx'
import {keepTail} from '../../text/glue.ts'
import {Text} from '../../text/Text.tsx'
import {PlainButton} from '../../ui/PlainButton.tsx'
import {toneOf, useSkin} from '../../ui/skin.ts'
import {inkWash, softCard} from '../../ui/styles.ts'
import {colors, space, typeRamp} from '../../ui/theme.ts'
import {Chevron} from './Chevron.tsx'

type MenuRow = {
  id: string
  picture: string
  title: string
  description: string
  duration?: string
  onPress: () => void
}

/** A white card with a row for each thing to choose from. */
export function MenuCard({rows}: {rows: MenuRow[]}) {
  const sk = useSkin()
  return (
    <Box style={{...softCard(sk), paddingBlock: 4}}>
      {rows.map(({id, picture, title, description, duration, onPress}, i) => (
        <Box key={id}>
          {i > 0 && <Rule />}
          <PlainButton
            onPress={onPress}
            style={{
              flexDirection: 'row',
              alignItems: 'center',
              gap: space.rowIconGap,
              paddingBlock: 11,
              paddingInline: space.rowPad,
            }}
          >
            <Picture from={picture} style={{width: space.rowIcon, height: space.rowIcon}} />
            <Box style={{flex: 1}}>
              <Text style={{...typeRamp.rowTitle, color: sk(colors.ink)}}>{keepTail(title)}</Text>
              <Text style={{...typeRamp.rowSub, color: sk(colors.muted)}}>
                {keepTail(description)}
              </Text>
            </Box>
            {duration && (
              <Text style={{...typeRamp.micro, color: sk(colors.muted)}}>{duration}</Text>
            )}
            <Chevron />
          </PlainButton>
        </Box>
      ))}
    </Box>
  )
}

/** Under the texts, not under the pictures. */
const Rule = () => (
  <Box
    style={{
      height: 1,
      marginLeft: space.rowPad + space.rowIcon + space.rowIconGap,
      marginRight: space.rowPad,
      backgroundColor: inkWash(toneOf(useSkin()), 0.09),
    }}
  />
)
