import {useCopy, useLang} from '../../copy/useCopy.ts'
import {Box, PictureView, Scroll} from '../../platform/views.tsx'
import {DIRECTION_CARDS, DIRECTION_LOOK} from '../../root/directions.ts'
import {launchActivity, launchDirectionRandom, leaveChoose} from '../../root/round.ts'
import {useRoot} from '../../root/state.ts'
import {FitText} from '../../text/FitText.tsx'
import {Text} from '../../text/Text.tsx'
import {toneOf, useSkin} from '../../theme/skin.ts'
import {space, type Tone, tint} from '../../theme/theme.ts'
import {type ActivityEntry, getActivityEntry} from '../../ui/activityRegistry.ts'
import {InkButton} from '../../ui/InkButton.tsx'
import {InkPrimaryButton} from '../../ui/InkPrimaryButton.tsx'
import {PAGE_HEIGHT} from '../../ui/Page.tsx'
import {Pill} from '../../ui/Pill.tsx'
import {COLUMN, fadingEnds} from '../../ui/styles.ts'
import {Heading, TopRow} from '../PageTop.tsx'
import {MenuCard} from './MenuCard.tsx'

/** The activities of one direction. */
export function ChooseScreen() {
  // Comfort has nothing to choose from: it opens at once.
  const id = useRoot(state => (state.selectedDirection === 'distract' ? 'distract' : 'vent'))
  const {title, pickTitle} = useCopy().directions[id]
  const lang = useLang()
  const unlimited = useRoot(state => state.unlimitedOn)
  const [hero, ...others] = DIRECTION_CARDS[id].map(card => ({
    ...getActivityEntry(card, lang, unlimited),
    onPress: () => launchActivity(card),
  }))
  return (
    <Box
      style={{...COLUMN, flex: 1, maxHeight: PAGE_HEIGHT, padding: space.gutter, paddingBottom: 12}}
    >
      <TopRow hold onBack={leaveChoose} />
      <Heading kicker={`${DIRECTION_LOOK[id]} ${title}`} title={pickTitle} />
      <Scroll
        style={{margin: `-8px -${space.gutter}px 0`, ...fadingEnds(10, 24)}}
        inner={{padding: `12px ${space.gutter}px 24px`, gap: 14}}
      >
        {hero && <HeroCard {...hero} />}
        <MenuCard
          rows={others.map(({id, picture, title, card, duration, onPress}) => ({
            key: id,
            icon: picture,
            title,
            sub: card,
            aside: duration,
            onPress,
          }))}
        />
      </Scroll>
      <RandomButton />
    </Box>
  )
}

type HeroCardProps = ActivityEntry & {onPress: () => void}

function HeroCard({title, card, duration, color, picture, onPress}: HeroCardProps) {
  const sk = useSkin()
  return (
    <InkButton kind="card" fill={tint(sk(color), toneOf(sk))} onPress={onPress}>
      <Box style={{flexDirection: 'row', alignItems: 'center', gap: 8, padding: 18}}>
        <Box style={{flex: 1, alignItems: 'flex-start'}}>
          <Pill fill="white">{duration}</Pill>
          <FitText type="headline" minScale={0.75} style={{marginTop: 10}}>
            {title}
          </FitText>
          <Text type="small" style={{marginTop: 4}}>
            {card}
          </Text>
        </Box>
        <PictureView from={picture} style={{width: 104, height: 104}} />
      </Box>
    </InkButton>
  )
}

const VIOLET: Record<Tone, [string, string]> = {
  girl: ['#8E6BFF', '#6A46E0'],
  boy: ['#6C7BF2', '#4A56C9'],
}

function RandomButton() {
  const {random, pickHint} = useCopy().choose
  return (
    <Box style={{gap: 10}}>
      <InkPrimaryButton fill={VIOLET[toneOf(useSkin())]} onPress={launchDirectionRandom}>
        <Box style={{flexDirection: 'row', alignItems: 'center', gap: 8}}>
          <PictureView from="assets/ink/ink-dice.png" style={{width: 36, height: 36}} />
          <Text lines={1} type="button" color="white">
            {random}
          </Text>
        </Box>
      </InkPrimaryButton>
      <Text type="rowSub" color="muted" style={{textAlign: 'center'}}>
        {pickHint}
      </Text>
    </Box>
  )
}
