import {colors} from '../../../theme/theme.ts'

/** The three lights, in the order of their turns. */
export const LIGHT_COLORS = [colors.red, colors.yellow, colors.orange] as const
