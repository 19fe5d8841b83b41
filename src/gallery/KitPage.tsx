import {type ReactNode, useState} from 'react'
import {useLang} from '../copy/useCopy.ts'
import {Box, Scroll} from '../platform/views.tsx'
import {Text} from '../text/Text.tsx'
import {toneOf, useSkin} from '../theme/skin.ts'
import {colors, space, tint} from '../theme/theme.ts'
import {ActivityShell} from '../ui/ActivityShell.tsx'
import {AppPaper} from '../ui/AppPaper.tsx'
import {getActivityRegistry} from '../ui/activityRegistry.ts'
import {Chip} from '../ui/Chip.tsx'
import {GameDoneButton} from '../ui/GameDoneButton.tsx'
import {GameStage} from '../ui/GameStage.tsx'
import {GameStats} from '../ui/GameStats.tsx'
import {InkButton} from '../ui/InkButton.tsx'
import {InkFrame} from '../ui/InkFrame.tsx'
import {InkPrimaryButton} from '../ui/InkPrimaryButton.tsx'
import type {InkKind} from '../ui/inkKinds.ts'
import {MarkedLine} from '../ui/MarkedLine.tsx'
import {PageHeader} from '../ui/PageHeader.tsx'
import {Pill} from '../ui/Pill.tsx'
import {PlainButton} from '../ui/PlainButton.tsx'
import {SecondaryButton} from '../ui/SecondaryButton.tsx'
import {CANDY, CENTRED, disc, makeCommon, softCard, sticker} from '../ui/styles.ts'
import {TextButton} from '../ui/TextButton.tsx'

/** Every widget of the ink-paper kit, and every kind of box at many sizes. */
export function KitPage() {
  return (
    <Box style={{height: '100%'}}>
      <AppPaper tone={toneOf(useSkin())} />
      <Scroll inner={{padding: space.gutter, gap: 28}}>
        <Titles />
        <Buttons />
        <Cards />
        <Game />
        <Boxes />
      </Scroll>
    </Box>
  )
}

const nothing = () => {}

function Titles() {
  const tone = toneOf(useSkin())
  return (
    <Box>
      <PageHeader
        kicker="Cool-down ritual · 30s"
        title="Slice the trouble"
        sub="One swipe cuts it in two."
        onClose={nothing}
      />
      <PageHeader kicker="三道题" title="今天的心情像什么天气" mark="天气" onClose={nothing} />
      <MarkedLine line="Let it out. Then" mark="out" tone={tone} type="title" />
      <MarkedLine line="breathe AGAIN." mark="AGAIN." tone={tone} type="title" />
      <MarkedLine line="气死我了" mark="气死" tone={tone} type="title" />
    </Box>
  )
}

function Buttons() {
  const sk = useSkin()
  return (
    <Box style={{gap: space.buttonGap}}>
      <InkPrimaryButton label="I'm furious" onPress={nothing} buttonBelow />
      <InkPrimaryButton
        label="A label far too long for the room that a button has"
        fill={[sk(colors.yellow), sk(colors.orange)]}
        textColor={sk(colors.ink)}
        onPress={nothing}
        buttonBelow
      />
      <InkPrimaryButton
        label="Faded as one"
        style={{opacity: 0.5}}
        onPress={nothing}
        disabled
        buttonBelow
      />
      <SecondaryButton label="Something else" onPress={nothing} />
      <TextButton label="Not now" onPress={nothing} />
      <PlainButton style={makeCommon(sk).primaryButton} onPress={nothing}>
        <Text style={makeCommon(sk).primaryButtonText}>Stamped</Text>
      </PlainButton>
      <Row>
        <Chip onPress={nothing}>Mostly hurt</Chip>
        <Chip selected onPress={nothing}>
          Mostly angry
        </Chip>
        <Chip onCard type="smallBold" onPress={nothing}>
          On a card
        </Chip>
        <Pill fill="yellow">Stays here</Pill>
      </Row>
      <Row>
        {(['New', '更新 1.4.1'] as const).map(label => (
          <InkButton key={label} kind="tag" onPress={nothing}>
            <Text type="micro" style={{padding: '6px 12px'}}>
              {label}
            </Text>
          </InkButton>
        ))}
      </Row>
    </Box>
  )
}

function Cards() {
  const sk = useSkin()
  return (
    <Row>
      <Box style={{...softCard(sk), width: 150, height: 90, padding: 14}}>
        <Text type="small">Soft card</Text>
      </Box>
      {CANDY[toneOf(sk)].map(pair => (
        <Box key={pair[0]} style={{...sticker(sk, pair, 16), width: 50, height: 50}} />
      ))}
    </Row>
  )
}

function Game() {
  const sk = useSkin()
  const [hits, setHits] = useState(0)
  const finished = hits >= 5
  const [activity] = getActivityRegistry(useLang())
  return (
    <Box style={{height: 640, margin: -space.gutter}}>
      <ActivityShell
        activity={activity!}
        onExit={nothing}
        stats={
          <GameStats
            stats={[
              {label: 'Hits', value: hits, hot: finished},
              {label: 'a note that gives way when room is short'},
            ]}
            action={{label: 'Hit', onPress: () => setHits(hits + 1)}}
          />
        }
        footer={<GameDoneButton finished={finished} label="Done" onPress={() => setHits(0)} />}
      >
        <GameStage color={colors.purple} lineOnTop testId="stage">
          <Box
            style={{
              ...disc(140),
              margin: -30,
              backgroundColor: sk(colors.purple),
            }}
          />
        </GameStage>
      </ActivityShell>
    </Box>
  )
}

const SIZES: [InkKind, ...[number, number][]][] = [
  ['card', [360, 160], [340, 110], [170, 96], [112, 60], [60, 130]],
  ['label', [240, 40], [180, 34], [120, 48], [64, 32]],
  ['hero', [362, 340], [300, 200]],
  ['frame', [340, 420], [200, 260]],
  ['pill', [340, 62], [180, 54]],
  ['tag', [92, 28], [60, 28]],
  ['track', [330, 34], [120, 34]],
]

function Boxes() {
  const sk = useSkin()
  return (
    <Row>
      {SIZES.flatMap(([kind, ...sizes]) =>
        sizes.map(([width, height]) => (
          <InkFrame
            key={`${kind} ${width} ${height}`}
            kind={kind}
            fill={tint(sk(colors.orange), toneOf(sk), 1.6)}
            style={{width, height, ...CENTRED}}
          >
            <Text type="tiny">{`${width} × ${height}`}</Text>
          </InkFrame>
        )),
      )}
      <InkButton kind="hero" style={{width: 340, height: 240}} onPress={nothing} />
    </Row>
  )
}

const Row = ({children}: {children: ReactNode}) => (
  <Box style={{flexDirection: 'row', flexWrap: 'wrap', gap: 18}}>{children}</Box>
)
