import {forLang, type Lang, type LangTable} from '../../../copy/language.ts'
import {keepWords} from '../../../text/glue.ts'
import {DANCE_BEATS} from './danceBeats.ts'
import type {ShelfGroup} from './danceShelf.ts'
import type {Vibe} from './danceTracks.ts'

export type DanceCopy = {
  /** Shouted one after the other, spread over the song. */
  danceBeats: string[]
  /** On the panel before the start, with music. */
  danceAskTrack: string
  /** On the panel before the start, without music. */
  danceAskReady: string
  danceStartWithMusic: string
  danceStart: string
  dancePause: string
  /** On the panel during a pause. */
  dancePaused: string
  danceResume: string
  danceSkip: string
  danceStop: string
  danceNotEnough: string
  danceBetter: string
  /** What screen readers say about the song. */
  danceTrackLine: (justPlayed: boolean, title: string, length: string) => string
  /** In place of the song while the app's sound is off. */
  danceMuted: string
  dancePick: string
  dancePickHint: string
  /** Shouted when a song has been chosen. */
  dancePickCue: string
  /** Shouted when a song has been skipped. */
  danceSkipCue: string
  danceSheetTitle: string
  danceSheetClose: string
  danceShuffle: string
  danceShuffleSub: string
  danceShelfGroups: Record<ShelfGroup['group'], string>
  danceVibes: Record<Vibe, string>
}

/** The title and its length stay on the same line. */
const trackLine =
  (played: string, current: string, colon: string): DanceCopy['danceTrackLine'] =>
  (justPlayed, title, length) =>
    `${justPlayed ? played : current}${colon}${title}\u00A0·\u00A0${length}`

const DANCE_COPY: LangTable<DanceCopy> = {
  zh: {
    danceBeats: DANCE_BEATS.zh,
    danceAskTrack: '来一首？',
    danceAskReady: '准备好了吗？',
    danceStartWithMusic: '放首歌，开始蹦',
    danceStart: '开始蹦',
    dancePause: '先停一下',
    dancePaused: '先停一下',
    danceResume: '继续蹦',
    danceSkip: '切歌',
    danceStop: '蹦到这',
    danceNotEnough: '不够，再哄一下',
    danceBetter: '行，好点了',
    danceTrackLine: trackLine('刚放完', '本轮曲目', '：'),
    danceMuted: keepWords('「我的」里关了音效，这次只有节拍和震动。', ['节拍']),
    dancePick: '点歌',
    dancePickHint: '打开歌单，点哪首放哪首',
    dancePickCue: '来了！',
    danceSkipCue: '切歌！',
    danceSheetTitle: '点一首',
    danceSheetClose: '不点了',
    danceShuffle: '随便来一首',
    danceShuffleSub: '让 App 帮你挑',
    danceShelfGroups: {built: '自带的', songsZh: '中文歌', songsEn: '英文歌'},
    danceVibes: {hot: '炸', mid: '蹦', low: '晃'},
  },
  en: {
    danceBeats: DANCE_BEATS.en,
    danceAskTrack: 'Want a song?',
    danceAskReady: 'Ready?',
    danceStartWithMusic: 'Play something and dance',
    danceStart: 'Start dancing',
    dancePause: 'Pause',
    dancePaused: 'Paused',
    danceResume: 'Keep dancing',
    danceSkip: 'Skip',
    danceStop: 'Stop here',
    danceNotEnough: 'More, please',
    danceBetter: 'Okay, that’s better',
    danceTrackLine: trackLine('Just played', 'Track', ': '),
    danceMuted: 'Sound is off in Settings. Follow the on\u2011screen beat.',
    dancePick: 'Pick',
    dancePickHint: 'Opens the song list. Tap one to play it.',
    dancePickCue: 'Here we go!',
    danceSkipCue: 'Skip!',
    danceSheetTitle: 'Pick a song',
    danceSheetClose: 'Close',
    danceShuffle: 'Surprise me',
    danceShuffleSub: 'We’ll pick one',
    danceShelfGroups: {built: 'Built in', songsZh: 'Chinese tracks', songsEn: 'English tracks'},
    danceVibes: {hot: 'Hype', mid: 'Bop', low: 'Sway'},
  },
  ja: {
    danceBeats: DANCE_BEATS.ja!,
    danceAskTrack: '1曲いっとく？',
    danceAskReady: '準備いい？',
    danceStartWithMusic: '曲をかけて踊る',
    danceStart: '踊りはじめる',
    dancePause: 'いったん止める',
    dancePaused: '一時停止中',
    danceResume: '続きを踊る',
    danceSkip: '次の曲',
    danceStop: 'ここまでにする',
    danceNotEnough: 'まだ足りない、もう1曲',
    danceBetter: 'よし、ちょっとマシ',
    danceTrackLine: trackLine('さっきの曲', 'いまの曲', '：'),
    danceMuted: 'マイページで音がオフ。今回はリズムと振動だけ。',
    dancePick: '選曲',
    dancePickHint: '曲のリストを開きます。タップした曲が流れます。',
    dancePickCue: 'きた！',
    danceSkipCue: '曲チェンジ！',
    danceSheetTitle: '1曲えらぶ',
    danceSheetClose: '閉じる',
    danceShuffle: 'てきとーに1曲',
    danceShuffleSub: 'アプリにおまかせ',
    danceShelfGroups: {built: '最初から入ってる曲', songsZh: '中国語の曲', songsEn: '英語の曲'},
    danceVibes: {hot: 'アゲ', mid: 'ノリ', low: 'ゆる'},
  },
  ko: {
    danceBeats: DANCE_BEATS.ko!,
    danceAskTrack: '한 곡 갈까?',
    danceAskReady: '준비됐어?',
    danceStartWithMusic: '노래 틀고 시작',
    danceStart: '춤 시작',
    dancePause: '잠깐 멈춤',
    dancePaused: '일시 정지',
    danceResume: '계속 흔들기',
    danceSkip: '다음 곡',
    danceStop: '여기까지 출래',
    danceNotEnough: '아직 부족해, 한 곡 더',
    danceBetter: '오케이, 좀 낫다',
    danceTrackLine: trackLine('방금 곡', '이번 곡', ': '),
    danceMuted: 'MY에서 소리를 꺼 둬서, 이번엔 박자랑 진동만 있어요.',
    dancePick: '선곡',
    dancePickHint: '노래 목록을 열어요. 누른 곡이 바로 나와요.',
    dancePickCue: '간다!',
    danceSkipCue: '다음 곡!',
    danceSheetTitle: '한 곡 고르기',
    danceSheetClose: '닫기',
    danceShuffle: '아무거나 한 곡',
    danceShuffleSub: '앱이 알아서 골라 줌',
    danceShelfGroups: {built: '기본 수록곡', songsZh: '중국어 노래', songsEn: '영어 노래'},
    danceVibes: {hot: '폭발', mid: '신남', low: '살랑'},
  },
}

export const getDanceCopy = (lang: Lang) => forLang(DANCE_COPY, lang)
