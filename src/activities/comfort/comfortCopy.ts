import {forLang, type Lang, type LangTable} from '../../copy/language.ts'

export const COMFORT_MODE_IDS = [
  'dance',
  'palace',
  'notWorth',
  'whatever',
  'madness',
  'quiet',
] as const
export type ComfortModeId = (typeof COMFORT_MODE_IDS)[number]

type ComfortCopy = {
  /** A zero width space offers a line break. */
  modes: Record<ComfortModeId, {title: string; subtitle: string}>
  /** On the chest of the officer who comforts. */
  officerLabel: string
  fanText: string
}

const COMFORT_COPY: LangTable<ComfortCopy> = {
  zh: {
    modes: {
      dance: {title: '给我蹦迪', subtitle: '左！右！甩！再来！'},
      palace: {title: '娘娘息怒', subtitle: '扇风、奉茶、退朝'},
      notWorth: {title: '不值得', subtitle: '酷飒靓姐保护心情'},
      whatever: {title: '管他呢', subtitle: '关我屁事节能模式'},
      madness: {title: '发疯模式', subtitle: '发疯文学随机发牌'},
      quiet: {title: '我现在谁都不想听', subtitle: '安静陪着，不多嘴'},
    },
    officerLabel: '哄哄专员',
    fanText: '扇',
  },
  en: {
    modes: {
      dance: {title: 'Dance It Off', subtitle: 'Left! Right! Shake! Again!'},
      palace: {title: 'Your Majesty', subtitle: 'Tea · fans · no nonsense'},
      notWorth: {title: 'Not Worth It', subtitle: 'Your friend has your back.'},
      whatever: {title: 'Whatever', subtitle: 'Not-my-problem energy.'},
      madness: {title: 'Unhinged Mode', subtitle: 'Feral thoughts. Zero filter.'},
      quiet: {
        title: 'I don’t want to hear from anyone',
        subtitle: 'Quiet company. No talking.',
      },
    },
    officerLabel: 'On duty',
    fanText: 'FAN',
  },
  ja: {
    modes: {
      dance: {title: 'もう踊るしかない', subtitle: '左！右！ブンブン！もっかい！'},
      palace: {title: '姫様、お鎮まりを', subtitle: 'お茶・扇・人払い'},
      notWorth: {title: '気にするだけムダ', subtitle: '強めの姐さんが味方'},
      whatever: {title: '知らんがな', subtitle: '省エネで我関せず'},
      madness: {title: '奇行モード', subtitle: '怪文書、ランダムで配布'},
      quiet: {title: 'いまは誰の声も\u200b聞きたくない', subtitle: '黙ってそばにいる'},
    },
    officerLabel: 'よしよし係',
    fanText: '扇',
  },
  ko: {
    modes: {
      dance: {title: '춤이나 추자', subtitle: '왼쪽! 오른쪽! 흔들어! 한 번 더!'},
      palace: {title: '마마, 고정하시옵소서', subtitle: '차 · 부채 · 물렀거라'},
      notWorth: {title: '그럴 가치 없어', subtitle: '쿨언니가 내 편'},
      whatever: {title: '알 게 뭐야', subtitle: '신경 끄고 절전 모드'},
      madness: {title: '광기 모드', subtitle: '아무 말 대잔치, 랜덤 발송'},
      quiet: {title: '지금은 아무 말도 듣기 싫어', subtitle: '조용히 옆에 있을게'},
    },
    officerLabel: '토닥 담당',
    fanText: '부채',
  },
}

export const getComfortCopy = (lang: Lang) => forLang(COMFORT_COPY, lang)
