/*
 * Shows a single activity under the language, script and skin picked in the gallery's choice. The
 * activity's key joins the round number and the language, so raising the round or switching the
 * language throws the old instance away and mounts a new one with empty state.
 */
import {useState} from 'react'
import {WoodenFishActivity} from '../activities/quick/woodfish/WoodenFishActivity.tsx'
import {getActivityRegistry} from '../copy/activities.ts'
import {resolveLang} from '../copy/locale.ts'
import {LangProvider} from '../copy/useCopy.ts'
import {Box} from '../platform/views.tsx'
import {rememberHant} from '../text/hant.ts'
import {HantProvider} from '../text/Text.tsx'
import {boySkin, girlSkin, SkinProvider} from '../ui/skin.ts'
import {useChoice} from './choice.ts'

/** The activity as the round shows it; leaving it begins another one. */
export function WoodfishPage() {
  const {lang, skin} = useChoice()
  const [round, setRound] = useState(0)
  const again = () => setRound(round + 1)
  // Called while rendering, so the script is already set when the children below render.
  rememberHant(lang === 'zhHant')
  // The `!` relies on the registry having an entry with this id in each language.
  const activity = getActivityRegistry(resolveLang(lang)).find(({id}) => id === 'woodfish')!
  // Only 'boy' gets boySkin; 'accent' falls to girlSkin like 'girl'.
  return (
    <LangProvider value={resolveLang(lang)}>
      <HantProvider value={lang === 'zhHant'}>
        <SkinProvider value={skin === 'boy' ? boySkin : girlSkin}>
          <Box style={{height: '100%'}}>
            <WoodenFishActivity
              key={round + lang}
              activity={activity}
              onDone={again}
              onExit={again}
            />
          </Box>
        </SkinProvider>
      </HantProvider>
    </LangProvider>
  )
}
