/** How much is left after `dt` seconds of something that fades with the time `tau`. */
export const fade = (dt: number, tau: number) => Math.exp(-dt / tau)

/** The part of the way to go in `dt` seconds, for what comes closer with the time `tau`. */
export const ease = (dt: number, tau: number) => 1 - fade(dt, tau)
