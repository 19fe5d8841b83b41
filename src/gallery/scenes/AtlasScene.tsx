/*
 * Fills the stored year, then shows the atlas and moves its scroll position in every frame.
 */
import {useRef, useState} from 'react'
import {OfficerAtlas} from '../../calendar/atlas/OfficerAtlas.tsx'
import {useFrames} from '../../platform/frames.ts'
import {Box} from '../../platform/views.tsx'
import {AppPaper} from '../../ui/AppPaper.tsx'
import {FILL} from '../../ui/styles.ts'
import {fillYear} from './fillYear.ts'

/** The atlas of somebody who has met everybody, scrolled up and down. */
export function AtlasScene() {
  // As an initializer it runs on the first render, before OfficerAtlas renders.
  useState(fillYear)
  const frame = useRef<HTMLDivElement>(null)
  const page = useRef<Element>(null)
  useFrames(now => {
    // Looked up until it is found, then kept.
    page.current ??= frame.current!.querySelector('.scroll')
    // Runs from 0 to 1000 px and back in about 9.4 seconds.
    page.current?.scrollTo(0, 500 * (1 - Math.cos(now / 1500)))
  })
  return (
    <>
      <AppPaper tone="girl" />
      <Box ref={frame} style={FILL}>
        <OfficerAtlas />
      </Box>
    </>
  )
}
