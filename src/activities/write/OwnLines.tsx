import {useEffect, useState} from 'react'
import {useLang} from '../../copy/useCopy.ts'
import {useLatest} from '../../platform/latest.ts'
import {useInsets} from '../../platform/screen.ts'
import {answered} from '../../services/answered.ts'
import {storeRecord} from '../../services/unsaved.ts'
import {addSmashItems, loadSmashItems, smashLinesFor} from '../../store/smashItems.ts'
import {loadUnsentLines, saveUnsentLines} from '../../store/unsentLines.ts'
import {toneOf, useSkin} from '../../theme/skin.ts'
import {CANDY} from '../../ui/styles.ts'
import {WriteButton} from './WriteButton.tsx'
import {OWN_MAX, WriteSheet} from './WriteSheet.tsx'
import type {WriteSheetCopy} from './writeSheetCopy.ts'

const OFFERED = 4

type LineCopy = {sheet: WriteSheetCopy; write: string; writeAgain: string}

type OwnLinesProps = {
  copy: LineCopy
  /** Whether the round has ended. */
  over: boolean
  buttonHidden?: boolean
  /** Lines written in this round. */
  written: readonly string[]
  writing: boolean
  /** Called with the lines of the smash pile, or with none if they can't be read. */
  onSaved: (lines: string[]) => void
  onOpen: () => void
  onCancel: () => void
  onGo: (all: string[], added: string[]) => void
}

/** Brings the user's own lines into a round: those of the smash pile, and new ones. */
export function OwnLines({
  copy,
  over,
  buttonHidden,
  written,
  writing,
  onSaved,
  onOpen,
  onCancel,
  onGo,
}: OwnLinesProps) {
  const sk = useSkin()
  const lang = useLang()
  const {top} = useInsets()
  const [bank, setBank] = useState<string[]>([])
  const [unsent, setUnsent] = useState<readonly string[]>([])
  const latest = useLatest(onSaved)
  useEffect(() => {
    let shown = true
    const take = (lines: string[]) => {
      if (!shown) return
      setBank(lines.slice(0, OFFERED))
      latest.current(lines)
    }
    answered(loadSmashItems()).then(
      items => take(smashLinesFor(items, lang)),
      () => take([]),
    )
    loadUnsentLines().then(
      lines => shown && setUnsent(lines),
      () => {},
    )
    return () => {
      shown = false
    }
  }, [latest, lang])
  if (over) return
  const candy = CANDY[toneOf(sk)]
  // As many as there is room for; the others wait for another round.
  const shown = unsent.filter(line => !written.includes(line)).slice(0, OWN_MAX - written.length)
  const keep = (lines: readonly string[]) => {
    setUnsent(lines)
    void storeRecord('unsent lines', () => saveUnsentLines(lines, shown))
  }
  return (
    <>
      {written.length < OWN_MAX && !buttonHidden && (
        <WriteButton sk={sk} label={writeLabel(copy, written)} onPress={onOpen} />
      )}
      {writing && (
        <WriteSheet
          copy={copy.sheet}
          written={written}
          unsent={shown}
          bank={bank}
          color={candy[2]!}
          swatches={candy}
          top={top + 96}
          sk={sk}
          onAway={keep}
          onCancel={() => {
            keep([])
            onCancel()
          }}
          onGo={(all, added) => {
            keep([])
            void storeRecord(`lines ${added}`, () => addSmashItems(added, lang))
            onGo(all, added)
          }}
        />
      )}
    </>
  )
}

export const writeLabel = (copy: LineCopy, written: readonly string[]) =>
  written.length ? copy.writeAgain : copy.write
