/** Tops of the far and the middle land, in units from the top of the glass, every `HORIZON_STEP` units. */
export const HORIZON_STEP = 2
export const FAR_TOPS: Record<'plain' | 'winter', readonly (number | null)[]> = {
  plain: [],
  winter: [],
}
export const MID_TOPS: Record<
  'spring' | 'summer' | 'autumn' | 'winter',
  readonly (number | null)[]
> = {
  spring: [],
  summer: [],
  autumn: [],
  winter: [],
}
