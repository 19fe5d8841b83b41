// Many phones never update their web view. So the type check knows only what the oldest one we support can do.
import {mkdirSync, readFileSync, statSync, writeFileSync} from 'node:fs'
import {createRequire} from 'node:module'
import {dirname} from 'node:path'

/** The oldest Chromium in which the whole app works. Users of older ones are told what to update. */
export const OLDEST = 92

const TYPES = 'node_modules/.cache/phone'

/** Newer features that may be used all the same: older phones ignore them, and nobody misses anything. */
export const HARMLESS = [
  'api.HTMLImageElement.fetchPriority',
  'css.properties.scrollbar-width',
  'css.properties.text-autospace',
  'css.properties.text-wrap', // src/platform/balance.ts does it on older phones
]

/**
 * Whether the oldest web view lacks a feature, named as in the compatibility tables.
 * @param {any} tables
 * @param {string} path
 */
function isTooNew(tables, path) {
  let feature = tables
  for (const name of path.split('.')) feature = feature?.[name]
  const support = feature?.__compat?.support.webview_android
  if (!support || HARMLESS.includes(path)) return false
  return ![support].flat().some(({version_added, version_removed, prefix, flags}) => {
    const isIn = (/** @type {unknown} */ version) =>
      Number.parseInt(String(version).replace('≤', ''), 10) <= OLDEST
    return !prefix && !flags && isIn(version_added) && !isIn(version_removed)
  })
}

/** If one of these files changes, the types must be made again. */
const SOURCES = ['package-lock.json', 'scripts/oldPhones.mjs']

export function areTypesFresh() {
  const types = statSync(`${TYPES}/csstype.d.ts`, {throwIfNoEntry: false})
  return types && SOURCES.every(file => statSync(file).mtimeMs < types.mtimeMs)
}

/**
 * Writes the types of the browser and of CSS without what is too new. Which feature a member is follows from the link
 * to its documentation in the comment above it.
 */
export function writeTypes() {
  const require = createRequire(import.meta.url)
  const tables = JSON.parse(readFileSync('node_modules/@mdn/browser-compat-data/data.json', 'utf8'))
  const compiler = createRequire(require.resolve('typescript/package.json'))
  const native = `@typescript/typescript-${process.platform}-${process.arch}/package.json`
  const dom = readFileSync(`${dirname(compiler.resolve(native))}/lib/lib.dom.d.ts`, 'utf8')
  const styles = readFileSync('node_modules/csstype/index.d.ts', 'utf8')
  mkdirSync(TYPES, {recursive: true})
  writeFileSync(`${TYPES}/dom.d.ts`, onlyStyles(withoutNew(dom, tables)))
  writeFileSync(`${TYPES}/csstype.d.ts`, withoutNew(styles, tables))
}

/**
 * The original types let a keyframe have any property, as browsers ignore those they don't know. Here it may only have
 * the style properties that are left.
 * @param {string} types
 */
const onlyStyles = types =>
  types.replace(
    /^interface (Keyframe|PropertyIndexedKeyframes) {([^}]*) {4}\[property: string\]: ([^;]*);/gm,
    'interface $1 extends Partial<Record<Exclude<keyof CSSStyleDeclaration, number>, $3>> {$2',
  )

/**
 * @param {string} types
 * @param {any} tables
 */
function withoutNew(types, tables) {
  let feature = ''
  let inNewClass = false
  return types
    .split('\n')
    .filter(line => {
      const name = line.match(/^declare var (\w+): {$/)?.[1]
      if (name) inNewClass = isTooNew(tables, `api.${name}`)
      if (inNewClass) {
        inNewClass = line !== '};'
        return false
      }
      feature = documentedIn(line) ?? feature
      if (/^\s*(\/?\*|$)/.test(line)) return true
      const isNew = !/^(export )?(interface|type)/.test(line) && isTooNew(tables, feature)
      feature = ''
      return !isNew
    })
    .join('\n')
}

/** @param {string} comment */
function documentedIn(comment) {
  const api = comment.match(/docs\/Web\/API\/([\w/]+)/)?.[1]
  if (api) return `api.${api.replace('/', '.')}`
  const property = comment.match(/docs\/Web\/CSS\/Reference\/Properties\/([\w-]+)/)?.[1]
  return property && `css.properties.${property}`
}
