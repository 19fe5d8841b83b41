/** Every run of white space, line breaks too, becomes one space; none at the ends. */
export const toOneLine = (text: string) => text.replace(/\s+/g, ' ').trim()
