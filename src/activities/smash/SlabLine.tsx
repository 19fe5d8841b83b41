import {memo, useLayoutEffect, useMemo, useRef} from 'react'
import {useStore} from 'zustand'
import {Box} from '../../platform/views.tsx'
import {FILL} from '../../ui/styles.ts'
import type {Slab} from './Slab.ts'
import type {SmashRound} from './SmashRound.ts'
import {charNudge, LETTER_WEIGHT, LINE_PADDING, type Nudge, setLine} from './slabLine.ts'

type SlabLineProps = {round: SmashRound; slab: Slab; line: string; ink: string}

/** Every letter stands by itself, so that blows can move it. The user's words are never converted. */
export function SlabLine({round, slab, line, ink}: SlabLineProps) {
  const {width, height} = slab
  const {type, groups} = useMemo(() => setLine(line, {width, height}), [line, width, height])
  const hits = useStore(slab.view, view => (view.stage < 2 ? undefined : view.hits))
  const box = useRef<HTMLDivElement>(null)
  // biome-ignore lint/correctness/useExhaustiveDependencies: they stand elsewhere then
  useLayoutEffect(() => {
    const letters = box.current!.querySelectorAll<HTMLElement>('[data-letter]')
    round.line = {
      type,
      letters: Array.from(letters, letter => ({
        char: letter.textContent,
        x: letter.offsetLeft,
        y: letter.offsetTop,
        width: letter.offsetWidth,
        height: letter.offsetHeight,
      })),
    }
  }, [round, groups])
  let count = 0
  return (
    <Box
      ref={box}
      hidden
      style={{...FILL, alignItems: 'center', justifyContent: 'center', paddingInline: LINE_PADDING}}
    >
      <div
        style={{
          fontSize: type.fontSize,
          lineHeight: `${type.lineHeight}px`,
          fontWeight: LETTER_WEIGHT,
          textAlign: 'center',
          color: ink,
        }}
      >
        {groups.map((group, i) => {
          const letters = group.filter(char => char !== ' ')
          const first = count
          count += letters.length
          return (
            // biome-ignore lint/suspicious/noArrayIndexKey: a line never changes
            <span key={i}>
              <span style={GROUP}>
                {letters.map((char, at) => {
                  const place = hits && round.line?.letters[first + at]
                  return (
                    <Letter
                      // biome-ignore lint/suspicious/noArrayIndexKey: a line never changes
                      key={at}
                      char={char}
                      {...(place && charNudge(place, hits))}
                    />
                  )
                })}
              </span>
              {group.at(-1) === ' ' && ' '}
            </span>
          )
        })}
      </div>
    </Box>
  )
}

const GROUP = {display: 'inline-block', whiteSpace: 'nowrap', verticalAlign: 'top'} as const

const Letter = memo(({char, dx, dy, spin}: {char: string} & Partial<Nudge>) => (
  <span
    data-letter
    style={{
      display: 'inline-block',
      verticalAlign: 'top',
      transform: dx === undefined ? undefined : `translate(${dx}px, ${dy}px) rotate(${spin}deg)`,
    }}
  >
    {char}
  </span>
))
