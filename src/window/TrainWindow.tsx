import {type ReactNode, useEffect, useRef, useState, useSyncExternalStore} from 'react'
import {ease} from '../platform/curves.ts'
import {phone} from '../platform/phone.ts'
import {isReducedMotion} from '../platform/screen.ts'
import {useTouchLayer} from '../platform/touch.ts'
import {from, go, type Source, timing, Val} from '../platform/values.ts'
import {Box, Moving, type Style, Touchable, useRefs} from '../platform/views.tsx'
import {type PaintedHandle, PaintedView} from '../services/PaintedView.tsx'
import {trackStat} from '../services/usageStats.ts'
import {colors} from '../theme/theme.ts'
import {AndroidBack} from '../ui/AndroidBack.ts'
import {FILL} from '../ui/styles.ts'
import {CurtainView} from './CurtainView.tsx'
import {cordLen, curtainPull} from './curtain.ts'
import {ExitButton} from './ExitButton.tsx'
import type {Tod} from './scenes.ts'
import {useFullScreen} from './useFullScreen.ts'
import {useGlassTouch} from './useGlassTouch.ts'
import {useWindowSound} from './useWindowSound.ts'
import {WindowState} from './WindowState.ts'
import {GLASS_H, GLASS_W} from './world.ts'

type TrainWindowProps = {
  /** Size of a unit. */
  scale: number
  /** Rises to 1 as the window grows to fill the screen: whatever is around it fades out with this. */
  zoom: Val
  /** The glass's label for screen readers, as the button that enters full screen or leaves it. */
  fullLabel: string
  exitLabel: string
  /** The label of the button that moves the curtain for those who can't drag it. */
  curtainLabel: string
}

/** The window of a train that goes through a valley, all day and all year. */
export function TrainWindow({scale, zoom, ...labels}: TrainWindowProps) {
  const land = useRef<PaintedHandle<'window'>>(null)
  const [tod, setTod] = useState<Tod>('day')
  const [seen] = useState(() => ({opacity: new Val(0)}))
  const [journey] = useState(
    () =>
      new WindowState({
        tell: (...news) => land.current?.tell(...news),
        onScene: combo => setTod(combo.tod),
        reduced: isReducedMotion(),
      }),
  )
  const {reduced} = journey.host
  useEffect(() => {
    const show = () => go(timing(seen.opacity, 1, 600, ease.inOut(ease.quad)))
    void journey.open().then(() => land.current?.whenPainted(show))
    journey.ride()
    const endStates = phone.on('state', state => {
      if (state === 'background') journey.rest()
      else if (state === 'active') journey.ride()
    })
    return () => {
      endStates()
      journey.close()
    }
  }, [journey, seen])
  useWindowSound(journey.drawn)
  const screen = useFullScreen(scale, zoom)
  const [exit, setExit] = useState(0)
  const showExit = () => setExit(exit + 1)
  const toggle = () => {
    if (screen.isRunning()) return
    if (!screen.full) trackStat('window.zoom')
    screen.toggle()
    showExit()
  }
  const touches = useGlassTouch({
    journey,
    view: screen.view,
    isDeaf: () => reduced || screen.isRunning(),
    onTap: showExit,
    onDoubleTap: toggle,
    click: reduced ? undefined : toggle,
  })
  const glass = useRefs(screen.glass, touches)
  const label = screen.full ? labels.exitLabel : labels.fullLabel
  const isDrawn = useSyncExternalStore(
    listener => journey.drawn.on(listener),
    () => journey.drawn.get() > 0.5,
  )
  useDarkTop(tod === 'night' && screen.covers, zoom, journey.drawn)
  return (
    <Box ref={screen.stand} style={{width: GLASS_W * scale, height: GLASS_H * scale}}>
      {screen.full && <Surroundings place={screen.surroundings} onTap={showExit} />}
      <Box ref={glass} {...(!reduced && {role: 'button', accessibilityLabel: label})} style={GLASS}>
        <Moving move={seen} style={LAND}>
          <PaintedView subject="window" ref={land} />
        </Moving>
        <Edge zoom={zoom} fades={screen.covers} style={FILL}>
          <Glints />
        </Edge>
        {!reduced && <CurtainView drawn={journey.drawn} zoom={zoom} tod={tod} />}
        <Edge zoom={zoom} fades={screen.covers} style={FRAME} />
      </Box>
      {!reduced && !screen.full && (
        <Touchable
          untouchable
          accessibilityLabel={labels.curtainLabel}
          selected={isDrawn}
          onPress={() => {
            curtainPull(journey.curtain)
            journey.wake()
          }}
          style={{height: cordLen(0) * scale}}
        />
      )}
      <ExitButton place={screen.exit} full={screen.full} wanted={exit} onPress={toggle} />
      {screen.full && <AndroidBack onBack={toggle} />}
    </Box>
  )
}

const GLASS = {
  position: 'absolute',
  left: 0,
  top: 0,
  height: GLASS_H,
  overflow: 'hidden',
  backgroundColor: colors.white,
  transformOrigin: '0 0',
} as const

/** A narrow glass shows the middle of the land. */
const LAND = {
  position: 'absolute',
  left: '50%',
  width: GLASS_W,
  height: GLASS_H,
  marginLeft: -GLASS_W / 2,
} as const

const FRAME = {
  ...FILL,
  borderWidth: 2.5,
  borderColor: colors.ink,
  borderRadius: 'inherit',
} as const

/** Covers what has faded out around the glass, so that it can't be pressed. */
function Surroundings({place, onTap}: {place: Style; onTap: () => void}) {
  const ref = useTouchLayer({pace: 'drummed', start: () => true, end: onTap})
  return <Box ref={ref} style={{position: 'absolute', ...place}} />
}

type EdgeProps = {zoom: Val; fades: boolean; style: Style; children?: ReactNode}

/** A frame, or glints on the glass. They fade out if the glass grows to the edges of the screen. */
function Edge({zoom, fades, ...props}: EdgeProps) {
  const [move] = useState(() => ({opacity: from([zoom], part => 1 - part)}))
  return fades ? <Moving move={move} untouchable {...props} /> : <Box untouchable {...props} />
}

/** Reflections of the carriage's lights on the glass. */
const Glints = () => (
  <svg
    aria-hidden="true"
    viewBox="0 0 70 80"
    style={{position: 'absolute', left: 0, top: 0, width: 70, height: 80, opacity: 0.28}}
  >
    <path
      d="M22 46 62 20M22 66 42 53"
      fill="none"
      stroke={colors.white}
      strokeWidth={6}
      strokeLinecap="round"
    />
  </svg>
)

/** Makes the phone's icons light while the night sky reaches the upper edge of the screen. */
function useDarkTop(isNight: boolean, zoom: Source, drawn: Source) {
  useEffect(() => {
    let dark = false
    const look = () => {
      const now = isNight && zoom.get() > 0.95 && drawn.get() < 0.1
      if (now !== dark) phone.darkBars(now)
      dark = now
    }
    look()
    const ends = [zoom.on(look), drawn.on(look)]
    return () => {
      for (const end of ends) end()
      if (dark) phone.darkBars(false)
    }
  }, [isNight, zoom, drawn])
}
