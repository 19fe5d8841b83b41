import {playLaunch} from './app/launch/launch.ts'
import {langTag, resolveHant, resolveLang} from './copy/locale.ts'
import {isFramed} from './platform/phoneFrame.ts'

document.documentElement.lang = langTag(resolveLang('system'), resolveHant('system'))
if (!isFramed()) void playLaunch()
// The app itself is large, so it loads and renders while the logo moves: that animation needs no script.
requestIdleCallback(async () => (await import('./app/openApp.tsx')).openApp(), {timeout: 200})
