import type {LangTable} from '../../copy/language.ts'
import {keepWords} from '../../text/glue.ts'

export type ChannelCopy = {
  kicker: string
  question: string
  or: string
  /** For a player who thinks too long. */
  intro: string
  /** Over the odd question. */
  oddIntro: string
  doneLabel: string
  note: string
  footerDone: string
  footerDoneBoy?: string
  resultKicker: string
  resultTitle: string
  resultUnit: string
  resultCopy: (questions: number) => string
}

export const CHANNEL_COPY: LangTable<ChannelCopy> = {
  zh: {
    kicker: '打个岔 · 不用想太多',
    question: '现在你选哪个？',
    or: '还是',
    intro: '别想了，选！',
    oddIntro: '这题认真选！',
    doneLabel: '已换台',
    note: '没有标准答案',
    footerDone: '换完了，测一下',
    footerDoneBoy: '换完了',
    resultKicker: '换台成功',
    resultTitle: '你的大脑刚刚成功换台',
    resultUnit: '秒。',
    resultCopy: questions =>
      keepWords(`刚才那点怒气，被 ${questions} 道无意义选择题成功打岔了。`, [
        '无意义',
        '成功',
        '选择题',
      ]),
  },
  en: {
    kicker: 'Quick detour · don’t overthink it',
    question: 'Which one, right now?',
    or: 'or',
    intro: 'Don’t think. Just pick.',
    oddIntro: 'Think hard about this one.',
    doneLabel: 'Switched',
    note: 'No right answer',
    footerDone: 'Done switching, check again',
    resultKicker: 'Channel changed',
    resultTitle: 'Your brain changed the channel for',
    resultUnit: 'seconds.',
    resultCopy: questions =>
      `That spiral just got interrupted by ${questions} completely pointless questions.`,
  },
  ja: {
    kicker: 'ちょい脱線 · 深く考えない',
    question: '今ならどっち？',
    or: 'それとも',
    intro: '考えるな、選べ！',
    oddIntro: 'これは考えろ！',
    doneLabel: '変えた',
    note: '正解なし',
    footerDone: '変え終わった、測ってみる',
    resultKicker: 'チャンネル変更、成功',
    resultTitle: '脳がよそ見してた時間',
    resultUnit: '秒。',
    resultCopy: questions =>
      `さっきのイライラ、\nどうでもいい二択${questions}問に\nまんまと気をそらされた。`,
  },
  ko: {
    kicker: '잠깐 딴 길로 · 고민은 0.5초만',
    question: '지금 고른다면?',
    or: 'vs',
    intro: '생각하지 마, 그냥 골라!',
    oddIntro: '이건 진지하게 골라!',
    doneLabel: '돌린 채널',
    note: '정답 없음',
    footerDone: '다 돌렸어, 다시 재 볼래',
    resultKicker: '채널 변경 완료',
    resultTitle: '뇌가 딴 채널 본 시간',
    resultUnit: '초',
    resultCopy: questions => `방금 그 빡침, 쓸데없는 밸런스 게임 ${questions}개에 홀랑 낚였어.`,
  },
}
