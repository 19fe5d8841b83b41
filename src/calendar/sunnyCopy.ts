/** What the calendar says about days on which nothing happened, and what the month's award says. */
import {monthName, plural} from '../copy/english.ts'
import {forLang, type Lang, type LangTable} from '../copy/language.ts'
import {JOINER, NO_BREAK_SPACE as NBSP} from '../text/characters.ts'
import type {AwardFacts} from './award/buildAward.ts'

/** A text, or a count that stands out from it. */
export type Segment = string | {n: string}

const count = (n: number | string): Segment => ({n: String(n)})

/** Keeps a text on one line. */
const whole = (text: string) => [...text].join(JOINER)
/** Keeps a unit on the same line as the number before it. */
const unit = (text: string) => JOINER + text

const ARROW = `${NBSP}→${NBSP}`

/** Awards are issued on the first day of the following month. */
const issueMonth = (year: number, month: number) =>
  month === 12 ? {year: year + 1, month: 1} : {year, month: month + 1}

// English

const sunnyDaysEn = (days: number): Segment[] => [
  count(days),
  `${NBSP}${plural(days, 'sunny day')}`,
  ` with zero${NBSP}drama.`,
]

const en = {
  ask: 'No drama so far today?',
  button: 'No drama today',
  after: (_isToday: boolean) => 'Sunny day · Nobody got to you',
  hint: 'Poke the sun',
  poke: (_isToday: boolean) => 'Sunny vibes only.\nThe officers took the day off.',
  cellMark: 'sunny day',
  headline: (_monthName: string, _isCurrent: boolean, days: number, stamps: number): Segment[] => [
    count(days),
    ` ${plural(days, 'sunny day')}`,
    ...(stamps ? [' · ', count(stamps), ` ${plural(stamps, 'cool-down stamp')}`] : []),
  ],
  /** The beginning of the month's summary. Only partner mode has one. */
  summaryPrefix: (_days: number) => '',
  entry: (month: number, isNew: boolean) =>
    isNew ? `Your ${monthName(month)} report is in ›` : `${monthName(month)} report ›`,
  kicker: (year: number) => `${year} · Month-end`,
  title: (month: number) => `${monthName(month)} award`,
  certTitle: 'CERTIFICATE',
  /** English has a second line in the title. */
  certSub: 'of Not Crashing Out' as string | undefined,
  awardedTo: 'Awarded to: ',
  you: 'You',
  body: ({year, month, count: times, best, sunny}: AwardFacts['facts']): Segment[] => [
    `In ${monthName(month)} ${year} you `,
    ...(times
      ? [
          'talked yourself down ',
          ...(times === 1 ? [count('once')] : [count(times), `${NBSP}times`]),
          '.',
          ...(best ? [' Biggest drop: ', count(best.from), ARROW, count(best.to), '.'] : []),
          ...(sunny ? [` Plus${NBSP}`, ...sunnyDaysEn(sunny)] : []),
        ]
      : ['had ', ...sunnyDaysEn(sunny)]),
  ],
  honor: (month: number) => `You are hereby named ${monthName(month)}’s Most${NBSP}Unbothered.`,
  presenter: (name: string) => `Presented by\n${name}`,
  officerName: (name: LangTable<string>) => name.en,
  office: 'Ombly Duty Office',
  issued: (year: number, month: number) => {
    const next = issueMonth(year, month)
    return `${monthName(next.month).slice(0, 3)} 1, ${next.year}`
  },
  seal: ['DUTY', 'OFFICE'] as [string, string],
  save: 'Save as image',
  saveFailed: 'Didn’t save. A screenshot works too.',
  saveScreenshot: 'Take a screenshot to keep it.',
  posterTitle: (month: number) => `My ${monthName(month)} award`,
  posterCta: 'Get Ombly on the App Store. Award yourself.',
  /** Shared instead if no picture can be made. */
  shareText: (month: number) =>
    `My ${monthName(month)} award: ${monthName(month)}’s Most Unbothered.\nvia Ombly`,
}

export type SunnyCopy = typeof en

// Chinese

const zhMonth = (month: number) =>
  `${['一', '二', '三', '四', '五', '六', '七', '八', '九', '十', '十一', '十二'][month - 1]}月`

