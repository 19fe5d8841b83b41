/** What a rescue round can launch, and what the menus show of it. */
import {colors} from '../theme/theme.ts'
import {forLang, getCopy, type Lang, type LangTable} from './language.ts'

export type ActivityId =
  | 'swat'
  | 'bubbles'
  | 'smash'
  | 'woodfish'
  | 'retreat'
  | 'channel'
  | 'comfort'
  | 'look'
  | 'organize'
  | 'squish'
  | 'tear'

type ActivityTexts = {
  title: string
  description: string
  /** A sign, an emoji, or `@woodfish` for the drawn wooden fish. */
  icon: string
}

type Activity = {
  id: ActivityId
  duration: string
  color: string
  /** Not a mini-game, so playing without a time limit changes nothing. */
  keepsDuration?: true
  texts: LangTable<ActivityTexts>
}

/** Ids that mislead: `swat` cuts troubles in half, `retreat` throws a thought away. */
const ACTIVITIES: Activity[] = [
  {
    id: 'swat',
    duration: '30s',
    color: colors.red,
    texts: {
      zh: {title: '切掉烦恼', description: '手指一划，把脑内弹幕切成两半。', icon: '切'},
      en: {
        title: 'Slice the Noise',
        description: 'One swipe cuts the stuff running through your head in half.',
        icon: '✂️',
      },
      ja: {
        title: 'モヤモヤ斬り',
        description: '指でシュッとなぞって、モヤモヤを真っ二つ。',
        icon: '斬',
      },
      ko: {
        title: '잡생각 썰기',
        description: '손가락으로 슥, 머릿속 잡생각을 반으로 썰기.',
        icon: '✂️',
      },
    },
  },
  {
    id: 'bubbles',
    duration: '40s',
    color: colors.blue,
    texts: {
      zh: {title: '怒气泡泡', description: '戳破一串会弹跳的坏情绪。', icon: '戳'},
      en: {
        title: 'Rage Bubbles',
        description: 'Pop a string of bouncing bad feelings.',
        icon: '🫧',
      },
      ja: {
        title: 'イライラ泡つぶし',
        description: 'ぽよぽよ跳ねるイライラを、片っ端から割る。',
        icon: '潰',
      },
      ko: {title: '빡침 뽁뽁이', description: '통통 튀는 빡침, 보이는 족족 터뜨리기.', icon: '🫧'},
    },
  },
  {
    id: 'smash',
    duration: '45s',
    color: colors.purple,
    texts: {
      zh: {title: '砸砸屋', description: '先砸那件破事，再砸一屋子。', icon: '砸'},
      en: {
        title: 'Smash Room',
        description: 'Smash the thing first. Then the whole room.',
        icon: '🔨',
      },
      ja: {title: 'ぶっ壊し部屋', description: 'まずあの件。で、ついでに部屋ごと。', icon: '壊'},
      ko: {title: '부숴방', description: '일단 그 일부터. 그다음엔 방째로.', icon: '🔨'},
    },
  },
  {
    id: 'woodfish',
    duration: '45s',
    color: colors.yellow,
    texts: {
      zh: {title: '敲木鱼', description: '电子功德到账，杀气余额下降。', icon: '咚'},
      en: {
        title: 'Tap for Merit',
        description: 'Merit deposited. Rage balance dropping.',
        icon: '@woodfish',
      },
      ja: {
        title: '木魚で徳積み',
        description: '電子の徳、入金されました。イライラ残高、減少中。',
        icon: '徳',
      },
      ko: {
        title: '공덕 쌓기',
        description: '전자 공덕 입금 완료. 빡침 잔액 감소 중.',
        icon: '@woodfish',
      },
    },
  },
  {
    id: 'retreat',
    duration: '40s',
    color: colors.green,
    texts: {
      zh: {title: '扔掉这个念头', description: '把脑内弹窗拖进破事专用垃圾桶。', icon: '扔'},
      en: {
        title: 'Bin That Thought',
        description: 'Drag the pop-up in your head into the bin.',
        icon: '🗑️',
      },
      ja: {
        title: 'その考え、ポイ',
        description: '脳内に湧くウザい通知を、ゴミ箱へドラッグ。',
        icon: '捨',
      },
      ko: {
        title: '생각 분리수거',
        description: '머릿속에 뜨는 짜증 알림, 휴지통으로 드래그.',
        icon: '🗑️',
      },
    },
  },
  {
    id: 'channel',
    duration: '30s',
    color: colors.orange,
    texts: {
      zh: {title: '脑子，换个台', description: '用无意义二选一强行打断越想越气。', icon: '换'},
      en: {
        title: 'Brain, Change the Channel',
        description: 'Pointless would-you-rathers to cut off the spiral.',
        icon: '📺',
      },
      ja: {title: '脳内リモコン', description: 'どうでもいい二択で、脳内リセット。', icon: '替'},
      ko: {
        title: '뇌야, 채널 돌려',
        description: '쓸데없는 밸런스 게임으로 곱씹기 강제 종료.',
        icon: '📺',
      },
    },
  },
  {
    id: 'comfort',
    duration: '30s',
    color: colors.pink,
    keepsDuration: true,
    texts: {
      zh: {title: '我要被哄', description: '本 App 无条件站在你的心情这边。', icon: '哄'},
      en: {
        title: 'Take My Side',
        description: 'This app takes your side. No questions asked.',
        icon: '🫂',
      },
      ja: {
        title: '全肯定して',
        description: 'どう考えても正しいのはキミ。異論は認めない。',
        icon: '甘',
      },
      ko: {
        title: '무조건 내 편',
        description: '이 앱은 무조건 네 편. 이의 제기 안 받음.',
        icon: '🫂',
      },
    },
  },
  {
    id: 'look',
    duration: '45s',
    color: colors.blue,
    texts: {
      zh: {title: '找找看', description: '让眼睛去现实世界巡逻一圈。', icon: '找'},
      en: {
        title: 'Look Around',
        description: 'Send your eyes on patrol through the real world.',
        icon: '👀',
      },
      ja: {title: 'さがしもの', description: 'スマホから顔上げて、部屋をパトロール。', icon: '探'},
      ko: {title: '두리번두리번', description: '폰에서 고개 들고, 방 안 한 바퀴 순찰.', icon: '👀'},
    },
  },
  {
    id: 'organize',
    duration: '45s',
    color: colors.teal,
    texts: {
      zh: {title: '整理一下', description: '把桌面小混乱拖回它们的小窝。', icon: '理'},
      en: {
        title: 'Tidy Something',
        description: 'Drag the little mess back into its little home.',
        icon: '🧺',
      },
      ja: {
        title: 'ちょっと片づけ',
        description: '人生は片づかない。机の上なら片づく。',
        icon: '片',
      },
      ko: {title: '잠깐 정리', description: '인생은 정리 안 돼도 책상은 돼.', icon: '🧺'},
    },
  },
  {
    id: 'squish',
    duration: '45s',
    color: colors.orange,
    texts: {
      zh: {title: '捏团子', description: '按一按、捏一捏，看它慢慢弹回来。', icon: '捏'},
      en: {
        title: 'Squish It',
        description: 'Press it, pinch it, watch it bounce back.',
        icon: '🍡',
      },
      ja: {
        title: '団子をむにむに',
        description: 'むにっと押して、のびーっとつまんで、戻るのを眺める。',
        icon: '揉',
      },
      ko: {
        title: '말랑이 조물조물',
        description: '꾹 누르고 쭉 늘리고, 스르르 돌아오는 거 구경.',
        icon: '🍡',
      },
    },
  },
  {
    id: 'tear',
    duration: '90s',
    color: colors.orange,
    texts: {
      zh: {title: '撕掉标签', description: '吵架时被扣的帽子，一张张亲手撕掉。', icon: '撕'},
      en: {
        title: 'Rip the Labels',
        description: 'Every label they slapped on you. Rip it off.',
        icon: '🏷️',
      },
      ja: {
        title: 'レッテルはがし',
        description: '貼られたレッテルを、一枚ずつ自分の手ではがす。',
        icon: '剥',
      },
      ko: {
        title: '꼬리표 떼기',
        description: '싸울 때 붙은 꼬리표, 한 장씩 내 손으로 떼기.',
        icon: '🏷️',
      },
    },
  },
]

/** No longer offered, but still named in old records. */
const RETIRED: Record<string, LangTable<string>> = {
  cards: {
    zh: '荒谬消气卡',
    en: 'Absurd Verdict Cards',
    ja: '理不尽お裁きカード',
    ko: '황당 판결 카드',
  },
}

export type ActivityEntry = {
  id: ActivityId
  /** A label such as `45s`. */
  duration: string
  /** A theme colour: pass it through the skin. */
  color: string
} & ActivityTexts

export const getActivityRegistry = (lang: Lang, unlimited = false): ActivityEntry[] =>
  ACTIVITIES.map(({id, duration, color, keepsDuration, texts}) => ({
    id,
    duration: unlimited && !keepsDuration ? getCopy(lang).shell.unlimited : duration,
    color,
    ...forLang(texts, lang),
  }))

export function getRetiredActivityTitle(id: string, lang: Lang) {
  const titles = RETIRED[id]
  return titles && forLang(titles, lang)
}
