/** What pops up over the blob: words, puffs of air and bursts. */
import {memo, useRef} from 'react'
import {forLang} from '../../copy/language.ts'
import {useLang} from '../../copy/useCopy.ts'
import type {Move} from '../../platform/flights.ts'
import {Playing} from '../../platform/Playing.tsx'
import {useReducedMotion} from '../../platform/screen.ts'
import {rnd} from '../../services/numbers.ts'
import {Text} from '../../text/Text.tsx'
import {useSkin} from '../../theme/skin.ts'
import {colors} from '../../theme/theme.ts'
import {halo} from '../../ui/halo.ts'
import {disc} from '../../ui/styles.ts'
import {type Boom, BoomSticker, placeBoom, sizeBoom} from '../toy/BoomSticker.tsx'
import {useCues} from '../toy/Cues.ts'
import {overlap, useFleeting} from '../toy/useFleeting.ts'
import type {SquishEngine} from './SquishEngine.ts'
import {SQUISH_COPY} from './squishCopy.ts'

type Float = {id: number; text: string; x: number; y: number; big: boolean}
/** The space that a word takes up as it rises. */
const ROOM = {width: 90, height: 50}
type Puff = {id: number; size: number; x: number; y: number; dx: number; delay: number}

const BOOMS = [0, 1, 2, 3].map(i => `assets/squish/boom-${i}.png`)

export function SquishEffects({blob}: {blob: SquishEngine}) {
  const {floats: words} = forLang(SQUISH_COPY, useLang())
  const calm = useReducedMotion()
  const lastId = useRef(0)
  const [floats, addFloat, dropFloat] = useFleeting<Float>(6)
  const [puffs, addPuff, dropPuff] = useFleeting<Puff>(9)
  const [booms, addBoom, dropBoom] = useFleeting<Boom>(2)
  useCues(blob.cues, cue => {
    if (calm) return
    const id = ++lastId.current
    if (cue.kind === 'float') {
      const {text, x, y, big} = cue
      const word = typeof text === 'string' ? words[text] : words.words[text.word]
      // No other words pop up beside a big one, as they would be printed over it.
      if (big || !floats.some(float => float.big))
        addFloat({id, text: word, x, y, big}, other => big || overlap(other, cue, ROOM))
    }
    if (cue.kind === 'boom') {
      const art = BOOMS[id % BOOMS.length]!
      const size = sizeBoom(words.boom)
      addBoom({id, art, word: words.boom, ...size, ...placeBoom(size, cue.x, cue.y, blob.place)})
    }
    if (cue.kind === 'puffs') {
      const {x, y, radius, aside} = cue
      const count = Math.random() < 0.5 ? 2 : 3
      for (let i = 0; i < count; i++) {
        const out = aside ? (i % 2 ? 1 : -1) * rnd(0.65, 0.8) : rnd(-0.45, 0.45)
        addPuff({
          id: ++lastId.current,
          size: rnd(12, 24),
          x: x + out * radius,
          y: aside ? y + 0.3 * radius : y,
          dx: aside ? 25 * Math.sign(out) : rnd(-25, 25),
          delay: 70 * i,
        })
      }
    }
  })
  return (
    <>
      {puffs.map(puff => (
        <PuffOfAir key={puff.id} puff={puff} onEnd={dropPuff} />
      ))}
      {floats.map(float => (
        <FloatingWord key={float.id} float={float} onEnd={dropFloat} />
      ))}
      {booms.map(boom => (
        <BoomSticker key={boom.id} boom={boom} onEnd={dropBoom} />
      ))}
    </>
  )
}

type End = {onEnd: (id: number) => void}

const FloatingWord = memo(({float: {id, text, x, y, big}, onEnd}: {float: Float} & End) => {
  const sk = useSkin()
  const high = big ? 34 : 24
  // Never rises beyond the top of the stage.
  const at = (far: number, scale: number) =>
    `translateY(${-Math.min(far * high, y)}px) scale(${scale})`
  const rise: Move = {
    frames: [
      {offset: 0, opacity: 0, transform: at(0.3, 0.7), easing: 'ease-out'},
      {offset: 0.18, opacity: 1, transform: at(0.7, 1.06), easing: 'ease-out'},
      {offset: 1, opacity: 0, transform: at(1.9, 1)},
    ],
    duration: 1000,
    done: () => onEnd(id),
  }
  const warm = big ? '#E2412F' : '#B04E27'
  const color = sk(colors.red) === colors.red ? warm : sk(colors.red)
  return (
    <Playing
      untouchable
      hidden
      moves={[rise]}
      style={{position: 'absolute', left: x - 120, top: y, width: 240, height: high}}
    >
      <Text
        type={big ? 'headline' : 'rowTitle'}
        weight={600}
        lines={1}
        style={{...halo(sk(colors.white)), textAlign: 'center', color}}
      >
        {text}
      </Text>
    </Playing>
  )
})

const PuffOfAir = memo(({puff: {id, size, x, y, dx, delay}, onEnd}: {puff: Puff} & End) => {
  const sk = useSkin()
  const way: Move = {
    frames: [
      {offset: 0, opacity: 0, transform: 'scale(0.4)', easing: 'ease-out'},
      {offset: 0.2, opacity: 1, transform: `translate(${0.4 * dx}px, -32px) scale(0.72)`},
      {offset: 1, opacity: 0, transform: `translate(${dx}px, -80px) scale(1.2)`},
    ],
    duration: 1000,
    delay,
    done: () => onEnd(id),
  }
  return (
    <Playing
      untouchable
      hidden
      moves={[way]}
      style={{
        position: 'absolute',
        left: x - size / 2,
        top: y - size / 2,
        ...disc(size),
        borderWidth: 2,
        borderColor: sk(colors.ink),
        backgroundColor: sk(colors.white),
      }}
    />
  )
})
