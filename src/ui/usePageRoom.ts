import {useWindowSize} from '../platform/screen.ts'
import {COLUMN} from './styles.ts'
import {space} from './theme.ts'

/** How wide the content of a page is. */
export const usePageRoom = () => Math.min(useWindowSize().width, COLUMN.maxWidth) - 2 * space.gutter
