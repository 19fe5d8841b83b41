import {forLang, type Lang, type LangTable} from '../../../copy/language.ts'
import type {MoveId} from './doodleArt.ts'

type MoveCopy = {
  name: string
  /** How to do the move, standing or sitting. */
  sub: string
  /** Called out during the move. */
  cue: string
  /** Called out instead, one for each pose, in moves that hold their poses. */
  cues?: [string, string]
}

type WorkoutCopy = {
  subtitle: string
  warmup: string
  cooldown: string
  /** The label of each move between warm-up and cool-down. */
  nth: (n: number) => string
  done: string
  moves: Record<MoveId, MoveCopy>
}

/** Writes numbers up to six as words, and others as digits. */
const counting = (words: string) => (n: number) => words.split(' ')[n - 1] ?? `${n}`
const zhNumber = counting('一 二 三 四 五 六')
const koNumber = counting('첫 두 세 네 다섯 여섯')

const WORKOUT_COPY: LangTable<WorkoutCopy> = {
  en: {
    subtitle: 'A one-minute unhinged workout',
    warmup: 'Warm-up',
    cooldown: 'Cool-down',
    nth: n => `Move ${n}`,
    done: 'That’s the set',
    moves: {
      march: {
        name: 'March in Place',
        sub: 'Knees up. Sitting counts.',
        cue: 'Going nowhere. Furiously.',
      },
      cool: {
        name: 'Cool-Down',
        sub: 'Arms up, arms down.',
        cue: 'Slow now.',
        cues: ['Breathe in…', '…and out.'],
      },
      hand: {name: 'Shake It Off', sub: 'Loose wrists, big flicks.', cue: 'Ew. Not mine.'},
      pan: {name: 'Blame Toss', sub: 'Scoop it up, fling it back.', cue: 'Return to sender!'},
      punch: {
        name: 'Air Punch',
        sub: 'Check nobody’s there.',
        cue: 'The air had it coming.',
      },
      squeeze: {
        name: 'Fist Squeeze',
        sub: 'Hold for four, drop for four.',
        cue: 'All of it, in one fist.',
        cues: ['Squeeeeze…', 'Let go.'],
      },
      claw: {name: 'Freak-Out', sub: 'Hands up, fingers wild.', cue: 'I am perfectly calm.'},
      scream: {
        name: 'Silent Scream',
        sub: 'Mouth wide, zero sound.',
        cue: '(please imagine the volume)',
      },
      eyeroll: {name: 'Eye Roll', sub: 'Side, up, hold it.', cue: 'What a lovely ceiling.'},
      hiss: {name: 'Cat Hiss', sub: 'Teeth out, shoulders up.', cue: 'One step closer. Try me.'},
      head: {name: 'Head Toss', sub: 'Slowly, ear to shoulder.', cue: 'No. And also: no.'},
      shrug: {name: 'Shrug Drop', sub: 'Up to your ears, then drop.', cue: 'Not my circus.'},
      turn: {name: 'Turn Away', sub: 'Twisting in a chair is fine.', cue: 'Talk to my back.'},
      stomp: {name: 'Stomp', sub: 'Heels down. Sitting counts.', cue: 'Sorry, downstairs.'},
    },
  },
  zh: {
    subtitle: '一分钟发疯操',
    warmup: '热身',
    cooldown: '放松',
    nth: n => `第${zhNumber(n)}节`,
    done: '这套做完了',
    moves: {
      march: {name: '原地踏步', sub: '坐着抬膝盖也算', cue: '气势汹汹，哪儿也不去'},
      cool: {name: '收工呼吸', sub: '手举起来，再放下', cue: '慢慢来', cues: ['吸气……', '呼气……']},
      hand: {name: '甩手不干', sub: '手腕放松，使劲甩', cue: '谁爱干谁干'},
      pan: {name: '甩锅', sub: '端起来，扔回去', cue: '谁的锅，谁背走'},
      punch: {name: '打空气', sub: '先看看前面没人', cue: '空气：我招谁了？'},
      squeeze: {
        name: '攥拳头',
        sub: '攥四拍，松四拍',
        cue: '全攥在手里',
        cues: ['攥——紧——', '松手。'],
      },
      claw: {name: '抓狂', sub: '两手举高，十指乱抓', cue: '我很冷静啊'},
      scream: {name: '无声尖叫', sub: '嘴张大，别出声', cue: '啊——（已静音）'},
      eyeroll: {name: '翻白眼', sub: '看旁边，看天，停住', cue: '这天花板真好看'},
      hiss: {name: '哈气', sub: '露出牙，耸起肩', cue: '再过来挠你'},
      head: {name: '甩头', sub: '慢慢来，左一下右一下', cue: '不听不听'},
      shrug: {name: '耸肩', sub: '耸到耳朵，再松掉', cue: '关我什么事'},
      turn: {name: '扭头不理', sub: '坐着扭过去也算', cue: '本人已下线'},
      stomp: {name: '跺脚', sub: '脚跟落地，坐着也行', cue: '楼下的，对不住了'},
    },
  },
  ja: {
    subtitle: '1分間の奇行エクササイズ',
    warmup: '準備運動',
    cooldown: 'クールダウン',
    nth: n => `その${n}`,
    done: 'はい、おしまい',
    moves: {
      march: {name: '足ぶみ', sub: '座ったままでもOK', cue: '全力で、どこにも行かない'},
      cool: {
        name: '深呼吸',
        sub: '腕を上げて、下ろす',
        cue: 'ゆっくり',
        cues: ['吸って…', '吐いて…'],
      },
      hand: {name: '手首ブンブン', sub: '力を抜いて振り落とす', cue: '知らん、飛んでけ'},
      pan: {name: '責任投げ', sub: 'すくって、投げ返す', cue: '熨斗つけてお返しします'},
      punch: {name: '空気パンチ', sub: '前に人がいないか確認', cue: '空気、ごめんな'},
      squeeze: {
        name: 'グー',
        sub: '4拍ぎゅっ、4拍ぱっ',
        cue: '全部この手の中',
        cues: ['ぎゅーーっ', 'ぱっ。'],
      },
      claw: {name: 'ご乱心', sub: '両手を上げてわしゃわしゃ', cue: '落ち着いてますけど？'},
      scream: {name: '無音の絶叫', sub: '口は全開、声はゼロ', cue: '※音量はご想像ください'},
      eyeroll: {name: '白目', sub: '横、上、そのまま', cue: '天井、きれいだなー'},
      hiss: {name: '猫の威嚇', sub: '歯を出して肩を上げる', cue: 'それ以上来たら引っかく'},
      head: {name: '首ふり', sub: 'ゆっくり、耳を肩へ', cue: 'ないない。絶対ない'},
      shrug: {name: '肩ストン', sub: '耳まで上げて、落とす', cue: '私の担当じゃないんで'},
      turn: {name: 'そっぽ', sub: '座ったままひねってもOK', cue: '本日の受付は終了しました'},
      stomp: {name: '地団駄', sub: 'かかとでドン。座ってもOK', cue: '下の階の人、ごめん'},
    },
  },
  ko: {
    subtitle: '1분 광기 체조',
    warmup: '준비 운동',
    cooldown: '마무리',
    nth: n => `${koNumber(n)} 번째 동작`,
    done: '체조 끝!',
    moves: {
      march: {name: '제자리걸음', sub: '앉아서 해도 돼', cue: '씩씩하게, 아무 데도 안 감'},
      cool: {
        name: '숨 고르기',
        sub: '팔 올리고, 내리고',
        cue: '천천히',
        cues: ['들이쉬고…', '내쉬고…'],
      },
      hand: {name: '손 털기', sub: '손목 힘 빼고 탈탈', cue: '난 손 뗐어'},
      pan: {name: '책임 반품', sub: '떠서 도로 던지기', cue: '발송인에게 반송합니다'},
      punch: {name: '허공 펀치', sub: '앞에 사람 없나 보고', cue: '공기야, 미안'},
      squeeze: {
        name: '주먹 꽉',
        sub: '네 박 꽉, 네 박 툭',
        cue: '전부 한 주먹에',
        cues: ['꽈아아악', '툭.'],
      },
      claw: {name: '발광', sub: '두 손 들고 손가락 마구', cue: '나 지금 완전 침착해'},
      scream: {name: '소리 없는 비명', sub: '입은 크게, 소리는 0', cue: '아아악 (음소거)'},
      eyeroll: {name: '눈 굴리기', sub: '옆, 위, 그대로', cue: '천장 참 예쁘네'},
      hiss: {name: '하악질', sub: '이 드러내고 어깨 으쓱', cue: '더 오면 할퀸다'},
      head: {name: '도리도리', sub: '천천히, 귀를 어깨로', cue: '안 들려, 안 들려'},
      shrug: {name: '어깨 툭', sub: '귀까지 올렸다 툭', cue: '내 담당 아닌데'},
      turn: {name: '홱 돌아앉기', sub: '앉은 채로 틀어도 돼', cue: '오늘 영업 끝'},
      stomp: {name: '발 구르기', sub: '뒤꿈치로 쿵, 앉아서도', cue: '아랫집, 죄송해요'},
    },
  },
}

export const getMadnessExerciseCopy = (lang: Lang) => forLang(WORKOUT_COPY, lang)
