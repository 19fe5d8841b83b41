import {type ReactNode, useLayoutEffect} from 'react'
import {fetchLetters} from '../text/fonts.ts'
import {rememberHant} from '../text/hant.ts'
import {HantProvider} from '../text/Text.tsx'
import type {Lang} from './language.ts'
import {langTag} from './locale.ts'
import {LangProvider} from './useCopy.ts'

type LanguagesProps = {lang: Lang; hant: boolean; children: ReactNode}

/** All below speaks this language. */
export function Languages({lang, hant, children}: LanguagesProps) {
  rememberHant(hant) // before the views below draw: some of them measure texts outside of what React tells them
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
