import {type ReactNode, useCallback, useEffect, useState} from 'react'
import {flushSync} from 'react-dom'
import type {Flight} from '../platform/flights.ts'
import type {Layout} from '../platform/layout.ts'
import {toDevicePixel} from '../platform/pixels.ts'
import {Box, type Style} from '../platform/views.tsx'
import {toneOf, useSkin} from '../theme/skin.ts'
import type {Tone} from '../theme/theme.ts'
import {INK_KINDS, type InkKind, type InkPart} from './inkKinds.ts'
import {inkSlices} from './inkSlices.ts'
import {loadInk} from './loadInk.ts'
import {type Texture, Tiles} from './PaperTexture.tsx'
import {FILL, gradient} from './styles.ts'

/** One colour, or two that run into each other from top to bottom. */
export type InkFill = string | readonly [top: string, bottom: string]
export type GrainSpec = {kind: Texture; opacity: number}

const PRINT: GrainSpec = {kind: 'print', opacity: 1}

type InkLayersProps = {
  kind: InkKind
  /** By default that of the screen. */
  tone?: Tone
  /** Without it the kind's own colour pictures are drawn, if it has any. */
  fill?: InkFill
  grain?: GrainSpec | false
  /** Draws only one layer, for a box whose content lies between colour and line. */
  part?: InkPart | 'all'
  /** Slides the colour under its line: at 0 it is a little off, at 1 it fits. */
  registered?: Flight
}

/** A hand-drawn box behind its parent's content: colour, grain, and a line that the colour doesn't quite meet. */
export function InkLayers({
  kind,
  tone: own,
  fill,
  grain = PRINT,
  part = 'all',
  registered,
}: InkLayersProps) {
  const screen = toneOf(useSkin())
  const tone = own ?? screen
  const {radius, fill: pictures} = INK_KINDS[kind]
  return (
    <>
      {part !== 'line' && (
        <OffRegister
          by={kind === 'tag' ? 1 : 2}
          registered={registered}
          style={fill ? {borderRadius: radius, ...paint(fill)} : undefined}
        >
          {!fill && pictures && <InkDrawing kind={kind} tone={tone} part="fill" />}
          {grain && <Tiles {...grain} tone={tone} style={{borderRadius: radius}} />}
        </OffRegister>
      )}
      {part !== 'fill' && <InkDrawing kind={kind} tone={tone} part="line" />}
    </>
  )
}

const paint = (fill: InkFill): Style =>
  typeof fill === 'string' ? {backgroundColor: fill} : gradient(180, fill)

type OffRegisterProps = {by: number; registered?: Flight; style?: Style; children: ReactNode}

function OffRegister({by, registered, style, children}: OffRegisterProps) {
  const offset = toDevicePixel(by)
  const ref = useCallback(
    (element: HTMLDivElement | null) => {
      if (element) return registered?.tie(element, level => shift((1 - level) * offset))
    },
    [registered, offset],
  )
  return (
    <Box
      hidden
      untouchable
      ref={ref}
      style={{...FILL, ...style, ...(!registered && shift(offset))}}
    >
      {children}
    </Box>
  )
}

const shift = (by: number) => ({transform: `translate(${by}px, ${by}px)`})

/** All slices are in one `svg`: with dozens of boxes, an element for each slice would slow every scroll and touch. */
function InkDrawing({kind, tone, part}: {kind: InkKind; tone: Tone; part: InkPart}) {
  const [size, setSize] = useState<Layout>()
  useEffect(() => loadInk(tone), [tone])
  const measure = (now: Layout) => {
    if (!size) setSize(now)
    // Rendered at once, or the next frame would show the new content with the old line.
    else if (now.width !== size.width || now.height !== size.height) flushSync(() => setSize(now))
  }
  return (
    <Box hidden untouchable style={FILL} onLayout={measure}>
      {size && (
        <svg width={size.width} height={size.height} overflow="visible">
          {inkSlices(kind, tone, part, size).map(({name, ...slice}) => (
            <image key={name} {...slice} />
          ))}
        </svg>
      )}
    </Box>
  )
}
