import {expect, test} from 'vitest'
import {fingers} from './fingers.ts'
import {openPhone} from './openPhone.ts'
import {isShown} from './phone.ts'

type Spot = {x: number; y: number}

/** Opens a room to be wrecked. Places are in the room's own units, in which its wall is 360 high. */
async function openRoom() {
  const phone = await openPhone({path: 'gallery.html?page=Room&bare&open'})
  const touch = await fingers(phone)
  const canvas = phone.locator('canvas')
  await phone.pass(50)
  const {x: left, y: top, width} = (await canvas.last().boundingBox())!
  const unit = width / 854
  const place = ({x, y}: Spot) => [left + (x + 160) * unit, top + (y + 80) * unit] as const

  return {
    phone,
    place,
    /** Strikes a blow of full strength. */
    async strike(at: Spot) {
      await touch.down(1, ...place(at))
      await phone.pass(720)
      await touch.up(1)
      await phone.pass(50)
    },
    /** Tosses a thing out of the crate. It flies almost three times as far as the finger moves. */
    async toss(to: Spot) {
      const crate = {x: 61, y: 576}
      await touch.down(1, ...place(crate))
      for (let step = 1; step <= 10; step++) {
        const part = step / 10 / 2.9
        const x = crate.x + part * (to.x - crate.x)
        await touch.move(1, ...place({x, y: crate.y + part * (to.y - crate.y)}))
        await phone.pass(16)
      }
      await touch.up(1)
      await phone.pass(1000)
    },
    /** Colours of the wall's two pictures, dents and holes, at a point. Another thread paints them, a moment later. */
    painted: (at: Spot) =>
      canvas.evaluateAll(
        (canvases, {x, y}) =>
          canvases.map(element => {
            const picture = element as HTMLCanvasElement
            const copy = new OffscreenCanvas(1, 1).getContext('2d')!
            const scale = picture.width / 854
            copy.drawImage(picture, -Math.floor((x + 160) * scale), -Math.floor((y + 80) * scale))
            return [...copy.getImageData(0, 0, 1, 1).data]
          }),
        at,
      ),
  }
}

test('hard blows dent the wall, then open it; what is thrown at the hole flies out', async () => {
  const {phone, strike, toss, painted} = await openRoom()
  const spot = {x: 240, y: 190}
  const nothing = [0, 0, 0, 0]
  expect(await painted(spot)).toEqual([nothing, nothing])
  await strike(spot)
  await expect.poll(async () => (await painted(spot))[0]![3]).toBe(255)
  for (let i = 0; i < 8; i++) await strike({x: spot.x + 5 * (i % 3) - 5, y: spot.y})
  const isSky = async () => {
    const [red, green, , alpha] = (await painted(spot))[1]!
    return alpha === 255 && green! > red! + 10
  }
  await expect.poll(isSky).toBe(true)

  const splashes = phone.locator('img[src*="splat"]')
  await toss(spot)
  expect(await splashes.count()).toBe(0)
  await toss({x: 90, y: 110}) // a brick
  await toss({x: 90, y: 110}) // an egg
  expect(await splashes.count()).toBeGreaterThan(0)
})

test('eggs splashed on the wall or on the floor don’t show beyond its edge', async () => {
  const {phone, place, toss} = await openRoom()
  const onWall = {x: 280, y: 345}
  const onFloor = {x: 280, y: 390}
  for (const at of [onWall, onWall, onWall, onWall, onFloor, onFloor, onFloor]) await toss(at)
  /** The upper and lower edge of the visible part of each splash. */
  const seen = await phone.locator('img[src*="splat-egg"]').evaluateAll(splashes =>
    splashes.map(splash => {
      let {top, bottom} = splash.getBoundingClientRect()
      for (let box = splash.parentElement; box; box = box.parentElement) {
        if (getComputedStyle(box).overflowY !== 'hidden') continue
        const frame = box.getBoundingClientRect()
        top = Math.max(top, frame.top)
        bottom = Math.min(bottom, frame.bottom)
      }
      return {top: Math.round(top), bottom: Math.round(bottom)}
    }),
  )
  const [wallEnds, floorBegins] = [360, 377].map(y => Math.round(place({x: 0, y})[1]))
  expect(seen).toMatchObject([{bottom: wallEnds}, {top: floorBegins}])
})

test('cut off at its foot, the wall comes down with all that hangs on it, and a rainbow stands over the meadow', async () => {
  const {phone, strike, painted} = await openRoom()
  const nail = phone.locator('img[src*="/nail"]')
  expect(await nail.count()).toBe(1)
  for (let i = 0; !(await isShown(phone, 'WALL DOWN!')); i++) {
    expect(i).toBeLessThan(60)
    await strike({x: 150 + ((i * 20) % 220), y: 300})
  }
  await phone.pass(200)
  expect(await nail.count()).toBe(0)
  const isRed = async () => {
    const [red, green, blue] = (await painted({x: 236, y: 61}))[1]!
    return red! > green! && blue! > green! // the paper of the wall is yellow, the sky blue
  }
  await expect.poll(isRed).toBe(true)
})
