/** Further things to look for, in the same form as those of the round itself. */
import type {LangTable} from '../../copy/language.ts'

const find = (zh: string, en: string): LangTable<string> => ({
  zh: `找一个${zh}的东西`,
  en: `Find something ${en}`,
  ja: null,
  ko: null,
})

export const LOOK_PACK = [
  find('紫色', 'purple'),
  find('粉色', 'pink'),
  find('橙色', 'orange'),
  find('皮做', 'made of leather'),
  find('陶瓷做', 'made of ceramic'),
  find('橡胶做', 'made of rubber'),
  find('带拉链', 'with a zipper'),
  find('带扣子', 'with a button'),
  find('带盖子', 'with a lid'),
  find('带把手', 'with a handle'),
  find('带轮子', 'with wheels'),
  find('能装水', 'that holds water'),
  find('能照亮', 'that gives light'),
  find('能擦桌子', 'you clean with'),
  find('细细长长', 'long and thin'),
  find('扁扁', 'flat'),
  find('放得最高', 'up high'),
  find('靠着墙', 'leaning on a wall'),
  find('印着动物', 'with an animal on it'),
  find('插着电', 'that’s plugged in'),
]
