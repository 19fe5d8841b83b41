// Builds a colour font from the emoji that we draw ourselves, here called signs. Each is a stack of outlines in flat
// colours (COLR version 0).
import type {Canvas} from '@napi-rs/canvas'
import type {Pt} from './art/kit/index.ts'
import {type Area, trace} from './art/trace.ts'

/** In font units, EM of which make up the font size. A sign is a little taller than the letters beside it. */
const EM = 1000
const SIZE = 1160
const BOTTOM = -220

const u16 = (...numbers: number[]) => bytes(numbers, 2)
const u32 = (...numbers: number[]) => bytes(numbers, 4)

function bytes(numbers: number[], size: number) {
  const all = Buffer.alloc(numbers.length * size)
  numbers.forEach((number, i) => {
    const top = 2 ** (size * 8)
    all.writeUIntBE((Math.round(number) + top) % top, i * size, size)
  })
  return all
}

/** `signs` has a function for each character, which draws its sign. */
export function signFont(signs: Record<string, () => Canvas>) {
  const codeOf = (char: string) => char.codePointAt(0)!
  const chars = Object.keys(signs).sort((a, b) => codeOf(a) - codeOf(b))
  const codes = chars.map(codeOf)
  const piles = chars.map(char => place(signs[char]()))
  const areas = piles.flat()
  const colours = [...new Set(areas.map(({colour}) => colour))]
  const firstSign = 1 // glyph 0 is the blank for characters that the font lacks
  const firstArea = firstSign + piles.length
  const glyphs = [[], ...piles.map(([whole]) => whole!.rings), ...areas.map(({rings}) => rings)]
  const outlines = glyphs.map(outline)
  const widths = glyphs.map(rings => (rings.length ? SIZE : 0))
  const points = glyphs.map(rings => rings.flat().length)
  return sfnt({
    COLR: layers(piles, firstSign, firstArea, colours),
    CPAL: Buffer.concat([
      u16(0, colours.length, 1, colours.length),
      u32(14),
      u16(0),
      ...colours.map(colour =>
        Buffer.from(`${colour.slice(1).match(/../g)!.reverse().join('')}FF`, 'hex'),
      ),
    ]),
    'OS/2': Buffer.concat([
      u16(4, SIZE, 400, 5, 0, 650, 700, 0, 140, 650, 700, 0, 480, 50, 250, 0),
      Buffer.alloc(10 + 16),
      Buffer.from('OMBL'),
      u16(0x40, 0xffff, 0xffff, 950, BOTTOM, 0, 950, -BOTTOM),
      u32(0, 0),
      u16(500, 700, 0, 32, 0),
    ]),
    cmap: charactersOf(codes, firstSign),
    glyf: Buffer.concat(outlines),
    head: Buffer.concat([
      u32(0x10000, 0x10000, 0, 0x5f0f3cf5),
      u16(0, EM),
      Buffer.alloc(16),
      u16(0, BOTTOM, SIZE, BOTTOM + SIZE, 0, 8, 2, 1, 0),
    ]),
    hhea: u16(1, 0, 950, BOTTOM, 0, SIZE, 0, 0, SIZE, 1, 0, 0, 0, 0, 0, 0, 0, glyphs.length),
    hmtx: u16(...glyphs.flatMap((rings, i) => [widths[i]!, boxOf(rings)[0]!])),
    loca: u32(...startsOf([...outlines, Buffer.alloc(0)])),
    maxp: Buffer.concat([
      u32(0x10000),
      u16(glyphs.length, Math.max(...points), Math.max(...glyphs.map(rings => rings.length))),
      u16(0, 0, 2, 0, 0, 0, 0, 0, 0, 0, 0),
    ]),
    name: named('Ombly signs'),
    post: u32(0x30000, 0, 0, 0, 0, 0, 0, 0),
  })
}

/** Where each part begins when they are written one after another. */
function startsOf(parts: {length: number}[], first = 0) {
  let next = first
  return parts.map(({length}) => {
    next += length
    return next - length
  })
}

