import {Box} from '../../platform/views.tsx'
import type {Size} from '../../services/points.ts'
import {useSfxBank} from '../../services/useSfx.ts'
import type {KitchenEngine} from './KitchenEngine.ts'
import {KitchenHint} from './KitchenHint.tsx'
import {KitchenTexts} from './KitchenTexts.tsx'
import {PullCues} from './PullCues.tsx'
import {useKitchenSound} from './useKitchenSound.ts'

/** The texts, hints and sounds of the kitchen, once the words are cut. */
export function KitchenOver(props: {kitchen: KitchenEngine; size: Size; done: string}) {
  const cut = useSfxBank('assets/sfx/cut-1.wav', 'assets/sfx/cut-2.wav', 'assets/sfx/cut-3.wav')
  useKitchenSound(props.kitchen, cut)
  return (
    <>
      <KitchenTexts {...props} />
      <PullCues {...props} />
      <Box untouchable style={{position: 'absolute', top: 18, left: 18, right: 18}}>
        <KitchenHint {...props} />
      </Box>
    </>
  )
}
