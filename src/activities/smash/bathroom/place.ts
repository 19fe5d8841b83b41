import {placer} from '../room/place.ts'

export const standAt = placer([0.84, 0.84, 165, 497, 187, 425])
export const mirrorAt = placer([0.84, 0.84, 187, 96, 187, 84])
export const shelfAt = placer([0.84, 0.84, 90, 300, 187, 258])
export const toiletAt = placer([0.84, 0.84, 37, 504, 44, 428])
export const tubAt = placer([0.9, 0.9, 534, 540, 530, 492])
export const showerAt = placer([1, 1, 0, 0, 12, 0])
export const dryerAt = placer([-1, 1, 330, 0, 62, 62])
