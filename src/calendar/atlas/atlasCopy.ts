import {counted, monthName, plural} from '../../copy/english.ts'
import {forLang, type Lang, type LangTable} from '../../copy/language.ts'
import type {SecretId} from '../../services/secrets.ts'
import {JOINER, NO_BREAK_SPACE} from '../../text/characters.ts'
import {keepWords} from '../../text/glue.ts'
import type {Segment} from '../sunnyCopy.ts'

/** The name of a secret, and a hint at where it hides. */
type Secret = {name: string; hint: (activity: string) => string}

const monthAndDay = (key: string) => key.slice(5).split('-').map(Number) as [number, number]
const yearOf = (key: string) => key.slice(0, 4)

const en = {
  kicker: 'Duty office',
  title: 'Officer guide',
  comfort: 'Comfort crew',
  vent: 'Vent crew',
  more: 'Extras',
  holiday: 'Holiday stamps',
  secret: 'Secrets',
  notesHint: keepWords('Write-only days', ['Write-only']),
  notesDuty: 'On duty on write-only days',
  sunny: 'Sunny stamp',
  sunnyHint: 'No drama after 6 pm',
  hiddenTag: 'SECRET',
  sunnyOnDuty: 'Sunny day',
  close: 'Close',
  met: (met: number, total: number): Segment[] => [
    'Met ',
    {n: String(met)},
    ` of ${total} officers`,
  ],
  sub: (holidays: number, found: number, secrets: number) =>
    `${holidays} holiday ${plural(holidays, 'stamp')} · ${found} of ${secrets} secrets`,
  subBoy: (found: number, secrets: number) => `${found} of ${secrets} secrets`,
  times: (count: number) => (count === 1 ? 'Met once' : `Met ${count} times`),
  goFind: (where: string) => `Try “${where}”`,
  whereLine: (where: string) => `On duty in “${where}”`,
  sunnyDays: (days: number) => counted(days, 'sunny day'),
  found: (date: string) => `Found ${date}`,
  date: (key: string) => {
    const [month, day] = monthAndDay(key)
    return `${monthName(month).slice(0, 3)} ${day}`
  },
  yearHoliday: (key: string, name: string) => `${name} ${yearOf(key)}`,
  onDuty: (name: string) => name,
  firstMet: (date: string) => `First met ${date}`,
  /** This one and the next are on the user's own page. */
  mineTitle: 'Officer guide',
  mineSub: (met: number, total: number) => `Met ${met} of ${total} officers`,
  secrets: {
    goldFish: {name: 'Golden fish', hint: a => `In ${a}. Keep tapping.`},
    diruviBubble: {name: 'Blob bubble', hint: a => `Hiding in ${a}. Sometimes.`},
    fortune: {name: 'Fortune slip', hint: a => `Falls out of ${a}. Sometimes.`},
    oddQuestion: {name: 'The weird one', hint: a => `Sneaks into ${a}.`},
    cutDiruvi: {name: 'Unsliceable blob', hint: a => `In ${a}. One won’t slice.`},
    melon: {name: 'Wrong-game melon', hint: a => `Flies into ${a}. By mistake.`},
  } as Record<SecretId, Secret>,
}

type AtlasCopy = typeof en

const zh: AtlasCopy = {
  kicker: '值班室',
  title: '专员图鉴',
  comfort: '哄哄家族',
  vent: '发泄家族',
  more: '还有',
  holiday: '节日限定',
  secret: '隐藏款',
  notesHint: '只写了话、没玩的那天',
  notesDuty: '只写了话、没玩的那天值班',
  sunny: '晴天章',
  sunnyHint: `晚上 6${NO_BREAK_SPACE}点${JOINER}后没人惹你`,
  hiddenTag: '隐藏款',
  sunnyOnDuty: '晴天',
  close: '关上',
  met: (met, total) => ['遇到了 ', {n: String(met)}, ` / ${total} 位专员`],
  sub: (holidays, found, secrets) => `节日章 ${holidays} 枚 · 隐藏款 ${found} / ${secrets}`,
  subBoy: (found, secrets) => `隐藏款 ${found} / ${secrets}`,
  times: count => `见过 ${count} 次`,
  goFind: where => `去「${where}」`,
  whereLine: where => `在「${where}」值班`,
  sunnyDays: days => `晴了 ${days} 天`,
  found: date => `${date} 撞见`,
  date: key => {
    const [month, day] = monthAndDay(key)
    return `${month}月${day}日`
  },
  yearHoliday: (key, name) => `${yearOf(key)} ${name}`,
  onDuty: name => `${name}值班`,
  firstMet: date => `第一次见：${date}`,
  mineTitle: '专员图鉴',
  mineSub: (met, total) => `遇到了 ${met} / ${total} 位专员`,
  secrets: {
    goldFish: {name: '金木鱼', hint: a => `在「${a}」里，敲得够久会撞见`},
    diruviBubble: {name: '团子泡泡', hint: a => `在「${a}」里，偶尔混进来一颗`},
    fortune: {name: '今日签', hint: a => `在「${a}」里，砸完偶尔掉出来`},
    oddQuestion: {name: '离谱题', hint: a => `在「${a}」里，偶尔冒出来一道`},
    cutDiruvi: {name: '切不动的团子', hint: a => `在「${a}」里，偶尔有一颗切不动`},
    melon: {name: '串场西瓜', hint: a => `在「${a}」里，偶尔飞错进来一个`},
  },
}

