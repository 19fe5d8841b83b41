/** The texts of the rage receipts: the sheet for writing one, and the report of a month. */
import {twoDigits} from '../text/twoDigits.ts'
import {counted, monthName} from './english.ts'
import {forLang, type Lang, type LangTable} from './language.ts'

/** In the order in which they are shown, which also breaks ties in the month's report. */
const REASONS = {
  ghosted: {zh: '已读不回', en: 'Left me on read', ja: '既読スルー', ko: '읽씹'},
  brushedOff: {zh: '回得敷衍', en: 'Dry replies', ja: '塩対応', ko: '영혼 없는 답장'},
  harshWords: {zh: '说话欠揍', en: 'Snarky comments', ja: '一言多い', ko: '말투가 킹받음'},
  notListening: {zh: '不听我说', en: 'Didn’t listen', ja: '話聞いてない', ko: '내 말 안 들음'},
  changedPlans: {
    zh: '临时变卦',
    en: 'Changed plans on me',
    ja: '急に予定変更',
    ko: '갑자기 말 바꿈',
  },
  stoodUp: {zh: '放我鸽子', en: 'Stood me up', ja: 'ドタキャン', ko: '바람맞힘'},
  dismissed: {zh: '不把我当回事', en: 'Brushed me off', ja: '雑に扱われた', ko: '나 무시함'},
  oldScores: {zh: '翻旧账', en: 'Brought up old stuff', ja: '過去を蒸し返す', ko: '지난 일 소환'},
  coldWar: {zh: '冷战', en: 'Silent treatment', ja: '冷戦状態', ko: '냉전 돌입'},
  jealousy: {
    zh: '吃醋 / 没安全感',
    en: 'Jealousy / insecurity',
    ja: 'ヤキモチ・束縛',
    ko: '질투 / 집착',
  },
  brokenPromise: {
    zh: '答应了没做到',
    en: 'Broke a promise',
    ja: '約束やぶった',
    ko: '약속 안 지킴',
  },
  trivial: {zh: '鸡毛蒜皮', en: 'Petty stuff', ja: 'くだらないこと', ko: '사소한 일'},
  other: {zh: '其他', en: 'Something else', ja: 'その他', ko: '기타'},
} satisfies Record<string, LangTable<string>>

export type ReceiptReasonId = keyof typeof REASONS

const RECEIPT_REASON_IDS = Object.keys(REASONS) as ReceiptReasonId[]

const isReasonId = (id: string): id is ReceiptReasonId =>
  RECEIPT_REASON_IDS.some(known => known === id)

export const receiptMaxReasons = 3

export const receiptReasonTags = (lang: Lang) =>
  RECEIPT_REASON_IDS.map(id => ({id, label: forLang(REASONS[id], lang)}))

/** Unknown ids are left out. */
export const receiptLabels = (ids: readonly string[], lang: Lang) =>
  ids.flatMap(id => (isReasonId(id) ? forLang(REASONS[id], lang) : []))

// The sheet

const sheetEn = {
  entry: '🧾 Receipt?',
  entrySaved: '🧾 Edit receipt',
  kicker: 'Rage receipt',
  title: 'Put this crap on record',
  reasonsLabel: 'What did they do?',
  reasonsHint: `Pick up to ${receiptMaxReasons}`,
  /** Between reasons in one line. */
  reasonSeparator: ',\u00a0',
  noteLabel: 'Anything to add?',
  notePlaceholder: 'Like: all I got back was “k” 🙂',
  noteMaxLength: 120,
  noteLine: (note: string) => `“${note}”`,
  score: (pair: string) => `Anger ${pair}`,
  save: 'Save receipt',
  cancel: 'Never mind',
  remove: 'Delete this receipt',
  saveFailed: 'Couldn’t save it. Your picks and your line are still here. Try again.',
  removeFailed: 'Couldn’t delete it. It’s still here. Try again.',
}

type ReceiptCopy = typeof sheetEn

