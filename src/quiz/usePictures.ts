import {useEffect} from 'react'

/** Loads and decodes the pictures that will show next, and keeps them in memory until others are asked for. */
export function usePictures(paths: readonly string[]) {
  const all = paths.join(' ')
  useEffect(() => {
    const pictures = all.split(' ').map(src => Object.assign(new Image(), {src}))
    for (const picture of pictures) picture.decode().catch(() => {}) // a missing picture just doesn't show
    return () => void pictures.splice(0)
  }, [all])
}
