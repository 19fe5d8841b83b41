import {useWindowSize} from '../platform/screen.ts'

export function useTabletLandscape() {
  const {width, height} = useWindowSize()
  return width >= 900 && width > height
}
