/** Where a puffer's spikes stand, in degrees from straight up. */
export const SPIKE_ANGLES = [-40, 10, 60, 150, 200]

/** Sides of the pictures of its body and of a spike, as shares of its size. A spike's foot is in the middle. */
export const BODY_SIDE = 1.6
export const SPIKE_SIDE = 0.4
