import {forLang, type Lang, type LangTable} from '../../copy/language.ts'
import {keepWords} from '../../text/glue.ts'
import {MADNESS_LINES} from './lines/madnessLines.ts'
import {NOT_WORTH_LINES} from './lines/notWorthLines.ts'
import {PALACE_LINES} from './lines/palaceLines.ts'
import {QUIET_LINES} from './lines/quietLines.ts'
import {WHATEVER_LINES} from './lines/whateverLines.ts'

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
  /** A line may break at a zero width space. */
  modes: Record<ComfortModeId, {title: string; subtitle: string}>
  palaceLines: string[]
  notWorthLines: string[]
  whateverLines: string[]
  madnessLines: string[]
  quietLines: string[]
  /** On the chest of the comfort officer. */
  officerLabel: string
  /** What the officer says above the menu. */
  intro: string
  sectionTitle: string
  /** On the first card. */
  firstBadge: string
  fanText: string
  /** On the button that asks for another line. */
  againLabel: string
  doneLabel: string
  palaceCharacter: string
  /** The text below the maid. */
  palaceVisual: string
  /** Says who is speaking, above the line. */
  palaceSpeaker: string
  notWorthCharacter: string
  notWorthOnDuty: (name: string) => string
  notWorthKicker: string
  notWorthStamps: string[]
  whateverMore: string
  whateverDone: string
  /** Shown after the last shrug. */
  whateverFinish: string
  madnessMore: string
  madnessDone: string
  madnessKicker: string
  madnessStickers: [string, string]
  /** The first line when no officer is in the room. */
  quietAlone: string
  /** Below the window. */
  quietCaption: string
  quietExitFull: string
  /** The curtain's name for screen readers, which treat it as a button. */
  quietCurtain: string
  quietFullHint: string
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
    palaceLines: PALACE_LINES.zh,
    notWorthLines: NOT_WORTH_LINES.zh,
    whateverLines: WHATEVER_LINES.zh,
    madnessLines: MADNESS_LINES.zh,
    quietLines: QUIET_LINES.zh,
    officerLabel: '哄哄专员',
    intro: '收到。本 App 从现在开始无条件站在你的心情这一边。先消气，谁对谁错我们以后再说。',
    sectionTitle: '今天想怎么被哄？',
    firstBadge: '先试这个',
    fanText: '扇',
    againLabel: '再哄一句',
    doneLabel: '哄完测一下',
    palaceCharacter: '小宫女',
    palaceVisual: '茶  扇  清净',
    palaceSpeaker: '御前哄哄处',
    notWorthCharacter: '靓姐',
    notWorthOnDuty: name => `${name}值班`,
    notWorthKicker: '不值得通知书',
    notWorthStamps: ['停止内耗', '保护自己', '到此为止'],
    whateverMore: '继续不管',
    whateverDone: '节能完毕',
    whateverFinish: '已进入关我屁事节能模式。',
    madnessMore: '继续发疯',
    madnessDone: '疯完测一下',
    madnessKicker: '发疯文学公文',
    madnessStickers: ['系统冒烟', '禁止加戏'],
    quietAlone: '给你一个人的空间。窗边那杯，趁热喝。',
    quietCaption: '看看风景，平静一下心情',
    quietExitFull: '退出全屏',
    quietCurtain: '拉窗帘',
    quietFullHint: '双击可以全屏',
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
    palaceLines: PALACE_LINES.en,
    notWorthLines: NOT_WORTH_LINES.en,
    whateverLines: WHATEVER_LINES.en,
    madnessLines: MADNESS_LINES.en,
    quietLines: QUIET_LINES.en,
    officerLabel: 'On duty',
    intro: 'Say less. I’ve got your back.',
    sectionTitle: 'How can we cheer you up?',
    firstBadge: 'Start here',
    fanText: 'FAN',
    againLabel: 'One more',
    doneLabel: 'Done, check again',
    palaceCharacter: 'Maid',
    palaceVisual: 'tea   fans   no nonsense',
    palaceSpeaker: 'Royal Comfort Office',
    notWorthCharacter: 'Friend',
    notWorthOnDuty: name => `On duty: ${name}`,
    notWorthKicker: 'Official notice: not worth it',
    notWorthStamps: ['STOP THE SPIRAL', 'PROTECT YOURSELF', 'ENDS HERE'],
    whateverMore: 'Care even less',
    whateverDone: 'Power saved',
    whateverFinish: 'Now in not-my-problem power-saving mode.',
    madnessMore: 'Keep going',
    madnessDone: 'Done, check again',
    madnessKicker: 'Official unhinged post',
    madnessStickers: ['SYSTEM SMOKING', 'NO EXTRA DRAMA'],
    quietAlone: 'All yours. Tea’s still warm.',
    quietCaption: 'Just watch the world go by',
    quietExitFull: 'Exit full screen',
    quietCurtain: 'Pull the curtain',
    quietFullHint: 'Double-tap for full screen',
  },
  ja: {
    modes: {
      dance: {title: 'もう踊るしかない', subtitle: '左！右！ブンブン！もっかい！'},
      palace: {title: keepWords('姫様、お鎮まりを', ['お鎮まりを']), subtitle: 'お茶・扇・人払い'},
      notWorth: {title: '気にするだけムダ', subtitle: '強めの姐さんが味方'},
      whatever: {title: '知らんがな', subtitle: '省エネで我関せず'},
      madness: {title: '奇行モード', subtitle: '怪文書、ランダムで配布'},
      quiet: {title: 'いまは誰の声も\u200b聞きたくない', subtitle: '黙ってそばにいる'},
    },
    palaceLines: PALACE_LINES.ja!,
    notWorthLines: NOT_WORTH_LINES.ja!,
    whateverLines: WHATEVER_LINES.ja!,
    madnessLines: MADNESS_LINES.ja!,
    quietLines: QUIET_LINES.ja!,
    officerLabel: 'よしよし係',
    intro: 'みなまで言うな。\n今日はぜんぶキミの味方。',
    sectionTitle: '今日はどう甘やかされたい？',
    firstBadge: 'まずはコレ',
    fanText: '扇',
    againLabel: 'もう一言',
    doneLabel: 'おしまい、測ってみる',
    palaceCharacter: '侍女',
    palaceVisual: '茶\u3000\u3000扇\u3000\u3000人払い',
    palaceSpeaker: '大奥ご機嫌取り係',
    notWorthCharacter: '姐さん',
    notWorthOnDuty: name => `${name}が当番`,
    notWorthKicker: 'ムダ認定のお知らせ',
    notWorthStamps: ['ぐるぐる禁止', '自分を守る', 'ここまで'],
    whateverMore: 'もっと放っとく',
    whateverDone: '省エネ完了',
    whateverFinish: '我関せずの省エネモードに入りました。',
    madnessMore: '次いこ',
    madnessDone: 'おしまい、測ってみる',
    madnessKicker: '怪文書（公式）',
    madnessStickers: ['脳から煙', '茶番禁止'],
    quietAlone: 'ひとりの時間、どうぞ。窓辺のお茶は冷めないうちに。',
    quietCaption: 'ぼーっと景色見よ',
    quietExitFull: '全画面をやめる',
    quietCurtain: 'カーテンを引く',
    quietFullHint: 'ダブルタップで全画面',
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
    palaceLines: PALACE_LINES.ko!,
    notWorthLines: NOT_WORTH_LINES.ko!,
    whateverLines: WHATEVER_LINES.ko!,
    madnessLines: MADNESS_LINES.ko!,
    quietLines: QUIET_LINES.ko!,
    officerLabel: '토닥 담당',
    intro: '말 안 해도 알아.\n오늘은 100% 네 편.',
    sectionTitle: '오늘은 어떻게 달래 줄까?',
    firstBadge: '일단 이거',
    fanText: '부채',
    againLabel: '한마디 더',
    doneLabel: '끝, 다시 재 볼래',
    palaceCharacter: '견습 궁녀',
    palaceVisual: '차   부채   고요',
    palaceSpeaker: '궁중 토닥청',
    notWorthCharacter: '쿨언니',
    notWorthOnDuty: name => `당번: ${name}`,
    notWorthKicker: '가치 없음 통지서',
    notWorthStamps: ['곱씹기 금지', '나부터 지키기', '여기까지'],
    whateverMore: '더 신경 끄기',
    whateverDone: '절전 완료',
    whateverFinish: '내 알 바 아님 절전 모드 진입.',
    madnessMore: '다음 동작',
    madnessDone: '끝, 다시 재 볼래',
    madnessKicker: '광기 공문',
    madnessStickers: ['뇌 과열', '오버 금지'],
    quietAlone: keepWords('혼자만의 시간이야. 창가의 그 차, 식기 전에 마셔.', ['식기 전에 마셔.']),
    quietCaption: '창밖 보면서 멍 때리기',
    quietExitFull: '전체 화면 끄기',
    quietCurtain: '커튼 당기기',
    quietFullHint: '두 번 탭하면 전체 화면',
  },
}

export const getComfortCopy = (lang: Lang) => forLang(COMFORT_COPY, lang)
