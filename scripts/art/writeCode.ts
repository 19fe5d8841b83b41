import {execSync} from 'node:child_process'
import {writeFileSync} from 'node:fs'

/** Writes a source file, formatted like all others. */
export function writeCode(file: string, code: string) {
  writeFileSync(file, code)
  execSync(`npx biome format --write ${file}`, {stdio: 'ignore'})
}
