/** The sun that marks a day on which nobody upset the user. */
import type {ReactNode} from 'react'
import {toDevicePixel} from '../platform/pixels.ts'
import {Box, PictureView} from '../platform/views.tsx'
import {DiruviFace} from '../ui/faces/DiruviFace.tsx'

/** The inked part of a stamp's picture, as a share of its side length. */
export const STAMP_BODY = 0.896

type CentredProps = {size: number; within: number; lower: number; children: ReactNode}

/** Puts a face in the middle of a picture, or `lower` px below that. */
export const Centred = ({size, within, lower, children}: CentredProps) => (
  <Box style={{position: 'absolute', left: (within - size) / 2, top: (within - size) / 2 + lower}}>
    {children}
  </Box>
)

type SunStampProps = {
  /** Side lengths of the picture and of its inked part, and the size of a face on it. */
  image: number
  body: number
  face: number
}

export function SunStamp({image, body, face}: SunStampProps) {
  const size = toDevicePixel(face * 0.96)
  return (
    <Box hidden style={{width: image, height: image}}>
      <PictureView from="assets/calendar/stamp-sun.png" style={{width: image, height: image}} />
      <Centred size={size} within={image} lower={toDevicePixel(body * 0.06)}>
        <DiruviFace expression="sunny" size={size} outline={1.5} />
      </Centred>
    </Box>
  )
}

export function SunMark({size}: {size: number}) {
  const image = toDevicePixel(size / STAMP_BODY)
  const face = toDevicePixel(size * 0.66)
  const edge = (size - image) / 2
  return (
    <Box hidden style={{width: size, height: size}}>
      <PictureView
        from="assets/calendar/stamp-sun.png"
        style={{position: 'absolute', left: edge, top: edge, width: image, height: image}}
      />
      <Centred size={face} within={size} lower={1}>
        <DiruviFace expression="sunny" size={face} outline={1.2} />
      </Centred>
    </Box>
  )
}

export const SunPortrait = () => (
  <Box hidden style={{width: 48, height: 48}}>
    <PictureView
      from="assets/calendar/stamp-sun-big.png"
      style={{position: 'absolute', left: -11, top: -11, width: 70, height: 70}}
    />
    <Box style={{position: 'absolute', left: 3, top: 5}}>
      <DiruviFace expression="sunny" size={42} outline={2} />
    </Box>
  </Box>
)