const RECEIPT_COPY: LangTable<ReceiptCopy> = {
  en: sheetEn,
  zh: {
    entry: '🧾 留个案底',
    entrySaved: '🧾 已留案底 · 改改',
    kicker: '怒气账单',
    title: '给这次破事留个案底',
    reasonsLabel: '犯了什么事？',
    reasonsHint: `最多 ${receiptMaxReasons} 个`,
    reasonSeparator: '、',
    noteLabel: '还想补一句？',
    notePlaceholder: '例如：只回了我一个「哦」🙂',
    noteMaxLength: 60,
    noteLine: note => `「${note}」`,
    score: pair => `怒气 ${pair}`,
    save: '存进怒气账单',
    cancel: '算了',
    remove: '删掉这张案底',
    saveFailed: '没存上。选的和写的都还在，再点一次试试。',
    removeFailed: '没删掉，这张还在，再点一次试试。',
  },
  ja: {
    entry: '🧾 レシートいる？',
    entrySaved: '🧾 レシート直す',
    kicker: 'イライラレシート',
    title: 'あの件、レシート切っとこ',
    reasonsLabel: 'あいつ、何した？',
    reasonsHint: `${receiptMaxReasons}つまで`,
    reasonSeparator: '、',
    noteLabel: 'ひとこと足しとく？',
    notePlaceholder: '例：返事が「了解」だけだった🙂',
    noteMaxLength: 60,
    noteLine: note => (note.includes('「') ? `『${note}』` : `「${note}」`),
    score: pair => `イライラ ${pair}`,
    save: 'レシートを保存',
    cancel: 'やめとく',
    remove: 'このレシートを削除',
    saveFailed:
      '保存できませんでした。選んだ項目と書いた文はそのままです。もう一度試してください。',
    removeFailed: '削除できませんでした。このレシートはまだ残っています。もう一度試してください。',
  },
  ko: {
    entry: '🧾 영수증 줄까?',
    entrySaved: '🧾 영수증 수정',
    kicker: '빡침 영수증',
    title: '그 일, 영수증 끊어 두자',
    reasonsLabel: '걔가 뭘 했는데?',
    reasonsHint: `최대 ${receiptMaxReasons}개`,
    reasonSeparator: ',\u00a0',
    noteLabel: '한마디 덧붙일래?',
    notePlaceholder: '예: 답장이 달랑 ‘ㅇㅇ’ 🙂',
    noteMaxLength: 60,
    noteLine: note => `“${note}”`,
    score: pair => `빡침 ${pair}`,
    save: '영수증 저장',
    cancel: '안 할래',
    remove: '이 영수증 삭제',
    saveFailed: '저장하지 못했어요. 고른 항목이랑 쓴 글은 그대로 있어요. 다시 눌러 주세요.',
    removeFailed: '삭제하지 못했어요. 이 영수증은 아직 남아 있어요. 다시 눌러 주세요.',
  },
}

export const getReceiptCopy = (lang: Lang) => forLang(RECEIPT_COPY, lang)

// The report of a month

export const DAY_PARTS = ['morning', 'afternoon', 'evening', 'lateNight'] as const
export type DayPart = (typeof DAY_PARTS)[number]

const receipts = (count: number) => counted(count, 'receipt')
const reportEn = {
  brand: 'OMBLY',
  /** The button on the calendar that opens the report. */
  entry: (month: number) => `🧾 ${monthName(month)} rage receipt →`,
  kicker: (year: number, month: number) => `${monthName(month)} ${year}`,
  title: (_month: number) => 'Rage receipt',
  stamp: (year: number, month: number, count: number) =>
    `${monthName(month).slice(0, 3)} ${year} · ${receipts(count)}`,
  reasonsTitle: 'What set you off most',
  whenTitle: 'When it usually hits',
  dayParts: {
    morning: 'Morning',
    afternoon: 'Afternoon',
    evening: 'Evening',
    lateNight: 'Late night',
  } as Record<DayPart, string>,
  howTitle: 'How you came back down',
  average: 'Average anger',
  best: 'Worked best',
  /** Replaces the last two blocks while there is little to report. */
  thin: (count: number) => `${receipts(count)} this month. Log more only when you need to.`,
  totalLabel: 'Total',
  total: (count: number, scored: number, landed: number) => {
    if (!scored) return receipts(count)
    if (landed < count) return `${landed} of ${count} came back down`
    if (count === 1) return 'Came back down'
    return count === 2 ? 'Both came back down' : `All ${count} came back down`
  },
  footer: 'Thank you · See you next month',
  save: 'Save as image',
  saveFailed: 'Didn’t save. A screenshot works too.',
  saveScreenshot: 'Take a screenshot to keep it.',
  posterTitle: (month: number) => `My ${monthName(month)} rage receipt`,
  posterCta: 'Get Ombly on the App Store. Keep the receipts.',
  /** Shared when there can be no picture. */
  shareText: (month: number, count: number, reasons: string[]) =>
    `My ${monthName(month)} rage receipt: ${receipts(count)}${reasons.length ? `. What set me off most: ${reasons.join(', ')}` : ''}.\nvia Ombly`,
}

type ReceiptReportCopy = typeof reportEn

