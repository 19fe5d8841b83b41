/** Spaces, line breaks and characters that show nothing, such as joiners and the fillers of Hangul and Braille. */
const UNSEEN = /^[\s\p{Cc}\p{Default_Ignorable_Code_Point}\u2800]*$/u

export const isBlank = (text: string) => UNSEEN.test(text)
