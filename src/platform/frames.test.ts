import {afterAll, expect, test, vi} from 'vitest'
import {runFrames} from './frames.ts'
import {time} from './time.ts'
import {go, timing, Val} from './values.ts'

const real = {...time}
afterAll(() => {
  Object.assign(time, real)
  vi.unstubAllGlobals()
})

test('what fails in a frame is told once, and stops nothing else that moves', () => {
  let due: (() => void)[] = []
  let now = 0
  Object.assign(time, {now: () => now, frame: (run: () => void) => void due.push(run)})
  const told: unknown[] = []
  vi.stubGlobal('queueMicrotask', (tell: () => void) => {
    try {
      tell()
    } catch (error) {
      told.push(error)
    }
  })
  const fail = (why: string) => () => {
    throw why
  }
  let shown = 0
  const values = [new Val(), new Val()]
  values[0]!.on(fail('value'))
  const ends = [runFrames(fail('frame')), runFrames(() => shown++)]
  for (const value of values) go(timing(value, 1, 100))
  for (; now < 200; now += 20) {
    const runs = due
    due = []
    for (const run of runs) run()
  }
  for (const end of ends) end()
  expect(told.sort()).toEqual(['frame', 'value'])
  expect([shown, values[1]!.get()]).toEqual([10, 1])
})
