import {ANGRY_WORDS, HELD, NOTES} from '../angryWords.ts'
import {ORDINARY_DAY, withSettings} from '../guest.ts'
import {CHINESE, type Road} from '../road.ts'

const HIS = withSettings({homeMode: 'boy'})

export default {
  'partner mode': {
    on: CHINESE,
    start: {at: ORDINARY_DAY},
    steps: {
      asked: ({press, copy}) => press(copy.home.toBoyLabel),
      home: ({press}) => press('切过去看看'),
      nudge: ({press}) => press('我真的气死了'),
      wronged: ({press}) => press('我也很委屈啊'),
      'cool down': ({press}) => press('让我先发泄一会儿'),
      vented: async ({press, copy}) => {
        await press('怒气泡泡')
        await press(copy.shell.footerEarly)
      },
      guide: ({press}) => press('去哄她'),
      done: ({press}) => press('知道了，我去说'),
      later: async ({press}) => {
        await press('返回')
        await press('现在不适合聊，晚点再说')
      },
      composer: ({press}) => press('想说的先写下来'),
      typed: ({write}) => write(ANGRY_WORDS.zh),
      'time chosen': ({press, copy}) => press(copy.hold.cooldownHints[5]),
      cooling: ({press, copy}) => press(copy.hold.submitNoteFreeze(5)),
      question: ({press, copy}) => press(copy.cooldown.unfreezeEarly),
    },
  },
  'partner mode, text in the box': {
    on: CHINESE,
    start: {at: ORDINARY_DAY, stored: {...HIS, ...HELD}},
    steps: {home: async () => {}},
  },
  'partner mode, notes': {
    on: CHINESE,
    start: {stored: {...HIS, ...NOTES}},
    steps: {
      mine: ({openTab}) => openTab(2),
      'mine, further down': ({scroll}) => scroll(500),
      list: ({press, copy}) => press(copy.mine.notesShortcut.name),
    },
  },
} satisfies Record<string, Road>
