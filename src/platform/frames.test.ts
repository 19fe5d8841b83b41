import {afterAll, expect, test, vi} from 'vitest'

afterAll(() => {
  vi.resetModules()
  vi.unstubAllGlobals()
})

test('what fails in a frame is told once, and stops nothing else that moves', async () => {
  vi.resetModules() // another test may still wait for a frame
  const {time} = await import('./time.ts')
  const {runFrames} = await import('./frames.ts')
  const {go, timing, Val} = await import('./values.ts')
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
