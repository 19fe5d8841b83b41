import type {LangTable} from '../../copy/language.ts'

const ART = {
  tear: 'tear',
  bubbles: 'bubbles',
  shades: 'shades',
  stone: 'paper',
  shoe: 'q-shoe',
  disco: 'disco',
  calendar: 'calendar',
  balloon: 'q-pop',
  write: 'write',
  duck: 'bath-duck',
  hammer: 'hammer',
  wok: 'q-sizzle',
}

export type WhatsNewArt = keyof typeof ART

export const whatsNewArt = (key: WhatsNewArt) => `assets/ink/ink-${ART[key]}.png`

/** One picture for every language: there is no text in it. */
export const whatsNewShot = () => 'assets/whats-new/bath.png'

type WhatsNewCopy = {
  kicker: string
  title: string
  body: string
  alsoLabel: string
  also: readonly (readonly [art: WhatsNewArt, text: string])[]
  go: string
  later: string
}

export const WHATS_NEW: LangTable<WhatsNewCopy> = {
  zh: {
    kicker: '1.4.1 更新',
    title: '砸砸屋，新开一间浴室',
    body: '镜子、马桶、吹风机，随你砸，\n砸完不用收拾。客厅和浴室轮着来。',
    alsoLabel: '还有',
    also: [
      ['hammer', '墙能砸穿了'],
      ['wok', '切菜板加了调料：酸甜苦辣咸'],
    ],
    go: '去浴室砸',
    later: '知道了',
  },
  en: {
    kicker: 'New in 1.4.1',
    title: 'A bathroom to wreck',
    body: 'Smash Room has a new bathroom.\nMirror, toilet, hair dryer. Smash it all.\nNo cleanup, ever.',
    alsoLabel: 'Also new',
    also: [
      ['hammer', 'Bust right through the walls'],
      ['wok', 'Season the stir-fry five ways'],
    ],
    go: 'Go smash',
    later: 'Later',
  },
  ja: {
    kicker: '1.4.1 アップデート',
    title: '新ステージ：お風呂',
    body: 'ぶっ壊し部屋にお風呂が増えた。\n鏡もトイレもドライヤーも、壊してOK。\n片づけ？しなくていい。',
    alsoLabel: 'ほかにも',
    also: [
      ['hammer', '壁、ぶち抜けます'],
      ['wok', 'キッチンに調味料、入りました'],
    ],
    go: 'お風呂を壊しに行く',
    later: 'あとで',
  },
  ko: {
    kicker: '1.4.1 업데이트',
    title: '부숴방에 욕실 생김',
    body: '거울, 변기, 드라이기까지\n다 부숴도 돼.\n청소? 안 해도 됨.',
    alsoLabel: '그 밖에도',
    also: [
      ['hammer', '벽, 이제 뚫린다'],
      ['wok', '볶음에 간하기: 새콤 달콤 씁쓸 매콤 짭짤'],
    ],
    go: '욕실 부수러 가기',
    later: '나중에',
  },
}
