// Draws pictures on all processor cores: each worker gets the next one when it is free.
import {fork} from 'node:child_process'
import {availableParallelism} from 'node:os'
import type {PictureFile} from './catalogue.ts'

/** What a worker sends back; its first message is 'ready'. */
export type Report = {fault: string} | {note: string; box?: number[]}

export async function drawAll(pictures: PictureFile[]) {
  const waiting = [...pictures]
  const drawn: PictureFile[] = []
  const faults: string[] = []
  /** For pictures that are cropped to their ink: where it was. */
  const boxes: Record<string, number[]> = {}

  const employ = () =>
    new Promise<void>(resolve => {
      const worker = fork('scripts/run.mjs', ['scripts/art/worker.ts'])
      let current: PictureFile | undefined
      worker.on('message', (report: Report | 'ready') => {
        if (report !== 'ready') {
          if ('fault' in report) faults.push(`${current!.path}: ${report.fault}`)
          else {
            drawn.push(current!)
            if (report.box) boxes[current!.path] = report.box
            console.log(`${drawn.length}/${pictures.length}`.padEnd(10) + report.note)
          }
        }
        current = waiting.shift()
        if (current) worker.send(current)
        else worker.disconnect()
      })
      worker.on('exit', () => {
        if (current) faults.push(`${current.path}: the worker died`)
        resolve()
      })
    })

  const size = Math.min(availableParallelism(), pictures.length)
  await Promise.all(Array.from({length: size}, employ))
  for (const {path} of waiting) faults.push(`${path}: no worker was left`)
  return {drawn, faults, boxes}
}
