import {type RefObject, useLayoutEffect, useRef, useState} from 'react'
import {useStore} from 'zustand'
import type {Lang} from '../../copy/language.ts'
import {useLang} from '../../copy/useCopy.ts'
import {ease} from '../../platform/curves.ts'
import {useSheetFocus} from '../../platform/focus.ts'
import {useInsets, useReducedMotion} from '../../platform/screen.ts'
import {from, go, timing, Val} from '../../platform/values.ts'
import {Box, Moving, Touchable} from '../../platform/views.tsx'
import {Text} from '../../text/Text.tsx'
import {toneOf, useSkin} from '../../theme/skin.ts'
import {colors} from '../../theme/theme.ts'
import {PlainButton} from '../../ui/PlainButton.tsx'
import {FILL, inkWash} from '../../ui/styles.ts'
import {Knob} from './Knob.tsx'
import {FLAVORS, type SquishKnobs} from './materials.ts'
import type {SquishEngine} from './SquishEngine.ts'
import type {SquishCopy} from './squishCopy.ts'

const KNOBS = ['soft', 'speed', 'wobble', 'stick'] as const satisfies (keyof SquishKnobs)[]

/** Widths of the names, of the words at both ends of a slider, and of the name before the flavours. */
const COLUMNS: Record<Lang, readonly [name: number, left: number, right: number, flavor: number]> =
  {
    zh: [44, 22, 34, 40],
    en: [70, 54, 52, 50],
    ja: [44, 40, 54, 44],
    ko: [46, 32, 58, 46],
  }

/** The slider for `soft` shows firmness, so it runs the other way. */
const turned = (name: keyof SquishKnobs, value: number) => (name === 'soft' ? 1 - value : value)

type TuneSheetProps = {
  blob: SquishEngine
  copy: SquishCopy
  open: boolean
  onTouched: () => void
  onDone: () => void
  /** Called with the height of the sheet. */
  onHeight: (height: number) => void
}

/** Slides over the lower part of the screen. The blob above it stays in play, so that every change is felt at once. */
export function TuneSheet({blob, copy, open, onTouched, onDone, onHeight}: TuneSheetProps) {
  const sk = useSkin()
  const tone = toneOf(sk)
  const {bottom} = useInsets()
  const calm = useReducedMotion()
  const knobs = useStore(blob.material.view, view => view.knobs)
  const flavor = useStore(blob.material.view, view => view.flavor)
  const lang = useLang()
  const [nameWidth, leftWidth, rightWidth, flavorWidth] = COLUMNS[lang]
  const [{up, move, height}] = useState(() => {
    const [up, height] = [new Val(), new Val(300)]
    return {up, height, move: {y: from([up, height], (up, height) => (1 - up) * (height + 20))}}
  })
  const [shown, setShown] = useState(false)
  const sheet = useRef<HTMLDivElement>(null)
  if (open && !shown) setShown(true)
  useLayoutEffect(() => {
    if (open) go(timing(up, 1, calm ? 0 : 240, ease.out(ease.cubic)))
    else go(timing(up, 0, calm ? 0 : 200, ease.cubic), () => setShown(false))
  }, [open, up, calm])
  if (!shown) return
  return (
    <Moving
      ref={sheet}
      move={move}
      onLayout={layout => {
        height.set(layout.height)
        onHeight(layout.height)
      }}
      style={{
        position: 'absolute',
        left: 0,
        right: 0,
        bottom: 0,
        padding: `16px 20px ${bottom + 14}px`,
        gap: 9,
        borderRadius: '28px 28px 0 0',
        backgroundColor: sk(colors.white),
        boxShadow: `0 -14px 34px -18px ${tone === 'boy' ? '#28406E66' : '#6E461E66'}`,
      }}
    >
      <Head sheet={sheet} copy={copy} onDone={onDone} />
      {KNOBS.map(name => {
        const {label, left, right} = copy.knobs[name]
        return (
          <Box key={name} style={{flexDirection: 'row', alignItems: 'center', gap: 4}}>
            <Text type="rowSub" weight={700} lines={1} style={{width: nameWidth}}>
              {label}
            </Text>
            <Text type="rowSub" color="muted" lines={1} style={{width: leftWidth}}>
              {left}
            </Text>
            <Knob
              accessibilityLabel={label}
              value={turned(name, knobs[name])}
              open={open}
              onChange={value => {
                onTouched()
                blob.material.setKnob(name, turned(name, value))
              }}
            />
            <Text
              type="rowSub"
              color="muted"
              lines={1}
              style={{width: rightWidth, textAlign: 'right'}}
            >
              {right}
            </Text>
          </Box>
        )
      })}
      <Box style={{flexDirection: 'row', alignItems: 'center', paddingBlock: 4}}>
        <Text type="rowSub" weight={700} lines={1} style={{width: flavorWidth}}>
          {copy.flavorLabel}
        </Text>
        <Box style={{flex: 1, flexDirection: 'row', justifyContent: 'space-between'}}>
          {FLAVORS.map(({id, color}) => (
            <Touchable
              key={id}
              accessibilityLabel={copy.flavors[id]}
              selected={id === flavor}
              reach={4}
              onPress={() => {
                onTouched()
                blob.material.setFlavor(id)
              }}
              style={{width: 26, height: 26}}
            >
              <Box
                style={{
                  ...FILL,
                  borderRadius: 13,
                  borderWidth: 2,
                  borderColor: inkWash(tone, 0.2),
                  backgroundColor: color,
                }}
              />
              {id === flavor && (
                <Box
                  style={{
                    position: 'absolute',
                    inset: -5,
                    borderRadius: 18,
                    borderWidth: 2.5,
                    borderColor: sk(colors.ink),
                  }}
                />
              )}
            </Touchable>
          ))}
        </Box>
      </Box>
    </Moving>
  )
}

type HeadProps = Pick<TuneSheetProps, 'copy' | 'onDone'> & {sheet: RefObject<HTMLDivElement | null>}

function Head({sheet, copy, onDone}: HeadProps) {
  useSheetFocus(sheet)
  return (
    <Box style={{flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between'}}>
      <Text role="heading" level={2} type="rowTitle">
        {copy.sheetTitle}
      </Text>
      <PlainButton
        onPress={onDone}
        accessibilityLabel={copy.sheetDone}
        reach={8}
        style={{
          padding: '7px 16px',
          borderRadius: 17,
          backgroundColor: inkWash(toneOf(useSkin()), 0.07),
        }}
      >
        <Text type="smallBold" weight={700}>
          {copy.sheetDone}
        </Text>
      </PlainButton>
    </Box>
  )
}
