import {memo, useLayoutEffect, useMemo, useRef} from 'react'
import {Box} from '../../platform/views.tsx'
import {CENTRED, FILL} from '../../ui/styles.ts'
import type {Slab} from './Slab.ts'
import {charNudge, LETTER_WEIGHT, LINE_PADDING, setLine} from './slabLine.ts'

type SlabLineProps = {
  slab: Slab
  width: number
  height: number
  line: string
  ink: string
}

/**
 * Every letter is an element of its own, so that blows can move it without a render. The user's words are never
 * converted to Traditional Chinese.
 */
export const SlabLine = memo(({slab, width, height, line, ink}: SlabLineProps) => {
  const {type, groups} = useMemo(() => setLine(line, {width, height}), [line, width, height])
  const box = useRef<HTMLDivElement>(null)
  // biome-ignore lint/correctness/useExhaustiveDependencies: new groups put the letters elsewhere
  useLayoutEffect(() => {
    const elements = [...box.current!.querySelectorAll<HTMLElement>('[data-letter]')]
    const letters = elements.map(letter => ({
      char: letter.textContent,
      x: letter.offsetLeft,
      y: letter.offsetTop,
      width: letter.offsetWidth,
      height: letter.offsetHeight,
    }))
    slab.letter({type, letters})
    const push = () => {
      const {stage, hits} = slab.view.getState()
      if (stage < 2) return
      letters.forEach((letter, i) => {
        const nudge = charNudge(letter, hits)
        elements[i]!.style.transform = nudge
          ? `translate(${nudge.dx}px, ${nudge.dy}px) rotate(${nudge.spin}deg)`
          : ''
      })
    }
    push()
    return slab.view.subscribe((view, before) => {
      if (view.hits !== before.hits) push()
    })
  }, [slab, groups])
  return (
    <Box ref={box} hidden style={{...FILL, ...CENTRED, paddingInline: LINE_PADDING}}>
      <div
        style={{
          fontSize: type.fontSize,
          lineHeight: `${type.lineHeight}px`,
          fontWeight: LETTER_WEIGHT,
          textAlign: 'center',
          color: ink,
        }}
      >
        {groups.map((group, i) => (
          <span key={i}>
            <span style={{...STANDING, whiteSpace: 'nowrap'}}>
              {group
                .filter(char => char !== ' ')
                .map((char, at) => (
                  <span key={at} data-letter style={STANDING}>
                    {char}
                  </span>
                ))}
            </span>
            {group.at(-1) === ' ' && ' '}
          </span>
        ))}
      </div>
    </Box>
  )
})

const STANDING = {display: 'inline-block', verticalAlign: 'top'} as const
