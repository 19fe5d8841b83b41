/*
 * Lets the user throw lines of their own, both those saved earlier and those written now. Saved
 * lines are loaded for the current language and handed to the round, which also keeps what has
 * been written and whether the sheet is open. Saving and noting use happen on the side: the
 * throwing never waits for them or fails with them.
 */
import {useEffect, useState} from 'react'
import {useStore} from 'zustand'
import {useLang} from '../../copy/useCopy.ts'
import {useInsets} from '../../platform/screen.ts'
import {shuffle} from '../../services/shuffle.ts'
import {
  addSmashItems,
  loadSmashItems,
  smashLinesFor,
  touchSmashItems,
} from '../../store/smashItems.ts'
import {toneOf, useSkin} from '../../ui/skin.ts'
import {CANDY} from '../../ui/styles.ts'
import {useCues} from '../toy/Cues.ts'
import {WriteButton} from '../write/WriteButton.tsx'
import {OWN_MAX, WriteSheet} from '../write/WriteSheet.tsx'
import type {ThrowPart} from './throwPart.ts'

const OFFERED = 4
/** A line that can't be saved or noted is thrown all the same. */
const ignore = () => {}

/** Brings the smash pile into the round, and what the user writes now. */
export function OwnLines({round, copy}: ThrowPart) {
  const sk = useSkin()
  const lang = useLang()
  const {top} = useInsets()
  const [bank, setBank] = useState<string[]>([])
  const finished = useStore(round.clock.store, state => state.finished)
  const written = useStore(round.store, state => state.written)
  const writing = useStore(round.store, state => state.writing)
  // Loads anew when the round or the language changes. The flag drops an answer that arrives after
  // such a change or after unmounting, so that old lines don't get into the new round.
  useEffect(() => {
    let shown = true
    const take = (lines: string[]) => {
      if (!shown) return
      // The sheet offers the first four in their stored order, while the round gets all of them
      // shuffled.
      setBank(lines.slice(0, OFFERED))
      round.addSaved(shuffle(lines))
    }
    // A failed load counts as an empty pile, and the round still gets its call.
    loadSmashItems().then(
      items => take(smashLinesFor(items, lang)),
      () => take([]),
    )
    return () => {
      shown = false
    }
  }, [round, lang])
  useCues(round.cues, cue => {
    // Only a landing that carries a line of the user's own is noted, and not at the throw but once
    // it lands.
    if (cue.kind === 'land' && cue.own) touchSmashItems([cue.own]).catch(ignore)
  })
  // Stands after all the hooks, which must run at each render. Once the round is finished, an open
  // sheet goes too.
  if (finished) return
  const candy = CANDY[toneOf(sk)]
  return (
    <>
      {written.length < OWN_MAX && (
        <WriteButton sk={sk} label={writeLabel(copy, written)} onPress={() => round.openSheet()} />
      )}
      {writing && (
        <WriteSheet
          copy={copy.sheet}
          written={written}
          bank={bank}
          color={candy[2]!}
          swatches={candy}
          top={top + 96}
          sk={sk}
          onCancel={() => round.closeSheet()}
          onGo={(all, added) => {
            // Not awaited: the throw below follows at once, even if saving fails later.
            addSmashItems(added, lang).catch(ignore)
            round.throwOwn(all, added)
          }}
        />
      )}
    </>
  )
}

export const writeLabel = (copy: ThrowPart['copy'], written: readonly string[]) =>
  written.length ? copy.writeAgain : copy.write
