/**
 * What people get called when they are upset, by the kind of label it is printed on. A "|" marks the best place for a
 * line break.
 */
import type {LangTable} from '../../../copy/language.ts'
import type {TearPools} from './deal.ts'

export const LABEL_WORDS: LangTable<TearPools> = {
  en: {
    sticker: [
      'Too sensitive',
      'So dramatic',
      'Crybaby',
      'Childish',
      'Such a baby',
      'Buzzkill',
      'Thin-|skinned',
      'Can’t cope',
      'You’re too much',
      'Moody',
      'Too soft',
    ],
    clear: ['Let it go', 'Just kidding', 'You’re fine', 'Get over it', 'Who cares', 'It’s nothing'],
    strong: ['So selfish', 'Hard to love', 'A total mess', 'Toxic'],
    wrap: ['Here we go again', 'You always do this', 'Every single time', 'You’re like this'],
    film: ['Calm down', 'Just breathe', 'Chill out'],
    velcro: ['Don’t start', 'Shut it', 'Not another word'],
  },
  zh: {
    sticker: [
      '玻璃|心',
      '太|敏感',
      '想|太多',
      '小题|大做',
      '矫情',
      '戏精',
      '爱哭|鬼',
      '长不|大',
      '情绪|化',
      '开不起|玩笑',
      '至于吗',
    ],
    clear: ['别当真', '开玩笑的', '没事了', '多大点事', '想开点', '算了吧'],
    strong: ['自私', '没良心', '不懂事', '没救了'],
    wrap: ['你总是这样', '又来了', '老毛病', '每次都这样'],
    film: ['冷静点', '别激动', '消消气'],
    velcro: ['闭嘴', '别说了', '少废话'],
  },
  ja: {
    sticker: [
      '気に|しすぎ',
      '泣き|虫',
      '子供|みたい',
      'めんど|くさい',
      '考え|すぎ',
      'わが|まま',
      '空気|読めない',
      '冗談|通じない',
      '神経|質',
      '幼稚',
      '重い',
    ],
    clear: ['気のせい', '冗談だって', 'まあまあ', '忘れなよ', '大丈夫でしょ', 'それだけ？'],
    strong: ['自分|勝手', '性格|悪い', '可愛げ|がない', '最低'],
    wrap: ['いつもそう', 'またそれ？', '前もそうだった', '毎回これ'],
    film: ['落ち着いて', 'まず深呼吸', '冷静に'],
    velcro: ['黙って', 'うるさい', '静かにして'],
  },
  ko: {
    sticker: [
      '너무 예민해',
      '유난이야',
      '오버하네',
      '울보네',
      '철없어',
      '유리멘탈',
      '또 삐졌어',
      '애 같아',
      '감정적이야',
      '까칠해',
      '별나다',
    ],
    clear: ['농담이야', '별거 아냐', '그냥 잊어', '기분 탓이야', '좋게 생각해', '그게 뭐라고'],
    strong: ['이기적이야', '답이 없다', '정떨어져', '못됐어'],
    wrap: ['맨날 이래', '또 시작이네', '넌 항상 그래', '저번에도 그랬지'],
    film: ['진정해', '흥분하지 마', '심호흡해'],
    velcro: ['조용히 해', '그만 말해', '입 다물어'],
  },
}
