import {BATH_ART} from '../bathroom/bathArt.ts'
import {BATHROOM} from '../bathroom/bathroom.ts'
import {LIVING_ROOM} from '../living/livingRoom.ts'
import type {RoomSceneId} from '../sceneArt.ts'
import type {ArtPlace} from './geometry.ts'
import type {ThingId} from './ids.ts'
import type {RoomScene} from './scene.ts'

const LIVING_ART: Record<string, ArtPlace> = {
  'csh-plant': [18, 496, 80, 12],
  'csh-table': [136, 597, 212, 18],
  'csh-sofa': [371, 554, 112, 16],
  'csh-stool': [454, 600, 72, 12],
  shelf: [8, 234, 164, 34],
  nail: [322, 50, 16, 16],
  stand: [95, 440, 140, 60],
  'stand-1': [95, 440, 140, 60],
  'stand-2': [95, 440, 140, 60],
  'wire-full': [166, 40, 42, 50],
  'wire-broken': [166, 40, 42, 50],
  crate: [8, 534, 106, 84],
  'plateA-sh': [16, 185, 64, 64],
  'plateB-sh': [80, 199, 48, 50],
  'mug-sh': [126, 213, 46, 37],
  'clock-sh': [298, 75, 68, 68],
  'mirror-sh': [418, 117, 72, 108],
  clock: [298, 52, 64, 82],
  'clock-hands': [312, 84, 36, 36],
  'mirror-glass': [425, 119, 54, 90],
  'mirror-glass-broken': [425, 119, 54, 90],
  'lamp-pole': [314, 254, 52, 271],
  'tv-screen': [114, 371, 102, 62],
  'tv-static': [114, 371, 102, 62],
  'tv-dead': [114, 371, 102, 62],
  table: [144, 541, 196, 68],
  'balloon-1': [391, 259, 83, 219],
  'balloon-limp-1': [462, 466, 26, 75],
  'balloon-2': [424, 228, 64, 250],
  'balloon-limp-2': [462, 466, 32, 63],
  'balloon-3': [458, 264, 64, 214],
  'balloon-limp-3': [462, 466, 22, 85],
  'balloon-tie': [459, 463, 14, 14],
  'ammo-bottle': [-22, -22, 44, 44],
  'ammo-brick': [-22, -22, 44, 44],
  'ammo-egg': [-22, -22, 44, 44],
  'ammo-slipper': [-22, -22, 44, 44],
  leaf: [-10, -52, 20, 54],
  'mug-handle': [-3, -12, 18, 24],
  spring: [-11, -15, 22, 32],
  'floordent-1': [-16, -10, 32, 20],
  'floordent-2': [-16, -10, 32, 20],
  'floordent-3': [-16, -10, 32, 20],
  'splat-water-1': [-36, -36, 72, 72],
  'splat-water-2': [-36, -36, 72, 72],
  'splat-water-3': [-36, -36, 72, 72],
  'splat-egg-1': [-30, -30, 60, 60],
  'splat-egg-2': [-30, -30, 60, 60],
  'splat-egg-3': [-30, -30, 60, 60],
}

/** The picture of a whole thing. */
export const thingArt = (id: ThingId) => (id === 'lamp' ? 'lamp-shade' : id)

/** A thing's picture fills the box in which the thing is hit, unless a list says otherwise. */
const thingsOf = ({pre, items}: RoomScene): Record<string, ArtPlace> =>
  Object.fromEntries(
    Object.values(items).map(({id, bb: [left, top, right, bottom]}) => [
      pre + thingArt(id),
      [left, top, right - left, bottom - top],
    ]),
  )

const LIVING = {...thingsOf(LIVING_ROOM), ...LIVING_ART}
const BATH = {...thingsOf(BATHROOM), ...BATH_ART}

/** All rooms': their names differ. */
export const ROOM_ART: Record<string, ArtPlace> = {...LIVING, ...BATH}

/** What every room uses. */
const SHARED = /^(crate|ammo|splat|wire|spring)/

/** Names of the pictures that a room may need. */
export const artOf = (scene: RoomSceneId) =>
  scene === 'living'
    ? Object.keys(LIVING)
    : [...Object.keys(BATH), ...Object.keys(LIVING).filter(id => SHARED.test(id))]

export const artFile = (id: string) => `assets/room/${id}.png`
