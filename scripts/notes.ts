// Remembers which code made each picture and sound, so that only what changed is made again.
import {createHash} from 'node:crypto'
import {existsSync, mkdirSync, readFileSync, renameSync, writeFileSync} from 'node:fs'
import {dirname, join} from 'node:path'

/** Missing or old notes only cost time: the same code makes the same bytes again. */
export function openNotes(name: string) {
  const file = `node_modules/.cache/${name}.json`
  const read = (): Record<string, string> =>
    existsSync(file) ? JSON.parse(readFileSync(file, 'utf8')) : {}
  return {
    read,
    add(made: {path: string; code: string}[]) {
      const notes = read()
      for (const {path, code} of made) notes[path] = code
      mkdirSync(dirname(file), {recursive: true})
      // Others may be reading it.
      const fresh = `${file}.${process.pid}`
      writeFileSync(fresh, JSON.stringify(notes))
      renameSync(fresh, file)
    },
  }
}

const IMPORT = /^(?:import|export) (?!type )[^'"]*\bfrom '(\.[^']+)'/gm

/** Of a file and of all it imports from this project; types make nothing. */
export function fingerprint(file: string) {
  const texts = new Map<string, string>()
  const read = (path: string) => {
    if (texts.has(path)) return
    const text = readFileSync(path, 'utf8')
    texts.set(path, text)
    for (const [, other] of text.matchAll(IMPORT)) read(join(path, '..', other!))
  }
  read(file)
  return createHash('sha1')
    .update([...texts.values()].join('\0'))
    .digest('hex')
}
