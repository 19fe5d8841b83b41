/*
 * Compares how one text is set in two languages under the same type, weight and width. textsOf
 * flattens the copy tables into maps from path to text, so that a path picked from the English
 * table finds the same text in the other language. Each language then gets samples for free line
 * breaks, one fitted line and two fitted lines. The controls hold the state that all samples
 * share.
 */
import {type ReactNode, useState} from 'react'
import {getCopy} from '../copy/language.ts'
import {langTag} from '../copy/locale.ts'
import {Box, Scroll} from '../platform/views.tsx'
import {FitText} from '../text/FitText.tsx'
import {keepTail} from '../text/glue.ts'
import {rememberHant} from '../text/hant.ts'
import {jaMinPerLine, keepJaPhrases} from '../text/jaPhrases.ts'
import {josa, PARTICLES} from '../text/josa.ts'
import {HantProvider, Text} from '../text/Text.tsx'
import {colors, type TypeStep, typeRamp} from '../theme/theme.ts'
import {useChoice} from './choice.ts'

const TYPES = Object.keys(typeRamp) as TypeStep[]
const WEIGHTS = ['400', '500', '600', '700', '800', '900'] as const
/**
 * Built once when the module loads, as its keys fill the first menu whatever the language.
 */
const ENGLISH = textsOf(getCopy('en'))

/**
 * Any text of the app in English and in the chosen language: with its line breaks, and fitted to one line and to two.
 * Japanese also shows how it breaks between phrases, and Korean how it goes with each particle.
 */
export function TextPage() {
  const {lang, width: firstWidth} = useChoice()
  const [key, setKey] = useState('home.holdSub')
  // The chosen width is only the starting value. After that the slider alone decides.
  const [width, setWidth] = useState(firstWidth)
  const [type, setType] = useState<TypeStep>('title')
  const [weight, setWeight] = useState<(typeof WEIGHTS)[number]>('700')
  // The menu works with strings, while the text takes a number.
  const look = {type, weight: Number(weight)}
  return (
    <Scroll inner={{padding: 12, gap: 12}} style={{height: '100%'}}>
      <Box style={{flexDirection: 'row', flexWrap: 'wrap', gap: 8}}>
        <Select value={key} values={[...ENGLISH.keys()]} onChange={setKey} />
        <Select value={type} values={TYPES} onChange={setType} />
        <Select value={weight} values={WEIGHTS} onChange={setWeight} />
        <input
          type="range"
          min={200}
          max={400}
          value={width}
          onChange={event => setWidth(event.target.valueAsNumber)}
        />
        <Text>{String(width)}</Text>
      </Box>
      {(['en', lang === 'en' ? 'zh' : lang] as const).map(shown => {
        // Traditional Chinese has no table of its own here: it reads the zh texts, and the flag
        // goes along to the language tag and the provider.
        const hant = shown === 'zhHant'
        const language = hant ? 'zh' : shown
        // A path that exists only in English gives an empty sample instead of an error.
        const text = textsOf(getCopy(language)).get(key) ?? ''
        rememberHant(hant) // for the functions that measure text
        // The width is part of the key, so moving the slider mounts the samples afresh and they
        // are fitted from scratch.
        return (
          <HantProvider key={`${shown} ${width}`} value={hant}>
            <Sample lang={langTag(language, hant)} width={width}>
              <Text {...look}>{text}</Text>
            </Sample>
            <Sample lang={langTag(language, hant)} width={width}>
              <FitText {...look} minScale={0.4}>
                {text}
              </FitText>
            </Sample>
            <Sample lang={langTag(language, hant)} width={width}>
              <FitText {...look} lines={2} minScale={0.4}>
                {keepTail(text)}
              </FitText>
            </Sample>
            {shown === 'ja' && (
              <Sample lang="ja" width={width}>
                <Text {...look} tail={0}>
                  {keepJaPhrases(text, Math.floor(width / typeRamp[type].fontSize))}
                </Text>
                <Text type="small">{`${jaMinPerLine(text)}文字から`}</Text>
              </Sample>
            )}
            {shown === 'ko' && (
              <Sample lang="ko" width={width}>
                <Text type="small" tail={0}>
                  {PARTICLES.map(pair => josa(text, pair)).join('\n')}
                </Text>
              </Sample>
            )}
          </HantProvider>
        )
      })}
    </Scroll>
  )
}

/**
 * The lang attribute matters for what is seen: browsers use it to choose glyphs for characters
 * that Chinese and Japanese share, and to break lines. The white box makes the tested width
 * visible.
 */
function Sample({lang, width, children}: {lang: string; width: number; children: ReactNode}) {
  return (
    <div lang={lang}>
      <Box style={{width, background: colors.white}}>{children}</Box>
    </div>
  )
}

type SelectProps<T> = {value: T; values: readonly T[]; onChange: (value: T) => void}

/**
 * The options have no value attribute, so the browser reports their text. It comes from values,
 * which is what makes the cast to T hold.
 */
function Select<T extends string>({value, values, onChange}: SelectProps<T>) {
  return (
    <select value={value} onChange={event => onChange(event.target.value as T)}>
      {values.map(name => (
        <option key={name}>{name}</option>
      ))}
    </select>
  )
}

/** Returns all texts of a table by their path. Templates are filled with 3. */
function textsOf(value: unknown, path = '', found = new Map<string, string>()) {
  // Nested keys are joined with dots, so {home: {holdSub: 'Hi'}} gives home.holdSub, and array
  // items get their index. A function is called with '3' for each parameter it declares, and its
  // result is stored under the function's own path. Null, numbers and other values are passed
  // over.
  if (typeof value === 'string') found.set(path, value)
  else if (typeof value === 'function')
    textsOf(value(...Array(value.length).fill('3')), path, found)
  else if (value && typeof value === 'object')
    for (const [key, part] of Object.entries(value))
      textsOf(part, path ? `${path}.${key}` : key, found)
  // Inner calls fill the same map, so only the outermost result is used. The default creates a new
  // map for each outermost call.
  return found
}
