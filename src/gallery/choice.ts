import {createContext, useContext} from 'react'
import type {Lang} from '../copy/language.ts'

/** What can be chosen for every page of the gallery. */
export type Choice = {
  lang: Lang | 'zhHant'
  skin: 'girl' | 'boy' | 'accent'
  /** Width of the box in which a page shows its widget, in px. */
  width: number
}

export const FIRST_CHOICE: Choice = {lang: 'en', skin: 'girl', width: 320}

export const ChoiceContext = createContext(FIRST_CHOICE)

export const useChoice = () => useContext(ChoiceContext)
