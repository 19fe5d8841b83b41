import {expect, test} from 'vitest'
import {serialQueue} from './serialQueue.ts'

test('tasks never overlap, keep their order, and fail alone', async () => {
  const inTurn = serialQueue()
  const log: string[] = []
  const task = (name: string, ms: number) => async () => {
    log.push(`${name} begins`)
    await new Promise(done => setTimeout(done, ms))
    log.push(`${name} ends`)
    if (name === 'b') throw new Error(name)
    return name
  }
  const results = await Promise.allSettled([
    inTurn(task('a', 5)),
    inTurn(task('b', 0)),
    inTurn(task('c', 0)),
  ])
  expect(log).toEqual(['a begins', 'a ends', 'b begins', 'b ends', 'c begins', 'c ends'])
  expect(results.map(({status}) => status)).toEqual(['fulfilled', 'rejected', 'fulfilled'])
})
