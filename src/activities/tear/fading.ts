/** How much is left, as a share, after `dt` seconds of fading with the time constant `tau`. */
export const fade = (dt: number, tau: number) => Math.exp(-dt / tau)

/**
 * The share of the remaining distance to cover in `dt` seconds, when easing towards a target with the time constant
 * `tau`.
 */
export const ease = (dt: number, tau: number) => 1 - fade(dt, tau)
