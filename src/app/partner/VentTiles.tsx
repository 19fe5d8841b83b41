import {useLang} from '../../copy/useCopy.ts'
import {Box, PictureView} from '../../platform/views.tsx'
import {BOY_VENT_IDS, launchBoyVent} from '../../root/partner.ts'
import {useRoot} from '../../root/state.ts'
import {FitText} from '../../text/FitText.tsx'
import {Text} from '../../text/Text.tsx'
import {useSkin} from '../../theme/skin.ts'
import {getActivityEntry} from '../../ui/activityRegistry.ts'
import {PlainButton} from '../../ui/PlainButton.tsx'
import {softCard} from '../../ui/styles.ts'

/** What the user can hit, pop or cut for half a minute. */
export function VentTiles() {
  const card = softCard(useSkin())
  const lang = useLang()
  const unlimited = useRoot(state => state.unlimitedOn)
  return (
    <Box style={{display: 'grid', gridTemplateColumns: '1fr 1fr', gap: 12, marginBottom: 18}}>
      {BOY_VENT_IDS.map(id => {
        const {title, duration, picture} = getActivityEntry(id, lang, unlimited)
        return (
          <PlainButton
            key={id}
            onPress={() => launchBoyVent(id)}
            style={{...card, alignItems: 'center', gap: 4, padding: '16px 12px 14px'}}
          >
            <PictureView from={picture} style={{width: 52, height: 52, marginBottom: 4}} />
            <FitText type="rowTitle" minScale={0.8} style={{textAlign: 'center'}}>
              {title}
            </FitText>
            <Text lines={1} type="rowSub" color="muted">
              {duration}
            </Text>
          </PlainButton>
        )
      })}
    </Box>
  )
}
