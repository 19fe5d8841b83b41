import type {PhonePage} from './phone.ts'

type Place = readonly [x: number, y: number]

/** Real touches, with as many fingers as you like. */
export async function fingers(phone: PhonePage) {
  const browser = await phone.context().newCDPSession(phone)
  const down = new Map<number, {x: number; y: number}>()
  const send = (type: 'touchStart' | 'touchMove' | 'touchEnd' | 'touchCancel', ids: number[]) =>
    browser.send('Input.dispatchTouchEvent', {
      type,
      touchPoints: ids.map(id => ({id, ...down.get(id)!})),
    })
  const put = (type: 'touchStart' | 'touchMove') => async (id: number, x: number, y: number) => {
    down.set(id, {x, y})
    await send(type, [...down.keys()])
    await phone.evaluate(() => drawn()) // or the move may arrive after the next one
  }
  const touch = {
    down: put('touchStart'),
    move: put('touchMove'),
    async up(id: number) {
      await send('touchEnd', [id]) // names the finger that leaves
      down.delete(id)
    },
    /** Drags one finger, in four steps of a frame each. */
    async drag([fromX, fromY]: Place, [toX, toY]: Place) {
      await touch.down(1, fromX, fromY)
      for (let i = 1; i <= 4; i++) {
        await phone.pass(16)
        await touch.move(1, fromX + ((toX - fromX) * i) / 4, fromY + ((toY - fromY) * i) / 4)
      }
      await touch.up(1)
    },
    async cancel() {
      down.clear()
      await send('touchCancel', [])
    },
  }
  return touch
}
