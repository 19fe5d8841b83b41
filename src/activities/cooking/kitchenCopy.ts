import {forLang, type Lang, type LangTable} from '../../copy/language.ts'
import {keepWords} from '../../text/glue.ts'

export type KitchenCopy = {
  pullHint: string
  cutHint: string
  pourHint: string
  tossHint: string
  plateHint: string
  burntHint: string
  nextHint: string
  onionLine: string
  smack: string
  served: string
  /** For a dish that is a little burnt, and for one that is badly burnt. */
  seared: string
  scorched: readonly string[]
  burnt: string
  /** Stands before the line that was cooked, on the dish's card. */
  dishPrefix: string
  dishesLabel: string
  skip: string
}

const KITCHEN_COPY: LangTable<KitchenCopy> = {
  en: {
    pullHint: 'Pull down. There’s more.',
    cutHint: 'Chop it. Hold to smash.',
    pourHint: 'Grab the board. Dump it in.',
    tossHint: 'Flick up. Toss it.',
    plateHint: keepWords('Flick it onto the plate. Or let it burn.', ['the plate']),
    burntHint: 'All gone. Tap the wok to dump it.',
    nextHint: 'Pull down for another plate.',
    onionLine: 'I’m not crying. It’s the onion.',
    smack: 'Whack!',
    served: 'Order up.',
    seared: 'Extra crispy. Nailed it.',
    scorched: [
      'Torched. It had it coming.',
      'Burnt to a crisp. Deserved it.',
      'Charcoal. Honestly? Fitting.',
      'Well done. Too well. Good.',
    ],
    burnt: 'Up in smoke.',
    dishPrefix: 'Stir-fried · ',
    dishesLabel: 'Cooked',
    skip: 'Skip to kitchen',
  },
  zh: {
    pullHint: '往下拉一拉，后面还有。',
    cutHint: '切！按住是拍。',
    pourHint: '拎案板，倒锅里！',
    tossHint: '往上一甩，颠！',
    plateHint: '要留就甩进盘子，不留就烧。',
    burntHint: '烧没了，点一下锅倒掉。',
    nextHint: '往下拉，再来一盘。',
    onionLine: '不是我想哭，是洋葱。',
    smack: '啪！',
    served: '炒了。',
    seared: '微焦，火候掌握不错。',
    scorched: [
      '全焦了。这种事就该烧焦。',
      '黑透了，跟这事挺配。',
      '焦成这样，它活该。',
      '烧糊了。这事就配这火候。',
    ],
    burnt: '全烧成灰了。',
    dishPrefix: '爆炒 · ',
    dishesLabel: '炒了',
    skip: '直接切菜',
  },
  ja: {
    pullHint: '下に引いてみ。まだあるよ。',
    cutHint: '刻め！長押しでたたく。',
    pourHint: 'まな板ごと、鍋にドサッ！',
    tossHint: '上にシュッと、鍋振れ！',
    plateHint: 'お皿にポイ。でなきゃ焦がせ。',
    burntHint: 'もう灰。鍋タップでポイ。',
    nextHint: '下に引いて、もう1皿。',
    onionLine: '泣いてない。玉ねぎのせい。',
    smack: 'バン！',
    served: 'へいお待ち！',
    seared: 'いい焦げ目。天才か。',
    scorched: [
      '真っ黒。お似合いだよ。',
      '黒焦げ。まあ、自業自得。',
      '炭になった。ざまぁ。',
      'ウェルダン超え。正解。',
    ],
    burnt: '真っ白に燃え尽きた。',
    dishPrefix: '強火炒め · ',
    dishesLabel: '炒めた',
    skip: 'まな板へ直行',
  },
  ko: {
    pullHint: '아래로 당겨 봐. 더 있어.',
    cutHint: '썰어! 꾹 누르면 내리쳐.',
    pourHint: '도마째 들어서 웍에 투하!',
    tossHint: '위로 휙, 웍질!',
    plateHint: '남길 거면 접시로 휙. 아님 태워.',
    burntHint: '다 탔어. 웍 톡 눌러서 버려.',
    nextHint: '아래로 당기면 한 접시 더.',
    onionLine: '우는 거 아님. 양파 탓임.',
    smack: '쾅!',
    served: '이번엔 내가 볶았다.',
    seared: '겉바속촉. 불 조절 장인.',
    scorched: [
      '새까맣게 탐. 태워야 제맛.',
      '시커멓네. 걔 속처럼.',
      '이렇게 탔어? 쌤통이다.',
      '웰던 넘어 숯. 오히려 좋아.',
    ],
    burnt: '하얗게 불태웠다.',
    dishPrefix: '불맛 볶음 · ',
    dishesLabel: '볶은 거',
    skip: '도마로 직행',
  },
}

export const getKitchenCopy = (lang: Lang) => forLang(KITCHEN_COPY, lang)
