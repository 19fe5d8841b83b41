import {type ReactNode, useState} from 'react'
import {useStore} from 'zustand'
import {useFrames} from '../../platform/frames.ts'
import {type Finger, useTouchLayer} from '../../platform/touch.ts'
import {Box} from '../../platform/views.tsx'
import {clamp} from '../../services/numbers.ts'
import {GameStage} from '../../ui/GameStage.tsx'
import {FILL} from '../../ui/styles.ts'
import {useIsSplit} from '../../ui/useIsCompact.ts'
import {useSwipe} from '../toy/swipe.ts'
import {writeButtonWidth} from '../write/WriteButton.tsx'
import {widestFor} from './labels/deal.ts'
import {nextWay} from './nextWay.ts'
import {TearBooms} from './TearBooms.tsx'
import type {TearEngine} from './TearEngine.ts'
import type {TearCopy} from './tearCopy.ts'
import {TearView} from './view/TearView.tsx'

type TearStageProps = {
  toy: TearEngine
  copy: TearCopy
  color: string
  /** Drawn over the toy, below the layer that takes the touches. */
  children: ReactNode
  /** Drawn over everything, so that they can be pressed. */
  buttons: ReactNode
}

/** The play area, where the labels are torn off. */
export function TearStage({toy, copy, color, children, buttons}: TearStageProps) {
  const split = useIsSplit()
  const [place, setPlace] = useState({left: 0, scale: 1, width: 0, height: 0})
  const onToy = ({x, y, ...finger}: Finger): Finger => ({
    ...finger,
    x: (x - place.left) / place.scale,
    y: y / place.scale,
  })
  const swipe = useSwipe()
  const label = useStore(toy.view, ({word, floor, windy}) => {
    if (floor !== undefined) return windy ? copy.windy : copy.pile
    return word === 3 ? copy.stamp : copy.stageLabel
  })
  const touch = useTouchLayer({
    pace: 'drummed',
    start(finger) {
      toy.down(onToy(finger))
      return true
    },
    move: finger => toy.move(onToy(finger)),
    end: finger => toy.up(onToy(finger)),
    click() {
      const way = nextWay(toy)
      if (way) swipe(toy, way)
    },
  })
  return (
    <Box style={{flex: 1}}>
      <GameStage
        color={color}
        onLayout={({width, height}) => {
          const used = Math.min(width, widestFor(split) * height)
          toy.setStage(used, height)
          // In a split screen the toy stands beside the button, not below it.
          const beside = width - used - (split ? writeButtonWidth(copy.write) : 0)
          setPlace({left: clamp(beside, 0, (width - used) / 2), scale: toy.scale, width, height})
        }}
      >
        {toy.round && (
          <Box untouchable style={{position: 'absolute', left: place.left, top: 0}}>
            <Round toy={toy} scale={place.scale} />
          </Box>
        )}
        <TearBooms toy={toy} copy={copy} {...place} />
        {children}
        <Box
          ref={touch}
          role="button"
          accessibilityLabel={label}
          testId="board"
          style={{...FILL, touchAction: 'none'}}
        />
        {buttons}
      </GameStage>
    </Box>
  )
}

/** The only part that is updated in every frame. Each new round gets a new view. */
function Round({toy, scale}: {toy: TearEngine; scale: number}) {
  const round = useStore(toy.view, view => view.round)
  useFrames(now => toy.frame(now))
  return <TearView key={round} toy={toy} scale={scale} />
}
