/** Which colours a screen is drawn in. */
import {createContext, useContext} from 'react'
import {boyColors, colors, type Tone} from './theme.ts'

/**
 * Turns a theme colour, written exactly as in the theme, into the colour to draw; any other text is returned as it is.
 * There are only the three skins below, which can be compared by `===`.
 */
export type Skin = (color: string) => string

const BOY = new Map<string, string>([
  [colors.cream, boyColors.paper],
  [colors.white, boyColors.surface],
  [colors.ink, boyColors.ink],
  [colors.muted, '#5F6E8A'],
  [colors.mutedOnColor, '#46536C'],
  [colors.red, '#3F6FEA'],
  [colors.orange, boyColors.hero],
  [colors.yellow, boyColors.hold],
  [colors.purple, '#4B45C8'],
  [colors.pink, '#7FA3E8'],
  [colors.green, '#56B7A8'],
  [colors.blue, '#6FA0F5'],
  [colors.teal, '#8FD3DE'],
])
const BOY_ACCENT = new Map([...BOY, [colors.orange, '#C9DCF7'], [colors.purple, '#D6D0FB']])

export const girlSkin: Skin = color => color
export const boySkin: Skin = color => BOY.get(color) ?? color
/** Lighter orange and purple, for accent fills. */
export const boyAccentSkin: Skin = color => BOY_ACCENT.get(color) ?? color

export const toneOf = (skin: Skin): Tone => (skin(colors.cream) === colors.cream ? 'girl' : 'boy')

const SkinContext = createContext(girlSkin)

export const SkinProvider = SkinContext.Provider
/** The skin of the screen, unless a view was given its own. */
export function useSkin(own?: Skin) {
  const skin = useContext(SkinContext)
  return own ?? skin
}
export const useAccentSkin = () => {
  const skin = useSkin()
  return skin === boySkin ? boyAccentSkin : skin
}
