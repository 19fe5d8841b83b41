import {createContext, useContext} from 'react'

/** What a page of the gallery is looked at with. */
export type Choice = {
  lang: 'en' | 'zh' | 'zhHant' | 'ja' | 'ko'
  skin: 'girl' | 'boy' | 'accent'
  /** Width of the box that a thing is tried in. */
  width: number
}

export const FIRST_CHOICE: Choice = {lang: 'en', skin: 'girl', width: 320}

export const ChoiceContext = createContext(FIRST_CHOICE)

export const useChoice = () => useContext(ChoiceContext)
