/** Packs add lines, questions and scenes to what the activities have of their own. */
import {forLang, type Lang, type LangTable} from '../../copy/language.ts'
import {pick, shuffle} from '../../services/lists.ts'
import type {ComfortModeId} from '../comfort/comfortCopy.ts'
import {CHANNEL_PACK, CHANNEL_PACK_ODD, type ChannelPair} from './channelPack.ts'
import {COMFORT_PACK_LINES, type ComfortPackId} from './comfortLines.ts'
import {LOOK_PACK} from './lookPack.ts'
import {type BonusScene, SCENES} from './scenes.ts'

type PackId = ComfortPackId | 'look' | 'channel' | 'organize'

export type ComfortPack = {
  id: PackId
  /** Name of the pack, on the tag that hangs beside its texts. */
  sticker?: LangTable<string>
  /** The comfort mode to which it adds lines. */
  mode?: ComfortModeId
}

const sticker = (zh: string, en: string, ja: string | null): LangTable<string> => ({
  zh,
  en,
  ja,
  ko: null,
})

const PACKS: Record<PackId, ComfortPack> = {
  cold: {
    id: 'cold',
    sticker: sticker('冷脸包', 'Cold Shoulder', '塩対応パック'),
    mode: 'notWorth',
  },
  queen: {id: 'queen', sticker: sticker('女王包', 'Queen', '姫様パック'), mode: 'palace'},
  feral: {id: 'feral', sticker: sticker('发疯包', 'Feral', '限界パック'), mode: 'madness'},
  whatever: {
    id: 'whatever',
    sticker: sticker('Whatever 包', 'Unbothered', '知らんがなパック'),
    mode: 'whatever',
  },
  hype: {id: 'hype', sticker: sticker('喊麦包', 'Hype Man', 'MCパック'), mode: 'dance'},
  hush: {id: 'hush', sticker: sticker('小声包', 'Hush', 'ひそひそパック'), mode: 'quiet'},
  look: {id: 'look', sticker: sticker('加题包', 'Bonus Finds', null)},
  channel: {id: 'channel', sticker: sticker('加台包', 'Bonus Channels', '追加チャンネル')},
  organize: {id: 'organize'},
}

const COMFORT_PACK_BY_MODE: Partial<Record<string, ComfortPackId>> = {
  notWorth: 'cold',
  palace: 'queen',
  madness: 'feral',
  whatever: 'whatever',
  dance: 'hype',
  quiet: 'hush',
}

function comfortLines(mode: string, lang: Lang) {
  const pack = COMFORT_PACK_BY_MODE[mode]
  return pack && COMFORT_PACK_LINES[pack].map(line => forLang(line, lang))
}

/** A mode's own lines, and those of its pack. */
export function comfortPool(mode: string, lang: Lang, base: string[]) {
  const lines = comfortLines(mode, lang)
  return lines ? [...base, ...lines] : base
}

/** Lines in their order, some of the middle ones replaced by the pack's. The first and the last `fixedTail` stay. */
export function comfortSequence(
  mode: string,
  lang: Lang,
  seq: string[],
  fixedTail: number,
  maxSwap: number,
) {
  const lines = comfortLines(mode, lang)
  if (!lines) return seq
  const mixed = [...seq]
  const middle = Array.from({length: seq.length - 1 - fixedTail}, (_, i) => i + 1)
  const fresh = shuffle(lines).slice(0, maxSwap)
  const places = shuffle(middle).slice(0, fresh.length)
  for (const [i, place] of places.entries()) mixed[place] = fresh[i]!
  return mixed
}

export const lookPool = (lang: Lang, base: string[]) => [
  ...base,
  ...LOOK_PACK.map(prompt => forLang(prompt, lang)),
]

export const channelPool = (lang: Lang, base: ChannelPair[], odd: boolean) => [
  ...base,
  ...forLang(odd ? CHANNEL_PACK_ODD : CHANNEL_PACK, lang),
]

// Places to tidy

/** The desk isn't in `SCENES`, because it belongs to no pack. */
export type SceneId = 'desk' | BonusScene['id']

export const SCENE_IDS: SceneId[] = ['desk', ...SCENES.map(({id}) => id)]

/** Any place but the current one. */
export const nextScene = (current?: SceneId) => pick(SCENE_IDS.filter(id => id !== current))

export const sceneById = (id: SceneId) => SCENES.find(scene => scene.id === id)

export function sceneItemLabel({items, itemLabels}: BonusScene, index: number, lang: Lang) {
  const [, zh, en] = items[index]!
  if (lang === 'zh') return zh
  return (lang === 'ja' && itemLabels.ja[index]) || en
}

const BIN_LOOKS = {snacks: 'woven', fridge: 'crisper', vanity: 'velvet', closet: 'fabric'} as const

export type BinLook = (typeof BIN_LOOKS)[BonusScene['id']]

export const sceneBinLook = (id: SceneId) => (id === 'desk' ? undefined : BIN_LOOKS[id])

// Which pack a text is from

const listed = (tables: LangTable<string>[]) =>
  tables.flatMap(({zh, en, ja}) => (ja === null ? [zh, en] : [zh, en, ja]))
const asked = ({zh, en, ja}: LangTable<ChannelPair[]>) =>
  [zh, en, ja ?? []].flat().map(({left}) => left)

/** Every text by which its pack is found. No other text of the app may be the same, in any language. */
export const PACK_TEXTS: [text: string, pack: PackId][] = [
  ...Object.entries(COMFORT_PACK_LINES).flatMap(([id, lines]) =>
    listed(lines).map((text): [string, PackId] => [text, id as ComfortPackId]),
  ),
  ...listed(LOOK_PACK).map((text): [string, PackId] => [text, 'look']),
  ...[...asked(CHANNEL_PACK), ...asked(CHANNEL_PACK_ODD)].map((text): [string, PackId] => [
    text,
    'channel',
  ]),
]

const packIds = new Map(PACK_TEXTS)

/** The pack of a line, a prompt or the left side of a question. */
export function packOf(text: string | undefined) {
  const id = packIds.get(text ?? '')
  return id && PACKS[id]
}
