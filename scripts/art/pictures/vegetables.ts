// The vegetables that are cut in the kitchen. A sentence is written across each, so the middle stays
// light and calm; the game cuts along the very outline the picture is trimmed to.
import {VEG_ART, type VegKind} from '../../../src/activities/cooking/kitchenArt.ts'
import {
  Art,
  bounds,
  C,
  curve,
  even,
  oval,
  type Path,
  type Pen,
  type Pt,
  random,
  tube,
} from '../kit/index.ts'

/** Turns a colour of the fresh vegetable into the one it has when it is done. */
type Cook = (colour: string) => string

const raw: Cook = colour => colour

const COAL = [30, 22, 17]
const ASH = '#8C8279'
const EMBER = '#E2622A'
const charred: Cook = colour => {
  const channels = [1, 3, 5].map(at => Number.parseInt(colour.slice(at, at + 2), 16))
  const light = channels.reduce((sum, channel) => sum + channel, 0) / 765
  const grey = COAL.map(channel => Math.round(channel + 38 * light * light))
  return `#${grey.map(channel => channel.toString(16).padStart(2, '0')).join('')}`
}

type Skin = {flat: string; shade: string; reach: Pt; details: (a: Art, cook: Cook) => void}

/** A mark of the skin itself, in colour. */
const grain: Pen = {w: 3, ends: [0.35, 0.25], shake: 0.7}

