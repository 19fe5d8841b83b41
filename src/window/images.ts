import {SEASONS, type Season, TODS, type Tod, type WindowCombo} from './scenes.ts'
import {LAYERS} from './world.ts'

export const skyImage = (tod: Tod) => (tod === 'night' ? 'sky_night' : `sky_nosun_${tod}`)

export function lakeImage(season: Season, tod: Tod) {
  const lake = season === 'winter' ? 'strip_lakew' : 'strip_lake'
  return tod === 'night' ? `${lake}_night` : `${lake}_nosun_${tod}`
}

type SeasonLayer = Exclude<keyof typeof LAYERS, 'far'>
const SEASON_LAYERS = (Object.keys(LAYERS) as (keyof typeof LAYERS)[]).filter(
  (layer): layer is SeasonLayer => layer !== 'far',
)

export const farImage = (season: Season, tod: Tod) =>
  `strip_${season === 'winter' ? 'farw' : 'far'}_${tod}`
export const stripImage = (layer: SeasonLayer, {season, tod}: WindowCombo) =>
  `strip_${layer}_${season}_${tod}`

/** The pictures that a scene needs, from back to front: it fills up in this order while they load. */
export function paneImageNames({season, tod}: WindowCombo, rain: boolean) {
  const names = [
    skyImage(tod),
    `clouds_${tod}`,
    farImage(season, tod),
    lakeImage(season, tod),
    ...SEASON_LAYERS.map(layer => stripImage(layer, {season, tod})),
  ]
  if (tod === 'night') names.push('clouds_dusk')
  if (rain) names.push(`overcast_${tod}`, `rainclouds_${tod}`)
  return names
}

/** Every picture of the window, by its name. */
export const WINDOW_IMAGES = Object.fromEntries(
  SEASONS.flatMap(season => TODS.flatMap(tod => paneImageNames({season, tod}, true))).map(name => [
    name,
    `assets/window/${name}.webp`,
  ]),
)
