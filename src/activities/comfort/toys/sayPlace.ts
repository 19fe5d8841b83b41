/** Top and height of the officer's speech bubble, on the stage of every toy. */
export const SAY_TOP = 44
export const SAY_H = 60
