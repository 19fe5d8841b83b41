// Draws pictures on all processor cores: each painter gets the next one when it is free.
import {fork} from 'node:child_process'
import {availableParallelism} from 'node:os'
import type {Picture} from './catalogue.ts'

/** What a painter sends back; its first message is 'ready'. */
export type Report = {fault: string} | {note: string}

export async function drawAll(pictures: Picture[]) {
  const waiting = [...pictures]
  const drawn: Picture[] = []
  const faults: string[] = []

  const employ = () =>
    new Promise<void>(resolve => {
      const painter = fork('scripts/run.mjs', ['scripts/art/painter.ts'])
      let current: Picture | undefined
      painter.on('message', (report: Report | 'ready') => {
        if (report !== 'ready') {
          if ('fault' in report) faults.push(`${current!.path}: ${report.fault}`)
          else {
            drawn.push(current!)
            console.log(`${drawn.length}/${pictures.length}`.padEnd(10) + report.note)
          }
        }
        current = waiting.shift()
        if (current) painter.send(current)
        else painter.disconnect()
      })
      painter.on('exit', () => {
        if (current) faults.push(`${current.path}: the painter died`)
        resolve()
      })
    })

  const size = Math.min(availableParallelism(), pictures.length)
  await Promise.all(Array.from({length: size}, employ))
  for (const {path} of waiting) faults.push(`${path}: no painter was left`)
  return {drawn, faults}
}
