import {forLang, type Lang, type LangTable} from '../../copy/language.ts'
import {type SceneId, sceneById} from '../packs/packs.ts'

type DeskBin = {label: string; sub: string}

export type OrganizeCopy = {
  kicker: string
  doneLabel: string
  stuckHint: string
  doneLine: string
  resultKicker: string
  resultText: string
  resultSub: (count: number) => string
  again: string
  footerDone: string
  /** The bins of the desk, from left to right. */
  bins: [DeskBin, DeskBin, DeskBin]
  /** In the order of `DESK_OBJECTS`. */
  objectLabels: string[]
}

export const ORGANIZE_COPY: LangTable<OrganizeCopy> = {
  zh: {
    kicker: '手上有事，脑子就闲了',
    doneLabel: '已归位',
    stuckHint: '拖回它的小窝。',
    doneLine: '全部归位了。',
    resultKicker: '整理报告',
    resultText: '桌面清净了，脑子也顺便腾点地方。',
    resultSub: count => `已归位 ${count} 件小东西。`,
    again: '再整理一轮',
    footerDone: '整理完了，测一下',
    bins: [
      {label: '文具盒', sub: '笔笔贴贴'},
      {label: '纸篓', sub: '票票纸纸'},
      {label: '小物盘', sub: '乱七八糟'},
    ],
    objectLabels: [
      '笔',
      '便签',
      '胶带',
      '夹子',
      '小票',
      '纸团',
      '清单',
      '糖纸',
      '钥匙',
      '耳机',
      '发圈',
      '硬币',
      '橡皮',
      '数据线',
    ],
  },
  en: {
    kicker: 'Busy hands, quiet head',
    doneLabel: 'Put away',
    stuckHint: 'Drag it home.',
    doneLine: 'All put away.',
    resultKicker: 'Cleanup report',
    resultText: 'The desk is clear. Your head has some room, too.',
    resultSub: count => `Items back in place: ${count}`,
    again: 'Tidy up again',
    footerDone: 'Done tidying, check again',
    bins: [
      {label: 'Pencil case', sub: 'Pens & notes'},
      {label: 'Paper tray', sub: 'Receipts & scraps'},
      {label: 'Little dish', sub: 'Odds and ends'},
    ],
    objectLabels: [
      'Pen',
      'Note',
      'Tape',
      'Clip',
      'Receipt',
      'Scrap',
      'List',
      'Wrapper',
      'Keys',
      'Earbuds',
      'Hair tie',
      'Coin',
      'Eraser',
      'Cable',
    ],
  },
  ja: {
    kicker: '手は忙しく、脳はヒマに',
    doneLabel: '片づけた',
    stuckHint: 'おうちに帰して。',
    doneLine: 'ぜんぶ片づいた。',
    resultKicker: '片づけレポート',
    resultText: '机スッキリ。\n脳の空き容量も\nついでに確保。',
    resultSub: count => `${count}個、おうちに帰した。`,
    again: 'もう1回片づける',
    footerDone: '片づけ終わった、測ってみる',
    bins: [
      {label: '筆箱', sub: '書く・貼る'},
      {label: '紙かご', sub: 'ペラペラ系'},
      {label: '小物皿', sub: 'こまごま系'},
    ],
    objectLabels: [
      'ペン',
      'ふせん',
      'テープ',
      'クリップ',
      'レシート',
      '紙くず',
      'メモ',
      '包み紙',
      'カギ',
      'イヤホン',
      'ヘアゴム',
      '小銭',
      '消しゴム',
      'コード',
    ],
  },
  ko: {
    kicker: '손이 바쁘면 뇌는 쉰다',
    doneLabel: '정리 완료',
    stuckHint: '제자리로 보내 줘.',
    doneLine: '싹 다 제자리.',
    resultKicker: '정리 보고서',
    resultText: '책상 깔끔. 뇌 저장 공간도 덤으로 확보.',
    resultSub: count => `물건 ${count}개, 무사히 귀가.`,
    again: '한 판 더 치우기',
    footerDone: '다 치웠어, 다시 재 볼래',
    bins: [
      {label: '필통', sub: '끄적끄적'},
      {label: '폐지함', sub: '팔랑팔랑'},
      {label: '소품함', sub: '이것저것'},
    ],
    objectLabels: [
      '펜',
      '메모지',
      '테이프',
      '집게',
      '영수증',
      '구긴 종이',
      '리스트',
      '사탕 껍질',
      '열쇠',
      '이어폰',
      '머리끈',
      '동전',
      '지우개',
      '충전선',
    ],
  },
}

/** All places to tidy have the same texts, except in the report. */
export function sceneCopy(lang: Lang, id: SceneId): OrganizeCopy {
  const copy = forLang(ORGANIZE_COPY, lang)
  const scene = sceneById(id)
  return scene ? {...copy, resultText: forLang(scene.result, lang)} : copy
}
