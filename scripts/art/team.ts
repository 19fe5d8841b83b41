// Draws pictures on all processor cores: each helper process gets the next one when it is free.
import {fork} from 'node:child_process'
import {availableParallelism} from 'node:os'
import type {Picture} from './catalogue.ts'

export type Order = Pick<Picture, 'path' | 'family'>
export type Report = {fault: string} | {note: string}

/** Says how it goes, and returns what went wrong, a line for each picture. */
export async function drawAll(pictures: Order[]) {
  const waiting = [...pictures]
  const faults: string[] = []
  let done = 0

  const employ = () =>
    new Promise<void>(resolve => {
      const painter = fork('scripts/run.mjs', ['scripts/art/painter.ts'])
      let current: Order | undefined
      const next = () => {
        current = waiting.shift()
        if (current) painter.send(current)
        else painter.disconnect()
      }
      painter.on('message', (report: Report | 'ready') => {
        if (report !== 'ready') {
          done++
          if ('fault' in report) faults.push(`${current!.path}: ${report.fault}`)
          else console.log(`${done}/${pictures.length}`.padEnd(10) + report.note)
        }
        next()
      })
      painter.on('exit', () => {
        if (current) faults.push(`${current.path}: the drawing process died`)
        resolve()
      })
    })

  const size = Math.min(availableParallelism(), pictures.length)
  await Promise.all(Array.from({length: size}, employ))
  for (const {path} of waiting) faults.push(`${path}: no drawing process was left`)
  return faults
}
