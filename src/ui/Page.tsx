import type {ReactNode} from 'react'
import {useWindowSize} from '../platform/screen.ts'
import {Box, Scroll} from '../platform/views.tsx'
import {space} from '../theme/theme.ts'
import {Edges} from './Edges.tsx'
import {COLUMN, fadingEnds} from './styles.ts'

/** The greatest height of a page, so that its footer stays near the rest on a tall tablet. */
export const PAGE_HEIGHT = 920

/** Room below the last thing on a page. */
export const PAGE_BOTTOM = 28

/** In a lower window, as on a split screen, a footer that stays in sight would leave no room for the rest. */
const ROOM_FOR_FOOTER = 520

type PageProps = {
  children: ReactNode
  /** Buttons that stay in sight, however much there is to scroll. */
  footer?: ReactNode
}

/** A screen that scrolls. */
export function Page({children, footer}: PageProps) {
  const stays = useWindowSize().height >= ROOM_FOR_FOOTER && Boolean(footer)
  const buttons = footer && <Box style={{gap: space.buttonGap, marginTop: 'auto'}}>{footer}</Box>
  return (
    <>
      <Box style={{flex: 1, maxHeight: stays ? PAGE_HEIGHT : undefined}}>
        <Scroll
          style={stays ? fadingEnds(0, 18) : undefined}
          inner={{
            ...COLUMN,
            minHeight: `min(100%, ${PAGE_HEIGHT}px)`,
            padding: space.gutter,
            paddingBottom: stays ? 0 : PAGE_BOTTOM,
          }}
        >
          {children}
          {!stays && buttons}
        </Scroll>
        {stays && (
          <Box style={{...COLUMN, padding: `6px ${space.gutter}px ${PAGE_BOTTOM}px`}}>
            {buttons}
          </Box>
        )}
      </Box>
      <Edges />
    </>
  )
}
