/** Where the officer speaks, on the stage of every toy. */
export const SAY_TOP = 44
export const SAY_H = 60