const SKINS: Record<VegKind, Skin> = {
  cucumber: {
    flat: '#84CF78',
    shade: '#55AD58',
    reach: [3, 9],
    details: (a, cook) => {
      for (const line of [
        '-104,-13 -60,-17 -10,-16 40,-18 92,-14',
        '-110,1 -70,-2 -16,-1 46,-3 100,0',
        '-100,14 -44,12 20,13 80,11',
      ])
        a.tone(line, cook('#98D98B'), {...grain, w: 5})
      a.tone('-96,-22 -70,-24 -40,-24', cook('#DDF6CF'), {w: 3.6, ends: [0.5, 0.3]})
      // The two ends: where it hung, and where it flowered.
      a.shape(oval(-115, 0, 8, 10.5), cook('#4A9A4E'), {line: 2.2})
      a.line('-104,-9 -99,-12', {w: 1.8})
        .line('-102,0 -96,0', {w: 1.8})
        .line('-104,9 -99,12', {w: 1.8})
      a.tone(oval(116, 1, 7, 12), cook('#CDEBA8'))
      for (const [x, y] of [
        [104, -14],
        [108, 10],
        [97, 19],
        [96, -20],
        [-88, 22],
        [-24, 23],
        [38, 22],
      ] as Pt[])
        a.line(
          [
            [x, y],
            [x + 2.2, y + 0.6],
          ].join(' '),
          {w: 2.6, ends: [1, 1]},
        )
    },
  },
  eggplant: {
    flat: '#B99DF2',
    shade: '#9373DB',
    reach: [3, 9],
    details: (a, cook) => {
      a.tone('-25,-18 19,-22 69,-19 91,-13', cook('#DECFFD'), {w: 4, ends: [0.4, 0.3]})
      const cap =
        '-127,-11 -113,-23 -91,-25 -75,-18 -59,-19 -67,-9 -53,0 -67,8 -59,19 -77,17 -95,25 -115,21 -127,13 z'
      a.shape(cap, [cook(C.green[0]), cook(C.green[1])], {line: 2.8, shade: [0, 5]})
      a.line('-108,0 -95,0', {w: 2.4}).line('-89,-10 -78,-9', {w: 2}).line('-91,11 -79,10', {w: 2})
    },
  },
  carrot: {
    flat: '#FFA94A',
    shade: '#F08426',
    reach: [0, 8],
    details: (a, cook) => {
      a.tone('-100,-20 -70,-20 -40,-18 -8,-14', cook('#FFD08C'), {w: 4, ends: [0.5, 0.3]})
      // What is left of its leaves.
      a.shape('-134,-13 -120,-14 -112,-7 -116,0 -111,8 -120,14 -134,13 z', cook('#5FBF63'), {
        line: 2.4,
      })
      a.line('-126,-4 -119,-5', {w: 1.8}).line('-126,5 -119,5', {w: 1.8})
      for (const nick of [
        '-86,-30 -84,-22',
        '-84,30 -81,21',
        '-52,28 -54,20',
        '-30,-24 -28,-17',
        '-12,23 -10,15',
        '34,-17 36,-8',
        '46,15 44,6',
        '62,-12 64,-4',
        '78,9 77,2',
        '92,-7 93,-1',
      ])
        a.line(nick, {w: 2.2, ends: [1, 0.3]})
    },
  },
  onion: {
    flat: '#F6CDE6',
    shade: '#DD9CC8',
    reach: [8, 7],
    details: (a, cook) => {
      for (const vein of [
        '-5,-62 -24,-36 -42,-6 -46,22 -32,50 -10,64',
        '-2,-60 -11,-30 -19,4 -18,34 -5,64',
        '3,-60 13,-30 21,4 19,36 6,64',
        '6,-62 26,-36 44,-6 47,22 33,50 12,64',
      ])
        a.tone(vein, cook('#E9AFD5'), {...grain, w: 2.6})
      a.tone('-37,-14 -45,4 -45,22', cook('#FFF1FA'), {w: 5, ends: [0.5, 0.4]})
      a.shape(
        '0,-86 12,-68 15,-54! 8,-57 5,-48! 0,-56 -6,-47! -8,-57 -15,-53! -12,-68 z',
        cook('#D9A05B'),
        {line: 2.4},
      )
      a.line('-11,-40 -19,-27', {w: 2}).line('2,-42 3,-27', {w: 2}).line('13,-40 21,-28', {w: 2})
      for (const root of ['-7,68 -9,60', '-2,69 -2,58', '3,69 4,60', '8,68 11,61'])
        a.line(root, {w: 2, ends: [1, 0.4]})
    },
  },
  tofu: {
    flat: '#FFF9E9',
    shade: '#E7D9BC',
    reach: [7, 10],
    details: (a, cook) => {
      a.tone('-47,-28 -46,-39 -35,-41', cook('#FFFFFF'), {w: 4})
      a.line('49,-40 51,-20 50,14', {w: 1.8, ends: [0.3, 0.3]})
      a.line('46,35 40,39 10,40 -18,39', {w: 1.8, ends: [0.5, 0.3]})
      for (const [x, y] of [
        [-44, 30],
        [-38, 34],
        [35, -40],
        [41, -35],
        [22, -42],
        [-12, -41],
        [-50, 4],
        [50, 30],
      ] as Pt[])
        a.tone(oval(x, y, 1.7, 1.2, x), cook('#D2BF98'))
    },
  },
  tomato: {
    flat: '#FF7560',
    shade: '#E04A3A',
    reach: [7, 8],
    details: (a, cook) => {
      a.tone('-43,-20 -48,-4 -46,12', cook('#FFC3B2'), {w: 5.4, ends: [0.6, 0.4]})
      const star =
        '-3,-45 2,-45 6,-41! 20,-46 29,-40! 17,-35 13,-32! 22,-25 21,-19! 7,-27 2,-28! -2,-18 -9,-16! -9,-28 -11,-31! -24,-27 -30,-32! -17,-39 -11,-41! z'
      a.shape(star, [cook(C.green[0]), cook(C.green[1])], {line: 2.4, shade: [0, 3]})
      a.shape(tube(curve('0,-36 1,-42 5,-48'), 6, 7), cook('#8FD67F'), {line: 2.2})
    },
  },
  scallion: {
    flat: '#F4F7E2',
    shade: '#D5E3B4',
    reach: [2, 7],
    details: (a, cook) => {
      a.tone('-30,-26! 8,-17 -20,-9 26,-2 -14,6 16,14 -26,26! 130,26! 130,-26! z', cook('#D3ECB0'))
      a.tone('42,-26! 72,-17 50,-8 90,-1 56,7 82,15 46,26! 130,26! 130,-26! z', cook('#9FDA84'))
      a.tone('92,-26! 104,-14 95,-4 110,4 96,14 100,26! 130,26! 130,-26! z', cook('#63BE62'))
      for (const vein of ['-96,-9 -40,-11 30,-10 84,-12', '-100,8 -30,10 40,9 100,11'])
        a.tone(vein, cook('#C3DC9C'), {...grain, w: 2})
      a.tone('-90,-15 -60,-16 -24,-16', cook('#FFFFFF'), {w: 3.4})
      for (const root of ['-123,-7 -114,-6', '-123,-1 -110,-1', '-123,5 -113,4', '-120,11 -113,8'])
        a.line(root, {w: 1.9, ends: [1, 0.4]})
      a.line('-106,-15 -102,-6 -102,6 -106,15', {w: 2})
      a.line('122,-4 112,-5 104,-9', {w: 2}).line('121,6 110,5', {w: 2})
    },
  },
}

