// Remembers which code made each file in assets/, so that only what changed is made again.
import {existsSync, readFileSync, renameSync, writeFileSync} from 'node:fs'
import {digest} from './codeBehind.ts'

type Made = {path: string; code: string}

/** Names the file as it is too: whoever replaces it, or merges an older one, is told. */
const lineOf = ({path, code}: Made) =>
  `${path} ${digest(code + digest(readFileSync(`assets/${path}`)))}`

/**
 * Sorted, a line for each file. Git merges such a list by keeping the lines of both sides: see .gitattributes. So a file
 * may have two until it is made again.
 */
export function openFingerprints(list: string) {
  const read = () => readFileSync(list, 'utf8').split('\n').filter(Boolean)
  return {
    /** Tells whether a file is there as this code makes it. */
    reader() {
      const lines = new Set(read())
      return (made: Made) => existsSync(`assets/${made.path}`) && lines.has(lineOf(made))
    },
    add(made: Made[]) {
      const paths = new Set(made.map(({path}) => path))
      const others = read().filter(line => {
        const path = line.split(' ')[0]!
        return !paths.has(path) && existsSync(`assets/${path}`)
      })
      // Another process may be reading the list.
      const fresh = `${list}.${process.pid}`
      writeFileSync(fresh, `${[...others, ...made.map(lineOf)].sort().join('\n')}\n`)
      renameSync(fresh, list)
    },
  }
}
