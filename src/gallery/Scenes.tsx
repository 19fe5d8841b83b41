import {type ComponentType, lazy, Suspense} from 'react'

/**
 * Every file `NameScene.tsx` in scenes/ is a scene that plays by itself without end, for `npm run bench` to measure.
 */
const files = import.meta.glob<Record<string, ComponentType>>('./scenes/*Scene.tsx')

export const scenes = Object.fromEntries(
  Object.entries(files).map(([path, load]) => {
    const view = path.slice('./scenes/'.length, -'.tsx'.length)
    const Scene = lazy(async () => ({default: (await load())[view]!}))
    return [view.replace(/Scene$/, ''), Scene]
  }),
)

export function Scenes({name}: {name: string}) {
  const Scene = scenes[name]
  return Scene && <Suspense>{<Scene />}</Suspense>
}