/**
 * Burnt skin breaks into scales, so that every piece that was cut off shows some. Ash lies in a few of the
 * cracks, one or two still glow, and so does the edge.
 */
const smoulder = (a: Art, form: Path, {w, h}: {w: number; h: number}) => {
  const rnd = random(Math.round(w * 7 + h))
  const {left, top, right, bottom} = bounds([form])
  const columns = Math.round((right - left) / 25)
  const rows = Math.round((bottom - top) / 19)
  const corner = (i: number, j: number): Pt => [
    left + ((i + (j % 2) * 0.5 + (rnd() - 0.5) * 0.5) * (right - left)) / columns,
    top + ((j + (rnd() - 0.5) * 0.5) * (bottom - top)) / rows,
  ]
  const corners = range(rows + 1).map(j => range(columns + 1).map(i => corner(i, j)))
  const split = (from: Pt, to?: Pt) => {
    const chance = rnd()
    if (!to || chance < 0.3) return
    const [colour, w] = chance > 0.96 ? [EMBER, 2] : chance > 0.82 ? [ASH, 1.8] : ['#574D45', 1.3]
    const bend: Pt = [
      (from[0] + to[0]) / 2 + rnd() * 5 - 2.5,
      (from[1] + to[1]) / 2 + rnd() * 5 - 2.5,
    ]
    a.line({pts: [from, bend, to], closed: false}, {w, colour, ends: [0.8, 0.5], shake: 0.2})
  }
  for (const [j, row] of corners.entries())
    for (const [i, at] of row.entries()) {
      split(at, row[i + 1])
      split(at, corners[j + 1]?.[i + (rnd() < 0.5 ? j % 2 : 0)])
    }
  const edge = even(form, 1).pts
  for (const from of [0.16, 0.4, 0.66]) {
    const start = Math.floor((from + rnd() * 0.08) * edge.length)
    const glow = edge.slice(start, start + 18).map(([x, y]): Pt => [x * 0.95, y * (1 - 9 / h)])
    a.line({pts: glow, closed: false}, {w: 2.4, colour: EMBER})
  }
}

const range = (count: number) => Array.from({length: count}, (_, i) => i)

/** A curve through every vertex, which stays straight where the outline does. */
const rounded = (poly: Pt[]) => {
  const way = poly.filter((at, i) => distance(at, poly[(i + 1) % poly.length]) > 0.01)
  const points = way.map((at, i) => {
    const before = way[(i + way.length - 1) % way.length]
    const after = way[(i + 1) % way.length]
    const isTip = distance(before, after) < distance(before, at)
    return `${at}${isTip || distance(before, at) > 25 || distance(at, after) > 25 ? '!' : ''}`
  })
  return curve(`${points.join(' ')} z`)
}

const distance = (a: Pt, b: Pt) => Math.hypot(a[0] - b[0], a[1] - b[1])

const vegetable = (kind: VegKind, cook: Cook) => {
  const {x, y, w, h, poly} = VEG_ART[kind]
  const {flat, shade, reach, details} = SKINS[kind]
  const form = rounded(poly)
  const a = new Art(w, h, {off: 1.4})
  return a.at({x: -x, y: -y}, () => {
    a.shape(form, [cook(flat), cook(shade)], {line: 0, shade: reach})
    a.within(() => {
      details(a, cook)
      if (cook === charred) smoulder(a, form, {w, h})
    })
    // Half of the line lies outside and is trimmed off.
    a.line(form, {w: 5.4, shake: 0.2}).trim(form)
  })
}

const kinds = Object.keys(VEG_ART) as VegKind[]

export const pictures = Object.fromEntries(
  kinds.flatMap(kind => [
    [`kitchen/veg-${kind}.webp`, () => vegetable(kind, raw)],
    [`kitchen/veg-${kind}-char.webp`, () => vegetable(kind, charred)],
  ]),
)
