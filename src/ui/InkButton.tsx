import {type ComponentProps, useState} from 'react'
import {Flight} from '../platform/flights.ts'
import {Box, Touchable} from '../platform/views.tsx'
import {InkLayers} from './InkLayers.tsx'
import {INK_KINDS} from './inkKinds.ts'

const PRESS = {speed: 40, bounciness: 0}
const RELEASE = {speed: 14, bounciness: 12}

type InkButtonProps = Omit<ComponentProps<typeof InkLayers>, 'part' | 'registered'> &
  ComponentProps<typeof Touchable> & {onPress: () => void}

/** When it is pressed, the colour slides exactly under its ink line; when it is released, it springs back beside it. */
export function InkButton({kind, tone, fill, grain, children, ...button}: InkButtonProps) {
  const [level] = useState(() => new Flight())
  const [shrinking] = useState(
    () => (element: HTMLDivElement | null) =>
      element ? level.tie(element, held => ({transform: `scale(${1 - 0.015 * held})`})) : undefined,
  )
  return (
    <Touchable
      {...button}
      onPressIn={() => level.spring(1, PRESS)}
      onPressOut={() => level.spring(0, RELEASE)}
    >
      <Box ref={shrinking} style={{flexGrow: 1, borderRadius: INK_KINDS[kind].radius}}>
        <InkLayers kind={kind} tone={tone} fill={fill} grain={grain} registered={level} />
        {children}
      </Box>
    </Touchable>
  )
}