const ja: AtlasCopy = {
  kicker: '当番表',
  title: '係ずかん',
  comfort: 'よしよし組',
  vent: 'スッキリ組',
  more: 'おまけ',
  holiday: 'イベント限定',
  secret: 'シークレット',
  notesHint: '書くだけ書いた日',
  notesDuty: '書くだけ書いた日の当番',
  sunny: '晴れスタンプ',
  sunnyHint: '夜6時すぎ、何もなければ',
  hiddenTag: 'シークレット',
  sunnyOnDuty: '晴れ',
  close: '閉じる',
  met: (met, total) => [{n: String(met)}, ` / ${total}人と遭遇`],
  sub: (holidays, found, secrets) =>
    `イベント限定 ${holidays}個 · シークレット ${found} / ${secrets}`,
  subBoy: (found, secrets) => `シークレット ${found} / ${secrets}`,
  times: count => `${count}回遭遇`,
  goFind: where => `「${where}」へ`,
  whereLine: where => `「${where}」の当番`,
  sunnyDays: days => `晴れ ${days}日`,
  found: date => `${date}に遭遇`,
  date: zh.date,
  yearHoliday: (key, name) => `${name} ${yearOf(key)}`,
  onDuty: name => name,
  firstMet: date => `初遭遇：${date}`,
  mineTitle: '係ずかん',
  mineSub: (met, total) => `${met} / ${total}人と遭遇`,
  secrets: {
    goldFish: {name: '金の木魚', hint: a => `「${a}」で、ひたすらたたくと`},
    diruviBubble: {name: '団子の泡', hint: a => `「${a}」に、たまに紛れてる`},
    fortune: {name: '今日のおみくじ', hint: a => `「${a}」で、壊すとたまに出る`},
    oddQuestion: {name: '珍問', hint: a => `「${a}」に、たまに出る`},
    cutDiruvi: {name: '斬れない団子', hint: a => `「${a}」で、たまに1個だけ斬れない`},
    melon: {name: '迷子のスイカ', hint: a => `「${a}」に、たまに迷いこんでくる`},
  },
}

const ko: AtlasCopy = {
  kicker: '당번표',
  title: '담당 도감',
  comfort: '토닥반',
  vent: '후련반',
  more: '덤',
  holiday: '시즌 한정',
  secret: '히든',
  notesHint: '글만 쓰고 끝난 날',
  notesDuty: '글만 쓰고 끝난 날 당번',
  sunny: '맑음 도장',
  sunnyHint: '저녁 6시 이후 무사하면',
  hiddenTag: '히든',
  sunnyOnDuty: '맑음',
  close: '닫기',
  met: (met, total) => [`${total}명 중 `, {n: String(met)}, `${JOINER}명 만남`],
  sub: (holidays, found, secrets) => `시즌 한정 ${holidays}개 · 히든 ${found} / ${secrets}`,
  subBoy: (found, secrets) => `히든 ${found} / ${secrets}`,
  times: count => `${count}회 출근`,
  goFind: where => `“${where}”에 있음`,
  whereLine: where => `“${where}” 당번`,
  sunnyDays: days => `맑은 날 ${days}일`,
  found: date => `${date}에 발견`,
  date: key => {
    const [month, day] = monthAndDay(key)
    return `${month}월 ${day}일`
  },
  yearHoliday: (key, name) => `${yearOf(key)}년 ${name}`,
  onDuty: name => name,
  firstMet: date => `첫 만남: ${date}`,
  mineTitle: '담당 도감',
  mineSub: (met, total) => `${total}명 중 ${met}명 만남`,
  secrets: {
    goldFish: {name: '금목탁', hint: a => `“${a}”에서 계속 두드리다 보면`},
    diruviBubble: {name: '말랑이 뽁뽁이', hint: a => `“${a}”에 가끔 섞여 있음`},
    fortune: {name: '오늘의 운세', hint: a => `“${a}”에서 다 부수면 가끔 나옴`},
    oddQuestion: {name: '황당 질문', hint: a => `“${a}”에 가끔 튀어나옴`},
    cutDiruvi: {name: '안 썰리는 말랑이', hint: a => `“${a}”에서 가끔 하나가 안 썰림`},
    melon: {name: '길 잃은 수박', hint: a => `“${a}”에 가끔 잘못 날아옴`},
  },
}

const ATLAS_COPY: LangTable<AtlasCopy> = {zh, en, ja, ko}

export const getAtlasCopy = (lang: Lang) => forLang(ATLAS_COPY, lang)
