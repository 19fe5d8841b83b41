// Which pictures there are, and which of them were drawn by the code as it stands.
import {createHash} from 'node:crypto'
import {existsSync, mkdirSync, readFileSync, writeFileSync} from 'node:fs'
import {dirname, join} from 'node:path'
import type {Canvas} from '@napi-rs/canvas'
import type {Art} from './kit/index.ts'

/** What a file in pictures/ exports. */
export type Family = {
  /** By path under assets/. */
  pictures: Record<string, () => Art | Canvas>
  /** Set for pictures made of many colours that run into each other; inked ones have few. */
  painted?: boolean
}

export type Picture = {path: string; family: string; code: string; drawn: boolean}

/** Missing or old notes only cost time: the same code draws the same bytes again. */
const NOTES = 'node_modules/.cache/art.json'

const families = import.meta.glob<Family>('./pictures/*.ts')

export const loadFamily = (family: string): Promise<Family> => families[family]!()

export async function getPictures() {
  const notes = readNotes()
  const pictures: Picture[] = []
  const faults: string[] = []
  for (const family of Object.keys(families)) {
    try {
      const {pictures: own = {}} = await loadFamily(family)
      const code = fingerprint(join('scripts/art', family))
      for (const path of Object.keys(own))
        pictures.push({
          path,
          family,
          code,
          drawn: notes[path] === code && existsSync(`assets/${path}`),
        })
    } catch (error) {
      faults.push(`${family}: ${error}`)
    }
  }
  return {pictures, faults}
}

export function markDrawn(pictures: Picture[]) {
  const notes = readNotes()
  for (const {path, code} of pictures) notes[path] = code
  mkdirSync(dirname(NOTES), {recursive: true})
  writeFileSync(NOTES, JSON.stringify(notes))
}

function readNotes(): Record<string, string> {
  return existsSync(NOTES) ? JSON.parse(readFileSync(NOTES, 'utf8')) : {}
}

/** Of a file and of all it imports from this project. */
function fingerprint(file: string) {
  const texts = new Map<string, string>()
  const read = (path: string) => {
    if (texts.has(path)) return
    const text = readFileSync(path, 'utf8')
    texts.set(path, text)
    for (const [, other] of text.matchAll(/\bfrom '(\.[^']+)'/g)) read(join(path, '..', other!))
  }
  read(file)
  return createHash('sha1')
    .update([...texts.values()].join('\0'))
    .digest('hex')
}
