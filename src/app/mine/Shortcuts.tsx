import type {ReactNode} from 'react'
import {AtlasRowIcon} from '../../calendar/atlas/AtlasStamp.tsx'
import {getAtlasCopy} from '../../calendar/atlas/atlasCopy.ts'
import {useAtlasCount, useNewSecrets} from '../../calendar/atlas/useAtlasData.ts'
import {useCopy, useLang} from '../../copy/useCopy.ts'
import {Box, PictureView} from '../../platform/views.tsx'
import {latestResultLine} from '../../quiz/lastResultLine.ts'
import {HUB_PICTURES} from '../../quiz/pictures.ts'
import {usePictures} from '../../quiz/usePictures.ts'
import {openCalendar} from '../../root/calendar.ts'
import {isBoyMode} from '../../root/derived.ts'
import {openHoldList} from '../../root/holdHistory.ts'
import {openAtlas, setScreen} from '../../root/navigation.ts'
import {openBoyGuide} from '../../root/partner.ts'
import {openQuizHub} from '../../root/quizzes.ts'
import {useRoot} from '../../root/state.ts'
import {Text} from '../../text/Text.tsx'
import {useSkin} from '../../theme/skin.ts'
import {space} from '../../theme/theme.ts'
import {PlainButton} from '../../ui/PlainButton.tsx'
import {softCard} from '../../ui/styles.ts'
import {PARTNER} from './partnerTexts.ts'

type Shortcut = {
  name: string
  /** Only for screen readers. */
  sub: string
  /** The path of a picture, or a view. */
  art: string | ReactNode
  count?: string
  onPress: () => void
}

function useShortcuts(): Shortcut[] {
  const {mine, quiz, errors} = useCopy()
  const lang = useLang()
  const atlas = getAtlasCopy(lang)
  const boyMode = useRoot(isBoyMode)
  const box = useRoot(state => state.cooldownEnabled)
  const officers = useAtlasCount()
  const lastQuiz = latestResultLine(
    useRoot(state => state.quizResults),
    lang,
  )
  usePictures(HUB_PICTURES)
  const [calendar, hold, third] = boyMode ? PARTNER.shortcuts : mine.shortcuts
  const shortcuts: Shortcut[] = [
    {...calendar!, art: 'assets/ink/ink-calendar.png', onPress: openCalendar},
    {
      ...(box ? hold! : mine.notesShortcut),
      art: box ? 'assets/ink/ink-hold.png' : 'assets/ink/ink-write.png',
      onPress: openHoldList,
    },
    boyMode
      ? {...third!, art: 'assets/ink/ink-lollipop.png', onPress: () => openBoyGuide('mine')}
      : {...third!, art: 'assets/ink/ink-chart.png', onPress: () => setScreen('effects')},
  ]
  if (!boyMode)
    shortcuts.push({
      name: quiz.mineShortcut.name,
      sub: lastQuiz ?? quiz.mineShortcut.sub,
      art: 'assets/quiz-icons/weather.png',
      onPress: openQuizHub,
    })
  shortcuts.push({
    name: atlas.mineTitle,
    sub: officers ? atlas.mineSub(officers.met, officers.total) : errors.loadRecords,
    art: <AtlasRowIcon boy={boyMode} size={space.tileIcon} />,
    count: officers && `${officers.met} / ${officers.total}`,
    onPress: openAtlas,
  })
  return shortcuts
}

/** Tiles in two columns. If the last one would stand alone, it takes the whole row. */
export function Shortcuts() {
  const shortcuts = useShortcuts()
  useNewSecrets()
  return (
    <Box style={{display: 'grid', gridTemplateColumns: '1fr 1fr', gap: 12}}>
      {shortcuts.map((shortcut, i) => (
        <Tile key={shortcut.name} {...shortcut} wide={i % 2 === 0 && i === shortcuts.length - 1} />
      ))}
    </Box>
  )
}

function Tile({name, sub, art, count, wide, onPress}: Shortcut & {wide: boolean}) {
  return (
    <PlainButton
      accessibilityLabel={name}
      accessibilityHint={sub}
      onPress={onPress}
      style={{
        ...softCard(useSkin()),
        gap: 8,
        padding: '14px 16px',
        ...(wide && {gridColumn: '1 / 3', flexDirection: 'row', alignItems: 'center', gap: 12}),
      }}
    >
      {typeof art === 'string' ? (
        <PictureView from={art} style={{width: space.tileIcon, height: space.tileIcon}} />
      ) : (
        <Box style={{height: space.tileIcon, justifyContent: 'center'}}>{art}</Box>
      )}
      <Text type="label" lines={wide ? 1 : 2} style={{flex: wide ? 1 : undefined}}>
        {name}
      </Text>
      {count && (
        <Text
          type="micro"
          color="muted"
          style={wide ? undefined : {position: 'absolute', top: 14, right: 16}}
        >
          {count}
        </Text>
      )}
    </PlainButton>
  )
}
