import {createElement} from 'react'
import {renderToStaticMarkup} from 'react-dom/server'
import {expect, test, vi} from 'vitest'
import {settle} from '../testing.ts'
import {useShare} from './useShare.ts'

test('a hurried finger opens one sheet', async () => {
  let press = () => {}
  const open = vi.fn(async () => void (await settle(20)))
  const View = () => {
    press = useShare(open)[1]
    return null
  }
  renderToStaticMarkup(createElement(View))
  press()
  await settle()
  press()
  expect(open).toHaveBeenCalledTimes(1)
  await settle(30)
  press()
  expect(open).toHaveBeenCalledTimes(2)
})
