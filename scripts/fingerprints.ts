// Remembers which code made each file in assets/, so that only what changed is made again.
import {existsSync, readFileSync, renameSync, writeFileSync} from 'node:fs'
import {digest} from './codeBehind.ts'

type Made = {path: string; code: string}

/** Covers the file's content as well, so that the check notices when it was replaced, or an older one merged. */
const lineOf = ({path, code}: Made) =>
  `${path} ${digest(code + digest(readFileSync(`assets/${path}`)))}`

/**
 * The list has a line for each file, in alphabetical order. When Git merges two lists, it keeps the lines of both (see
 * .gitattributes), so a file may have two lines until it is made again.
 */
export function openFingerprints(list: string) {
  const read = () => readFileSync(list, 'utf8').split('\n').filter(Boolean)
  return {
    /** Returns a function that tells whether a file exists just as this code makes it. */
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
      // Replaced in one go, as another process may be reading the list.
      const fresh = `${list}.${process.pid}`
      writeFileSync(fresh, `${[...others, ...made.map(lineOf)].sort().join('\n')}\n`)
      renameSync(fresh, list)
    },
  }
}
