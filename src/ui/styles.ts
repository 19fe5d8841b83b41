/** Styles that several screens share: shadows, cards, stickers, gradients, plain buttons. */
import type {CSSProperties} from 'react'
import {girlSkin, type Skin, toneOf} from '../theme/skin.ts'
import {blendHex, boyColors, colors, type Tone, typeRamp, withAlpha} from '../theme/theme.ts'

export const FILL: CSSProperties = {position: 'absolute', inset: 0}

export const CENTRED = {alignItems: 'center', justifyContent: 'center'} as const

export const disc = (size: number) => ({width: size, height: size, borderRadius: size / 2})

/** On a tablet, a page is no wider than a hand can span. */
export const COLUMN = {width: '100%', maxWidth: 560, alignSelf: 'center'} as const

export type Candy = readonly [deeper: string, paler: string]

const WARM_YELLOW: Candy = ['#F4D36D', '#FFEFB6']

/** Pastel pairs for bubbles, chips, containers and stickers. */
export const CANDY: Record<Tone, readonly Candy[]> = {
  girl: [
    ['#FFAD89', '#FFE5BC'],
    ['#8ECFF1', '#C9DDFF'],
    ['#C5A5EF', '#F4C9F1'],
    WARM_YELLOW,
    ['#A7D4AD', '#DFEDB7'],
    ['#F3A5C0', '#FFD5C2'],
  ],
  boy: [
    ['#8FB2F2', '#D5E2FB'],
    ['#8FD3DE', '#D3EEF1'],
    ['#B4AAEF', '#E2DEFB'],
    WARM_YELLOW,
    ['#9DD0C3', '#D9EEE8'],
    ['#A9BEE6', '#E3EAF8'],
  ],
}
/** The index of the green pair in `CANDY`. */
export const CANDY_GREEN = 4

/** The colours behind a page, from top to bottom. */
export const PAPER_WASH: Record<Tone, readonly string[]> = {
  girl: ['#FFFCF4', '#FFF6E7', '#FFEFD8'],
  boy: ['#F7F9FD', '#F0F4FB', '#E7EDF8'],
}

export const CALENDAR_WASH: Record<Tone, readonly string[]> = {
  girl: ['#FFFDF8', '#FEF5E6'],
  boy: ['#FAFBFE', '#EDF1F9'],
}

/** The colours for how far the anger has fallen. */
export const RELIEF = {color: '#1F6B33', backgroundColor: '#CFEFD3'}

/** The room that a primary button needs below it, besides the usual gap, when another button follows. */
export const PRIMARY_OVERHANG = 2.5

/** Takes a CSS gradient, or several. */
export const backgroundImage = (gradients: string): CSSProperties => ({backgroundImage: gradients})

/** Fades in and out. Once it has faded out, screen readers skip it, too. */
export const fading = (shown: boolean, ms: number): CSSProperties => ({
  opacity: shown ? 1 : 0,
  visibility: shown ? undefined : 'hidden',
  transition: `opacity ${ms}ms ease-in-out, visibility ${ms}ms`,
})

export const gradient = (degrees: number, [from, to]: readonly [string, string]) =>
  backgroundImage(`linear-gradient(${degrees}deg, ${from} 0%, ${to} 100%)`)

/** For a strip at the edge of a scrolling list: the colour fades downwards or upwards. */
export const edgeFade = (color: string, direction: 'down' | 'up') =>
  gradient(direction === 'down' ? 180 : 0, [color, withAlpha(color, 0)])

/** For a list that scrolls over something other than plain paper: fades out its ends, over these lengths. */
export const fadingEnds = (top: number, bottom: number) => ({
  WebkitMaskImage: `linear-gradient(transparent, #000 ${top}px calc(100% - ${bottom}px), transparent)`,
})

/** One solid colour, as if stamped. */
export const hardShadow = (color: string, right: number, down: number): CSSProperties => ({
  boxShadow: `${right}px ${down}px 0px ${color}`,
})

const SHADOW_TINT: Record<Tone, string> = {girl: '110, 70, 30', boy: '40, 60, 110'}

/** A shadow that is sharp where the thing touches the paper, and soft below it. */
export function softShadow(tone: Tone, strength = 1): CSSProperties {
  const shade = (alpha: number) => `rgba(${SHADOW_TINT[tone]}, ${(alpha * strength).toFixed(3)})`
  return {boxShadow: `0 1px 1px ${shade(0.04)}, 0 10px 20px -15px ${shade(0.28)}`}
}

export const softCard = (skin: Skin, borderRadius = 22): CSSProperties => ({
  backgroundColor: skin(colors.white),
  borderRadius,
  ...softShadow(toneOf(skin)),
})

/** `mix` says how much of the pair's deeper colour the lower edge takes. */
export const sticker = (
  skin: Skin,
  [deeper, paler]: Candy,
  borderRadius: number,
  shadow = true,
  mix = 0.55,
): CSSProperties => ({
  borderRadius,
  borderWidth: 2.5,
  borderColor: skin(colors.ink),
  ...gradient(180, [paler, blendHex(deeper, paler, mix)]),
  ...(shadow && softShadow(toneOf(skin), 1.3)),
})

/** Diluted ink, for faint fills, dividers and marks. */
export const inkWash = (tone: Tone, alpha: number) =>
  withAlpha(tone === 'boy' ? boyColors.ink : colors.ink, alpha)

const button: CSSProperties = {
  ...CENTRED,
  paddingInline: 18,
}

/** The buttons that aren't drawn in ink. */
export const makeCommon = (skin: Skin) => ({
  primaryButton: {
    ...button,
    minHeight: 62,
    borderRadius: 24,
    backgroundColor: skin(colors.red),
    borderWidth: 3,
    borderColor: skin(colors.ink),
    ...hardShadow(skin(colors.ink), 5, 5),
  } satisfies CSSProperties,
  primaryButtonText: {
    ...typeRamp.button,
    color: skin(colors.white),
    textAlign: 'center',
  } as const,
  secondaryButton: {
    ...button,
    minHeight: 58,
    borderRadius: 29,
    backgroundColor: skin(colors.white),
    ...softShadow(toneOf(skin)),
  } satisfies CSSProperties,
  secondaryButtonText: {
    ...typeRamp.secondaryButton,
    color: skin(colors.ink),
    textAlign: 'center',
  } as const,
  /** Added to a button's style while it is held. */
  pressed: {transform: 'scale(0.97)', opacity: 0.88} satisfies CSSProperties,
})

export const common = makeCommon(girlSkin)
