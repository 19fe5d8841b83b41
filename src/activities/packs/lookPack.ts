/** More things to look for, in the same form as `LOOK_PROMPTS`. */
import type {LangTable} from '../../copy/language.ts'

/**
 * Takes just the middle of the sentence: `find('大象灰', 'elephant gray')` gives “找一个大象灰的东西” and
 * “Find something elephant gray”. With Japanese null, `listed` enters only two texts for each
 * prompt.
 */
const find = (zh: string, en: string): LangTable<string> => ({
  zh: `找一个${zh}的东西`,
  en: `Find something ${en}`,
  ja: null,
  ko: null,
})

/**
 * The test wants 20 of these, with a Chinese middle of 1 to 9 characters and an English one of 3
 * to 33.
 */
export const LOOK_PACK = [
  find('大象灰', 'elephant gray'),
  find('鲸鱼蓝', 'whale blue'),
  find('小熊棕', 'bear brown'),
  find('塑料得很明显', 'very obviously plastic'),
  find('金属得很骄傲', 'proud to be metal'),
  find('比手机毛茸茸', 'fluffier than your phone'),
  find('拿拉链当嘴', 'with a zipper for a mouth'),
  find('有按钮想被按', 'with a button to press'),
  find('戴着盖子当帽子', 'wearing a lid as a hat'),
  find('有把手能拎走', 'with a handle, like a teapot'),
  find('有腿没穿鞋', 'with legs but no shoes'),
  find('能装下小水坑', 'that could hold a puddle'),
  find('能赶走黑暗', 'that chases the dark away'),
  find('勉强能坐', 'you could just about sit on'),
  find('细长得像面条', 'long and thin like a noodle'),
  find('扁得像煎饼', 'flat as a pancake'),
  find('长颈鹿才够得着', 'only a giraffe could reach'),
  find('懒洋洋靠着墙', 'leaning on a wall, relaxed'),
  find('印着小图案', 'with a tiny picture on it'),
  find('正在吃电', 'that’s eating electricity'),
]
