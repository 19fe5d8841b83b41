import './fonts.css'

// They are part of the style sheet and take a few milliseconds. The first frame waits for them, or
// it would be laid out with other letters and jump.
await document.fonts.load('1em Ombly', 'a←→∞')
