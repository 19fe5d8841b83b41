import {createContext, useContext} from 'react'
import {getCopy, type Lang} from './language.ts'

const LangContext = createContext<Lang>('zh')

/** Tells every view below it the language: `<LangProvider value={lang}>`. */
export const LangProvider = LangContext.Provider

export const useLang = () => useContext(LangContext)
export const useCopy = () => getCopy(useLang())
