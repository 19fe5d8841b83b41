import {forLang, type Lang, type LangTable} from '../../../copy/language.ts'
import {keepWords} from '../../../text/glue.ts'

export type ComfortToyCopy = {
  flick: {
    hint: string
    count: (left: number) => string
    /** What the officer says before the first shot. */
    opener: string
    /** Over the pocket that took a disc. */
    gone: string
    /** Over the pocket that took the striker. */
    self: string
    combo: (discs: number) => string
    /** Beside the discs that are gone. */
    tray: string
    cleared: string
    again: string
  }
  skip: {
    hint: string
    /** `skips` is undefined until the stone is thrown. */
    count: (skips: number | undefined, nth: number, total: number) => string
    opener: string
    sink: string
    sunk: string
    again: string
  }
  discWords: string[]
}

const COMFORT_TOY_COPY: LangTable<ComfortToyCopy> = {
  zh: {
    flick: {
      hint: '往后拉，松手。',
      count: left => `还剩 ${left} 颗`,
      opener: '不值得的，统统弹走。',
      gone: '不值得',
      self: '自己别掉进去',
      combo: discs => `一杆 ${discs} 颗！`,
      tray: '已弹走',
      cleared: '清台',
      again: '再摆一盘',
    },
    skip: {
      hint: '往上一甩，贴着水面。',
      count: (skips, nth, total) =>
        `${skips === undefined ? '' : `漂了 ${skips} 下 · `}第 ${nth} / ${total} 块`,
      opener: keepWords('十块石头，一片湖，管他呢', ['管他呢']),
      sink: '咕咚',
      sunk: '十块石头，全沉了',
      again: '再捡十块石头',
    },
    discWords: [
      '就这',
      '不配',
      '没空',
      '小事',
      '免谈',
      '过期了',
      '没意思',
      '算哪根葱',
      '不签收',
      '谁啊',
      '太小了',
      '不熟',
      '下一位',
      '懒得理',
    ],
  },
  en: {
    flick: {
      hint: 'Pull back. Let go.',
      count: left => `${left} left`,
      opener: 'Not worth it? Off the board.',
      gone: 'not worth it',
      self: 'not you, babe',
      combo: discs => `${discs} in one shot!`,
      tray: 'Flicked off',
      cleared: 'Board cleared',
      again: 'Rack ’em again',
    },
    skip: {
      hint: 'Flick up. Keep it low.',
      count: (skips, nth, total) =>
        `${skips === undefined ? '' : `${skips} ${skips === 1 ? 'skip' : 'skips'} · `}stone ${nth} of ${total}`,
      opener: keepWords('Ten stones, one lake, whatever', ['one lake,']),
      sink: 'plonk',
      sunk: 'Ten stones. All sunk.',
      again: 'Ten more',
    },
    discWords: [
      'nope',
      'not mine',
      'who cares',
      'next',
      'as if',
      'dull',
      'old news',
      'yawn',
      'spam',
      'hard pass',
      'meh',
      'so what',
      'bye now',
      'too small',
    ],
  },
  ja: {
    flick: {
      hint: '引いて、離す。',
      count: left => `あと${left}個`,
      opener: '割に合わないもんは、まとめて弾き出そ。',
      gone: 'いらん',
      self: 'キミは落ちないで',
      combo: discs => `一発で${discs}個！`,
      tray: '退場済み',
      cleared: '全消し',
      again: 'もう1回並べる',
    },
    skip: {
      hint: '上にシュッ。水面スレスレで。',
      count: (skips, nth, total) =>
        `${skips === undefined ? '' : `${skips}回はねた · `}${nth}/${total}個目`,
      opener: '石10個と湖ひとつ。あとはどうでもいい',
      sink: 'ぽちゃん',
      sunk: '石10個、ぜんぶ沈んだ',
      again: '石をもう10個拾う',
    },
    discWords: [
      '却下',
      '不要',
      '小さい',
      'で？',
      '何それ',
      '知らん',
      '古い',
      '期限切れ',
      '論外',
      'パス',
      '圏外',
      '退屈',
      'はい次',
      'へえ',
    ],
  },
  ko: {
    flick: {
      hint: '뒤로 당겼다가, 놔.',
      count: left => `${left}개 남음`,
      opener: '그럴 가치 없는 건, 전부 튕겨 내자.',
      gone: '필요 없음',
      self: '넌 빠지지 마',
      combo: discs => `한 방에 ${discs}개!`,
      tray: '퇴장 완료',
      cleared: '올클',
      again: '한 판 더',
    },
    skip: {
      hint: '위로 휙, 수면에 바짝.',
      count: (skips, nth, total) =>
        `${skips === undefined ? '' : `${skips}번 튐 · `}${nth}/${total}번째`,
      opener: '돌 10개, 호수 하나, 나머진 몰라',
      sink: '퐁당',
      sunk: '돌 10개, 전부 퐁당',
      again: '돌 10개 더 줍기',
    },
    discWords: [
      '됐고',
      '뭐래',
      '안 사요',
      '별로',
      '누구?',
      '패스',
      '옛날 얘기',
      '노잼',
      '시시해',
      '다음 분',
      '반품',
      '안 궁금',
      '어쩔',
      '사소함',
    ],
  },
}

export const getComfortToyCopy = (lang: Lang) => forLang(COMFORT_TOY_COPY, lang)
