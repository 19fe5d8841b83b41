import {expect, test} from 'vitest'
import {putTestPhone} from '../../platform/testPhone.ts'
import {loadSquishFeel} from './squishFeel.ts'

const knobs = {soft: 0, speed: 1, wobble: 0.5, stick: 1}
const feel = {mat: 'custom', knobs, flavor: 'mist'}

test.each([
  ['a whole feel', feel, feel],
  ['nothing', undefined, undefined],
  ['no record', 42, undefined],
  ['a knob beyond its end', {...feel, knobs: {...knobs, stick: 1.0001}}, undefined],
  ['a knob that is a text', {...feel, knobs: {...knobs, soft: '0.5'}}, undefined],
  ['a shell for a material', {...feel, mat: 'caramel'}, undefined],
  ['an unknown flavour', {...feel, flavor: 'grape'}, undefined],
])('only a valid feel is read from the store: %s', async (_, stored, read) => {
  putTestPhone(stored === undefined ? {} : {'ombly:squish': stored})
  expect(await loadSquishFeel()).toEqual(read)
})
