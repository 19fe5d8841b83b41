/** Stores how the blob felt when it was last played with. */
import {SETTING_KEYS} from '../../services/clearing.ts'
import {createRecord} from '../../services/createRecord.ts'
import {isRecord} from '../../services/json.ts'
import {FLAVORS, type Flavor, MAT_IDS, type Mat, type SquishKnobs} from './materials.ts'

type SquishFeel = {mat: Mat; knobs: SquishKnobs; flavor: Flavor}

const isPart = (value: unknown) => typeof value === 'number' && value >= 0 && value <= 1

function isFeel(stored: unknown): stored is SquishFeel {
  if (!isRecord(stored) || !isRecord(stored.knobs)) return false
  const {mat, flavor, knobs} = stored
  return (
    (mat === 'custom' || MAT_IDS.some(id => id === mat)) &&
    FLAVORS.some(({id}) => id === flavor) &&
    ['soft', 'speed', 'wobble', 'stick'].every(name => isPart(knobs[name]))
  )
}

const store = createRecord(SETTING_KEYS.squish, stored => (isFeel(stored) ? stored : undefined))

/** Gives nothing when no feel is stored, or none that makes sense. */
export const loadSquishFeel = store.load
export const saveSquishFeel = (feel: SquishFeel) => store.save(feel)
export const clearSquishFeel = store.clear
