import {forLang, type Lang} from '../../copy/language.ts'
import {rndWhole} from '../../services/numbers.ts'
import {pickFresh, pickOneFresh} from '../../services/recentContent.ts'
import type {ChannelPair} from '../packs/channelPack.ts'
import {channelPool} from '../packs/packs.ts'
import {CHANNEL_PAIRS, CHANNEL_PAIRS_ODD} from './channelPairs.ts'

const rollOdd = () => Math.random() < 0.35

const getId = ({left}: ChannelPair) => left

/** The questions of a round. One of them may be odd, but neither of the first two nor the last. */
export function getRandomChannelSwitchQuestions(lang: Lang, count = 10): ChannelPair[] {
  const pool = channelPool(lang, forLang(CHANNEL_PAIRS, lang), false)
  const questions = pickFresh(`channel-${lang}`, pool, getId, count, 0.75)
  if (count < 4 || !rollOdd()) return questions
  const oddPool = channelPool(lang, forLang(CHANNEL_PAIRS_ODD, lang), true)
  const odd = pickOneFresh(`channel-odd-${lang}`, oddPool, getId, 0.9)!
  questions[rndWhole(2, count - 2)] = {...odd, odd: true}
  return questions
}
