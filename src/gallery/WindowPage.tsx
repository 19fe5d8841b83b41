import {useEffect, useRef} from 'react'
import {Box} from '../platform/views.tsx'
import {type PaintedHandle, PaintedView} from '../services/PaintedView.tsx'
import {paneImageNames} from '../window/images.ts'
import {loadWindowImage} from '../window/loadWindowImage.ts'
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
 * All 16 landscapes outside the train window, in the order in which they come. Touch one to make something happen in
 * it.
 *
 * The address can say more: `&at=winter_night` shows only this one, `&rain` makes it rain, and `&t=12` starts 12
 * seconds after the train has left. `&into=0.9` starts when nine tenths of the time of day are over, and `&seconds=40`
 * is how long a time of day lasts. With `&fade=8` the next landscape fades in over 8 seconds.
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
  useEffect(() => {
    const rain = new URLSearchParams(location.search).has('rain')
    const into = TODS.indexOf(combo.tod) + numberIn('into', 0.4)
    const light = {from: into, to: into + 1, seconds: numberIn('seconds', 40)}
    const fade = numberIn('fade', 0)
    void (async () => {
      for (const [scene, each] of (fade ? [combo, nextCombo(combo)] : [combo]).entries()) {
        for (const name of paneImageNames(each, rain)) {
          const picture = await loadWindowImage(name)
          if (picture) land.current?.tell({scene, name, picture}, picture)
        }
        if (!scene) land.current?.tell({t: numberIn('t', 0)})
        land.current?.tell({reveal: scene, combo: each, rain, light, fade: scene && fade})
      }
    })()
  }, [combo])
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
