// One of the processes that draw: gets a path, writes the picture, reports how it went.
import {loadFamily, type PictureFile} from './catalogue.ts'
import {Art, Doodle, save, touches} from './kit/index.ts'
import sizes from './sizes.json' with {type: 'json'}
import type {Report} from './team.ts'

const draw = async ({family, path}: PictureFile): Promise<Report> => {
  const start = performance.now()
  const {pictures, painted} = await loadFamily(family)
  const art = pictures[path]!()
  const {picture, box} =
    art instanceof Doodle ? art.cut() : {picture: art instanceof Art ? art.print() : art}
  const size = `${picture.width}x${picture.height}`
  const wanted = (sizes as Record<string, string>)[path]
  if (wanted && size !== wanted) throw Error(`is ${size}, but the app counts on ${wanted}`)
  const {bytes, isNew} = await save(picture, `assets/${path}`, painted)
  const note = [
    path.padEnd(40),
    size.padEnd(10),
    `${(bytes / 1024).toFixed(1)} KB`.padStart(8),
    `${(performance.now() - start).toFixed(0)} ms`.padStart(8),
    isNew ? '  new ' : '      ',
    ...(box ? [] : touches(picture)),
  ].join(' ')
  return {note, box}
}

process.on('message', async (picture: PictureFile) => {
  const report = await draw(picture).catch(
    (error): Report => ({fault: String(error?.stack ?? error)}),
  )
  process.send!(report)
})
process.send!('ready')
await new Promise(resolve => process.once('disconnect', resolve))
