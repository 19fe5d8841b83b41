import {useLang} from '../../copy/useCopy.ts'
import {Box, PictureView, Scroll} from '../../platform/views.tsx'
import {FitText} from '../../text/FitText.tsx'
import {Text} from '../../text/Text.tsx'
import {girlSkin} from '../../theme/skin.ts'
import {COMFORT_ART, colors, space, tint} from '../../theme/theme.ts'
import {ActivityShell} from '../../ui/ActivityShell.tsx'
import type {ActivityEntry} from '../../ui/activityRegistry.ts'
import {Chevron} from '../../ui/Chevron.tsx'
import {InkFrame} from '../../ui/InkFrame.tsx'
import {PlainButton} from '../../ui/PlainButton.tsx'
import {softCard} from '../../ui/styles.ts'
import {useIsCompact} from '../../ui/useIsCompact.ts'
import {ComfortCharacter} from './ComfortCharacter.tsx'
import {type ComfortModeId, getComfortCopy} from './comfortCopy.ts'
import {COMFORT_MODES, MADNESS_EXERCISE_ON} from './comfortModes.ts'
import {getMadnessExerciseCopy} from './madness/workoutCopy.ts'

type ComfortMenuProps = {
  activity: ActivityEntry
  onExit: () => void
  onOpen: (mode: ComfortModeId) => void
}

/** Asks how you would like to be comforted. The top of the last card shows, so that people know they can scroll. */
export function ComfortMenu({activity, onExit, onOpen}: ComfortMenuProps) {
  const {sectionTitle} = getComfortCopy(useLang())
  const compact = useIsCompact()
  const [first, ...others] = COMFORT_MODES
  return (
    <ActivityShell activity={activity} onExit={onExit}>
      {/* Wider than its parent: otherwise it would cut off the cards' shadows and the badge. */}
      <Scroll
        style={{marginInline: -space.gutter, marginBottom: -space.gutter}}
        inner={{padding: `2px ${space.gutter}px ${space.gutter}px`}}
      >
        <Welcome />
        <Text
          type={compact ? 'label' : 'cardTitle'}
          style={{marginTop: compact ? 8 : 14, marginBottom: 17}}
        >
          {sectionTitle}
        </Text>
        <Box style={{flexDirection: 'row', flexWrap: 'wrap', gap: space.cardGap}}>
          <HeroCard mode={first!.id} color={colors[first!.color]} onOpen={onOpen} />
          {others.map(({id}, i) =>
            i === others.length - 1 && i % 2 === 0 ? (
              <RowCard key={id} mode={id} onOpen={onOpen} />
            ) : (
              <HalfCard key={id} mode={id} onOpen={onOpen} />
            ),
          )}
        </Box>
      </Scroll>
    </ActivityShell>
  )
}

const TAIL = 14

function Welcome() {
  const {officerLabel, intro} = getComfortCopy(useLang())
  const compact = useIsCompact()
  return (
    <Box style={{flexDirection: 'row', alignItems: 'center', gap: 16}}>
      <ComfortCharacter label={officerLabel} elder />
      <Box style={{flex: 1}}>
        <InkFrame
          kind="label"
          tone="girl"
          fill={colors.white}
          style={{padding: compact ? '10px 12px' : '14px 16px'}}
        >
          <Text type={compact ? 'small' : 'body'}>{intro}</Text>
        </InkFrame>
        <svg
          aria-hidden
          width={TAIL}
          height={22}
          style={{position: 'absolute', left: 3 - TAIL, top: '50%', marginTop: -11}}
        >
          <path
            d={`M${TAIL} 3 Q7 9 2 11 Q8 14 ${TAIL} 19`}
            fill={colors.white}
            stroke={colors.ink}
            strokeWidth={2.5}
            strokeLinejoin="round"
          />
        </svg>
      </Box>
    </Box>
  )
}

type CardProps = {mode: ComfortModeId; onOpen: (mode: ComfortModeId) => void}

function HeroCard({mode, color, onOpen}: CardProps & {color: string}) {
  const {firstBadge} = getComfortCopy(useLang())
  const compact = useIsCompact()
  return (
    <PlainButton onPress={() => onOpen(mode)} style={{width: '100%'}}>
      <InkFrame
        tone="girl"
        fill={tint(color, 'girl', 1.3)}
        style={{padding: compact ? '16px 16px 10px' : '18px 16px 12px'}}
      >
        <RowContent mode={mode} hero />
      </InkFrame>
      <InkFrame
        kind="tag"
        tone="girl"
        fill={colors.yellow}
        style={{
          position: 'absolute',
          top: -13,
          left: 92,
          padding: '6px 12px',
          transform: 'rotate(-4deg)',
        }}
      >
        <Text lines={1} type="micro">
          {firstBadge}
        </Text>
      </InkFrame>
    </PlainButton>
  )
}

const RowCard = ({mode, onOpen}: CardProps) => (
  <PlainButton
    onPress={() => onOpen(mode)}
    style={{...softCard(girlSkin), width: '100%', padding: '12px 14px'}}
  >
    <RowContent mode={mode} />
  </PlainButton>
)

function RowContent({mode, hero}: {mode: ComfortModeId; hero?: boolean}) {
  const compact = useIsCompact()
  const size = (hero ? 66 : 50) - (compact ? 12 : 0)
  return (
    <Box style={{flexDirection: 'row', alignItems: 'center', gap: 14}}>
      <PictureView from={COMFORT_ART[mode]} style={{width: size, height: size}} />
      <Box style={{flex: 1}}>
        <CardTexts mode={mode} hero={hero} />
      </Box>
      <Chevron />
    </Box>
  )
}

function HalfCard({mode, onOpen}: CardProps) {
  const compact = useIsCompact()
  const size = compact ? 36 : 46
  return (
    <Box style={{width: `calc(50% - ${space.cardGap / 2}px)`}}>
      <PlainButton
        onPress={() => onOpen(mode)}
        style={{
          ...softCard(girlSkin),
          flex: 1,
          gap: compact ? 3 : 5,
          padding: compact ? '8px 12px' : '10px 14px',
        }}
      >
        <PictureView from={COMFORT_ART[mode]} style={{width: size, height: size}} />
        <CardTexts mode={mode} />
      </PlainButton>
    </Box>
  )
}

function CardTexts({mode, hero}: {mode: ComfortModeId; hero?: boolean}) {
  const lang = useLang()
  const {title, subtitle} = getComfortCopy(lang).modes[mode]
  const worksOut = mode === 'madness' && MADNESS_EXERCISE_ON
  return (
    <>
      <FitText
        type={hero ? 'rowHeroTitle' : 'rowTitle'}
        lines={lang === 'ja' ? 1 : 2}
        minScale={0.7}
        style={{textWrap: 'balance'}}
      >
        {title}
      </FitText>
      <Text type="rowSub" color={hero ? 'mutedOnColor' : 'muted'}>
        {worksOut ? getMadnessExerciseCopy(lang).subtitle : subtitle}
      </Text>
    </>
  )
}
