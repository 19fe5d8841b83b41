/** Width of the box for a shout over a blow. */
export const NOTE_WIDTH = 136
/** The type of a shout over a heavy blow. */
export const BIG_NOTE = {fontSize: 30, lineHeight: 36}
