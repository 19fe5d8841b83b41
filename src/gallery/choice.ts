import {createContext, useContext} from 'react'
import type {Lang} from '../copy/language.ts'

/** What a page of the gallery is looked at with. */
export type Choice = {
  lang: Lang | 'zhHant'
  skin: 'girl' | 'boy' | 'accent'
  /** Width of the box that a thing is tried in. */
  width: number
}

export const FIRST_CHOICE: Choice = {lang: 'en', skin: 'girl', width: 320}

export const ChoiceContext = createContext(FIRST_CHOICE)

export const useChoice = () => useContext(ChoiceContext)
