import {useEffect, useRef, useState} from 'react'
import {useLatest} from '../../platform/latest.ts'
import {phone} from '../../platform/phone.ts'
import {useInsets, useWindowSize} from '../../platform/screen.ts'
import {Box, Scroll} from '../../platform/views.tsx'
import {clampSmashText} from '../../store/smashItems.ts'
import {toOneLine} from '../../store/toOneLine.ts'
import {KANA, keepJaPhrases} from '../../text/jaPhrases.ts'
import {Text} from '../../text/Text.tsx'
import {type Skin, toneOf} from '../../theme/skin.ts'
import {typeRamp} from '../../theme/theme.ts'
import {type Candy, fadingEnds} from '../../ui/styles.ts'
import {OwnChip, SavedChip} from './chips.tsx'
import {InputChip} from './InputChip.tsx'
import {SheetButtons} from './SheetButtons.tsx'
import {WriteCard} from './WriteCard.tsx'
import type {WriteSheetCopy} from './writeSheetCopy.ts'

/** How many lines of their own users can bring into a round. */
export const OWN_MAX = 5

const KEYBOARD_TOP = 12
const LEAST_HEIGHT = 200

type WriteSheetProps = {
  copy: WriteSheetCopy
  /** The lines that the round already has. They can't be removed, and count towards the limit. */
  written: readonly string[]
  /** Lines that were added but not sent earlier, because the app was put away. */
  unsent: readonly string[]
  /** Saved lines to choose from. */
  bank: readonly string[]
  color: Candy
  swatches: readonly Candy[]
  /** Where the card begins while there is no keyboard. */
  top: number
  sk: Skin
  /** Called when the app is put away, because it may not come back. */
  onAway: (added: string[]) => void
  onCancel: () => void
  /** `added` are those of `all` that are new; there is at least one. */
  onGo: (all: string[], added: string[]) => void
}

/** Collects a few lines of the user's own for a game. What becomes of them is up to the game. */
export function WriteSheet({sk, onCancel, ...props}: WriteSheetProps) {
  const {keyboard} = useInsets()
  const {height} = useWindowSize()
  const top = keyboard ? KEYBOARD_TOP : props.top
  return (
    <WriteCard
      sk={sk}
      top={top}
      cancel={props.copy.cancel}
      onCancel={onCancel}
      typing={keyboard > 0}
      style={{maxHeight: Math.max(LEAST_HEIGHT, height - keyboard - top - 12)}}
    >
      <Lines {...props} sk={sk} onCancel={onCancel} />
    </WriteCard>
  )
}

function Lines({copy, written, bank, color, swatches, sk, ...props}: WriteSheetProps) {
  const {unsent, onAway, onCancel, onGo} = props
  const [own, setOwn] = useState(() => [...written, ...unsent])
  const [text, setText] = useState('')
  const [bankShown, setBankShown] = useState(bank.length > 0)
  const [width, setWidth] = useState<number>()
  const scroll = useRef<HTMLDivElement>(null)
  const showEnd = () =>
    scroll.current?.scrollTo({top: scroll.current.scrollHeight, behavior: 'smooth'})

  // A keyboard that is still composing may have left the text too long.
  const line = toOneLine(clampSmashText(text))
  const full = own.length >= OWN_MAX
  const isNew = line !== '' && !full && !own.includes(line)
  const all = isNew ? [...own, line] : [...own]
  const added = all.filter(each => !written.includes(each))
  const putAway = useLatest(() => onAway(added))
  useEffect(() => phone.on('state', state => state !== 'active' && putAway.current()), [putAway])
  const offered = bankShown && !full ? bank.filter(each => !written.includes(each)) : []
  const isTaken = (each: string) => own.includes(each)
  return (
    <>
      <Box style={{gap: 4}}>
        <Box style={{flexDirection: 'row', justifyContent: 'space-between', gap: 12}}>
          <Text role="heading" type="rowTitle" style={{flexShrink: 1}}>
            {copy.title}
          </Text>
          <Text type="rowSub" weight={800} color="muted" style={{lineHeight: 24}}>
            {`${own.length} / ${OWN_MAX}`}
          </Text>
        </Box>
        <Sub width={width}>{full ? copy.full : copy.sub}</Sub>
      </Box>
      <Scroll
        ref={scroll}
        // Chips are turned, and cast shadows: there must be room for both.
        style={{
          flex: '0 1 auto',
          marginInline: -18,
          marginBlock: -6,
          ...fadingEnds(8, 8),
        }}
        inner={{padding: '12px 18px 16px'}}
        onLayout={layout => {
          setWidth(layout.width - 36)
          showEnd()
        }}
      >
        <Box style={{gap: 12}} onLayout={showEnd}>
          {own.length > 0 && (
            <Box style={{flexDirection: 'row', flexWrap: 'wrap', gap: '13px 10px'}}>
              {own.map((each, i) => (
                <OwnChip
                  key={each}
                  place={i}
                  swatches={swatches}
                  width={width}
                  removeLabel={copy.remove}
                  onRemove={
                    written.includes(each)
                      ? undefined
                      : () => setOwn(own.filter(other => other !== each))
                  }
                >
                  {each}
                </OwnChip>
              ))}
            </Box>
          )}
          {!full && (
            <InputChip
              copy={copy}
              color={color}
              value={text}
              autoFocus={bank.length === 0}
              canAdd={line !== ''}
              onChange={setText}
              onFocus={() => setBankShown(false)}
              onAdd={() => {
                setText('')
                setOwn(all)
              }}
            />
          )}
          {!offered.every(isTaken) && (
            <Box style={{gap: 8, marginTop: 2}}>
              <Text type="rowSub" style={{color: toneOf(sk) === 'girl' ? '#8A7666' : undefined}}>
                {copy.bank}
              </Text>
              <Box style={{flexDirection: 'row', flexWrap: 'wrap', gap: 8}}>
                {offered.map(each => (
                  <SavedChip
                    key={each}
                    width={width}
                    taken={isTaken(each)}
                    onPress={() => setOwn([...own, each])}
                  >
                    {each}
                  </SavedChip>
                ))}
              </Box>
            </Box>
          )}
        </Box>
      </Scroll>
      <SheetButtons
        cancel={copy.cancel}
        go={added.length > 1 ? copy.goMany : copy.go}
        ready={added.length > 0}
        full={full}
        onCancel={onCancel}
        onGo={() => onGo(all, added)}
      />
    </>
  )
}

/** Japanese breaks between its phrases, once the width is known. */
function Sub({width, children}: {width?: number; children: string}) {
  const phrased = width && KANA.test(children)
  return (
    <Text type="gameHint" color="muted" tail={phrased ? 0 : 8}>
      {phrased ? keepJaPhrases(children, Math.floor(width / typeRamp.gameHint.fontSize)) : children}
    </Text>
  )
}