/** A sign's areas, converted from pixels of its picture to font units. */
function place(picture: Canvas): Area[] {
  const scale = SIZE / picture.width
  return trace(picture).map(({colour, rings}) => ({
    colour,
    rings: rings.map(ring =>
      ring.map(([x, y]): Pt => [Math.round(x * scale), Math.round(BOTTOM + SIZE - y * scale)]),
    ),
  }))
}

/** Left, bottom, right, top. */
function boxOf(rings: Pt[][]) {
  const points = rings.flat()
  const [xs, ys] = [points.map(([x]) => x), points.map(([, y]) => y)]
  return points.length
    ? [Math.min(...xs), Math.min(...ys), Math.max(...xs), Math.max(...ys)]
    : [0, 0, 0, 0]
}

function outline(rings: Pt[][]) {
  if (!rings.length) return Buffer.alloc(0)
  const points = rings.flat()
  const ends = rings.map((_, i) => rings.slice(0, i + 1).flat().length - 1)
  const steps = (axis: 0 | 1) => points.map((at, i) => at[axis] - (points[i - 1]?.[axis] ?? 0))
  const glyph = Buffer.concat([
    u16(rings.length, ...boxOf(rings), ...ends, 0),
    Buffer.alloc(points.length, 1), // every point is a corner: there are no curves
    u16(...steps(0), ...steps(1)),
  ])
  return Buffer.concat([glyph, Buffer.alloc(-glyph.length & 3)])
}

/** The table COLR: which outlines make up each sign, and in which colours. */
function layers(piles: Area[][], firstSign: number, firstArea: number, colours: string[]) {
  const areas = piles.flat()
  const starts = startsOf(piles)
  const head = 14
  return Buffer.concat([
    u16(0, piles.length),
    u32(head, head + 6 * piles.length),
    u16(areas.length),
    u16(...piles.flatMap((pile, i) => [firstSign + i, starts[i]!, pile.length])),
    u16(...areas.flatMap(({colour}, i) => [firstArea + i, colours.indexOf(colour)])),
  ])
}

/** The table cmap: which glyph shows each character, alone or followed by U+FE0F, which asks for an emoji. */
function charactersOf(codes: number[], firstSign: number) {
  const groups = codes.flatMap((code, i) => [code, code, firstSign + i])
  const signs = Buffer.concat([
    u16(12, 0),
    u32(16 + 4 * groups.length, 0, codes.length),
    u32(...groups),
  ])
  const asEmoji = Buffer.concat([
    u16(14),
    u32(25 + 4 * codes.length, 1),
    Buffer.from('00FE0F', 'hex'),
    u32(21, 0, codes.length),
    u32(...codes.map(code => code * 256)),
  ])
  const first = 20
  return Buffer.concat([
    u16(0, 2, 0, 5),
    u32(first + signs.length),
    u16(3, 10),
    u32(first),
    signs,
    asEmoji,
  ])
}

function named(family: string) {
  const texts = [
    [1, family],
    [2, 'Regular'],
    [4, family],
    [6, family.replace(' ', '-')],
  ] as const
  const coded = texts.map(([, text]) => Buffer.from(text, 'utf16le').swap16())
  const starts = startsOf(coded)
  return Buffer.concat([
    u16(0, texts.length, 6 + 12 * texts.length),
    u16(...texts.flatMap(([id], i) => [3, 1, 0x409, id, coded[i]!.length, starts[i]!])),
    ...coded,
  ])
}

/** Puts the tables into one file. */
function sfnt(tables: Record<string, Buffer>) {
  const names = Object.keys(tables)
  const padded = Object.values(tables).map(table =>
    Buffer.concat([table, Buffer.alloc(-table.length & 3)]),
  )
  const first = 12 + 16 * names.length
  const starts = startsOf(padded, first)
  return Buffer.concat([
    u32(0x10000),
    u16(names.length, 128, 3, names.length * 16 - 128),
    ...names.map((name, i) =>
      Buffer.concat([Buffer.from(name), u32(sumOf(padded[i]!), starts[i]!, tables[name]!.length)]),
    ),
    ...padded,
  ])
}

function sumOf(table: Buffer) {
  let sum = 0
  for (let at = 0; at < table.length; at += 4) sum = (sum + table.readUInt32BE(at)) % 2 ** 32
  return sum
}
