import {createRoot} from 'react-dom/client'
import {App} from './app/App.tsx'
import {resolveHant, resolveLang} from './copy/language.ts'
import {startPhone} from './platform/start.ts'
import {startUsageStats} from './services/usageStats.ts'
import {fetchLetters} from './text/fonts.ts'
import {langTag} from './text/hant.ts'

fetchLetters(langTag(resolveLang('system'), resolveHant('system')))
startUsageStats()
createRoot(startPhone()).render(<App />)
