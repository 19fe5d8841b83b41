import {loadPicture} from '../services/drawing.ts'
import {WINDOW_IMAGES} from './images.ts'
import {GLASS_W} from './world.ts'

/** Pictures with one pixel per unit; all others have two. */
const WINDOW_1X = [
  'sky_nosun_morning',
  'sky_nosun_day',
  'sky_nosun_dusk',
  'overcast_morning',
  'overcast_day',
  'overcast_dusk',
  'overcast_night',
]

/** Loads a picture, at two pixels per unit. If that fails, the scene does without. */
export const loadWindowImage = (name: string) =>
  loadPicture(WINDOW_IMAGES[name]!, WINDOW_1X.includes(name) ? 2 * GLASS_W : undefined).catch(
    () => undefined,
  )
