import {useWindowSize} from '../platform/screen.ts'
import {space} from '../theme/theme.ts'
import {COLUMN} from './styles.ts'

/** How wide the content of a page is. */
export const usePageRoom = () => Math.min(useWindowSize().width, COLUMN.maxWidth) - 2 * space.gutter
