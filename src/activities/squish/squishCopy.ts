import type {LangTable} from '../../copy/language.ts'
import {keepWords} from '../../text/glue.ts'
import type {MeterCount} from '../toy/MeterCount.ts'
import type {Flavor, Mat, SquishKnobs} from './materials.ts'
import type {SqueezeWord} from './squishCues.ts'
import type {angerStage} from './Temper.ts'

type Knob = keyof SquishKnobs
type Shell = {name: string; chip: string}

export type SquishCopy = {
  kicker: string
  stuckHint: string
  stageLabel: string
  matNote: string
  tune: string
  sheetTitle: string
  sheetDone: string
  flavorLabel: string
  /** Once the shell is off. */
  crispDone: string
  peeled: string
  footerDone: string
  footerDoneBoy?: string
  mat: Record<Mat, string>
  /** Each with the words at both ends of its slider. */
  knobs: Record<Knob, {label: string; left: string; right: string}>
  flavors: Record<Flavor, string>
  shell: Record<'caramel' | 'cookie', Shell>
  anger: Record<ReturnType<typeof angerStage>, string>
  floats: {
    dizzy: string
    soft: string
    crunch: string
    boom: string
    words: Record<SqueezeWord, string>
  }
  /** By the number of squeezes. */
  miles: Record<number, string>
  /** Shown when a material is picked. */
  lines: Record<SqueezeWord, string>
  /** Shown when the user has tuned a feel of their own. */
  customLine: (knobs: SquishKnobs) => string
  /** The number of squeezes. */
  count: (n: number) => MeterCount
}

type Degrees = readonly [low: string, middle: string, high: string]
type Words = {soft: Degrees; speed: Degrees; wobble: Degrees; stick: string}

/** Describes a feel in a few words. "Stretchy" is only added if it applies. */
function describe(knobs: SquishKnobs, words: Words) {
  const degree = (knob: 'soft' | 'speed' | 'wobble', low: number, high: number) =>
    words[knob][knobs[knob] < low ? 0 : knobs[knob] > high ? 2 : 1]
  return [
    degree('soft', 0.3, 0.6),
    degree('speed', 0.35, 0.7),
    degree('wobble', 0.2, 0.6),
    ...(knobs.stick > 0.6 ? [words.stick] : []),
  ]
}

