import {forLang, type Lang, type LangTable} from '../../copy/language.ts'

/** Each list is equally long in all languages. */
export type BubbleCopy = {
  kicker: string
  poppedLabel: string
  bossLeftLabel: string
  bossTapsLeft: (taps: number) => string
  /** Each bubble has one of these on it, so they are short: see `wordSize.ts`. */
  bubbleWords: readonly string[]
  popFlavorLines: readonly string[]
  streakLines: readonly string[]
  bossIntroLines: readonly string[]
  /** In this order, one after each jab. */
  bossHitLines: readonly string[]
  bossClearLines: readonly string[]
  bossWord: string
  bossTapLabel: string
  stuckHint: string
  bossStuckHint: string
  wipeStuckHint: string
  wipeCleanLine: string
  wipeLabel: string
  diruviLine: string
  diruviLabel: string
  doneLine: string
  footerDone: string
  footerDoneBoy?: string
}

const zh: BubbleCopy = {
  kicker: '发泄',
  poppedLabel: '已戳破',
  bossLeftLabel: '这颗还剩',
  bossTapsLeft: taps => `${taps}下`,
  bubbleWords: ['烦', '滚', '哼', '呸', '切', '啧', '靠', '啊', '闪', '够', '呵', '停'],
  popFlavorLines: ['啪！', '走好。', '少一个。', '清静了。', '再来！', '爽。'],
  streakLines: ['别停，继续！', '手真快。', '一串带走！', '戳疯了。'],
  bossIntroLines: [
    '底下还压着个大的。',
    '又上来一颗，更硬。',
    '老大浮上来了。',
    '这颗攒了很久。',
    '别急，底下还有颗狠的。',
  ],
  bossHitLines: [
    '再来。',
    '对，就戳它。',
    '它怂了。',
    '气焰缩了。',
    '漏气了。',
    '快没气了。',
    '就剩一口气。',
    '最后一下！',
  ],
  bossClearLines: ['总算炸了。', '清静了。下一颗。', '炸得好。', '听，没声了。'],
  bossWord: '怒',
  bossTapLabel: '戳破这颗大怒气',
  stuckHint: '戳！戳！戳！',
  bossStuckHint: '戳它。连着戳。',
  wipeStuckHint: '擦！哪儿脏擦哪儿。',
  wipeCleanLine: '擦干净了。',
  wipeLabel: '擦掉泡沫',
  diruviLine: '这颗不是气，只是长得圆。',
  diruviLabel: '团子泡泡',
  doneLine: '本轮戳完，里面空了。',
  footerDone: '泡泡清场，测一下',
  footerDoneBoy: '泡泡清场',
}

const en: BubbleCopy = {
  kicker: 'Vent',
  poppedLabel: 'Popped',
  bossLeftLabel: 'This one',
  bossTapsLeft: taps => `${taps} left`,
  bubbleWords: [
    'UGH',
    'GRR',
    'NO',
    'ARGH',
    'SHOO',
    'PFFT',
    'BAH',
    'HMPH',
    'OUT',
    'TSK',
    'STOP',
    'BYE',
  ],
  popFlavorLines: ['Pop!', 'Bye now.', 'One less.', 'Ahh, quiet.', 'More.', 'Good.'],
  streakLines: ['Keep going!', 'Don’t stop!', 'You’re fast.', 'What a run!'],
  bossIntroLines: [
    'A bigger one was below.',
    'Another one. Tougher.',
    'Here’s the ringleader.',
    'It’s been waiting below.',
    'Oh good. A stubborn one.',
  ],
  bossHitLines: [
    'Again.',
    'Yes. Right there.',
    'It flinched.',
    'Its ego’s shrinking.',
    'It’s leaking.',
    'Nearly out of air.',
    'One breath left.',
    'Last one!',
  ],
  bossClearLines: ['Finally. It burst.', 'Quiet. Next.', 'Good. Gone.', 'Hear that? Nothing.'],
  bossWord: 'RAGE',
  bossTapLabel: 'Pop this big one',
  stuckHint: 'Pop. Pop. Pop.',
  bossStuckHint: 'Jab it. Again. Again.',
  wipeStuckHint: 'Scrub it. All of it.',
  wipeCleanLine: 'Squeaky clean.',
  wipeLabel: 'Wipe off the foam',
  diruviLine: 'Not rage. Just round.',
  diruviLabel: 'A round little friend',
  doneLine: 'All popped. It’s empty in there.',
  footerDone: 'All popped, check again',
}

