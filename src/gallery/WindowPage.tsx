import {useEffect, useRef} from 'react'
import {useFrames} from '../platform/frames.ts'
import {Box} from '../platform/views.tsx'
import {type PaintedHandle, PaintedView} from '../services/PaintedView.tsx'
import {loadWindowImage, paneImageNames} from '../window/images.ts'
import {
  comboFromKey,
  comboKey,
  nextCombo,
  SEASONS,
  TODS,
  type WindowCombo,
} from '../window/scenes.ts'
import {GLASS_H, GLASS_W} from '../window/world.ts'
import {useChoice} from './choice.ts'

/**
 * The land outside, all 16 scenes in the order they come: touch one for a happening. `&at=winter_night` shows one alone,
 * `&rain` lets it rain, `&t=12` begins so many seconds after the train left, `&into=0.9` so far into the time of day,
 * and `&fade=0.5` lets the next scene show through.
 */
export function WindowPage() {
  const asked = new URLSearchParams(location.search)
  const alone = comboFromKey(asked.get('at') ?? '')
  const all = SEASONS.flatMap(season => TODS.map(tod => ({season, tod})))
  const {width} = useChoice()
  return (
    <Box style={{flexDirection: 'row', flexWrap: 'wrap', gap: 6}}>
      {(alone ? [alone] : all).map(combo => (
        <Land key={comboKey(combo)} combo={combo} scale={width / (alone ? 1 : 4) / GLASS_W} />
      ))}
    </Box>
  )
}

const numberIn = (name: string, usual: number) =>
  Number(new URLSearchParams(location.search).get(name) ?? usual)

function Land({combo, scale}: {combo: WindowCombo; scale: number}) {
  const land = useRef<PaintedHandle<'window'>>(null)
  const start = numberIn('t', 0)
  const begun = useRef<number>(undefined)
  const last = useRef(start)
  useEffect(() => {
    const rain = new URLSearchParams(location.search).has('rain')
    void (async () => {
      const fading = numberIn('fade', 0) > 0
      for (const [scene, each] of [combo, ...(fading ? [nextCombo(combo)] : [])].entries()) {
        for (const name of paneImageNames(each, rain)) {
          const picture = await loadWindowImage(name)
          if (picture) land.current?.tell({scene, name, picture}, picture)
        }
        land.current?.tell({reveal: scene, combo: each, rain, t: start})
      }
    })()
  }, [combo, start])
  useFrames(now => {
    begun.current ??= now
    const t = start + (now - begun.current) / 1000
    land.current?.tell({
      t,
      dt: Math.min(0.1, t - last.current),
      tau: TODS.indexOf(combo.tod) + numberIn('into', 0.4),
      opacity: numberIn('fade', 1),
    })
    last.current = t
  })
  return (
    <Box style={{width: GLASS_W * scale, height: GLASS_H * scale}}>
      <div
        style={{
          width: GLASS_W,
          height: GLASS_H,
          position: 'relative',
          flexShrink: 0,
          transform: `scale(${scale})`,
          transformOrigin: '0 0',
        }}
        onPointerDown={event => {
          const {offsetX: x, offsetY: y} = event.nativeEvent
          land.current?.tell({tap: {x, y}})
        }}
      >
        <PaintedView subject="window" ref={land} />
      </div>
    </Box>
  )
}
