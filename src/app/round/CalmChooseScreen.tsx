import {useCopy} from '../../copy/useCopy.ts'
import {CALM_OPTIONS} from '../../root/directions.ts'
import {launchCalmOption} from '../../root/round.ts'
import {reset} from '../../root/roundRecord.ts'
import {COMFORT_ART} from '../../theme/theme.ts'
import {ACTIVITIES} from '../../ui/activities.ts'
import {Page} from '../../ui/Page.tsx'
import {SecondaryButton} from '../../ui/SecondaryButton.tsx'
import {Heading} from '../PageTop.tsx'
import {MenuCard} from './MenuCard.tsx'

/** Quiet activities for users who have calmed down and would like to stay. */
export function CalmChooseScreen() {
  const {calm, common} = useCopy()
  return (
    <Page>
      <Heading kicker={calm.kicker} title={calm.title} caption={calm.subtitle} />
      <MenuCard
        rows={CALM_OPTIONS.map(option => ({
          key: option.key,
          icon:
            'comfortMode' in option
              ? COMFORT_ART[option.comfortMode]
              : ACTIVITIES[option.id].picture,
          title: calm.options[option.key].title,
          sub: calm.options[option.key].description,
          onPress: () => launchCalmOption(option),
        }))}
      />
      <SecondaryButton label={common.backHome} onPress={reset} style={{marginTop: 'auto'}} />
    </Page>
  )
}
