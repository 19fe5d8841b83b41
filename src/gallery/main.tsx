import {createRoot} from 'react-dom/client'
import {startPhone} from '../platform/start.ts'
import {loadLetters} from '../text/fonts.ts'
import {Gallery} from './Gallery.tsx'
import {Scenes, scenes} from './Scenes.tsx'

await loadLetters()
const scene = new URLSearchParams(location.search).get('scene')
createRoot(startPhone()).render(scene ? <Scenes name={scene} /> : <Gallery />)

/** For `npm run bench`. */
Object.assign(window, {sceneNames: Object.keys(scenes)})
