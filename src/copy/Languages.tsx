import {type ReactNode, useLayoutEffect} from 'react'
import {fetchLetters} from '../text/fonts.ts'
import {rememberHant} from '../text/hant.ts'
import {HantProvider} from '../text/Text.tsx'
import type {Lang} from './language.ts'
import {langTag} from './locale.ts'
import {LangProvider} from './useCopy.ts'

type LanguagesProps = {lang: Lang; hant: boolean; children: ReactNode}

/** Sets the language of all views below. */
export function Languages({lang, hant, children}: LanguagesProps) {
  rememberHant(hant) // before the views below render: they also call functions that can't use React's context
  useLayoutEffect(() => {
    const tag = langTag(lang, hant)
    document.documentElement.lang = tag
    fetchLetters(tag)
  }, [lang, hant])
  return (
    <LangProvider value={lang}>
      <HantProvider value={hant}>{children}</HantProvider>
    </LangProvider>
  )
}
