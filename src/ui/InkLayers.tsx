import {type ReactNode, useCallback, useState} from 'react'
import type {Flight} from '../platform/flights.ts'
import type {Layout} from '../platform/layout.ts'
import {toDevicePixel} from '../platform/screen.ts'
import {Box, type Style} from '../platform/views.tsx'
import './ink.css'
import {INK_KINDS, type InkKind, type InkPart} from './inkKinds.ts'
import {inkSlices} from './inkSlices.ts'
import {type Texture, Tiles} from './PaperTexture.tsx'
import {FILL, gradient} from './styles.ts'
import type {Tone} from './theme.ts'

/** One colour, or two that run into each other from top to bottom. */
export type InkFill = string | readonly [top: string, bottom: string]
export type GrainSpec = {kind: Texture; opacity: number}

const PRINT: GrainSpec = {kind: 'print', opacity: 1}

type InkLayersProps = {
  kind: InkKind
  tone: Tone
  /** Without it the kind's own colour pictures are drawn, if it has any. */
  fill?: InkFill
  grain?: GrainSpec | false
  /** A single layer, for a box whose content lies between colour and line. */
  part?: InkPart | 'all'
  /** Slides the colour under its line: 0 is printed out of register, 1 fits. */
  registered?: Flight
}

/** A hand-drawn box behind its parent's content: colour, grain, and a line that the colour doesn't quite meet. */
export function InkLayers({
  kind,
  tone,
  fill,
  grain = PRINT,
  part = 'all',
  registered,
}: InkLayersProps) {
  const {radius, fill: pictures} = INK_KINDS[kind]
  const clipped = {...FILL, borderRadius: radius}
  return (
    <Box hidden untouchable style={FILL}>
      {part !== 'line' && (
        <OffRegister by={kind === 'tag' ? 1 : 2} registered={registered}>
          {fill && <Box style={{...clipped, ...paint(fill)}} />}
          {!fill && pictures && <InkSlices kind={kind} tone={tone} part="fill" />}
          {grain && <Tiles {...grain} tone={tone} style={clipped} />}
        </OffRegister>
      )}
      {part !== 'fill' && <InkSlices kind={kind} tone={tone} part="line" />}
    </Box>
  )
}

const paint = (fill: InkFill): Style =>
  typeof fill === 'string' ? {backgroundColor: fill} : gradient(180, fill)

type OffRegisterProps = {by: number; registered?: Flight; children: ReactNode}

function OffRegister({by, registered, children}: OffRegisterProps) {
  const offset = toDevicePixel(by)
  const ref = useCallback(
    (element: HTMLDivElement | null) => {
      if (element) return registered?.tie(element, level => shift((1 - level) * offset))
    },
    [registered, offset],
  )
  return (
    <Box ref={ref} style={registered ? FILL : {...FILL, ...shift(offset)}}>
      {children}
    </Box>
  )
}

const shift = (by: number) => ({transform: `translate(${by}px, ${by}px)`})

type InkSlicesProps = {kind: InkKind; tone: Tone; part: InkPart}

function InkSlices({kind, tone, part}: InkSlicesProps) {
  const [size, setSize] = useState<Layout>()
  const measure = (now: Layout) => {
    if (now.width !== size?.width || now.height !== size.height) setSize(now)
  }
  return (
    <Box style={FILL} onLayout={INK_KINDS[kind].nine ? measure : undefined}>
      {inkSlices(kind, tone, part, size).map(({name, style}) => (
        <i key={name} className="ink-slice" style={style} />
      ))}
    </Box>
  )
}
