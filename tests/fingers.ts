import type {Page} from 'playwright-core'

type Point = {x: number; y: number}

/** Real touches, with as many fingers as one likes. */
export async function fingers(page: Page) {
  const browser = await page.context().newCDPSession(page)
  const down = new Map<number, Point>()
  const send = (type: 'touchStart' | 'touchMove' | 'touchEnd' | 'touchCancel', ids: number[]) =>
    browser.send('Input.dispatchTouchEvent', {
      type,
      touchPoints: ids.map(id => ({id, ...down.get(id)!})),
    })
  const put = (type: 'touchStart' | 'touchMove') => async (id: number, x: number, y: number) => {
    down.set(id, {x, y})
    await send(type, [...down.keys()])
    await page.evaluate(() => drawn()) // or the move may arrive after the next one
  }
  return {
    down: put('touchStart'),
    move: put('touchMove'),
    async up(id: number) {
      await send('touchEnd', [id]) // names the finger that leaves
      down.delete(id)
    },
    async cancel() {
      down.clear()
      await send('touchCancel', [])
    },
  }
}
