/*
 * Starts the page and renders either the gallery or the one scene that the address names.
 */
import type {ComponentType} from 'react'
import {createRoot} from 'react-dom/client'
import {startPhone} from '../platform/start.ts'
import {loadLetters} from '../text/fonts.ts'
import {Gallery} from './Gallery.tsx'

/** Every file `NameScene.tsx` in scenes/ plays by itself, without end: `gallery.html?scene=Name`. */
const scenes = import.meta.glob<Record<string, ComponentType>>('./scenes/*Scene.tsx')

const scene = new URLSearchParams(location.search).get('scene')
/**
 * `?scene=Candy` loads ./scenes/CandyScene.tsx and takes its export CandyScene, so file and export
 * must share the name.
 */
const Page = scene ? (await scenes[`./scenes/${scene}Scene.tsx`]!())[`${scene}Scene`]! : Gallery
await loadLetters()
createRoot(startPhone()).render(<Page />)