const zh: SunnyCopy = {
  ask: '今天还没人惹你？',
  button: '今天没人惹我',
  after: isToday => `晴 · ${isToday ? '今天' : '这天'}没人惹你`,
  hint: '戳一下太阳',
  poke: isToday => `没有一朵云，\n${isToday ? '今天' : '那天'}专员全体放假`,
  cellMark: '晴天',
  headline: (monthName, isCurrent, days, stamps) => [
    `${isCurrent ? '本月' : monthName}晴了 `,
    count(days),
    ' 天',
    ...(stamps ? [' · ', count(stamps), ' 枚印章'] : []),
  ],
  summaryPrefix: () => '',
  entry: (month, isNew) => `${month}月月报${isNew ? '出炉了' : ''} ›`,
  kicker: year => `${year} · 月底报告`,
  title: month => `${month}月奖状`,
  certTitle: '奖  状',
  certSub: undefined,
  awardedTo: '授予：',
  you: '你',
  body: ({year, month, count: times, best, sunny}) => [
    `${year} 年 ${month} 月，你`,
    ...(times
      ? [
          `${whole('把自己哄好了')} `,
          count(times),
          `${NBSP}次`,
          ...(best
            ? [`，${whole('最猛的一次')}从 `, count(best.from), ' 降到 ', count(best.to)]
            : []),
          '。',
          ...(sunny
            ? [`另${unit('有')}${NBSP}`, count(sunny), `${NBSP}天${whole('谁也没惹到你')}。`]
            : []),
        ]
      : ['有 ', count(sunny), `${NBSP}天${whole('谁也没惹到你')}。`]),
  ],
  honor: month => `特授予「${zhMonth(month)}消气标兵」称号。`,
  presenter: name => `颁奖：${name}`,
  officerName: name => name.zh,
  office: '消气专员值班室',
  issued: (year, month) => {
    const next = issueMonth(year, month)
    return `${next.year} 年 ${next.month} 月 1 日`
  },
  seal: ['值班室', 'Ombly'],
  save: '存成图片',
  saveFailed: '没存成。截个屏也一样。',
  saveScreenshot: '截个屏就能存下来。',
  posterTitle: month => `我的 ${month} 月奖状`,
  posterCta: 'App Store 搜「Ombly」，月底给自己发张奖状',
  shareText: month => `我的 ${month} 月奖状：${zhMonth(month)}消气标兵。\n——「Ombly」`,
}

/** Partner mode speaks Chinese only, and calls sunny days calm ones. */
const partner: SunnyCopy = {
  ...zh,
  ask: '今天没吵起来？',
  button: '今天风平浪静',
  after: isToday => `风平浪静 · ${isToday ? '今天' : '这天'}没吵`,
  poke: isToday => `风平浪静，${isToday ? '今天' : '那天'}的你很稳`,
  cellMark: '风平浪静',
  headline: () => [],
  summaryPrefix: days => `风平浪静 ${days} 天 · `,
  entry: (month, isNew) => `${month}月冷静报告${isNew ? '出炉了' : ''} ›`,
  body: ({year, month, count: times, topActivity, sunny}) => [
    `${year} 年 ${month} 月，`,
    ...(times
      ? [
          `吵到一半你先${whole('冷静下来')} `,
          count(times),
          `${NBSP}次`,
          topActivity ? `，最常用的是「${whole(topActivity)}」。` : '。',
          ...(sunny
            ? [`另${unit('有')}${NBSP}`, count(sunny), `${NBSP}天${whole('风平浪静')}。`]
            : []),
        ]
      : ['你有 ', count(sunny), `${NBSP}天${whole('风平浪静')}。`]),
  ],
  honor: month => `特授予「${zhMonth(month)}冷静标兵」称号。`,
  office: '冷静记录值班室',
  shareText: month => `我的 ${month} 月奖状：${zhMonth(month)}冷静标兵。\n——「Ombly」`,
}

// Japanese

const JA_MONTHS = '睦月 如月 弥生 卯月 皐月 水無月 文月 葉月 長月 神無月 霜月 師走'.split(' ')
const jaMonth = (month: number) => JA_MONTHS[month - 1] ?? ''

