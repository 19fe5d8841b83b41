import {forLang, type Lang, type LangTable} from '../../copy/language.ts'
import type {Flavor} from './bottles.ts'

/** Any other combination of flavours is a mixed dish. */
type DishKey =
  | Flavor
  | `sour+${'sweet' | 'bitter' | 'spicy' | 'salty'}`
  | `sweet+${'bitter' | 'spicy' | 'salty'}`
  | `bitter+${'spicy' | 'salty'}`
  | 'spicy+salty'
  | 'mixed'
  | 'all'

export type SeasonCopy = {
  /** On the bottles. */
  labels: Record<Flavor, string>
  /** Said when a flavour can be tasted. */
  says: Record<Exclude<Flavor, 'spicy'>, string>
  cough: string
  /** Stands before the line that was cooked, on the dish's card. */
  dishes: Record<DishKey, string>
  /** Said across the kitchen about a dish with all five flavours. */
  allBig: string
}

const SEASON_COPY: LangTable<SeasonCopy> = {
  en: {
    labels: {sour: 'sour', sweet: 'sweet', bitter: 'bitter', spicy: 'spicy', salty: 'salty'},
    says: {
      sour: 'Sour grapes.',
      sweet: 'Sugarcoated.',
      bitter: 'Bitter much?',
      salty: 'Salt in the wound.',
    },
    cough: 'Cough cough!',
    dishes: {
      sour: 'Sour · ',
      sweet: 'Candied · ',
      bitter: 'Bitter · ',
      spicy: 'Spicy · ',
      salty: 'Salty · ',
      'sour+sweet': 'Sweet & Sour · ',
      'sour+bitter': 'Sour & Bitter · ',
      'sour+spicy': 'Hot & Sour · ',
      'sour+salty': 'Salty & Sour · ',
      'sweet+bitter': 'Bittersweet · ',
      'sweet+spicy': 'Sweet Chili · ',
      'sweet+salty': 'Salted Caramel · ',
      'bitter+spicy': 'Hot & Bitter · ',
      'bitter+salty': 'Salty & Bitter · ',
      'spicy+salty': 'Salt & Chili · ',
      mixed: 'Mixed Feelings · ',
      all: 'All the Feels · ',
    },
    allBig: 'All the feels.',
  },
  zh: {
    labels: {sour: '酸', sweet: '甜', bitter: '苦', spicy: '辣', salty: '咸'},
    says: {sour: '酸了。', sweet: '齁甜。', bitter: '苦水倒出来了。', salty: '咸死它。'},
    cough: '咳咳！',
    dishes: {
      sour: '醋溜 · ',
      sweet: '拔丝 · ',
      bitter: '苦熬 · ',
      spicy: '麻辣 · ',
      salty: '椒盐 · ',
      'sour+sweet': '糖醋 · ',
      'sour+bitter': '酸苦 · ',
      'sour+spicy': '酸辣 · ',
      'sour+salty': '咸酸 · ',
      'sweet+bitter': '先苦后甜 · ',
      'sweet+spicy': '甜辣 · ',
      'sweet+salty': '咸甜 · ',
      'bitter+spicy': '苦辣 · ',
      'bitter+salty': '苦咸 · ',
      'spicy+salty': '香辣 · ',
      mixed: '怪味 · ',
      all: '五味杂陈 · ',
    },
    allBig: '五味杂陈。',
  },
  ja: {
    labels: {sour: '酸', sweet: '甘', bitter: '苦', spicy: '辛', salty: '塩'},
    says: {
      sour: 'すっぱ！梅干し顔。',
      sweet: '甘すぎ。血糖値爆上がり。',
      bitter: 'にがっ。これが人生の味。',
      salty: '塩対応しとこ。',
    },
    cough: 'ゲホゲホ！',
    dishes: {
      sour: '酢じめ · ',
      sweet: '飴がけ · ',
      bitter: 'ほろ苦 · ',
      spicy: '激辛 · ',
      salty: '塩焼き · ',
      'sour+sweet': '甘酢 · ',
      'sour+bitter': 'すっぱにが · ',
      'sour+spicy': '酸辣 · ',
      'sour+salty': '塩レモン · ',
      'sweet+bitter': '苦あれば甘あり · ',
      'sweet+spicy': '甘辛 · ',
      'sweet+salty': '甘じょっぱ · ',
      'bitter+spicy': 'にが辛 · ',
      'bitter+salty': 'にが塩 · ',
      'spicy+salty': 'ピリ辛塩 · ',
      mixed: '闇鍋風 · ',
      all: '全部のせ · ',
    },
    allBig: '感情ぐちゃぐちゃ。',
  },
  ko: {
    labels: {sour: '새콤', sweet: '달콤', bitter: '씁쓸', spicy: '매콤', salty: '짭짤'},
    says: {
      sour: '셔서 눈 감김.',
      sweet: '혈당 스파이크.',
      bitter: '인생의 쓴맛.',
      salty: '소금 뿌려!',
    },
    cough: '켁켁!',
    dishes: {
      sour: '초무침 · ',
      sweet: '맛탕 · ',
      bitter: '씁쓸 조림 · ',
      spicy: '마라 · ',
      salty: '소금구이 · ',
      'sour+sweet': '탕수 · ',
      'sour+bitter': '새콤씁쓸 · ',
      'sour+spicy': '새콤매콤 · ',
      'sour+salty': '새콤짭짤 · ',
      'sweet+bitter': '고진감래 · ',
      'sweet+spicy': '매콤달콤 · ',
      'sweet+salty': '단짠단짠 · ',
      'bitter+spicy': '씁쓸매콤 · ',
      'bitter+salty': '씁쓸짭짤 · ',
      'spicy+salty': '맵짠 · ',
      mixed: '괴식 · ',
      all: '만감교차 · ',
    },
    allBig: '만감이 교차한다.',
  },
}

export const getKitchenSeasonCopy = (lang: Lang) => forLang(SEASON_COPY, lang)

/** What stands before the line on the dish's card; undefined for a plain dish. */
export const dishName = ({dishes}: SeasonCopy, dish: string): string | undefined =>
  (dishes as Record<string, string>)[dish]
