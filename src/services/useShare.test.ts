import {createElement} from 'react'
import {renderToStaticMarkup} from 'react-dom/server'
import {expect, test, vi} from 'vitest'
import {settle} from '../testing.ts'
import {useShare} from './useShare.ts'

const openSheet = vi.fn(async () => void (await settle(20)))
let press = () => {}

function ShareButton() {
  press = useShare(openSheet)[1]
  return null
}

test('two quick taps open only one share sheet', async () => {
  renderToStaticMarkup(createElement(ShareButton))
  press()
  await settle()
  press()
  expect(openSheet).toHaveBeenCalledTimes(1)
  await settle(30)
  press()
  expect(openSheet).toHaveBeenCalledTimes(2)
})
