import {useLayoutEffect, useRef, useState} from 'react'
import {useStore} from 'zustand'
import {forLang} from '../../copy/language.ts'
import {useLang} from '../../copy/useCopy.ts'
import {Box} from '../../platform/views.tsx'
import {boySkin, useSkin} from '../../theme/skin.ts'
import {ActivityShell} from '../../ui/ActivityShell.tsx'
import {useIsSplit} from '../../ui/useIsCompact.ts'
import type {ActivityProps} from '../activityProps.ts'
import {useCues} from '../toy/Cues.ts'
import {HintLine, useToast} from '../toy/HintLine.tsx'
import {ToyFooter} from '../toy/ToyFooter.tsx'
import {AngerRow} from './AngerRow.tsx'
import {BlobStage} from './BlobStage.tsx'
import {MaterialPicker} from './MaterialPicker.tsx'
import {SquishEngine} from './SquishEngine.ts'
import {SQUISH_COPY} from './squishCopy.ts'
import {TuneSheet} from './TuneSheet.tsx'
import {useFeel} from './useFeel.ts'
import {useSquishSounds} from './useSquishSounds.ts'

const STAGE = '#FCAC58'

/** Something soft to squeeze until it stops being angry. */
export function SquishActivity({activity, onDone, onExit}: ActivityProps) {
  const copy = forLang(SQUISH_COPY, useLang())
  const boy = useSkin() === boySkin
  const [blob] = useState(() => new SquishEngine())
  const {loaded, touched} = useFeel(blob)
  const [toast, showToast] = useToast()
  const [wantsTuning, setTuning] = useState(false)
  const low = useIsSplit()
  // In a split screen the sheet would hide the blob.
  const tuning = wantsTuning && !low
  const calmed = useStore(blob.temper.view, ({anger}) => !anger)
  const peeled = useStore(blob.material.view, view => view.peeled)
  const screen = useRef<HTMLDivElement>(null)
  const stage = useRef<HTMLDivElement>(null)
  const part = {blob, copy, onTouched: touched}
  useSquishSounds(blob)
  useCues(blob.cues, cue => {
    if (cue.kind !== 'toast') return
    const {text} = cue
    if (text === 'peeled') showToast(copy.peeled)
    else if ('mile' in text) showToast(copy.miles[text.mile]!)
    // In a split screen the message would hide the blob, just when the player wants to see it.
    else if (!low) showToast(copy.lines[text.line])
  })

  /** Moves the blob up, out of the sheet's way. */
  const cover = (height: number) => {
    const top = screen.current!.getBoundingClientRect().bottom - height
    blob.place.setSheet(stage.current!.getBoundingClientRect().bottom - top)
  }
  useLayoutEffect(() => {
    if (!tuning) blob.place.setSheet()
  }, [blob, tuning])
  const keepFeel = () => {
    setTuning(false)
    const {mat, knobs} = blob.material.view.getState()
    if (mat === 'custom') showToast(copy.customLine(knobs))
  }
  return (
    <Box ref={screen} style={{flex: 1}}>
      <ActivityShell
        activity={activity}
        kicker={copy.kicker}
        onExit={onExit}
        status={<AngerRow {...part} />}
        footer={
          <Box covered={tuning}>
            <ToyFooter copy={copy} finished={calmed} onPress={onDone} />
          </Box>
        }
      >
        <BlobStage {...part} ref={stage} color={boy ? activity.color : STAGE} loaded={loaded}>
          <HintLine hint={peeled ? copy.crispDone : ''} toast={toast} />
        </BlobStage>
        <MaterialPicker {...part} low={low} tuning={tuning} onTune={() => setTuning(true)} />
      </ActivityShell>
      <TuneSheet {...part} open={tuning} onHeight={cover} onDone={keepFeel} />
    </Box>
  )
}
