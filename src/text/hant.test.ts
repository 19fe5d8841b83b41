import {readdirSync, readFileSync} from 'node:fs'
import {describe, expect, test} from 'vitest'
import {hantAround, toHant, toHantAround, toHantChars} from './hant.ts'

/** Turns ~ into a word joiner, and _ into a no-break space. */
const glue = (text: string) => text.replaceAll('~', '\u2060').replaceAll('_', '\u00A0')

describe('Traditional Chinese', () => {
  test.each([
    ['characters take the form of the word', '头发干净，一发不可收', '頭髮乾淨，一發不可收'],
    ['a word holds its characters together', '忘了解药，后面条件多', '忘了解藥，後面條件多'],
    ['words and quotes are those of Taiwan', '“保存”了这条信息', '「儲存」了這條資訊'],
    ['a phrase of ours keeps its word', '没有权限，刷新也没用', '沒有權限，重新整理也沒用'],
    ['the longest phrase wins', '过一会儿你自己就好了', '沒多久你自己就好了'],
    ['a shorter one stands in for it', '过一会儿就好了，等一会儿', '過一會就好了，等一下'],
    ['a whole text may say something else', '草', '吼'],
    ['but not inside another', '草地', '草地'],
    ['texts are sent, anger is let out', '先别发，我想发泄', '先別傳，我想發洩'],
    [
      'notes and rounds count differently',
      '消气记录 5 条、心情记录 2 条、案底',
      '消氣記錄 5 筆、心情記錄 2 則、案底',
    ],
    ['hard spaces change nothing', '3_个群', '3_個群組'],
    ['nor does the glue', '等这会儿过~去', '等現在過~去'],
    [
      'a glued end that gets shorter takes nothing in',
      '动作，先~发~泄~一~会~儿~。',
      '動作，先~發~洩~一~下~。',
    ],
    ['a text glued whole stays whole', '便~签', '便~利~貼'],
    ['glue before the first character stays there', '~外~卖~到了', '~外~送~到了'],
    ['a character outside the tables stays', '😤~这~𠮷', '😤~這~𠮷'],
    ['no Chinese, no change', 'They said “fine”', 'They said “fine”'],
  ])('%s', (_, simplified, traditional) => {
    expect(toHant(glue(simplified))).toBe(glue(traditional))
  })

  test('a title keeps its wording inside a converted text', () => {
    expect(toHantChars('爱咋咋地')).toBe('愛咋咋地')
    expect(toHantAround(title => `爱咋咋地：${title}`, '爱咋咋地')).toBe('愛怎樣怎樣：愛咋咋地')
  })

  test("the user's words go into a converted text unchanged", () => {
    expect(hantAround(toHant, words => `“${words}”发了`, '先别发 $& $1')).toBe(
      '「先别发 $& $1」發了',
    )
    expect(hantAround(toHant, () => '发了', '先')).toBe('發了')
    expect(toHantAround(title => `${title}, ${title}`, '$$')).toBe('$$, \uE000')
  })
})

/** All lines of the app's code that have Chinese texts: those with ideographs and without kana. */
const chineseLines = readdirSync('src', {recursive: true, encoding: 'utf8'})
  .filter(name => /\.tsx?$/.test(name) && !/\.test\.|copyJa|text.hant/.test(name))
  .flatMap(name => readFileSync(`src/${name}`, 'utf8').split('\n'))
  .filter(line => /\p{Script=Han}/u.test(line) && !/[ぁ-ヿ]/.test(line))

/** The ideographs of an old encoding; its first and second bytes begin at `lead` and `trail`. */
function charactersOf(encoding: string, [lead, trail]: [lead: number, trail: number]) {
  const decoder = new TextDecoder(encoding)
  const found = new Set<string>()
  for (let first = lead; first <= 0xf9; first++)
    for (let second = trail; second <= 0xfe; second++)
      found.add(decoder.decode(Uint8Array.of(first, second)))
  return found
}

test('no Chinese character of the app stays Simplified', () => {
  const mainland = charactersOf('gbk', [0xb0, 0xa1])
  const taiwan = charactersOf('big5', [0xa4, 0x40])
  for (const sound of '咔嚯') taiwan.add(sound)
  const stays = (line: string) =>
    [...toHant(line)].filter(char => mainland.has(char) && !taiwan.has(char))
  expect(
    chineseLines.filter(line => stays(line).length).map(line => `${stays(line)} in ${line}`),
  ).toEqual([])
})

/** Words whose own form the tables don't know: 松了 would stay, 饼干 would get the 幹 of work. */
const LOST = [
  '饼干|干[杯燥货爽巴枯瘪洗渴]|[晒吹烘风晾甩肉口]干', // 乾
  '(?<!别|放|轻)松了|松[口弛软紧绑垮]|[宽蓬]松', // 鬆
  '冲[水洗澡走掉泡茶凉]|冲个澡', // 沖
  '[闹时]钟|钟[头表声]|[敲撞点]钟', // 鐘
  '[理卷长短洗染护]发|发[丝梢卡廊辫]', // 髮
  '[三四五六七八九十几这那每半]只(?![是有能要想会给在剩])', // 隻
  '面[粉包团筋]|[拉煮拌凉炒]面', // 麵
  '[皇太王]后|[公千万英]里|长征|[风神]采|划船|游泳|漏斗', // 后 里 征 采 划 游 斗 stay
  '签[名字到约]|周[一三四五六年]|[下上]周|系鞋带|(?<!一起)折[纸叠]|对折', // 簽 週 繫 摺
  '[花春蛋]卷|卷起|[手怀]表|[心内]脏|占[卜星]|[挂台黄]历|复[印数]', // 捲 錶 臟 占 曆 複
  '胡[须子]|[犯真]困|困了|[精细]致|[定自]制|制造|[杂标]志|生姜|姑娘的|新娘的', // 鬍 睏 緻 製 誌 薑 娘
].join('|')

test('no text has words that would come out wrong', () => {
  expect(chineseLines.filter(line => new RegExp(LOST).test(line))).toEqual([])
})
