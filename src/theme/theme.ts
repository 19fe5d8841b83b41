/** Colours, type, spacing and icons. Nothing here needs a view, so any file may import it. */

export const colors = {
  cream: '#FFF4DD',
  ink: '#21180F',
  muted: '#766558',
  /** For coloured cards, on which `muted` is too faint. */
  mutedOnColor: '#54463B',
  red: '#F24738',
  orange: '#FF9D2E',
  yellow: '#FFE05D',
  purple: '#6F4BFF',
  pink: '#FF75A0',
  green: '#63C66D',
  blue: '#49A7FF',
  teal: '#33CBC4',
  white: '#FFFCF4',
} as const

export type ThemeColor = keyof typeof colors

export const boyColors = {
  paper: '#E8EDF7',
  ink: '#131A2B',
  hero: '#9DB6EA',
  cta: '#2F62F0',
  ctaText: '#FBFCFF',
  hold: '#FFD84D',
  surface: '#FBFCFF',
  tag: '#2F62F0',
  tagText: '#FBFCFF',
} as const

type Palette = Record<'paper' | 'ink' | 'hero' | 'cta' | 'ctaText' | 'hold' | 'surface', string>

export const girlPalette: Palette = {
  paper: colors.cream,
  ink: colors.ink,
  hero: colors.orange,
  cta: colors.red,
  ctaText: colors.white,
  hold: colors.yellow,
  surface: colors.white,
}

export const boyPalette: Palette = {
  paper: boyColors.paper,
  ink: boyColors.ink,
  hero: boyColors.hero,
  cta: boyColors.cta,
  ctaText: boyColors.ctaText,
  hold: boyColors.hold,
  surface: boyColors.surface,
}

/** Which set of ink pictures, grain and shadows a thing is drawn with. */
export type Tone = 'girl' | 'boy'

const step = (fontSize: number, lineHeight: number, fontWeight: number, letterSpacing = 0) => ({
  fontSize,
  lineHeight,
  fontWeight,
  letterSpacing,
})

/** Every size of the app's texts; `Text` takes them by name. */
export const typeRamp = {
  title: step(34, 40, 700),
  cardTitle: step(22, 28, 700),
  body: step(17, 24, 500),
  small: step(14, 20, 500),
  tiny: step(11, 14, 600),
  micro: step(12, 16, 700),
  button: step(20, 25, 600),
  buttonSmall: step(13, 17, 600),
  headline: step(28, 34, 700),
  rowHeroTitle: step(22, 28, 600),
  rowTitle: step(18, 24, 600),
  rowSub: step(13, 18, 500),
  gameHint: step(14, 20, 500),
  gamePrompt: step(26, 32, 700),
  /** The counters of a game. */
  gameCount: step(20, 24, 700),
  inkButton: step(21, 27, 600, 1),
  secondaryButton: step(18, 24, 600, 0.5),
  /** The back button, and short captions. */
  label: step(16, 22, 700),
  chip: step(15, 20, 600),
  /** Who is on duty. The calendar measures texts by this size. */
  dutyLine: step(15, 21, 700),
  smallBold: step(14, 20, 600),
  smallCount: step(17, 22, 700),
} as const

export type TypeStep = keyof typeof typeRamp

export const space = {
  /** Inner spacing of pages and panels. */
  gutter: 18,
  kickerGap: 4,
  headerGap: 14,
  rowIcon: 46,
  /** Left inset of list rows. */
  rowPad: 14,
  rowIconGap: 14,
  tileIcon: 36,
  cardGap: 10,
  buttonGap: 7,
} as const

export type Rgb = [red: number, green: number, blue: number]

const channels = (hex: string): Rgb => [
  Number.parseInt(hex.slice(1, 3), 16),
  Number.parseInt(hex.slice(3, 5), 16),
  Number.parseInt(hex.slice(5, 7), 16),
]

const hexOf = (rgb: Rgb) =>
  `#${rgb.map(channel => Math.round(channel).toString(16).padStart(2, '0')).join('')}`

const mix = (a: Rgb, b: Rgb, weight: number) =>
  a.map((channel, i) => channel * weight + b[i]! * (1 - weight)) as Rgb

/** `weight` is that of `a`. The result is in lower case, so that no skin takes it for a theme colour. */
export const blendHex = (a: string, b: string, weight: number) =>
  hexOf(mix(channels(a), channels(b), weight))

export const withAlpha = (hex: string, alpha: number) =>
  `rgba(${channels(hex).join(', ')}, ${alpha})`

const TINT_PAPER: Record<Tone, Rgb> = {girl: [252, 247, 238], boy: [247, 249, 253]}

/** A colour diluted on paper, for a fill from top to bottom: pale, then deeper. */
export const tint = (hex: string, tone: Tone, strength = 1): [pale: string, deeper: string] => {
  const shade = (weight: number) =>
    hexOf(mix(channels(hex), TINT_PAPER[tone], weight * strength)).toUpperCase()
  return [shade(0.16), shade(0.34)]
}

const icon = (name: string) => `assets/ink/ink-${name}.png`

export const DIRECTION_ART = {
  vent: icon('hammer'),
  distract: icon('balloon'),
  comfort: icon('lollipop'),
} as const

export const COMFORT_ART = {
  dance: icon('disco'),
  palace: icon('fan'),
  notWorth: icon('shades'),
  whatever: icon('battery'),
  madness: icon('chicken'),
  quiet: icon('moon'),
} as const
