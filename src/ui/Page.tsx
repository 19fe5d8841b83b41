import type {ReactNode} from 'react'
import {Scroll} from '../platform/views.tsx'
import {space} from '../theme/theme.ts'
import {Edges} from './Edges.tsx'
import {COLUMN} from './styles.ts'

/** What stands at the foot of a page stays near the rest on a tall tablet. */
export const PAGE_HEIGHT = 920

/** Room below the last thing on it. */
export const PAGE_BOTTOM = 28

/** A screen that scrolls as a whole. */
export const Page = ({children}: {children: ReactNode}) => (
  <>
    <Scroll
      inner={{
        ...COLUMN,
        minHeight: `min(100%, ${PAGE_HEIGHT}px)`,
        padding: space.gutter,
        paddingBottom: PAGE_BOTTOM,
      }}
    >
      {children}
    </Scroll>
    <Edges />
  </>
)
