/*
 * Holds the wording of the tear activity in four languages, as one table with an entry of the same
 * shape for each. Most entries are plain strings. The two that depend on a number are functions
 * built by `count`, which a caller runs with the current number to get its text in three parts.
 * Tips and booms are keyed by the names that cues carry, so the toy's logic can name a message
 * without knowing its language. Nothing here changes after the module has loaded.
 */
import type {LangTable} from '../../copy/language.ts'
import {keepWords} from '../../text/glue.ts'
import type {MeterCount} from '../toy/MeterCount.ts'
import type {BoomWord, TearTip} from './tearCues.ts'

/**
 * A function and not a string, because the number's place among the words differs by language. The
 * result keeps the number in a part of its own, apart from the words on either side.
 */
type Count = (n: number) => MeterCount

export type TearCopy = {
  kicker: string
  /**
   * In English its second sentence is named again in the call to `keepWords`, so a rewording has
   * to touch both.
   */
  hint: string
  /** Untouched, under way, almost clean, clean. */
  words: readonly [string, string, string, string]
  /** How many labels are on the toy. */
  left: Count
  /** While it is the wind's turn: when it is calm, and when it blows. */
  pile: string
  windy: string
  /**
   * At zero it gives the same words as `left` does in each language.
   */
  floor: Count
  stamp: string
  /**
   * The arrow is part of the text in every language, as is the pencil in `write` and `writeAgain`.
   * A view that drew its own icon would show two.
   */
  again: string
  footerDone: string
  /**
   * A 'toast' cue carries only the key. `Record` demands a text for every member of `TearTip`, so
   * a new tip there doesn't compile until each language here has it.
   */
  tips: Record<TearTip, string>
  /**
   * Keyed like the tips, by `BoomWord`. 'loop', for example, is called for when one ring of tape
   * comes off and another is left, and 'dizzy' when the toy spins fast enough.
   */
  booms: Record<BoomWord, string>
  write: string
  writeAgain: string
  /**
   * The texts for writing a label of one's own. The limit of five in `note` is spelled out in each
   * language and not filled in from a constant, so a new limit means editing all four.
   */
  sheet: {
    title: string
    sub: string
    placeholder: string
    note: string
    tooLong: string
    cancel: string
    go: string
  }
  /**
   * Tells in words what covers the toy and what to do about it, so it has to make sense without
   * the picture.
   */
  stageLabel: string
}

/**
 * Takes the words once and returns the function that places the number. With `count('还剩', '张',
 * '一张不剩')`, 3 gives ['还剩', '3', '张'], and 0 gives ['', '', '一张不剩']: zero is falsy, so the number
 * and its words give way to `none` in the last part. There are always three parts, with '' for one
 * a language doesn't need. The words don't change with the number, so they must fit 1 as well as
 * 12. Each call makes a new array: compare results by their parts, not by identity.
 */
const count =
  (before: string, after: string, none: string): Count =>
  n =>
    n ? [before, `${n}`, after] : ['', '', none]

