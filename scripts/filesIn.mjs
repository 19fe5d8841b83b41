import {readdirSync} from 'node:fs'

/** Lists everything in a folder, at any depth. Paths have `/` on Windows, too. @param {string} folder */
export const filesIn = folder =>
  readdirSync(folder, {recursive: true, encoding: 'utf8'}).map(
    name => `${folder}/${name.replaceAll('\\', '/')}`,
  )
