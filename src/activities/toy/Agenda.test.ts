import {expect, test} from 'vitest'
import {Agenda} from './Agenda.ts'

test('after a late frame every step has run at its own time and in order, and none that was cancelled', () => {
  const agenda = new Agenda()
  const done: string[] = []
  const at = (name: string) => () => void done.push(`${name} ${agenda.now}`)
  agenda.goTo(1000)
  const stop = agenda.every(40, at('tick'))
  agenda.after(100, () => {
    stop()
    agenda.after(5, at('next'))
  })
  agenda.after(90, at('once'))
  const prevent = agenda.after(20, at('never'))
  prevent()
  agenda.goTo(1500)
  expect(done).toEqual(['tick 1040', 'tick 1080', 'once 1090', 'next 1105'])
  expect(agenda.now).toBe(1500)
})
