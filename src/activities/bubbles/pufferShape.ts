/** Where a puffer's spikes stand, in degrees from straight up. */
export const SPIKE_ANGLES = [-40, 10, 60, 150, 200]

/** Sides of its pictures, in parts of its size: round its middle, and round the foot of a spike. */
export const BODY_SIDE = 1.6
export const SPIKE_SIDE = 0.4
