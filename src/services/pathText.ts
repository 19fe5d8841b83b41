/** Paths for SVG that change in every frame: as short as may be. */
import type {Point} from './points.ts'

/** To a tenth. */
export const tenth = (value: number) => `${Math.round(10 * value) / 10}`
export const point = ({x, y}: Point) => `${tenth(x)} ${tenth(y)}`
export const polyline = (points: readonly Point[]) => `M${points.map(point).join('L')}`
export const closed = (points: readonly Point[]) => `${polyline(points)}z`