const ja: SunnyCopy = {
  ask: '今日、まだ平和？',
  button: '今日は平和だった',
  after: isToday => `晴れ · ${isToday ? '今日' : 'この日'}は誰にもイラつかず`,
  hint: '太陽をつつく',
  poke: isToday => `雲ひとつなし。\n${isToday ? '今日' : 'この日'}の係は全員お休み。`,
  cellMark: '晴れ',
  headline: (monthName, isCurrent, days, stamps) => [
    `${isCurrent ? '今月' : monthName}の晴れ `,
    count(days),
    unit('日'),
    ...(stamps ? [' · スタンプ ', count(stamps), unit('個')] : []),
  ],
  summaryPrefix: () => '',
  entry: (month, isNew) => `${month}月の月報${isNew ? '、出ました' : ''} ›`,
  kicker: year => `${year} · 月末`,
  title: month => `${month}月の表彰状`,
  certTitle: '表 彰 状',
  certSub: undefined,
  awardedTo: '受賞者：',
  you: 'あなた',
  body: ({year, month, count: times, best, sunny}) => [
    `${whole(`${year}年${month}月、`)}`,
    ...(times
      ? [
          `${whole('あなたは')}${whole('自力で')}`,
          count(times),
          `${unit(whole('回'))}${whole('鎮火')}${whole('しました。')}`,
          ...(best
            ? [whole('最大の下げ幅は'), count(best.from), ARROW, count(best.to), unit('。')]
            : []),
          ...(sunny
            ? [
                whole('ほかに'),
                count(sunny),
                `${unit(whole('日、'))}${whole('平和な日も')}${whole('ありました。')}`,
              ]
            : []),
        ]
      : [
          whole('あなたには'),
          count(sunny),
          `${unit(whole('日、'))}${whole('平和な日が')}${whole('ありました。')}`,
        ]),
  ],
  honor: month =>
    `${whole('よって')}${whole(`「${jaMonth(month)}の鎮火王」`)}${whole('の称号を')}${whole('贈ります。')}`,
  presenter: name => `授与：${name}`,
  officerName: name => forLang(name, 'ja'),
  office: 'OMBLY鎮火本部',
  issued: (year, month) => {
    const next = issueMonth(year, month)
    return `令和${next.year - 2018}年${next.month}月1日`
  },
  seal: ['鎮火', 'OMBLY'],
  save: '画像で保存',
  saveFailed: '保存できませんでした。スクショでも大丈夫です。',
  saveScreenshot: 'スクショで保存できます。',
  posterTitle: month => `${month}月の表彰状`,
  posterCta: 'App Storeで「OMBLY」を検索。月末は自分を表彰しよう',
  shareText: month => `${month}月の表彰状：${jaMonth(month)}の鎮火王。\n— OMBLY`,
}

// Korean

const ko: SunnyCopy = {
  ask: '오늘 아직 평화로워?',
  button: '오늘은 아무도 안 건드림',
  after: isToday => `맑음 · ${isToday ? '오늘' : '이날'}은 아무도 안 건드림`,
  hint: '해 콕 찌르기',
  poke: isToday => `구름 한 점 없음.\n${isToday ? '오늘' : '이날'} 당번은 전원 휴무.`,
  cellMark: '맑음',
  headline: (monthName, isCurrent, days, stamps) => [
    `${isCurrent ? '이번 달' : monthName} 맑음 `,
    count(days),
    unit('일'),
    ...(stamps ? [' · 도장 ', count(stamps), unit('개')] : []),
  ],
  summaryPrefix: () => '',
  entry: (month, isNew) => `${month}월 월말 보고서${isNew ? ' 나왔어' : ''} ›`,
  kicker: year => `${year} · 월말`,
  title: month => `${month}월 상장`,
  certTitle: '상  장',
  certSub: undefined,
  awardedTo: '수상자: ',
  you: '너',
  body: ({year, month, count: times, best, sunny}) => [
    `${year}년 ${month}월, 위 사람은 `,
    ...(times
      ? [
          '혼자 힘으로 화를 ',
          count(times),
          `${unit('번')} 껐습니다.`,
          ...(best ? [' 최고 기록은 ', count(best.from), ARROW, count(best.to), unit('.')] : []),
          ...(sunny ? [' 게다가 ', count(sunny), `${unit('일')}은 아무도 못 건드렸습니다.`] : []),
        ]
      : [count(sunny), `${unit('일')} 동안 아무도 못 건드렸습니다.`]),
  ],
  honor: month => `이에 ‘${month}월의 화 끄기 왕’으로 임명합니다.`,
  presenter: name => `수여: ${name}`,
  officerName: name => forLang(name, 'ko'),
  office: 'OMBLY 화 끄기 본부',
  issued: (year, month) => {
    const next = issueMonth(year, month)
    return `${next.year}년 ${next.month}월 1일`
  },
  seal: ['화 끄기', 'OMBLY'],
  save: '이미지로 저장',
  saveFailed: '저장하지 못했어요. 스크린샷으로 남겨도 돼요.',
  saveScreenshot: '스크린샷을 찍으면 저장돼요.',
  posterTitle: month => `나의 ${month}월 상장`,
  posterCta: '스토어에서 ‘OMBLY’ 검색. 월말엔 나한테 상 주기',
  shareText: month => `나의 ${month}월 상장: ${month}월의 화 끄기 왕.\n— OMBLY`,
}

const TABLES: LangTable<SunnyCopy> = {zh, en, ja, ko}

export const getSunnyCopy = (lang: Lang, boyMode: boolean) =>
  boyMode ? partner : forLang(TABLES, lang)