export const SQUISH_COPY: LangTable<SquishCopy> = {
  en: {
    kicker: 'No timer · Take it slow',
    stuckHint: 'Squish it! Hard!',
    stageLabel: 'Squishy: press, pinch, pull, rub',
    matNote: 'Switch it up anytime.',
    tune: 'Tweak',
    sheetTitle: 'Tweak the feel',
    sheetDone: 'Done',
    flavorLabel: 'Flavor',
    crispDone: 'Tap Crispy for a fresh one.',
    peeled: 'All peeled. Soft inside.',
    footerDone: 'Done squishing, check again',
    mat: {
      jelly: 'Jelly',
      mochi: 'Mochi',
      clay: 'Clay',
      water: 'Water',
      crisp: 'Crispy',
      cloud: 'Cloud',
      gel: 'Toast',
      custom: 'Mine',
    },
    knobs: {
      soft: {label: 'Firmness', left: 'Soft', right: 'Firm'},
      speed: {label: 'Bounce', left: 'Slow', right: 'Fast'},
      wobble: {label: 'Jiggle', left: 'Still', right: 'Wobbly'},
      stick: {label: 'Stretch', left: 'Snappy', right: 'Gooey'},
    },
    flavors: {
      milk: 'Milk',
      berry: 'Strawberry',
      mango: 'Mango',
      taro: 'Taro',
      soda: 'Soda',
      fizz: 'Fizz',
      orange: 'Orange',
      clay: 'Terracotta',
      mist: 'Aqua',
    },
    shell: {
      caramel: {name: 'Caramel', chip: 'Caramel'},
      cookie: {name: 'Cookie', chip: 'Cookie'},
    },
    anger: {
      fuming: 'Fuming',
      puffed: 'Still huffy',
      half: 'Halfway there',
      almost: 'Almost soft',
      soft: 'Squished soft',
    },
    floats: {
      dizzy: 'dizzy',
      soft: 'Soft!',
      crunch: 'Crunch!',
      boom: 'Pop!',
      words: {
        jelly: 'boing',
        mochi: 'squish',
        clay: 'squash',
        water: 'glug',
        crisp: 'crack',
        cloud: 'poof',
        gel: 'squoosh',
        caramel: 'tink',
        cookie: 'crunch',
      },
    },
    miles: {
      10: 'Okay, okay. We get it. You’re mad.',
      25: 'It’s officially been squished into submission.',
      50: 'Fifty squishes. Feeling any better?',
      100: 'A hundred. It swears it won’t do it again.',
      200: 'Two hundred. Your hand okay?',
    },
    lines: {
      jelly: 'Jelly: clear, bouncy, wobbles for ages after you let go.',
      mochi: 'Mochi: soft and chewy. Stretch it too far and it snaps back.',
      clay: 'Clay: dents stay put and only slowly puff back out.',
      water: 'Water: press one side, the other bulges. Wobbles the longest.',
      crisp: 'Crispy: a chocolate shell that cracks when you press. Peel it off piece by piece.',
      cloud: 'Cloud: the softest one. Sinks way in, puffs right back.',
      gel: 'Toast: slow rise. Dents hang around, then creep back up.',
      caramel:
        'Caramel: a thin sugar shell, glassy and brittle. One piece goes, its neighbors follow.',
      cookie: 'Cookie: a thick cookie crust. Every press drops crumbs, a chunk takes two or three.',
    },
    customLine: knobs =>
      `Mine: ${describe(knobs, {
        soft: ['firm', 'not too soft', 'soft'],
        speed: ['slow bounce-back', 'medium bounce-back', 'fast bounce-back'],
        wobble: ['no jiggle', 'a little jiggly', 'super jiggly'],
        stick: 'stretchy',
      }).join(', ')}.`,
    count: n => ['', String(n), n === 1 ? 'squish' : 'squishes'],
  },
  zh: {
    kicker: '不计时 · 慢慢捏',
    stuckHint: '捏！狠狠捏！',
    stageLabel: '团子：可以按、捏、拉、揉',
    matNote: '想换个手感，随时换。',
    tune: '调手感',
    sheetTitle: '调手感',
    sheetDone: '就这样',
    flavorLabel: '口味',
    crispDone: '再点「脆皮」，换颗新的。',
    peeled: '剥干净了，里面是软的。',
    footerDone: '捏完了，测一下',
    footerDoneBoy: '捏完了',
    mat: {
      jelly: '果冻',
      mochi: '麻薯',
      clay: '粘土',
      water: '水球',
      crisp: '脆皮',
      cloud: '云朵',
      gel: '吐司',
      custom: '我的',
    },
    knobs: {
      soft: {label: '软硬', left: '软', right: '硬'},
      speed: {label: '回弹', left: '慢', right: '快'},
      wobble: {label: 'Q 弹', left: '稳', right: '晃'},
      stick: {label: '拉丝', left: '脆', right: '粘'},
    },
    flavors: {
      milk: '奶白',
      berry: '草莓',
      mango: '芒果',
      taro: '芋泥',
      soda: '苏打',
      fizz: '汽水',
      orange: '橘子',
      clay: '陶土',
      mist: '水蓝',
    },
    shell: {caramel: {name: '焦糖脆皮', chip: '焦糖'}, cookie: {name: '曲奇脆皮', chip: '曲奇'}},
    anger: {
      fuming: '气鼓鼓',
      puffed: '还鼓着',
      half: '消一半了',
      almost: '快软了',
      soft: '被捏软了',
    },
    floats: {
      dizzy: '晕',
      soft: '软了',
      crunch: '咔嚓',
      boom: '啵！',
      words: {
        jelly: '啵',
        mochi: '啾',
        clay: '噗',
        water: '咕噜',
        crisp: '咔',
        cloud: '呼',
        gel: '噗叽',
        caramel: '叮',
        cookie: '嘎吱',
      },
    },
    miles: {
      10: '好好好，知道你有气了。',
      25: '它已经被你捏服了。',
      50: '五十下了，气消点没？',
      100: '一百下。它说下次不敢了。',
      200: '两百下了，手不酸吗？',
    },
    lines: {
      jelly: keepWords('果冻：透亮，一按就弹，松手会晃好几下。', ['一按就弹']),
      mochi: '麻薯：软糯，拉得老长，拉过头「啵」地断开。',
      clay: '粘土：按出来的坑留着，慢慢才鼓回来。',
      water: '水球：按一边，另一边鼓出来，晃得最久。',
      crisp: keepWords('脆皮：外面一层巧克力壳，按一下就裂，接着按，一块一块剥下来。', [
        '按一下就裂',
      ]),
      cloud: keepWords('云朵：最软的一颗，一按陷进去一大块，松手「噗」地鼓回来。', [
        '一按陷进去一大块',
      ]),
      gel: keepWords('吐司：慢回弹。按出来的坑不急着走，一点一点浮上来。', ['按出来的坑不急着走']),
      caramel: keepWords('焦糖脆皮：薄薄一层糖壳，脆得像玻璃，碎一块常连着旁边一起掉。', [
        '脆得像玻璃',
      ]),
      cookie: keepWords('曲奇脆皮：厚厚一层曲奇，按一下掉一把渣，要按两三下才掉一块。', [
        '按一下掉一把渣',
      ]),
    },
    customLine: knobs =>
      `我的：${describe(knobs, {
        soft: ['硬', '不软不硬', '软'],
        speed: ['慢回弹', '回弹不快不慢', '快回弹'],
        wobble: ['不晃', '晃一点', '很晃'],
        stick: '拉得长',
      }).join('、')}。`,
    count: n => ['捏了', String(n), '下'],
  },
  ja: {
    kicker: 'タイマーなし · ゆっくりむにむに',
    stuckHint: 'にぎれ！もっとギュッと！',
    stageLabel: '団子：押す、つまむ、のばす、こねる',
    matNote: '手ざわり、いつでもチェンジ。',
    tune: 'カスタム',
    sheetTitle: '手ざわりカスタム',
    sheetDone: 'これでOK',
    flavorLabel: '味',
    crispDone: '「パリパリ」もう一回で、新しいの出てくる。',
    peeled: 'ぜんぶむけた。中身はやわやわ。',
    footerDone: 'こね終わった、測ってみる',
    mat: {
      jelly: 'ゼリー',
      mochi: 'おもち',
      clay: 'ねんど',
      water: '水風船',
      crisp: 'パリパリ',
      cloud: 'わたぐも',
      gel: 'トースト',
      custom: 'マイ',
    },
    knobs: {
      soft: {label: 'かたさ', left: 'やわ', right: 'かため'},
      speed: {label: 'もどり', left: 'おそい', right: 'はやい'},
      wobble: {label: 'ゆれ', left: 'ピタッ', right: 'ぷるぷる'},
      stick: {label: 'のび', left: 'パキッ', right: 'びよーん'},
    },
    flavors: {
      milk: 'ミルク',
      berry: 'いちご',
      mango: 'マンゴー',
      taro: '紫いも',
      soda: 'ソーダ',
      fizz: 'ラムネ',
      orange: 'みかん',
      clay: 'テラコッタ',
      mist: 'みずいろ',
    },
    shell: {
      caramel: {name: 'カラメル', chip: 'カラメル'},
      cookie: {name: 'クッキー', chip: 'クッキー'},
    },
    anger: {
      fuming: 'ぷんぷん',
      puffed: 'まだパンパン',
      half: '半分しぼんだ',
      almost: 'ほぼやわやわ',
      soft: 'ふにゃふにゃ',
    },
    floats: {
      dizzy: 'くらっ',
      soft: 'ふにゃ〜',
      crunch: 'パキッ',
      boom: 'ぷちっ',
      words: {
        jelly: 'ぷるん',
        mochi: 'もちっ',
        clay: 'むにっ',
        water: 'たぷん',
        crisp: 'パキ',
        cloud: 'ふわっ',
        gel: 'むにゅ',
        caramel: 'パリン',
        cookie: 'ザクッ',
      },
    },
    miles: {
      10: 'はいはい、怒ってるのは伝わった。',
      25: 'こいつ、もう完全に降参してる。',
      50: '50回目。ちょっとはスッキリした？',
      100: '100回。「もうしません」だって。',
      200: '200回。手、大丈夫そ？',
    },
    lines: {
      jelly: 'ゼリー：つるっぷる。押すとぷるん、\n離してもしばらくゆれる。',
      mochi: 'おもち：もっちもち。びよーんとのびて、\nのばしすぎると「ぷちっ」。',
      clay: 'ねんど：押したへこみが残る。\nゆっくり戻ってくる。',
      water: '水風船：片側を押すと反対側がぷくっ。\nいちばん長くゆれる。',
      crisp: 'パリパリ：外はチョコの殻。\n押すとピシッと割れて、一枚ずつはがれる。',
      cloud: keepWords('わたぐも：いちばんやわい。\n押すとずぶっと沈んで、「ふわっ」と戻る。', [
        '「ふわっ」と戻る',
      ]),
      gel: 'トースト：低反発。\nへこみがのんびり、じわじわ戻ってくる。',
      caramel: 'カラメル：ガラスみたいな薄い飴の殻。\n割れると隣もつられて落ちる。',
      cookie: 'クッキー：分厚いクッキー生地。\n押すたびポロポロ、2〜3回でやっと一かけ。',
    },
    customLine(knobs) {
      const [soft, speed, ...rest] = describe(knobs, {
        soft: ['かため', 'ほどほどのかたさ', 'やわらかめ'],
        speed: ['ゆっくり戻る', 'ほどよく戻る', 'すぐ戻る'],
        wobble: ['ゆれない', 'ちょいゆれ', 'めっちゃゆれる'],
        stick: 'よくのびる',
      })
      return `マイ：${soft}、${speed}、\n${rest.join('、')}。`
    },
    count: n => ['むにむに', String(n), '回'],
  },
  ko: {
    kicker: '타이머 없음 · 천천히 조물조물',
    stuckHint: '쥐어! 꽉꽉 쥐어!',
    stageLabel: '말랑이: 누르기, 꼬집기, 늘리기, 주무르기',
    matNote: '다른 손맛 땡기면, 언제든 바꿔.',
    tune: '손맛 조절',
    sheetTitle: '손맛 조절',
    sheetDone: '이대로 OK',
    flavorLabel: '맛',
    crispDone: '“겉바속촉” 한 번 더 누르면 새 거 나와.',
    peeled: '껍질 다 떨어짐. 속은 말랑말랑.',
    footerDone: '조물조물 끝, 다시 재 볼래',
    mat: {
      jelly: '젤리',
      mochi: '모찌',
      clay: '찰흙',
      water: '물풍선',
      crisp: '겉바속촉',
      cloud: '구름',
      gel: '식빵',
      custom: '내 거',
    },
    knobs: {
      soft: {label: '말랑도', left: '말랑', right: '단단'},
      speed: {label: '복원력', left: '느림', right: '빠름'},
      wobble: {label: '흔들림', left: '꼿꼿', right: '출렁출렁'},
      stick: {label: '늘어남', left: '뚝', right: '쭈욱'},
    },
    flavors: {
      milk: '우유',
      berry: '딸기',
      mango: '망고',
      taro: '타로',
      soda: '소다',
      fizz: '사이다',
      orange: '귤',
      clay: '테라코타',
      mist: '하늘색',
    },
    shell: {caramel: {name: '캐러멜', chip: '캐러멜'}, cookie: {name: '쿠키', chip: '쿠키'}},
    anger: {
      fuming: '부글부글',
      puffed: '아직 빵빵',
      half: '바람 반쯤 빠짐',
      almost: '거의 말랑',
      soft: '말랑해짐',
    },
    floats: {
      dizzy: '어질',
      soft: '말랑~',
      crunch: '바사삭',
      boom: '뽁!',
      words: {
        jelly: '탱글',
        mochi: '쫀득',
        clay: '꾸욱',
        water: '출렁',
        crisp: '빠직',
        cloud: '폭신',
        gel: '푸욱',
        caramel: '쨍그랑',
        cookie: '와삭',
      },
    },
    miles: {
      10: '알았어 알았어, 화난 거 충분히 전달됨.',
      25: '얘는 이미 백기 들었어.',
      50: '50번째. 화 좀 풀렸어?',
      100: '100번. “다신 안 그럴게요”래.',
      200: '200번. 손목 안 나갔어?',
    },
    lines: {
      jelly: '젤리: 투명하고 탱글. 누르면 통통 튀고,\n손 떼도 한참 출렁출렁.',
      mochi: '모찌: 쫀득쫀득. 쭉쭉 늘어나다가\n너무 당기면 “뽁” 끊어져.',
      clay: '찰흙: 누른 자국이 그대로 남아.\n천천히 다시 부풀어 올라.',
      water: '물풍선: 한쪽 누르면 반대쪽이 볼록.\n제일 오래 출렁거려.',
      crisp: '겉바속촉: 겉은 초코 껍질, 누르면 쩍.\n계속 누르면 한 조각씩 벗겨져.',
      cloud: '구름: 제일 말랑한 애. 누르면 푹 꺼지고,\n놓으면 “퐁” 하고 돌아와.',
      gel: '식빵: 메모리폼 st.\n눌린 자국이 느긋하게, 천천히 올라와.',
      caramel: '캐러멜: 유리처럼 얇은 설탕 껍질.\n한 조각 깨지면 옆 조각까지 우수수.',
      cookie: '쿠키: 두툼한 쿠키 껍질. 누르면 가루 폴폴,\n두세 번은 눌러야 겨우 한 조각.',
    },
    customLine(knobs) {
      const [soft, speed, ...rest] = describe(knobs, {
        soft: ['단단', '적당히 말랑', '말랑'],
        speed: ['천천히 복원', '적당히 복원', '빠르게 복원'],
        wobble: ['출렁임 없음', '살짝 출렁', '엄청 출렁'],
        stick: '쭉쭉 늘어남',
      })
      return `내 거: ${soft}, ${speed},\n${rest.join(', ')}.`
    },
    count: n => ['조물조물', String(n), '번'],
  },
}
