import {useEffect} from 'react'

/** Fetches and decodes what is to be shown next, and holds on to it until something else is. */
export function usePictures(paths: readonly string[]) {
  const all = paths.join(' ')
  useEffect(() => {
    const pictures = all.split(' ').map(src => Object.assign(new Image(), {src}))
    for (const picture of pictures) picture.decode().catch(() => {}) // one that is missing shows nothing
    return () => void pictures.splice(0)
  }, [all])
}
