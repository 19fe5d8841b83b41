// Part of `npm run check`: every picture and sound that the app names is there.
import {readdirSync, readFileSync} from 'node:fs'
import {DANCE_TRACKS} from '../src/activities/comfort/dance/danceTracks.ts'
import {DOODLE_ART} from '../src/activities/comfort/madness/doodleArt.ts'
import {TOY_FILES} from '../src/activities/toy/toyFiles.ts'
import {quizArt, quizIcon} from '../src/quiz/pictures.ts'
import {getAttachmentQuiz, getJobQuiz} from '../src/quiz/registry.ts'
import {ACTIVITY_ART, COMFORT_ART, DIRECTION_ART} from '../src/theme/theme.ts'
import {WINDOW_IMAGES} from '../src/window/images.ts'

const filesIn = (folder: string) =>
  readdirSync(folder, {recursive: true, encoding: 'utf8'}).map(name => `${folder}/${name}`)

/** Paths in source code; what a template fills in may be anything. */
const ASSET = /assets\/(?:\$\{[^}]*\}|[\w./-])+\.(?:png|webp|wav|ogg)/g

const assets = filesIn('assets')
const isThere = (path: string) => {
  const pattern = path.replace(/[.]/g, '\\.').replace(/\$\{[^}]*\}/g, '.*')
  return assets.some(asset => new RegExp(`^${pattern}$`).test(asset))
}

for (const file of filesIn('src')) {
  if (!/\.tsx?$/.test(file) || file.includes('.test.')) continue
  for (const [path] of readFileSync(file, 'utf8').matchAll(ASSET))
    if (!isThere(path)) fault(`${file} names ${path}, which isn't there`)
}
const quizPictures = [getJobQuiz('en'), getAttachmentQuiz('en')].flatMap(quiz => [
  ...[quiz, ...quiz.results].map(({id}) => quizIcon(id)),
  ...quiz.questions.flatMap(({stage, options}) =>
    [stage.art, ...options.map(({icon}) => icon)].map(quizArt),
  ),
])
const doodles = Object.entries(DOODLE_ART).flatMap(([move, {layers}]) =>
  layers.flatMap(({img, en = img}, i) => {
    if (img.length + en.length < 6) fault(`Part ${i} of the doodle "${move}" lacks a drawing`)
    return [...img, ...en].map(({src}) => src)
  }),
)
const songs = Object.values(DANCE_TRACKS).flatMap(tracks =>
  (tracks ?? []).map(({source}) => source),
)
const tables = [
  ACTIVITY_ART,
  COMFORT_ART,
  DIRECTION_ART,
  TOY_FILES,
  WINDOW_IMAGES,
  quizPictures,
  doodles,
  songs,
]
for (const table of tables)
  for (const path of Object.values(table)) if (!isThere(path)) fault(`${path} isn't there`)

function fault(text: string) {
  console.error(text)
  process.exitCode = 1
}
