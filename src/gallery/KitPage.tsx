import {Box, Scroll, TextView} from '../platform/views.tsx'
import {InkButton} from '../ui/InkButton.tsx'
import {InkFrame} from '../ui/InkFrame.tsx'
import type {InkKind} from '../ui/inkKinds.ts'
import {boyAccentSkin, boySkin, girlSkin, SkinProvider, toneOf, useSkin} from '../ui/skin.ts'
import {colors, tint} from '../ui/theme.ts'
import {useChoice} from './choice.ts'

const SKINS = {girl: girlSkin, boy: boySkin, ink: boyAccentSkin}

const SIZES: [InkKind, ...[number, number][]][] = [
  ['card', [360, 160], [340, 110], [170, 96], [112, 60], [60, 130]],
  ['label', [240, 40], [180, 34], [120, 48], [64, 32]],
  ['hero', [362, 340], [300, 200]],
  ['frame', [340, 420], [200, 260]],
  ['pill', [340, 62], [180, 54]],
  ['tag', [92, 28], [60, 28]],
  ['track', [330, 34], [120, 34]],
]

export function KitPage() {
  const {skin} = useChoice()
  return (
    <SkinProvider value={SKINS[skin]}>
      <Scroll inner={{padding: 18, gap: 14}} style={{height: '100%'}}>
        <Boxes />
      </Scroll>
    </SkinProvider>
  )
}

function Boxes() {
  const sk = useSkin()
  const tone = toneOf(sk)
  return (
    <Box style={{flexDirection: 'row', flexWrap: 'wrap', gap: 18}}>
      {SIZES.flatMap(([kind, ...sizes]) =>
        sizes.map(([width, height]) => (
          <InkFrame
            key={`${kind}${width}x${height}`}
            kind={kind}
            tone={tone}
            fill={tint(sk(colors.orange), tone, 1.6)}
            style={{width, height, alignItems: 'center', justifyContent: 'center'}}
          >
            <TextView style={{fontSize: 11}}>{`${width}x${height}`}</TextView>
          </InkFrame>
        )),
      )}
      <InkButton kind="pill" tone={tone} style={{width: 340, height: 62}} onPress={() => {}} />
      <InkButton kind="tag" tone={tone} style={{width: 92, height: 28}} onPress={() => {}} />
      <InkButton kind="hero" tone={tone} style={{width: 340, height: 240}} onPress={() => {}} />
    </Box>
  )
}