const ja: BubbleCopy = {
  kicker: 'ストレス発散',
  poppedLabel: '潰した',
  bossLeftLabel: 'こいつ残り',
  bossTapsLeft: taps => `${taps}発`,
  bubbleWords: [
    'うざ',
    'くそ',
    'は？',
    'だる',
    'むり',
    'ちっ',
    'けっ',
    'やだ',
    'もう',
    'どけ',
    'イラ',
    'キモ',
  ],
  popFlavorLines: ['パチン！', 'じゃあな。', '1個減った。', '静か。', 'もっと！', 'スカッ。'],
  streakLines: ['止まるな！', '手、早っ。', 'その調子！', 'まとめてバイバイ。'],
  bossIntroLines: [
    '底にデカいのがいた。',
    '下から上がってきた。\nこいつは硬い。',
    '親玉のお出まし。',
    'ずっと溜めてたやつ。',
    'もう1個。しぶといぞ。',
  ],
  bossHitLines: [
    'もう一発。',
    'そう、そこ。',
    'ひるんだ。',
    'しぼんできた。',
    '空気漏れてる。',
    'もう息切れ。',
    '虫の息。',
    'とどめ！',
  ],
  bossClearLines: ['やっと割れた。', '静かになった。はい次。', 'よし、消えた。', 'ほら、無音。'],
  bossWord: '怒',
  bossTapLabel: 'でかいイライラを割る',
  stuckHint: '潰せ！潰せ！潰せ！',
  bossStuckHint: 'そいつを連打。',
  wipeStuckHint: '拭け！汚いとこ全部。',
  wipeCleanLine: 'ピッカピカ。',
  wipeLabel: '泡を拭き取る',
  diruviLine: 'イライラじゃない。\nただ丸いだけ。',
  diruviLabel: '団子の泡',
  doneLine: 'ぜんぶ割った。中、空っぽ。',
  footerDone: '割り終わった、測ってみる',
}

const ko: BubbleCopy = {
  kicker: '스트레스 해소',
  poppedLabel: '터뜨린 거',
  bossLeftLabel: '앞으로',
  bossTapsLeft: taps => `${taps}번`,
  bubbleWords: [
    '짜증',
    '꺼져',
    '하…',
    '헐',
    '뭐래',
    '됐어',
    '쳇',
    '에잇',
    '악',
    '흥',
    '그만',
    '쫌',
  ],
  popFlavorLines: ['뽁!', '잘 가.', '하나 줄었다.', '조용하네.', '더!', '속 시원.'],
  streakLines: ['멈추지 마!', '손 빠르네.', '그대로 쭉!', '싹 다 터진다.'],
  bossIntroLines: [
    '밑에 큰 놈이 있었네.',
    '바닥에서 올라왔다.\n이놈은 단단해.',
    '대장 나오셨다.',
    '오래 묵은 놈이다.',
    '하나 더. 이번엔 질겨.',
  ],
  bossHitLines: [
    '한 번 더.',
    '그래, 거기.',
    '움찔했다.',
    '기세가 쪼그라든다.',
    '바람 샌다.',
    '숨넘어간다.',
    '거의 끝났어.',
    '마지막 한 방!',
  ],
  bossClearLines: ['드디어 터졌다.', '조용하네. 다음.', '좋아, 없어졌다.', '들려? 아무 소리 없지.'],
  bossWord: '화',
  bossTapLabel: '큰 빡침 터뜨리기',
  stuckHint: '찔러! 찔러! 찔러!',
  bossStuckHint: '저놈 연타해.',
  wipeStuckHint: '닦아! 더러운 데 전부.',
  wipeCleanLine: '뽀득뽀득.',
  wipeLabel: '거품 닦기',
  diruviLine: '얘는 빡침 아님.\n그냥 동글동글.',
  diruviLabel: '말랑이 방울',
  doneLine: '이번 판 다 터뜨림. 속이 뻥 뚫렸어.',
  footerDone: '다 터뜨렸어, 다시 재 볼래',
}

const BUBBLE_COPY: LangTable<BubbleCopy> = {zh, en, ja, ko}

export const getBubbleCopy = (lang: Lang) => forLang(BUBBLE_COPY, lang)
