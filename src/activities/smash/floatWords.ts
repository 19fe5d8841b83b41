/**
 * What pops up over a blow: three sounds and three shouts for a plain one, a bigger sound and cheers for a heavy one.
 * Each line is short enough for its place over the hammer.
 */
import type {LangTable} from '../../copy/language.ts'

type Lines = readonly string[]
type FloatWords = {hitLines: LangTable<Lines>; heavyLines: LangTable<Lines>}

const URGES = {
  zh: ['再来！', '使劲！', '别停！'],
  en: ['Again!', 'Harder!', 'Don’t stop!'],
  ja: ['もう一発！', 'もっと！', 'いけいけ！'],
  ko: ['한 번 더!', '더 세게!', '멈추지 마!'],
} satisfies Record<string, Lines>

export const PLAIN_WORDS = {
  hitLines: {
    zh: ['咚！', '啪！', '砰！', ...URGES.zh],
    en: ['Bonk!', 'Whack!', 'Thud!', ...URGES.en],
    ja: ['ガンッ！', 'ドスッ！', 'ビシッ！', ...URGES.ja],
    ko: ['퍽!', '쿵!', '탁!', ...URGES.ko],
  },
  heavyLines: {
    zh: ['轰！', '痛快！', '解气！', '漂亮！'],
    en: ['BOOM!', 'Oh yes!', 'Savage!', 'Nice!'],
    ja: ['ドカン！', 'スカッ！', '最高！', 'その\n調子！'],
    ko: ['콰앙!', '그거지!', '속 시원!', '나이스!'],
  },
} satisfies FloatWords

export const CERAMIC_WORDS: FloatWords = {
  hitLines: {
    zh: ['叮！', '咔嚓！', '当啷！', ...URGES.zh],
    en: ['Clink!', 'Crack!', 'Clatter!', ...URGES.en],
    ja: ['パリン！', 'カシャッ！', 'ピシッ！', ...URGES.ja],
    ko: ['쨍!', '쩍!', '챙그랑!', ...URGES.ko],
  },
  heavyLines: {
    zh: ['哗啦！', '碎碎平安', '真脆！', '好响！'],
    en: ['CRASH!', 'Opa!', 'Bravo!', 'Encore!'],
    ja: ['ガシャン', 'いい音！', 'お見事！', '皿、\nさらば！'],
    ko: ['와장창!', '소리 굿!', '접시 끝!', '완파!'],
  },
}

export const WOOD_WORDS: FloatWords = {
  hitLines: {
    zh: ['梆！', '嘎吱！', '咔！', ...URGES.zh],
    en: ['Knock!', 'Thunk!', 'Creak!', ...URGES.en],
    ja: ['コンッ！', 'ミシッ！', 'バキッ！', ...URGES.ja],
    ko: ['딱!', '삐걱!', '뿌직!', ...URGES.ko],
  },
  heavyLines: {
    zh: ['咔啦！', '劈得好！', '好柴火！', '裂了！'],
    en: ['SNAP!', 'Timber!', 'Hi-yah!', 'Kindling'],
    ja: ['メキメキ', '真っ二つ', 'お見事！', '薪の\n完成！'],
    ko: ['우지끈!', '장작 각!', '반 토막!', '쪼갰다!'],
  },
}

export const JELLY_WORDS: FloatWords = {
  hitLines: {
    zh: ['噗叽！', '啪叽！', '吧唧！', '再来！', '使劲！', 'Duang～'],
    en: ['Splat!', 'Squish!', 'Boing!', ...URGES.en],
    ja: ['ぷにっ！', 'べちゃ！', 'ぼよん！', 'もう一発！', 'もっと！', 'ぷるぷる'],
    ko: ['철퍽!', '물컹!', '뽀잉!', '한 번 더!', '더 세게!', '출렁출렁'],
  },
  heavyLines: {
    zh: ['噗嗤！', '太弹了！', '抖三抖！', '稀碎！'],
    en: ['SPLAT!', 'Wobbly!', 'Jiggly!', 'Dessert!'],
    ja: ['ぐしゃっ', '弾む！', '食べ頃！', 'もう\n一皿！'],
    ko: ['철푸덕!', '탱글탱글', '푸딩 끝!', '으깼다!'],
  },
}
