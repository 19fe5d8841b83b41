/** What the user's own page says in partner mode, which speaks Chinese only. */
import {USAGE_STATS_LIVE} from '../../copy/buildFlags.ts'

const sub = (vents: number, notes: number) => {
  if (vents > 0)
    return `这个月稳住了 ${vents} 次${notes > 0 ? `，还有 ${notes} 次话没发出去` : ''}。`
  if (notes > 0) return `这个月有 ${notes} 次话没发出去。这已经省掉不少事了。`
  return '这个月还没记上。真吵起来了再打开也不迟。'
}

export const PARTNER = {
  title: '我的',
  heroTitle: '先把自己稳住，\n再处理两个人的事。',
  heroSub: sub,
  statCount: '本月冷静下来',
  /** `box` says whether the cooldown box is on. */
  statNotes: (count: number, box: boolean) =>
    box ? {value: `${count} 次`, label: '先别回使用'} : {value: `${count} 条`, label: '写下来的话'},
  statThird: '最常用消气方式',
  shortcuts: [
    {name: '我的冷静记录', sub: '你自己先降下来的那些次'},
    {name: '先别回记录', sub: '当时想怼回去的原话还在'},
    {name: '去哄她', sub: '稳住了就别在这页待着了'},
  ],
  privacyFine: USAGE_STATS_LIVE
    ? '她看不到这一页，你也不用给谁看。这些记录不上传、不同步，也不进系统的云备份。'
    : '她看不到这一页，你也不用给谁看。「Ombly」不上传、不同步，也不进系统备份。',
}
