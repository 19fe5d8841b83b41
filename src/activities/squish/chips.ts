/** The materials that can be picked below the stage. */
import {MAT_IDS, type MatId, type ShellKind} from './materials.ts'
import type {SquishCopy} from './squishCopy.ts'

export type MatChip = Swatch & {id: string; mat: MatId; kind: ShellKind; fresh?: true}

/** CSS gradients, the topmost first. `round` is the radius of the corners; without it the swatch is a circle. */
export type Swatch = {image: string; round?: number}

const at = (x: number, y: number, stops: string) =>
  `radial-gradient(circle at ${x}% ${y}%, ${stops})`
const spot = (x: number, y: number, color: string, size: number) =>
  at(x, y, `${color} ${size}%, ${color}00 ${size + 2}%`)
const body = (...stops: string[]) => at(36, 30, stops.join(', '))
const layers = (...all: string[]) => all.join(', ')

/** The soft inside shows through the shell. */
const HOLE = at(70, 70, '#FFF3DE 17%, #21180F 19%, #21180F 24%, #21180F00 26%')

const SWATCHES: Record<MatId, Swatch & {fresh?: true}> = {
  jelly: {image: layers(spot(33, 28, '#FFFFFF', 10), at(45, 72, '#BDE6FF 0%, #62B6FD 72%'))},
  mochi: {image: body('#FFD6DF 0%', '#FFB2C6 58%', '#F596B2 100%')},
  clay: {image: body('#F3D1A6 0%', '#EBBC85 55%', '#D9A066 100%'), round: 9.2},
  water: {
    image: layers(
      'linear-gradient(#BCDDF500 62%, #BCDDF5 62.5%)',
      body('#FFFFFF 0%', '#DCECF8 60%'),
    ),
  },
  crisp: {
    image: layers(
      HOLE,
      spot(32, 27, '#FFF3E6', 8),
      body('#CE8C5C 0%', '#8E522F 58%', '#6A3A1F 100%'),
    ),
  },
  cloud: {image: body('#FFFFFF 0%', '#F6F6FB 50%', '#CDD2EA 100%'), fresh: true},
  gel: {
    image: at(50, 46, '#FFFAEE 0%, #F7E7C6 56%, #E2A85A 64%, #C9852F 100%'),
    round: 9.2,
    fresh: true,
  },
}

export const MAT_CHIPS: readonly MatChip[] = [
  ...MAT_IDS.map((mat): MatChip => ({id: mat, mat, kind: 'choc', ...SWATCHES[mat]})),
  {
    id: 'caramel',
    mat: 'crisp',
    kind: 'caramel',
    fresh: true,
    image: layers(
      HOLE,
      spot(32, 27, '#FFFDF4', 10),
      body('#F4B860 0%', '#C77A2A 58%', '#96520F 100%'),
    ),
  },
]

export const chipName = ({mat, kind}: MatChip, {mat: names, shell}: SquishCopy) =>
  kind === 'choc' ? names[mat] : shell[kind].chip
