/*
 * Sets out four roads for the tear toy, each with the phones it is for, a start and a row of named
 * steps. Three start the toy alone with a fixed number and then poke, slide or play on it; the
 * last gives no number and goes through the write sheet. Steps build on what the ones before them
 * left: 'velcro let go' ends the slide of 'velcro half off', and both writing steps need the sheet
 * to be open.
 */
import {getSmashCopy} from '../../../src/activities/smash/smashCopy.ts'
import {tearCopy} from '../../../src/activities/tear/tearCopy.ts'
import {forLang} from '../../../src/copy/language.ts'
import {type Guest, PHONE_NAMES} from '../guest.ts'
import {hold, letGo, type Place, playOn, slide, toyAlone, until} from '../playing.ts'
import {BOTH, type Road} from '../road.ts'

const wordsOf = ({lang}: Guest) => forLang(tearCopy, lang)
/** Touches a spot where nothing comes off. The toy then says why. */
const poke =
  (...place: Place) =>
  async (guest: Guest) => {
    await hold(guest, place, 50)
    await letGo(guest, 500)
  }

// The seed decides which labels there are.
export default {
  'tear, velcro': {
    on: PHONE_NAMES,
    start: toyAlone('tear', 9),
    steps: {
      hint: ({pass}) => pass(6500),
      'super glue poked': poke(0, -0.35),
      'tape poked': poke(0, 0.14),
      'velcro poked': poke(0, 0.37),
      'bare spot poked': poke(0, -0.12),
      'velcro half off': guest => slide(guest, [-0.17, 0.37], [0, 0.4]),
      'velcro let go': guest => letGo(guest, 300),
      'front bare': guest => playOn(guest, 9, 1700),
      'glue left': ({pass}) => pass(3700),
      'all done': async guest => {
        // The end is recognised by the footer's words in the guest's language, so no count of
        // plays has to match the number of labels.
        await until(guest, wordsOf(guest).footerDone, () => playOn(guest, 1, 800))
        await guest.pass(1000)
      },
    },
  },
  'tear, film': {
    on: PHONE_NAMES,
    start: toyAlone('tear', 18),
    steps: {
      'film poked': poke(0, 0),
      'film off': guest => playOn(guest, 1, 500),
    },
  },
  'tear, rings': {
    on: PHONE_NAMES,
    start: toyAlone('tear', 22),
    steps: {
      'outer ring poked': poke(0, -0.2),
      'inner ring poked': poke(-0.35, 0.16),
      'ring pulled': guest => playOn(guest, 1, 300),
      'ring off': guest => playOn(guest, 8, 500),
      'poked, the end below': async guest => {
        await guest.pass(1500)
        // poke only builds a step, so it has to be called a second time, with the guest, for
        // anything to happen.
        await poke(0, -0.2)(guest)
      },
    },
  },
  tear: {
    on: BOTH,
    start: toyAlone('tear'),
    steps: {
      rest: ({pass}) => pass(1500),
      'write sheet': guest => guest.press(wordsOf(guest).write),
      // The texts come from the smash copy, so its list needs at least three suggestions in every
      // language used here.
      written: guest => guest.write(getSmashCopy(guest.lang).suggestions[1]!),
      'too long': guest => guest.write(getSmashCopy(guest.lang).suggestions[2]!),
    },
  },
} satisfies Record<string, Road>