export const tearCopy: LangTable<TearCopy> = {
  en: {
    kicker: 'Vent · No timer',
    hint: keepWords('Find an edge. Rip it off.', ['Rip it off.']),
    words: ['Fully labeled', 'Ripping', 'Almost clean', 'Clean'],
    left: count('', 'left', 'None left'),
    pile: 'One big pile',
    windy: 'Windy',
    floor: count('', 'on the floor', 'None left'),
    stamp: 'Peeled clean. Still the original.',
    again: 'Stick ’em back ↻',
    footerDone: 'All off, check again',
    tips: {
      clearSlip: 'Clear tape. Pick at the ends.',
      strongMid: 'Super glue. Start at the curled corner.',
      residue: 'Still sticky. Rub it off.',
      wrapMid: 'Wrapped a bunch of times. Find the loose end.',
      wrapTop: 'Outside loop first.',
      filmMid: 'Screen protector. Pull the little tab.',
      velcroBack: 'Let go and it sticks right back. One go.',
      velcroMid: 'Velcro. Start at the loose end.',
      wrapSpin: 'Pull it away. Harder pull, faster spin.',
      turnHint: 'Swipe a bare spot to spin it.',
      backSide: 'Not done. More this side.',
    },
    booms: {
      clean: 'Spotless',
      pick: 'Got it',
      phew: 'Phew',
      slap: 'SLAP',
      loop: 'One more loop',
      silky: 'So smooth',
      crackle: 'KRRRK',
      dizzy: 'So dizzy',
      pop: 'POP',
    },
    write: '✎ Write your own',
    writeAgain: '✎ One more',
    sheet: {
      title: 'What did they call you?',
      sub: 'Write it. Slap it on. Rip it off.',
      placeholder: 'e.g. Too emotional',
      note: 'Goes on as super glue. Up to five a round.',
      tooLong: 'Too long. Keep it short.',
      cancel: 'Never mind',
      go: 'Slap it on',
    },
    stageLabel:
      'The blob is covered in labels: stickers, clear tape, super glue. Grab a corner and rip them off',
  },
  zh: {
    kicker: '发泄 · 不计时',
    hint: '找个边，撕。',
    words: ['贴得满满的', '撕着呢', '快干净了', '干净了'],
    left: count('还剩', '张', '一张不剩'),
    pile: '撕了一地',
    windy: '起风了',
    floor: count('地上还有', '张', '一张不剩'),
    stamp: '撕干净了，还是原装的。',
    again: '再贴一身 ↻',
    footerDone: '撕完了，测一下',
    tips: {
      clearSlip: '透明胶，从两头抠。',
      strongMid: '强力胶，从翘起来的角撕。',
      residue: '还黏着呢，搓掉它。',
      wrapMid: '缠了好几圈，找找胶带头。',
      wrapTop: '先拆最外面那圈。',
      filmMid: '手机膜，拉小标签。',
      velcroBack: '一松手又粘回去了，一口气撕。',
      velcroMid: '魔术贴，从翘起来的那头撕。',
      wrapSpin: '往外拽。越使劲，转得越快。',
      turnHint: '在空的地方滑一下，能转。',
      backSide: '还没完，这面也有。',
    },
    booms: {
      clean: '溜光',
      pick: '抠起来了',
      phew: '呼',
      slap: '啪',
      loop: '还有一圈',
      silky: '丝滑',
      crackle: '刺啦',
      dizzy: '转晕了',
      pop: '砰',
    },
    write: '✎ 自己写一张',
    writeAgain: '✎ 再来一张',
    sheet: {
      title: '他们说你什么了？',
      sub: '写下来，贴上去，撕掉。',
      placeholder: '比如：太情绪化',
      note: '用强力胶贴，一轮最多五张。',
      tooLong: '太长了，短一点。',
      cancel: '算了',
      go: '贴上去',
    },
    stageLabel: '小团子身上贴满了标签：贴纸、透明胶、强力胶。抓住一个角，撕掉它们',
  },
  ja: {
    kicker: 'ストレス発散 · タイマーなし',
    hint: '端をつかんで、はがせ。',
    words: ['レッテルだらけ', 'はがし中', 'あとちょっと', 'つるつる'],
    left: count('残り', '枚', 'もう1枚もない'),
    pile: '床が紙だらけ',
    windy: '風が出てきた',
    floor: count('床にまだ', '枚', 'もう1枚もない'),
    stamp: '全部はがした。中身は元のまま。',
    again: 'もう一回貼る ↻',
    footerDone: '全部はがした、測ってみる',
    tips: {
      clearSlip: '透明テープ。端をカリカリして。',
      strongMid: '強力接着剤。めくれた角から。',
      residue: 'まだベタベタ。こすって落として。',
      wrapMid: 'ぐるぐる巻き。テープの端を探して。',
      wrapTop: '外側の1周から。',
      filmMid: '保護フィルム。小さいタブを引いて。',
      velcroBack: '離すとまたくっつく。一気にいこう。',
      velcroMid: 'マジックテープ。浮いた端から。',
      wrapSpin: '外へ引っぱれ。強いほど速く回る。',
      turnHint: '何もない所をスワイプすると回る。',
      backSide: 'まだある。こっちの面も。',
    },
    booms: {
      clean: 'ピカピカ',
      pick: 'めくれた',
      phew: 'ふぅ',
      slap: 'ペタッ',
      loop: 'もう1周',
      silky: 'するーん',
      crackle: 'バリバリ',
      dizzy: '目が回る',
      pop: 'ポンッ',
    },
    write: '✎ 自分で書く',
    writeAgain: '✎ もう1枚',
    sheet: {
      title: '何て言われた？',
      sub: '書いて、貼って、はがす。',
      placeholder: '例：感情的すぎ',
      note: '強力接着剤で貼ります。1回5枚まで。',
      tooLong: '長すぎ。もっと短く。',
      cancel: 'やめとく',
      go: '貼りつける',
    },
    stageLabel: '団子がレッテルだらけ。シール、透明テープ、強力接着剤。角をつかんではがそう',
  },
  ko: {
    kicker: '스트레스 해소 · 타이머 없음',
    hint: '끝을 잡고 확 뜯어.',
    words: ['꼬리표투성이', '뜯는 중', '거의 깨끗', '깨끗해'],
    left: count('', '장 남음', '하나도 안 남음'),
    pile: '바닥에 한가득',
    windy: '바람 분다',
    floor: count('바닥에', '장 남음', '하나도 안 남음'),
    stamp: '싹 다 뜯었어. 알맹이는 그대로야.',
    again: '다시 붙이기 ↻',
    footerDone: '다 뜯었어, 다시 재 볼래',
    tips: {
      clearSlip: '투명 테이프야. 양 끝을 긁어 봐.',
      strongMid: '강력 접착제야. 들린 모서리부터.',
      residue: '아직 끈적해. 문질러서 없애.',
      wrapMid: '칭칭 감겼어. 테이프 끝을 찾아봐.',
      wrapTop: '바깥쪽 한 바퀴부터.',
      filmMid: '보호 필름이야. 작은 탭을 당겨.',
      velcroBack: '놓으면 또 붙어. 한 번에 가자.',
      velcroMid: '찍찍이야. 들린 끝부터.',
      wrapSpin: '바깥으로 당겨. 세게 당길수록 빨라.',
      turnHint: '빈 곳을 슥 밀면 돌아가.',
      backSide: '아직이야. 이쪽에도 있어.',
    },
    booms: {
      clean: '반짝반짝',
      pick: '잡았다',
      phew: '후우',
      slap: '철썩',
      loop: '한 바퀴 더',
      silky: '스르륵',
      crackle: '찌지직',
      dizzy: '어질어질',
      pop: '펑',
    },
    write: '✎ 직접 쓰기',
    writeAgain: '✎ 한 장 더',
    sheet: {
      title: '뭐라고 했는데?',
      sub: '쓰고, 붙이고, 뜯어 버려.',
      placeholder: '예: 너무 감정적',
      note: '강력 접착제로 붙여요. 한 판에 5장까지.',
      tooLong: '너무 길어. 짧게 써 줘.',
      cancel: '됐어',
      go: '붙이기',
    },
    stageLabel:
      '말랑이가 꼬리표로 뒤덮였어요. 스티커, 투명 테이프, 강력 접착제. 모서리를 잡고 뜯어내세요',
  },
}
