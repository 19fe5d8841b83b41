// Makes the fonts that ship with the app, src/text/fonts/, from their open originals: npm run fonts
//
// A Chinese, Japanese or Korean font keeps the characters of everyday writing and those that stand
// in our texts; the phone draws the rest. So run this when texts with rare characters have come.
// `npm run fonts -- latin ja` makes only the files whose names hold one of the words.
import {mkdirSync, readFileSync, writeFileSync} from 'node:fs'
import subset from 'subset-font'
import {compress} from 'wawoff2'
import {SIGNS} from './art/signs.ts'
import {OWN_LETTERS, TRADITIONAL_LETTERS} from './letters.ts'
import {posterLetters} from './posterLetters.ts'
import {signFont} from './signFont.ts'

const words = process.argv.slice(3)
const isWanted = (name: string) => !words.length || words.some(word => name.includes(word))
const TARGET = 'src/text/fonts'
const ORIGINALS = 'node_modules/@fontsource'

const range = (first: number, last: number) =>
  Array.from({length: last - first + 1}, (_, i) => first + i)
const charsFrom = (first: number, last: number) => String.fromCodePoint(...range(first, last))

/**
 * An old encoding whose first rows hold the common characters: bytes first and last, lead then trail. Others that stand
 * on many web pages, `often`: from this slice of the original on. And what users type besides: names, and slips.
 */
const FONTS = [
  {
    lang: 'zh-Hans',
    family: 'noto-sans-sc',
    script: 'chinese-simplified',
    encoding: 'gb18030',
    rows: [0xb0, 0xd7],
    often: 100,
    typed:
      '芮玥煜炜晔昱旻淼滢瑾珂垚焱漪澍灏熠燊瑄瑗璟琰琬琮琛珺珩珞婧婵妤姝娉翊翎祯稷笙筠箐芊莘菡葳蓁蕙薏藜轶铄锴镕霁霏霈颢骐骞鸢宸宥寰峥嵘嵩岑彧懋暄栩槿榕歆毓沅泓泠洺浠浔晞昀昶旖旎斓倬偲侑俨冽凇劭勖喆堃姣珈瑛璋璞瓒铠鋆隽覃褚蔺冼佘晁訾阚蒯竺鄢',
  },
  {
    lang: 'zh-Hant',
    family: 'noto-sans-tc',
    script: 'chinese-traditional',
    encoding: 'big5',
    rows: [0xa4, 0xc6],
    often: 100,
    typed: '姵鎧瑀淯芃莛諠霈甯嬿槿洺溱瀅烜煒燁玠',
  },
  {
    lang: 'ja',
    family: 'noto-sans-jp',
    script: 'japanese',
    encoding: 'euc-jp',
    rows: [0xb0, 0xcf],
    often: 60,
    typed: '晟惺昊彗眸笙菫蕾赳俐勁堯奎崚徠晏櫂洸洵滉漱熙燎燿璋',
  },
  {
    lang: 'ko',
    family: 'noto-sans-kr',
    script: 'korean',
    encoding: 'euc-kr',
    rows: [0xb0, 0xc8],
    often: 100,
    // Mistyped and drawn out, syllables end in these: 떄, 봣, 됬, 앜.
    typed: `뷁뙇${range(0, 398)
      .flatMap(open => [0, 19, 20, 24].map(end => String.fromCodePoint(0xac00 + 28 * open + end)))
      .join('')}`,
  },
]
const WEIGHTS = [500, 700, 900]

/** Symbols that our texts use and the Latin font lacks, each from the slice of a font that has it. */
const SYMBOLS = [
  {name: 'arrow-left', char: '←', slice: 94},
  {name: 'arrow-right', char: '→', slice: 107},
  {name: 'arrow-away', char: '↗', slice: 58},
  {name: 'infinity', char: '∞', slice: 73},
]

/** Punctuation, kana, jamo and fullwidth forms; the dash and the dots are drawn wide in Chinese. */
const MARKS = `—…${charsFrom(0x3000, 0x318f)}${charsFrom(0xff00, 0xffef)}`

function commonChars(encoding: string, [first, last]: number[]) {
  const decoder = new TextDecoder(encoding)
  return range(first, last)
    .flatMap(lead => range(0x40, 0xfe).map(trail => decoder.decode(Uint8Array.of(lead, trail))))
    .filter(char => /^[\u3400-\u9fff\uac00-\ud7a3]$/.test(char))
    .join('')
}

/** The originals come in slices, too, whose numbers grow with how often their characters stand on web pages. */
function oftenUsed(family: string, from: number) {
  const slices: Record<string, string> = JSON.parse(
    readFileSync(`${ORIGINALS}/${family}/unicode.json`, 'utf8'),
  )
  return Object.entries(slices)
    .filter(([name]) => Number(name.slice(1, -1)) >= from)
    .flatMap(([, ranges]) => ranges.split(','))
    .map(part => {
      const [first, last = first] = part.slice(2).split('-') as [string, string?]
      return charsFrom(Number.parseInt(first, 16), Number.parseInt(last, 16))
    })
    .join('')
}

async function make(name: string, original: string, text: string, weight?: number) {
  if (!isWanted(name)) return
  const font = await subset(readFileSync(`${ORIGINALS}${original}.woff2`), text, {
    targetFormat: 'woff2',
    preserveNameIds: [0, 13, 14], // who made it, and the licence
    ...(weight && {variationAxes: {wght: weight}}),
  })
  save(name, font)
}

function save(name: string, font: Uint8Array) {
  writeFileSync(`${TARGET}/${name}.woff2`, font)
  console.log(`${name}  ${Math.round(font.length / 1000)} kB`)
}

mkdirSync(TARGET, {recursive: true})
const latin = `${charsFrom(0x20, 0xff)}${charsFrom(0x2010, 0x2044)}ıŒœ€™−`
const rubik = '-variable/rubik/files/rubik-latin-wght-normal'
await make('latin', rubik, latin)
await make('name', rubik, 'OMBLY', 900) // part of the page itself, for the launch
for (const {name, char, slice} of SYMBOLS)
  await make(name, `/noto-sans-jp/files/noto-sans-jp-${slice}-600-normal`, char)
if (isWanted('signs')) save('signs', await compress(signFont(SIGNS)))
await make(
  'till',
  '/ibm-plex-mono/files/ibm-plex-mono-latin-600-normal',
  `${charsFrom(0x20, 0x7e)}·`,
)
for (const {lang, family, script, encoding, rows, often, typed} of FONTS)
  for (const weight of WEIGHTS)
    await make(
      `${lang}-${weight}`,
      `/${family}/files/${family}-${script}-${weight}-normal`,
      [
        MARKS,
        commonChars(encoding, rows),
        oftenUsed(family, often).replace(/[^\u3400-\ud7a3]/g, ''),
        typed,
        ...OWN_LETTERS,
        ...(lang === 'zh-Hant' ? TRADITIONAL_LETTERS : []),
      ].join(''),
    )

const onPosters = Object.fromEntries(FONTS.map(({lang}) => [lang, posterLetters(lang)]))
writeFileSync(`${TARGET}/posters.json`, `${JSON.stringify(onPosters, null, 2)}\n`)
for (const {lang, family, script} of FONTS)
  for (const weight of WEIGHTS)
    await make(
      `poster-${lang}-${weight}`,
      `/${family}/files/${family}-${script}-${weight}-normal`,
      onPosters[lang],
    )
