import {expect, test} from 'vitest'
import {faceThatFits} from './faceThatFits.ts'

const CARD = {
  size: 30,
  leading: 40,
  left: 20,
  top: 50,
  cardWidth: 320,
  cardHeight: 300,
  inset: 18,
  max: 140,
  min: 87,
}
const mark = {picture: '', right: -12, top: -30, width: 62, height: 62}

test.each([
  ['ends above the face', ['生气', '生气生气生气生气'], {}, 140],
  ['would run into the face', ['生气', '生气', '生气生气生气'], {}, 122],
  ['would run into the mark', ['生气', '生气生气生气生气'], {mark}, 124],
  ['ends in narrow marks', ['生气', '生气', '생기!!!!'], {}, 140],
  ['ends in wide marks', ['生气', '生气', '生气！！！！'], {}, 128],
  ['reaches across the card at any size', ['生', '生', '生', '生', '生气生气生气生'], {}, 87],
])('the face makes room for a line that %s', (_, lines, place, face) => {
  expect(faceThatFits(lines, {...CARD, ...place})).toBe(face)
})