const REPORT_COPY: LangTable<ReceiptReportCopy> = {
  en: reportEn,
  zh: {
    brand: '气一下 · OMBLY',
    entry: month => `🧾 ${month} 月怒气账单 →`,
    kicker: () => '本地记录',
    title: month => `${month} 月怒气账单`,
    stamp: (year, month, count) => `${year}.${twoDigits(month)} · 共 ${count} 张案底`,
    reasonsTitle: '这个月最常点火的',
    whenTitle: '多半发生在',
    dayParts: {morning: '早上', afternoon: '下午', evening: '晚上', lateNight: '深夜'},
    howTitle: '你是怎么缓过来的',
    average: '平均怒气',
    best: '最管用',
    thin: count => `这个月记了 ${count} 张。有需要再记，不用凑数。`,
    totalLabel: '合计',
    total: (count, scored, landed) => {
      if (!scored) return `${count} 张案底`
      if (landed < count) return `${count} 次，${landed} 次降下来了`
      return count === 1 ? '1 次，缓过来了' : `${count} 次，都缓过来了`
    },
    footer: '谢谢惠顾 · 下月见',
    save: '存成图片',
    saveFailed: '没存成。截个屏也一样。',
    saveScreenshot: '截个屏就能存下来。',
    posterTitle: month => `我的 ${month} 月怒气账单`,
    posterCta: 'App Store 搜「Ombly」，给每次吵架留个案底',
    shareText: (month, count, reasons) =>
      `我的 ${month} 月怒气账单：共 ${count} 张案底${reasons.length ? `，最常点火的是${reasons.join('、')}` : ''}。\n——「Ombly」`,
  },
  ja: {
    brand: 'OMBLY',
    entry: month => `🧾 ${month}月のイライラレシート →`,
    kicker: (year, month) => `${year}年${month}月`,
    title: () => 'イライラレシート',
    stamp: (year, month, count) => `${year}.${twoDigits(month)} · ${count}枚`,
    reasonsTitle: '今月の主な出火原因',
    whenTitle: '出火しやすい時間帯',
    dayParts: {morning: '朝', afternoon: '昼', evening: '夜', lateNight: '深夜'},
    howTitle: 'どうやって鎮火した？',
    average: '平均イライラ',
    best: 'いちばん効いた',
    thin: count => `今月は${count}枚。必要なときだけで十分、ノルマはなし。`,
    totalLabel: '合計',
    total: (count, scored, landed) => {
      if (!scored) return `${count}枚`
      if (landed < count) return `${count}回中${landed}回、鎮火`
      return count === 1 ? '1回、鎮火済み' : `${count}回、全部鎮火`
    },
    footer: '毎度どうも · また来月',
    save: '画像で保存',
    saveFailed: '保存できませんでした。スクショでも大丈夫です。',
    saveScreenshot: 'スクショで保存できます。',
    posterTitle: month => `${month}月のイライラレシート`,
    posterCta: 'App Storeで「OMBLY」を検索。ムカついた件、全部レシートに',
    shareText: (month, count, reasons) =>
      `${month}月のイライラレシート：${count}枚${reasons.length ? `。主な出火原因は${reasons.join('、')}` : ''}。\n— OMBLY`,
  },
  ko: {
    brand: 'OMBLY',
    entry: month => `🧾 ${month}월 빡침 영수증 →`,
    kicker: (year, month) => `${year}년 ${month}월`,
    title: () => '빡침 영수증',
    stamp: (year, month, count) => `${year}.${twoDigits(month)} · ${count}장`,
    reasonsTitle: '이번 달 주요 발화 원인',
    whenTitle: '발화 잦은 시간대',
    dayParts: {morning: '아침', afternoon: '낮', evening: '저녁', lateNight: '심야'},
    howTitle: '불은 어떻게 껐나',
    average: '평균 빡침',
    best: '제일 잘 먹힘',
    thin: count => `이번 달은 ${count}장. 필요할 때만 끊으면 돼. 실적 압박 없음.`,
    totalLabel: '합계',
    total: (count, scored, landed) => {
      if (!scored) return `${count}장`
      if (landed < count) return `${count}건 중 ${landed}건 진화`
      return count === 1 ? '1건, 진화 완료' : `${count}건, 전부 진화 완료`
    },
    footer: '이용해 주셔서 감사합니다 · 다음 달에 봬요',
    save: '이미지로 저장',
    saveFailed: '저장하지 못했어요. 스크린샷으로 남겨도 돼요.',
    saveScreenshot: '스크린샷을 찍으면 저장돼요.',
    posterTitle: month => `${month}월 빡침 영수증`,
    posterCta: '스토어에서 ‘OMBLY’ 검색. 빡친 일, 전부 영수증으로',
    shareText: (month, count, reasons) =>
      `${month}월 빡침 영수증: ${count}장${reasons.length ? `. 주요 발화 원인: ${reasons.join(', ')}` : ''}.\n— OMBLY`,
  },
}

export const getReceiptReportCopy = (lang: Lang) => forLang(REPORT_COPY, lang)
