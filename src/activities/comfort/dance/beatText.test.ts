import {expect, test} from 'vitest'
import {LANGS} from '../../../copy/language.ts'
import {fitFont} from '../../../text/fit.ts'
import {comfortPool} from '../../packs/packs.ts'
import {BIG_WEIGHT} from '../comfortLine.ts'
import {setBeat} from './beatText.ts'
import {getDanceCopy} from './danceCopy.ts'

/** The space that a phone 360 wide has for a shout. */
const ROOM = {width: 244, height: 110}

test.each(LANGS)('%s: 25 shouts, all large on a narrow phone', lang => {
  const {danceBeats} = getDanceCopy(lang)
  expect(danceBeats).toHaveLength(25)
  const small = comfortPool('dance', lang, danceBeats).filter(shout => {
    const {text, lines, type} = setBeat(shout, lang, ROOM.width)
    const fit = fitFont(text, {
      ...ROOM,
      ...type,
      lines,
      fontWeight: BIG_WEIGHT,
      minFontSize: 0.6 * type.fontSize,
    })
    return (fit ?? type).fontSize < 24
  })
  expect(small).toEqual([])
})

test.each([
  ['右！', ['右！']],
  ['イライラ、飛んでけ！', ['イライラ、', '飛んでけ！']],
  ['白目もリズムに\u200B乗せろ！', ['白目もリズムに', '乗せろ！']],
  ['足元で踏みつぶせ！', ['足元で踏みつぶせ！']],
])('%s breaks only where it may', (shout, lines) => {
  expect(setBeat(shout, 'ja', ROOM.width).text.split('\n')).toEqual(lines)
})
